#pragma once
#include "network/server/KVRequest.h"
#include "scene/LoginDelegates.h"
#include "scene/ServerWait.h"
#include "ui/ModalLayer.h"

namespace engine { class EditBox; }
class CLoginScene;
class CShowTipView;
class LoginReply;
class XmlElement;

// A user name and a password for the account server. What is wrong with them shows as a tip, and the player may try again.
class AccountDialog : public CModalLayer, public CKVNetDelegate {
public:
  AccountDialog();
  ~AccountDialog() override;

  void onHttpRequestCompleted(CKVRequest*) override;
  void ShowErrorTips(int menuText, float y = -1);
  void ShowTextTip(const char* text, float y = -1);
  static bool CheckInputFormat(const std::string&);  // letters and digits only
  virtual bool CheckInputLength(const std::string&) const = 0;

protected:
  void openForm(const std::string& layout);
  engine::Ref<engine::EditBox> addBox(const char* mark, int maxLength, bool password);
  virtual int inputError() const;        // a menu text; 0 when all is well
  void sendForm(int command, const char* path);
  virtual void answered(const LoginReply&) = 0;
  void signIn(const XmlElement& login);  // for the game login, and for the next start

  engine::Ref<engine::EditBox> m_name, m_password;
  engine::Ref<CShowTipView> m_tip;
  ServerWait m_wait{*this};
};

// Signs in with an own account.
class CBindAccountScene : public AccountDialog {
public:
  // Over the login scene, with what the player signed in with last.
  static void open(CLoginScene&);

  void SetUserInfo(const std::string& userName, const std::string& password) { m_presetName = userName, m_presetPassword = password; }
  void SetCallBack(BindAccounterDelegate* receiver) { m_receiver = receiver; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  bool CheckInputLength(const std::string&) const override;

private:
  void answered(const LoginReply&) override;
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnBack(engine::Object*, unsigned);
  void onBtnBindAccount(engine::Object*, unsigned);

  std::string m_presetName, m_presetPassword;
  engine::Weak<BindAccounterDelegate> m_receiver;
};

// Makes an own account.
class CRegistScene : public AccountDialog {
public:
  void SetCallBack(RegisterDelegate* receiver) { m_receiver = receiver; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  bool CheckInputLength(const std::string&) const override;

private:
  int inputError() const override;
  void answered(const LoginReply&) override;
  void onBtnRegist(engine::Object*, unsigned);
  void onBtnBack(engine::Object*, unsigned) { removeFromParent(); }

  engine::Ref<engine::EditBox> m_passwordAgain;
  engine::Weak<RegisterDelegate> m_receiver;
};
