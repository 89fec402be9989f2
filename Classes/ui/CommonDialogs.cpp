/*
 * Implements the message box, the question with two answers and the gift pack. Setters store texts
 * and callbacks, init() loads the layout and writes the texts into it, and the selector tables tie
 * the names in the layout to the handlers. The two message boxes share openBox() and answer(); the
 * pack has its own opening and claiming.
 */
#include "ui/CommonDialogs.h"
#include "Features.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include "ui/GuidePort.h"
#include "ui/MainMenuPort.h"

using engine::Button;
using engine::ControlCallback;
using engine::Object;

static constexpr int kClaimLater = 96;   // menu text

// Makes the message box available through features.showMessage, so callers there need not know
// this dialog.
static const Offer message(features.showMessage, [](const std::string& text) { CCommonDialogView::show(text); });

void MessageBoxBase::openBox(const std::string& file) {
  openDialog(file, {"closeButton", "leftButton", "rightButton"});
  if (!m_title.empty()) SetLabelText("labelTitle", m_title);
  if (!m_description.empty()) {
    auto* label = members.find<engine::TtfLabel>("labelDescription");
    const engine::Node* content = getNode("node_content");
    // The label takes the content's width before it gets its text. If either node is absent, its
    // own dimensions stay.
    if (label && content) label->setDimensions({content->contentSize().width, 0});
    SetLabelText("labelDescription", m_description);
  }
}

void MessageBoxBase::answer(const engine::Callback<>& callback) {
  // The callback runs while the box is still open, so it can still ask for cellOwner(). The
  // removal comes last because it may give up the last hold on the box, and members is needed
  // before that.
  callback();
  onStepNext();
  removeFromParent();
}

// Runs at the end of init() and again on an answer, but not when onBtnClose() closes the box.
void MessageBoxBase::onStepNext() { GuidePort::get().onStepNext(members, 10, 14); }

// ---- message

engine::Weak<CCommonDialogView> CCommonDialogView::show(const std::string& description, engine::Callback<> confirmed) {
  const auto dialog = engine::make<CCommonDialogView>();
  dialog->SetDescription(description);
  dialog->m_confirmed = confirmed;
  dialog->openInMenu();
  // Has to follow the opening, since the buttons come from the layout.
  if (!confirmed) dialog->leaveOneButton();
  return dialog.get();
}

// Where nothing is asked, there is nothing to cancel.
void CCommonDialogView::leaveOneButton() {
  engine::Node *confirm = getNode("leftButton"), *cancel = getNode("rightButton");
  if (!confirm || !cancel) return;
  cancel->setVisible(false);
  // Halfway between both: x of 100 and 300 gives 200. This needs the two buttons to share a
  // parent.
  confirm->setPosition((confirm->position() + cancel->position()) * 0.5f);
}

bool CCommonDialogView::init() {
  openBox("dlg_ui/CommonDialogView");
  if (m_protectShown) {
    members.at("layer_protect").setVisible(true);
    SetLabelText("label_lastcount", m_protectCount);
  }
  onStepNext();
  return true;
}

ControlCallback CCommonDialogView::onResolveCCBCCControlSelector(Object* target, const char* name) {
  // Only the left button calls the callback; the other two close without a word to the opener.
  return engine::pick(this, target, name, {{"leftHandler", &CCommonDialogView::onConfirmBtnClick},
                                           {"rightHandler", &CCommonDialogView::onBtnClose},
                                           {"dialogClose", &CCommonDialogView::onBtnClose}});
}

// ---- question

static void setTitle(Button* button, const std::string& title) {
  if (button && !title.empty()) button->setTitle(title);
}

bool CCommonDoubleDlgView::init() {
  openBox("dlg_ui/CommonDoubleDlg");
  setTitle(members.find<Button>("leftButton"), m_positiveTitle);
  setTitle(members.find<Button>("rightButton"), m_negativeTitle);
  onStepNext();
  return true;
}

ControlCallback CCommonDoubleDlgView::onResolveCCBCCControlSelector(Object* target, const char* name) {
  // Closing by dialogClose counts as neither answer, so no callback is called.
  return engine::pick(this, target, name, {{"leftHandler", &CCommonDoubleDlgView::onPositiveBtnClick},
                                           {"rightHandler", &CCommonDoubleDlgView::onNegativeBtnClick},
                                           {"dialogClose", &CCommonDoubleDlgView::onBtnClose}});
}

// ---- gift pack

bool CCommonPackDialogView::init() {
  openPack("dlg_ui/CommonlPackDialogView");
  return true;
}

void CCommonPackDialogView::openPack(const std::string& file) {
  openDialog(file, {"btnDialogClose", "btnGet", "btnClose"});
  // Unlike in openBox(), empty texts are written too and replace those of the layout.
  SetLabelText("label_content", m_content);
  SetLabelText("label_title", m_title);
}

ControlCallback CCommonPackDialogView::onResolveCCBCCControlSelector(Object* target, const char* name) {
  // onClose is virtual, so a derived dialog's own version is called through this table.
  return engine::pick(this, target, name, {{"clickGet", &CCommonPackDialogView::onGet},
                                           {"clickClose", &CCommonPackDialogView::onClose},
                                           {"clickDialogClose", &CCommonPackDialogView::onClose}});
}

void CCommonPackDialogView::onGet(Object*, unsigned) {
  // m_canGet starts as false: until SetCanGet(true), the button only shows a tip and the dialog
  // stays open.
  if (!m_canGet) return MainMenuPort::get().ShowTextTip(kClaimLater);
  m_claimed();
  removeFromParent();
}
