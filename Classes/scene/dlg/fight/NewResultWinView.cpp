/*
 * Builds the screen after a won fight. The table contents maps the kind of fight to a layer and,
 * where needed, a method that fills it; InitUI writes the common amounts first and lets that
 * method correct or complete them. For a stage or a duel the method also holds back the other
 * buttons until a card is chosen, when the awards are dealt and the card's animation runs. The
 * stage has to be set before init, which already adds its bonus to the amounts.
 */
#include "scene/dlg/fight/NewResultWinView.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/FightResultData.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "ui/AnimLayer.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/RewardItem.h"
#include "utils/LabelHelper.h"
#include <algorithm>

using engine::Frame;
using engine::Node;
using engine::format;

// What each kind of fight shows.
struct CNewResultWinView::Content {
  int fightType;
  const char* layer;
  // Null where the amounts written by showAmounts are enough.
  void (CNewResultWinView::*fill)() = nullptr;
};

// The kFightUnknown entry has to stay last, because content() falls back to it by position and not
// by its type.
const CNewResultWinView::Content CNewResultWinView::contents[] = {
  {FT_GameRound, "round_layer_content", &CNewResultWinView::showStage},
  {FT_FIGHT, "round_layer_content", &CNewResultWinView::showDuel},
  {FT_TOWER, "tower_layer_content", &CNewResultWinView::showTower},
  {kFightScript, "tower_layer_content", &CNewResultWinView::showTowerPiece},
  {FT_PLUNDER, "plunder_layer_content", &CNewResultWinView::showPlunder},
  {FT_COUNTRYWAR, "cw_layer_content"},
  {FT_ARENA, "areana_layer_content"},
  {FT_BOSS, "wb_layer_content"},
  {kFightUnknown, "normal_layer_content"},  // also for kinds that have none of their own
};

const CNewResultWinView::Content& CNewResultWinView::content() const {
  // The search leaves out the last entry, so a kind that is not listed yields end - 1, the normal
  // layer, and the result can be dereferenced without a check.
  return *std::find_if(contents, std::end(contents) - 1, [this](const Content& one) { return one.fightType == fight().dravik_GetFightType(); });
}

bool CNewResultWinView::init() {
  openScreen("core_combat/NewFightResult_WinView", SOUND_FIGHT_WIN);
  InitUI();
  m_cards = CAnimLayer::show(getNode("layer_round_selectanim"), "core_combat/RS_WinAnim", "normalshow");
  // The names are nodes of the card animation, and ShowItemNames does nothing while m_cards is
  // empty, so hiding them has to follow the line above.
  HideItemNames();
  return true;
}

engine::ControlCallback CNewResultWinView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CNewResultWinView;
  return pick(this, target, name, {{"onTeamCompare", &V::onBtnShowTeamView}, {"onBtnBack", &V::onBtnBack}, {"onPlunderAgain", &V::onBtnPlunderAgain},
                                   {"onSelectCard1", &V::onBtnSelectCard1}, {"onSelectCard2", &V::onBtnSelectCard2},
                                   {"onSelectCard3", &V::onBtnSelectCard3}});
}

// ---- what the fight brought

void CNewResultWinView::InitUI() {
  // Every layer is hidden before one is shown, because entries can share a layer: stage and duel
  // both name round_layer_content.
  for (const Content& other : contents) showNode(other.layer, false);
  showAmounts();
  const Content& shown = content();
  if (shown.fill) (this->*shown.fill)();
  showNode(shown.layer, true);
}

// Labels are filled for all layers, including those that stay hidden. A fill method may overwrite
// its own afterwards, as the duel does with label_round_getgold and label_round_needbdoy.
static constexpr struct { const char* label; int FightReward::*amount; } kGains[] = {
  {"label_round_getexp", &FightReward::m_exp}, {"label_round_getsilver", &FightReward::m_silver},
  {"label_round_getgold", &FightReward::m_gold}, {"label_round_needbdoy", &FightReward::m_bodyvalue},
  {"label_tower_getexp", &FightReward::m_exp}, {"label_tower_getsilver", &FightReward::m_silver},
  {"label_cw_getexp", &FightReward::m_exp}, {"label_cw_getsilver", &FightReward::m_silver},
  {"label_plunder_getexp", &FightReward::m_exp}, {"label_plunder_needbdoy", &FightReward::m_fightvalue},
  {"label_ar_getexp", &FightReward::m_exp}, {"label_ar_getsilver", &FightReward::m_silver}, {"label_ar_fightval", &FightReward::m_fightvalue},
  {"label_wb_getexp", &FightReward::m_exp}, {"label_wb_getsilver", &FightReward::m_silver},
  {"label_normal_getexp", &FightReward::m_exp}, {"label_normal_getsilver", &FightReward::m_silver},
};

// What the page that started the fight has told.
static constexpr struct { const char *label, *value; } kFigures[] = {
  {"label_cw_feats", "feat"}, {"label_cw_countinuekill", "kills"}, {"label_wb_feats", "feat"},
  {"label_ar_order", "fromrank"}, {"label_ar_neworder", "torank"},
};

void CNewResultWinView::showAmounts() {
  const FightReward& reward = *fight().dravik_GetRewardData();
  for (const auto& gain : kGains) LabelHelper::setIntegerVal(getNode(gain.label), reward.*gain.amount);
  for (const auto& figure : kFigures) setLabelText(figure.label, fight().dravik_GetExtData(figure.value));
  LabelHelper::setIntegerVal(getNode("label_ar_arcoin"), fight().dravik_GetExtData("renown_delta"));
  // Empty means no experience, silver, cards, items or pieces of cards. Of each pair below exactly
  // one is shown: for "tower" either node_tower_gains or label_tower_nothing.
  const bool isEmpty = !reward.m_exp && !reward.m_silver && reward.m_carddatas.empty() && reward.m_prolist.empty() && reward.m_chipcarddatas.empty();
  for (const char* layer : {"tower", "normal"}) {  // who has won there before may get nothing
    showNode(format("node_%s_gains", layer), !isEmpty);
    showNode(format("label_%s_nothing", layer), isEmpty);
  }
}

void CNewResultWinView::showStage() {
  const FightReward& reward = *fight().dravik_GetRewardData();
  // Replaces the plain amounts from showAmounts with sums that include the stage's bonus: a reward
  // of 100 with a bonus of 20 shows 120.
  LabelHelper::setIntegerVal(getNode("label_round_getexp"), saturatedSum(reward.m_exp, int(m_stage.m_addexp)));
  LabelHelper::setIntegerVal(getNode("label_round_getsilver"), saturatedSum(reward.m_silver, int(m_stage.m_addsilver)));
  hasSelectCard(false);
}

// A duel borrows the stage's layer: the body label carries the fight value and the gold label the
// merit, and showDuelSigns changes the icons to match.
void CNewResultWinView::showDuel() {
  const FightReward& reward = *fight().dravik_GetRewardData();
  LabelHelper::setIntegerVal(getNode("label_round_needbdoy"), reward.m_fightvalue);
  LabelHelper::setIntegerVal(getNode("label_round_getgold"), reward.m_merit);
  showDuelSigns();
  hasSelectCard(false);
}

static std::string nameAndCount(const std::string& name, int count) { return name + "*" + std::to_string(count); }

static void showItem(LayoutView& view, const std::string& holder, Frame* frame, Frame* icon) {
  if (!icon) return;                     // it keeps the layout's picture
  view.setFrame(holder, frame);
  view.putIcon(holder, icon);
}

void CNewResultWinView::showTower() {
  ItemDataInfo item;
  CGameObjElement::dravik_GetInfoFromDropId(fight().dravik_GetRewardData(), item);
  showItem(*this, "node_tower_icon", CGameObjElement::dravik_GetItemBackgroundFrame(item, E_FRAMETYPE_SMALL), CGameObjElement::dravik_GetItemIcon(item, E_FRAMETYPE_SMALL));
  // A count of 3 shows the name followed by *3; a count of 1 or less shows the name alone.
  setLabelText("label_tower_fragname", item.count > 1 ? nameAndCount(item.name, item.count) : item.name);
}

void CNewResultWinView::showTowerPiece() {
  const FightReward& reward = *fight().dravik_GetRewardData();
  // Only the first entry of the card pieces is shown. If its id has no row in the table, icon and
  // name stay as the layout has them.
  const CardNetData piece = reward.dravik_getChipCardData(0);
  const auto* ninja = findRow<Struct_Ninjainfo>(piece.m_dataid);
  if (!ninja) return;
  showNode("sprite_piece_1", true);
  showItem(*this, "node_tower_icon", CGameObjElement::dravik_GetEquipFrame(E_FRAMETYPE_SMALL, int(ninja->m_quality)),
           CGameObjElement::dravik_GetNinjaIcon(E_FRAMETYPE_SMALL, ninja->m_ninjaicon));
  setLabelText("label_tower_fragname", nameAndCount(ninja->m_ninjaname, piece.m_piecenum));
}

void CNewResultWinView::showPlunder() {
  // The id of the fragment won, or 0 for none. With 0 the tip and the button for another try take
  // the place of the fragment's details, and the method ends at the missing row below.
  const int fragment = fight().dravik_GetRewardData()->m_markchip;
  showNode("layer_plunder_chipinfo", fragment != 0);
  showNode("label_plunderinfo", fragment == 0);
  showNode("btn_plunder_plunderagain", fragment == 0);
  setLabelText("label_plunderinfo", fight().dravik_GetExtString("plundertip"));
  const auto* mark = findRow<Struct_Markinfo>(fragment);
  if (!mark) return;
  showItem(*this, "node_plunder_icon", CGameObjElement::dravik_GetEquipFrame(E_FRAMETYPE_SMALL, int(mark->m_quality)),
           CGameObjElement::dravik_GetMarkFragmentIcon(E_FRAMETYPE_SMALL, mark->m_markicon));
  setLabelText("label_plunder_fragname", mark->m_markname);
}

// ---- the cards

// Until one is turned, there is no other way on.
void CNewResultWinView::hasSelectCard(bool selected) {
  for (const char* button : {"btn_round__select1", "btn_round_select2", "btn_round_select3"}) showNode(button, !selected);
  for (const char* member : {"btn_round_teamcompare", "sprite_round_teamcompare", "btn_back"}) showNode(member, selected);
}

void CNewResultWinView::selectCard(int card) {
  // The buttons change over before m_cards is checked, so that the player can go back even when
  // the card animation is gone.
  hasSelectCard(true);
  if (!m_cards) return;
  // The cards get their awards and names before the animation starts; card 2 runs "animshow2".
  StartRandProps(card);
  ShowItemNames();
  m_cards->RunAnim(format("animshow%d", card));
}

void CNewResultWinView::ShowItemNames(bool show) {
  // Cards count from 1, so the pass for card 2 reaches node_item_container2 and
  // node_award_container2. The test of m_cards in the condition ends the loop at once when there
  // is no animation.
  for (int card = 1; m_cards && card <= 3; ++card)
    for (const char* container : {"node_item_container%d", "node_award_container%d"}) m_cards->showNode(format(container, card), show);
}

void CNewResultWinView::StartRandProps(int picked) {
  // The numbers of the cards start at 1 but the array at 0, so card 2 takes its award from
  // cards[1]. All cards are filled, not just the one picked; an award of type 0 leaves its card as
  // it is. The caller has already checked m_cards.
  const AwardCards cards = dealAwardCards(fight(), m_stage, picked);
  for (int card = 1; card <= int(cards.size()); ++card)
    if (cards[card - 1].m_drop_value_type1 != 0) SetItem(card, cards[card - 1]);
  m_cards->showNode(format("sprite_piece_%d", picked), cards[picked - 1].m_drop_value_type1 == kItemPiece);
}

void CNewResultWinView::SetItem(int card, const RandAwardInfo& award) {
  showRewardItem(*m_cards.get(), format("sprite_itemicon%d", card), award, 0.8f);
  // The doubled percent sign survives this format: card 2 gives "sprite_item2_star0%d", and the
  // remaining %d is left for the number of the star.
  showStarsInMiddle(*m_cards.get(), format("sprite_item%d_star0%%d", card), int(award.m_drop_value_star));
  m_cards->setLabelText(m_cards->getNode(format("label_itemname%d", card)), award.m_drop_value_name);
}

// ---- the ways on

void CNewResultWinView::onBtnShowTeamView(engine::Object*, unsigned) { ShowCompareTeam(content().layer); }

void CNewResultWinView::onBtnPlunderAgain(engine::Object*, unsigned) {
  // The page repeats the fight, and it is asked before closeThis removes this screen. Without a
  // page the screen just closes.
  if (ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu()) page->fightAgain();
  closeThis();
}

void CNewResultWinView::onBtnBack(engine::Object*, unsigned) {
  ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu();
  // Only a plunder that brought a fragment is reported to the page, and this before closing, while
  // the fight's data are still at hand. Other wins go straight to closeThis.
  const bool wonFragment = fight().dravik_GetFightType() == FT_PLUNDER && fight().dravik_GetRewardData()->m_markchip > 0;
  if (page && wonFragment) page->backAfterFight();
  closeThis();
}
