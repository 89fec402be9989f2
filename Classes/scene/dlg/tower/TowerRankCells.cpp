/*
 * Fills the two kinds of rows of the tower ranking dialog: a player with his rank and leading
 * ninja, and a reward tied to a number of floors. A cell gets its data first; init then adds the
 * layout and draws from that data, so the setters belong before it. A tap on a reward's item shows
 * the details here, while a claim goes on to the dialog, which sends the request.
 */
#include "scene/dlg/tower/TowerRankCells.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "scene/dlg/tower/TowerRankDlg.h"
#include "ui/CardFace.h"
#include "ui/RewardItem.h"
#include "utils/XmlReader.h"

using engine::Frames::get;
using engine::format;

tagRankInfo::tagRankInfo(const XmlElement& item)
    : rank(item.attribute("rank").number()), uid(item.attribute("uid").text()), nick(item.attribute("nick").text()),
      firstninja(item.attribute("firstninja").number()), firstninjastar(item.attribute("firstninjastar").number()),
      newlife(item.attribute("newlife").number()), level(item.attribute("level").number()),
      step_num(item.attribute("step_num").number()) {}

// ---- a player

bool CTowerRankCell::init() {
  addLayout("dlg_ui/TowerRankCell1");
  InitUI();
  return true;
}

void CTowerRankCell::InitUI() {
  setLabelText("label_level", m_info.level);
  setLabelText("label_name", m_info.nick);
  setLabelText("label_step", m_info.step_num);
  showRank();
  CardFace::ofNinja(m_info.firstninja, m_info.firstninjastar, m_info.newlife).show(*this);
}

// Ranks 1 to 3 get backgrounds 9 to 11 and a golden digit, and all others share background 12.
// Rank 7 puts its digit in index_pos; rank 42 puts 4 in index_pos1 and 2 in index_pos2. A rank
// below 1 or above 99 passes no digit to any of the three.
void CTowerRankCell::showRank() {
  const int rank = m_info.rank;
  const bool isBest = rank >= 1 && rank <= 3;
  setFrame("sprite_bk", get(format("tower_rank_%d", isBest ? 8 + rank : 12)));
  const auto digit = [](int value) { return get(format("tower_rank_number_%d", value)); };
  const bool hasOne = rank > 3 && rank < 10, hasTwo = rank >= 10 && rank < 100;
  putIcon("index_pos", isBest ? get(format("tower_rank_gold_number_%d", rank)) : hasOne ? digit(rank) : nullptr);
  putIcon("index_pos1", hasTwo ? digit(rank / 10) : nullptr);
  putIcon("index_pos2", hasTwo ? digit(rank % 10) : nullptr);
}

// ---- a reward

static constexpr std::uint32_t Struct_Tower_Reward::*kItems[] = {
  &Struct_Tower_Reward::m_pass_drop1_description, &Struct_Tower_Reward::m_pass_drop2_description,
  &Struct_Tower_Reward::m_pass_drop3_description,
};

// Counts items from 0, unlike the layout: sprite_item1 leads to showRewardInfo<0>.
template<int item> void CTowerRewardCell::showRewardInfo() { CGameObjElement::dravik_ShowFillByID(int(m_row.*kItems[item])); }

void CTowerRewardCell::setDlg(CTowerRankDlg* dialog) { m_dialog = dialog; }

void CTowerRewardCell::setRewardIndex(int reward, bool claimed, int steps) {
  m_reward = reward;
  m_row = tableRow<Struct_Tower_Reward>(reward);
  m_isClaimed = claimed;
  // A reward for 20 floors is reached with 20 or 25 steps, not with 19. The test against 0 keeps a
  // row without a number of floors from counting as reached at 0 steps.
  m_isReached = m_row.m_pass_num > 0 && int(m_row.m_pass_num) <= steps;
}

bool CTowerRewardCell::init() {
  addLayout("dlg_ui/TowerRankCell2");
  InitUI();
  return true;
}

void CTowerRewardCell::InitUI() {
  using V = CTowerRewardCell;
  std::vector<TouchArea> areas = {{"sprite_item1", {this, &V::showRewardInfo<0>}, TouchArea::kPlain},
                                  {"sprite_item2", {this, &V::showRewardInfo<1>}, TouchArea::kPlain},
                                  {"sprite_item3", {this, &V::showRewardInfo<2>}, TouchArea::kPlain}};
  // The claim area exists only while there is something to claim. A claimed reward shows the other
  // picture, and one not yet reached shows the yellow button in grey.
  if (m_isReached && !m_isClaimed) areas.push_back({"btn_scale_sprite", {this, &V::claim}});
  setTouchAreas(std::move(areas));
  setFrame("btn_scale_sprite", get(m_isClaimed ? "com_reward_gain" : "com_btn_yellow_01"));
  showGrey("btn_scale_sprite", !m_isClaimed && !m_isReached);
  showNode("label_get_title", !m_isClaimed);
  setLabelText("label_item_title", int(m_row.m_pass_num));
  for (int item = 1; item <= int(std::size(kItems)); ++item) {
    const auto row = tableRow<Struct_FillDropData>(int(m_row.*kItems[item - 1]));
    showRewardItem(*this, format("sprite_item%d", item), row);
    setLabelText(format("label_item_name%d", item), row.m_drop_value_name);
  }
}

void CTowerRewardCell::claim() {
  if (m_dialog) m_dialog->claim(m_reward);
}
