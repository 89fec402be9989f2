#pragma once
#include "network/server/KVRequest.h"
#include "scene/ServerWait.h"
#include "ui/LayoutView.h"

namespace engine { class EditBox; }
class CShowTipView;
class LoginReply;
class XmlReply;

// A new player's first ninja and nickname; with them and the country the game server makes the role.
class CSelectRoleAvatorScene : public LayoutView, public CKVNetDelegate {
public:
  CSelectRoleAvatorScene();
  ~CSelectRoleAvatorScene() override;
  static CSelectRoleAvatorScene* create();
  static engine::Scene* scene();

  bool init() override;
  void update(float) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

  void GenerateRandMsg();
  void setAllObjVisible();               // hides marks and descriptions of all ninjas
  bool CheckNickNameFormat() const { return true; }  // any text will do
  bool CheckNickNameLength() const;
  bool CheckSelectorMsgComplete();
  void ShowErrorTips(int menuText, float y);

private:
  void InitUI();
  void requestName();
  void select(int choice);
  void nameRead(const XmlReply&);
  void roleRead(const LoginReply&);
  void onBtnSelectNinja(engine::Object* sender, unsigned);
  void onBtnInputName(engine::Object*, unsigned);
  void onBtnRandName(engine::Object*, unsigned);
  void onBtnEnterGame(engine::Object*, unsigned);
  void onBtnBack2SelectCoutry(engine::Object*, unsigned);

  engine::Ref<engine::EditBox> m_name;
  engine::Ref<CShowTipView> m_tip;
  ServerWait m_wait{*this};
};
