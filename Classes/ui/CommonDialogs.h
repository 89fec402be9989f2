#pragma once
#include "ui/ModalLayer.h"

// What the two boxes with a message have in common. Texts are set before init, callbacks at any time; without a
// text the layout's own one stays.
class MessageBoxBase : public CModalLayer {
public:
  void SetTitle(const std::string& title) { m_title = title; }
  void SetDescription(const std::string& description) { m_description = description; }
  void SetCellOwner(engine::Node* opener) { m_cellOwner = opener; }
  engine::Node* cellOwner() const { return m_cellOwner.get(); }

protected:
  void openBox(const std::string& file);
  void answer(const engine::Callback<>&);  // tells the opener and closes
  void onStepNext();
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }

private:
  std::string m_title, m_description;
  engine::Weak<engine::Node> m_cellOwner;
};

// A message to confirm or to close.
class CCommonDialogView : public MessageBoxBase {
public:
  // Opens one on the main menu; without a callback it has one button.
  static engine::Weak<CCommonDialogView> show(const std::string& description, engine::Callback<> confirmed = {});

  template<class T, class M> void SetCallbackFunc(T* target, M operation) { m_confirmed = {target, operation}; }
  void ShowRecruitProtectLayer(bool show) { m_protectShown = show; }
  void SetRecruitProtectLastCount(int count) { m_protectCount = count; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void leaveOneButton();
  void onConfirmBtnClick(engine::Object*, unsigned) { answer(m_confirmed); }

  engine::Callback<> m_confirmed;
  bool m_protectShown = false;
  int m_protectCount = 0;
};

// A question with two answers.
class CCommonDoubleDlgView : public MessageBoxBase {
public:
  void SetPositiveTitle(const std::string& title) { m_positiveTitle = title; }
  void SetNegativeTitle(const std::string& title) { m_negativeTitle = title; }
  template<class T, class M> void SetPCallbackFunc(T* target, M operation) { m_positive = {target, operation}; }
  template<class T, class M> void SetNCallbackFunc(T* target, M operation) { m_negative = {target, operation}; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onPositiveBtnClick(engine::Object*, unsigned) { answer(m_positive); }
  void onNegativeBtnClick(engine::Object*, unsigned) { answer(m_negative); }

  std::string m_positiveTitle, m_negativeTitle;
  engine::Callback<> m_positive, m_negative;
};

// What a gift pack holds, and the button that claims it.
class CCommonPackDialogView : public CModalLayer {
public:
  void SetTitle(const std::string& title) { m_title = title; }
  void SetContent(const std::string& content) { m_content = content; }
  void SetCanGet(bool canGet) { m_canGet = canGet; }
  template<class T, class M> void SetConfirmCallbackFunc(T* target, M operation) { m_claimed = {target, operation}; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

protected:
  void openPack(const std::string& file);
  virtual void onClose(engine::Object*, unsigned) { removeFromParent(); }

private:
  void onGet(engine::Object*, unsigned);

  std::string m_title, m_content;
  bool m_canGet = false;
  engine::Callback<> m_claimed;
};
