// The part of CDialogShowBox that draws a prize: a light runs over the prizes and stops on the one that was won.
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "gameobj/TradeMgr.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "strings/UiText.h"
#include "ui/CardParts.h"
#include "ui/MainMenuPort.h"

using engine::format;

// Slots count from 1 to 8, like the numbered sprite nodes of the layout; m_prizes counts from 0,
// so slot n is m_prizes[n - 1].
static constexpr int kSlots = 8;
enum PrizeType { kPrizeSoul = 1, kPrizeSilver = 2, kPrizeGold = 3 };

static engine::Frame* iconOf(const Struct_Ninjiasoulconfig& row) {
  return CGameObjElement::dravik_GetConsumeIcon(E_FRAMETYPE_SMALL, row.m_ninjiasoul_icon);
}

// Decides whether there is anything to draw for and fills the slots in the order of the table ids.
// Rows without m_ninjiasoul_print are passed over, so a slot is not an id: with rows 1, 2 and 4
// marked, slot 3 holds id 4. The light gets the number of slots that were filled, which may be
// below eight.
void CDialogShowBox::SetShowRandomProp(bool on) {
  m_draws = on && (!m_reward.m_prolist.empty() || m_reward.m_silver > 0 || m_reward.m_gold > 0);
  m_prizes.clear();
  for (int id = 1; id <= rowCount<Struct_Ninjiasoulconfig>() && m_prizes.size() < kSlots; ++id) {
    const auto* row = findRow<Struct_Ninjiasoulconfig>(id);
    if (row && row->m_ninjiasoul_print) m_prizes.push_back(id);
  }
  m_light.setPrizes(int(m_prizes.size()));
}

// A consumable has to match in both id and amount, and just the first one of the reward is
// compared. Silver and gold have to match exactly: a silver row of 500 fits a reward of 500, not
// one of 600.
static bool isPrize(const FightReward& reward, const Struct_Ninjiasoulconfig& row) {
  const int amount = int(row.m_ninjiasoul_propsnum);
  if (row.m_ninjiasoul_propsID && !reward.m_prolist.empty()) {
    const DropProData& item = reward.m_prolist.front();
    if (item.m_id == int(row.m_ninjiasoul_propsID) && item.m_count == amount) return true;
  }
  return (row.m_ninjiasoul_type == kPrizeSilver && reward.m_silver == amount) || (row.m_ninjiasoul_type == kPrizeGold && reward.m_gold == amount);
}

// The slot of the reward, or 0.
int CDialogShowBox::findPrize() const {
  for (size_t i = 0; i < m_prizes.size(); ++i)
    if (const auto* row = findRow<Struct_Ninjiasoulconfig>(m_prizes[i]); row && isPrize(m_reward, *row)) return int(i) + 1;
  return 0;
}

// Takes one off the slot to get the index; a target of 0 has no prize and gives null.
const Struct_Ninjiasoulconfig* CDialogShowBox::prize() const {
  return m_target > 0 ? findRow<Struct_Ninjiasoulconfig>(m_prizes[m_target - 1]) : nullptr;
}

// The first tap looks up the slot and starts the light, a tap while it runs goes straight to the
// result, and a tap after that ends the draw. A reward that fits no slot ends it at once, without
// a roll.
void CDialogShowBox::clickDuringRoll() {
  m_light.stop();
  if (m_roll == Roll::Rolling) return ResultStep();
  m_target = m_roll == Roll::Waiting ? findPrize() : m_target;
  if (m_roll == Roll::Done || !m_target) return ShowEnd();
  // Has to run while m_roll is still Waiting, since that makes it show the slots; with Rolling set
  // before, it would show the prize.
  InitRandomPropsUI();
  m_light.DoRoll(m_target, {this, &CDialogShowBox::ResultStep});
  m_roll = Roll::Rolling;
}

// ---- what it shows

void CDialogShowBox::InitRandomPropsUI() {
  showNode("node_desc_container", false);
  showNode("node_props_container", m_roll == Roll::Waiting);
  showNode("node_result_container", m_roll != Roll::Waiting);
  m_roll == Roll::Waiting ? showSlots() : showPrize();
}

void CDialogShowBox::showSlots() {
  for (int slot = 1; slot <= kSlots; ++slot) {
    const bool used = slot <= int(m_prizes.size());
    showNode(format("sprite_card_%d", slot), used);
    if (!used) continue;
    // SetShowRandomProp takes in only ids whose row it has found, hence no test for null.
    putIcon(format("sprite_icon_%d", slot), iconOf(*findRow<Struct_Ninjiasoulconfig>(m_prizes[slot - 1])));
  }
  m_light.UnhighlightAllItem();
}

void CDialogShowBox::showPrize() {
  const auto* won = prize();
  // Only a soul prize has a result page; silver, gold or no prize at all go on to the end.
  if (!won || won->m_ninjiasoul_type != kPrizeSoul) return ShowEnd();
  const auto item = tableRow<Struct_Consumeinfo>(int(won->m_ninjiasoul_propsID));
  const int owned = CTradeMgr::get().GetConsumItemCountByID(int(won->m_ninjiasoul_propsID));
  putIcon("sprite_result_icon", iconOf(*won));
  SetLabelText("label_result_card_name", item.m_namestr);
  SetLabelText("label_result_card_count", format("%d/%d", owned, saturate(item.m_para1)));
  SetLabelText("label_result_card_desc", item.m_consumedesc);
  // The item's m_para3 is the id of the ninja's row, whose quality gives the number of stars.
  const auto ninja = tableRow<Struct_Ninjainfo>(saturate(item.m_para3));
  showStars(*this, int(ninja.m_quality), "sprite_star0%d");
}

// The counterpart of showPrize for prizes without a page: silver takes text 285, the remaining
// types 286, with the amount put in.
void CDialogShowBox::showPrizeTip() {
  const auto* won = prize();
  if (!won || won->m_ninjiasoul_type == kPrizeSoul) return;
  const std::string text = menuText(won->m_ninjiasoul_type == kPrizeSilver ? 285 : 286);
  MainMenuPort::get().ShowTextTip(format(text, int(won->m_ninjiasoul_propsnum)));
}

// ---- its end

void CDialogShowBox::ResultStep() {
  // Reached when the light has run out or by a tap that cuts it short; in both cases the light
  // ends on the target slot.
  m_light.HighlightTargetItem(m_target);
  InitRandomPropsUI();
  m_roll = Roll::Done;
}
