/*
 * Plays the animation of a card eating others while the server is asked to allow it. The end of
 * the animation and the answer may come in either order; each sets its flag, and the later one
 * calls UpgradeFinish. Only there do the player's cards and silver change, after which the result
 * is shown. A refusal removes the dialog and leaves them as they were.
 */
#include "scene/dlg/growth/UpgradeProcessView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/MaterialChoice.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/growth/LargeCard.h"
#include "scene/dlg/growth/MaterialCardInfoView.h"
#include "scene/dlg/growth/UpgradeCompleteView.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"

static constexpr const char* kSequence = "UpgradeAnim";
static constexpr int kShownMaterials = 6;  // the others are eaten unseen

void CUpgradeProcessView::open(IGameCardBase* eater, const MaterialChoice& materials) {
  const auto dialog = engine::make<CUpgradeProcessView>();
  dialog->SetTarget(eater);
  dialog->SetNeedSilver(materials.silver());
  for (const IGameCardBase* card : materials.chosen()) dialog->AddMaterialCardId(card->dravik_GetGUID());
  dialog->openInMenu(6);
}

bool CUpgradeProcessView::init() {
  openDialog("upgrade/UpgradeProcessView");
  InitUI();
  StartRequest();
  play(kSequence);
  return true;
}

void CUpgradeProcessView::InitUI() {
  showLargeCard(*this, *m_target);
  // Limits the pictures only. Of eight materials six are shown, but all eight are sent to the
  // server and later removed.
  for (int i = 0; i < kShownMaterials && i < int(m_materials.size()); ++i)
    initMetialCard(getNode(engine::format("node_%d", i + 1)), CPlayerDataMgr::get().dravik_GetObjectByID(m_materials[size_t(i)], m_target->dravik_GetObjType()));
}

void CUpgradeProcessView::initMetialCard(engine::Node* holder, const IGameCardBase* card) {
  // A place missing from the layout, or a card that wasn't found, just leaves that place empty.
  if (!holder || !card) return;
  const auto view = engine::make<CMaterialCardInfoView>();
  view->SetParentSize(holder->contentSize());
  view->SetMaterial(card);
  view->init();
  holder->addChild(view.get());
}

// ---- the two things to wait for

void CUpgradeProcessView::StartRequest() {
  std::string list;
  // Puts a bar between the ids but none at the ends: 12, 7 and 30 become 12|7|30.
  for (int guid : m_materials) list += (list.empty() ? "" : "|") + std::to_string(guid);
  // The command number is 2500 plus the target's kind, so each kind of card has its own.
  RequestForm(this).add("EATCardsBagIDList", list).add("SRCBagID", m_target->dravik_GetGUID()).add("Seq", 0).common()
      .command(2500 + m_target->dravik_GetObjType()).sendToArea("/kv_w_strengthen");
}

void CUpgradeProcessView::completedAnimationSequenceNamed(const char* name) {
  // The end of any other sequence must not count as the end of the eating.
  if (std::string(name) != kSequence) return;
  m_shown = true;
  // If the answer is already here, this is the later of the two events. Otherwise the loading
  // dialog covers the wait.
  if (m_answered) UpgradeFinish();
  else MainMenuPort::get().ShowLoadingDlg();
}

void CUpgradeProcessView::onHttpRequestCompleted(CKVRequest* request) {
  MainMenuPort::get().CloseLoadding();
  const XmlReply reply(request->GetResponseData());
  // Nothing has been taken from the player yet, so there is nothing to undo.
  if (!reply.succeeded()) {
    tellRefusal(reply);
    return removeFromParent();
  }
  m_gained = reply.root().attribute("eatexp").number();
  m_answered = true;
  if (m_shown) UpgradeFinish();
}

// ---- what comes of it

void CUpgradeProcessView::UpgradeFinish() {
  // The dialog's members are still read after removeFromParent, so it has to outlive its removal.
  const engine::Ref<CUpgradeProcessView> self(this);
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  for (int guid : m_materials) player.dravik_RemoveObjByID(guid, m_target->dravik_GetObjType());
  // Read before the experience is added, since that can raise the level and the result dialog
  // needs the old one.
  const int before = m_target->dravik_GetLevel();
  m_target->dravik_AddExp(m_gained);
  player.dravik_AddSilver(-m_silver);
  removeFromParent();

  // Marks get no comparison of values. Their detail is noted and the page is redrawn at once,
  // which for the other kinds waits until the result dialog is tapped.
  if (m_target->dravik_GetObjType() != e_obj_marks) return CUpgradeCompleteView::open(m_target, before);
  features.markDetail(m_target, nullptr, nullptr);
  CUpgradeCompleteView::refreshPage();
}
