/*
 * Turns a reward wheel to a sector fixed beforehand by the reward's type, then shows the sums and
 * hands over to the current menu page. open passes in the step's own award and the advance, and
 * StartTurn takes the find; the chain of actions ends in FinishedTurn, which unlocks the tap.
 * Clear takes the dialog away and moves the page on, while onExit books the reward, whichever way
 * the dialog ends.
 */
#include "scene/dlg/story/DialogRunLevelTurnView.h"
#include "Saturate.h"
#include "engine/scene/Actions.h"
#include "gameobj/LockForSection.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "ui/MainMenuPort.h"

using engine::Ref;

void CDialogRunLevelTurnView::open(const XmlElement& award, const Struct_Roundinfo& step, const StoryAdvance& advance) {
  const auto wheel = engine::make<CDialogRunLevelTurnView>();
  wheel->SetRoundAward(int(step.m_addexp), int(step.m_addsilver));
  wheel->SetAdvance(advance);
  wheel->openInMenu();
  FightReward found;
  found.addFromXml(award);
  wheel->StartTurn(found);
}

bool CDialogRunLevelTurnView::init() {
  openDialog("dlg_ui/RunLevelTurnable");
  showNode("node_bottom_container", false);
  return true;
}

// ---- the wheel

static constexpr int kChest = 4;         // the sector of things, which have a display of their own

// Types 0 and 4 and those outside the table land on sector 0; type 5 lands on 2.
static int sectorOf(int rewardType) {
  static constexpr int sectors[] = {0, kChest, 3, 1, 0, 2};
  return rewardType >= 0 && rewardType < int(std::size(sectors)) ? sectors[rewardType] : 0;
}

// Three turns and as many sectors on as needed; the last one slowly.
void CDialogRunLevelTurnView::StartTurn(const FightReward& found) {
  namespace act = engine::act;
  constexpr float sector = 72, turn = 360;
  m_found = found;
  m_sector = sectorOf(found.m_rewardtype);
  // Sector 0 ends on 720 + 288 + 72 = 1080 degrees, three full turns. Sector 3 makes 720 + 360 +
  // 144 + 72 = 1296, which is 216 degrees, or three sectors, further.
  std::vector<engine::Action*> turns = {act::rotateBy(0.4f, 2 * turn), act::rotateBy(0.4f, m_sector ? turn : turn - sector)};
  if (const int more = m_sector - 1; more > 0) turns.push_back(act::rotateBy(0.08f * float(more), sector * float(more)));
  turns.push_back(act::rotateBy(0.4f, sector));
  turns.push_back(act::call(this, &CDialogRunLevelTurnView::FinishedTurn));
  members.at("sprite_table").run(act::sequence(turns));
}

void CDialogRunLevelTurnView::FinishedTurn() {
  // Clear removes the dialog, yet m_found is still needed for the box, so this reference keeps the
  // object alive.
  const Ref<CDialogRunLevelTurnView> self(this);
  showNode("node_bottom_container", true);
  setLabelText("label_exp", saturatedSum(m_found.m_exp, m_exp));
  setLabelText("label_silver", saturatedSum(m_found.m_silver, m_silver));
  setLabelText("label_gold", m_found.m_gold);
  m_isFinished = true;
  if (m_sector != kChest) return;
  Clear();
  const auto box = engine::make<CDialogShowBox>();
  box->SetForRunLevel(true);
  box->SetRewardData(m_found);
  box->CheckFirstShow();
  box->open(6);
}

// ---- its end

void CDialogRunLevelTurnView::OnClicked() {
  if (m_isFinished) Clear();
}

void CDialogRunLevelTurnView::Clear() {
  const Ref<CDialogRunLevelTurnView> self(this);
  // A second tap finds this false and can't move the page on twice.
  m_isFinished = false;
  const Ref<ISubMenu> page(MainMenuPort::get().GetCurrentSubMenu());
  removeFromParent();
  if (!page) return;
  page->onStepNext();
  if (auto* chapter = engine::as<CSubChapterView>(page.get())) chapter->MoveOn(m_advance);
  page->InitNormalHeader();
}

// Also when something else has closed the dialog: the server has given it already.
void CDialogRunLevelTurnView::onExit() {
  CModalClickOnceLayer::onExit();
  giveAll();
}

void CDialogRunLevelTurnView::giveAll() {
  // Only the first call gives anything, so a repeated exit adds nothing.
  if (std::exchange(m_isGiven, true)) return;
  CPlayerDataMgr::get().dravik_AddDataFromReward(m_found);
  CLockForSection::get().finishContent(m_exp, m_silver);
}
