/*
 * Fills and refreshes the page on which a ninja is strengthened with stones. An offer creates the
 * page with a ninja or a stone; init then takes over what the card picker has brought back, draws
 * the content and sends the request for the limits. What is shown comes from m_attempt and the
 * automatic settings, so the setters have to run before init. InitContent can draw the page again,
 * as it reads the present state and adds no nodes of its own.
 */
#include "scene/sublayer/growth/StrengthView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/ui/Control.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "ui/CardFace.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include <cmath>

static constexpr int kLimits = 3;        // the command; the other one stands where the attempts are

static const MenuCreator<CStrengthView> creator(E_STRENGTHVIEW);
// The page is only constructed and configured here. Its init is not called, since that reads what
// the setters store.
static const Offer strengthen(features.strengthen, [](IGameCardBase* card, SUBMENUTYPE back) {
  auto* page = new CStrengthView;
  page->SetSelectedCard(engine::as<CPlayerNinja>(card));
  page->SetBackMenu(back);
  return page;
});

static const Offer strengthenWith(features.strengthenWith, [](int stone, SUBMENUTYPE back) {
  auto* page = new CStrengthView;
  page->SetSelectedStone(stone);
  page->SetBackMenu(back);
  return page;
});

void CStrengthView::SetSelectedCard(CPlayerNinja* ninja) {
  PlayEffectBySoundId(SOUND_BUTTON);
  m_attempt.ninja = ninja;
}

void CStrengthView::SetSelectedStone(int stone) { m_attempt.stone = StrengthAttempt::isStone(stone) ? stone : SMALL_STONE_ITEM_ID; }

bool CStrengthView::init() {
  addLayout("sub_ui/StrengthView", 1);
  // Has to come before InitContent, which draws the stones, ninja and level restored here.
  InitMessage();
  showAttempts(false);
  InitContent();
  scheduleUpdate();
  // The page is filled from local data by now and does not wait for this reply, which goes to
  // onHttpRequestCompleted.
  RequestForm(this).command(kLimits).common().busy().background().sendToArea("/kv_w_star");
  CUserGuideManager::get().SetDelegate(this);
  onStepNext();
  return true;
}

// The card picker brings back what the page had sent along with it.
void CStrengthView::InitMessage() {
  // Opened from anywhere else, the page keeps what the setters gave it.
  if (initData("from") != E_GAMEOBJLISTVIEW) return;
  SetSelectedStone(initData("selectStone"));
  m_attempt.setExtraStone(initData("selectStoneExtra"));
  // The number travels counted from zero: 0 becomes one stone and kMostStones - 1 becomes
  // kMostStones. Anything outside that range, such as -1, falls back to one stone.
  const int number = initData("selectNumber");
  m_attempt.stones = number >= 0 && number < StrengthAttempt::kMostStones ? number + 1 : 1;
  m_auto = initData("isAuto") != 0;
  // Read only for automatic attempts. Otherwise m_autoLevel stays at 0, which InitAutoContent
  // takes as not chosen yet.
  if (m_auto) m_autoLevel = initData("autoLevel");
  m_back = SUBMENUTYPE(initData("back"));
  // The ninja travels as an id and is looked up again. With -1 the one that was set before stays.
  if (initData("select") != -1) m_attempt.ninja = CPlayerDataMgr::get().dravik_GetObjByID<CPlayerNinja>(initData("select"));
}

// ---- what it shows

static engine::Frame* pictureOf(int stone) {
  // An id of 0 stands for no stone and gives no picture, as when no extra stone has been chosen.
  if (!stone) return nullptr;
  return CGameObjElement::dravik_GetConsumeIcon(E_FRAMETYPE_SMALL, CTradeMgr::get().getConsumInfoIcon(unsigned(stone)));
}

void CStrengthView::InitContent() {
  InitNormalHeader();
  putIcon("sprite_stone_icon", pictureOf(m_attempt.stone));
  showBadge("sprite_stone_icon_select", pictureOf(m_attempt.extraStone()));
  setLabelText("label_stone_count", CTradeMgr::get().GetConsumItemCountByID(m_attempt.stone));
  // The buttons count from 1. The one for the present number is disabled and the others are
  // enabled: with two stones, btn_num2 is off.
  for (int i = 1; i <= StrengthAttempt::kMostStones; ++i)
    if (auto* button = members.find<engine::Control>(engine::format("btn_num%d", i))) button->setEnabled(i != m_attempt.stones);

  // The description takes the place of the card while there is no ninja. The test before showCard
  // is needed, because showCard and showBonus dereference the ninja.
  showNode("node_desc_container", !m_attempt.ninja);
  for (const char* member : {"node_upgrade_container", "label_card_level"}) showNode(member, m_attempt.ninja);
  if (m_attempt.ninja) showCard();
  showPrice();
  m_attempt.setExtraStones(m_attempt.extraStones());
  updateExtraStoneInfo();
  InitAutoContent();
}

void CStrengthView::showCard() {
  const CPlayerNinja& ninja = *m_attempt.ninja;
  CardFace{ninja.dravik_GetCardFrame(E_FRAMETYPE_SMALL), ninja.dravik_GetCardIcon(E_FRAMETYPE_SMALL), m_attempt.level(),
           ninja.dravik_GetReincarnationLevel()}.show(*this, {"sprite_card_frame", "sprite_icon"});
  setLabelText("label_card_level", m_attempt.level());
  showBonus("current", m_attempt.level());
  showBonus("after", m_attempt.nextLevel());
}

// The side is a part of the node names: "current" and "attack" give label_current_attack and
// label_current_attack_plus. The ranges are the same on both sides; the bonuses and the percentage
// are what depends on the level.
void CStrengthView::showBonus(const char* side, int level) {
  const CPlayerNinja& ninja = *m_attempt.ninja;
  const NinjaBonus bonus = ninja.strengthBonus(level);
  const struct { const char* name; int low, high, plus; } lines[] = {
    {"attack", ninja.dravik_GetAttackMin(), ninja.dravik_GetAttackMax(), bonus.attack},
    {"defense", ninja.dravik_GetDefenseMin(), ninja.dravik_GetDefenseMax(), bonus.defense},
    {"chakra", ninja.dravik_GetChakraMin(), ninja.dravik_GetChakraMax(), bonus.chakra}};
  for (const auto& line : lines) {
    setLabelText(getNode(engine::format("label_%s_%s", side, line.name)), engine::format("%d-%d", line.low, line.high));
    setLabelText(getNode(engine::format("label_%s_%s_plus", side, line.name)), engine::format("+%d", line.plus));
  }
  // The row holds a fraction, which is rounded to whole percent: 0.125 makes 12.5 and is shown as
  // +13%, where the cast alone would give 12.
  const float fraction = tableRow<Struct_Ninjastrengthconfig>(level).m_addprop;
  setLabelText(getNode(engine::format("label_%s_plus_per", side)), engine::format("+%d%%", int(std::lround(fraction * 100))));
}

// At the highest level there is nothing to pay for, and the wheels stand still.
void CStrengthView::showPrice() {
  const bool canRise = m_attempt.ninja && !m_attempt.atTop();
  for (const char* member : {"sprite_desc_ratio", "label_strength_ratio", "sprite_desc_silver_cost", "sprite_silver_icon",
                             "label_cost_silver", "sprite_stone_fire_wheel", "sprite_card_fire_wheel"}) showNode(member, canRise);
  setLabelText("label_strength_ratio", engine::format("%d%%", m_attempt.chance()));
  setLabelText("label_cost_silver", m_attempt.price());
  // canRise is false without a ninja, too, so that case is asked first. Otherwise it would be
  // treated like the highest level.
  const char* sequence = !m_attempt.ninja ? "showselecttip" : canRise ? "Default Timeline" : "";
  // The page may be refreshed while the right sequence is running. Leaving here keeps it from
  // starting over.
  if (timeline()->running() == sequence) return;
  timeline()->stop();
  if (*sequence) play(sequence);
}

void CStrengthView::updateExtraStoneInfo() {
  const bool adds = m_attempt.ninja && m_attempt.extraStones() > 0;
  setLabelText("label_stone_count_select", m_attempt.extraStones());
  // The count appears as soon as an extra stone is chosen, even at zero. The added chance also
  // needs a ninja and at least one such stone.
  showNode("label_stone_count_select", m_attempt.extraStone());
  setLabelText("label_percent", m_attempt.extraText());
  setLabelText("label_strength_ratio_extra", "+" + m_attempt.extraText());
  showNode("label_strength_ratio_extra", adds);
  SetProgress(m_ratioBar, m_attempt.extraShare(), getNode("sprite_bar_content"));
  // The chance moves to its offset place when the added one is shown beside it, and back to the
  // centre when it stands alone.
  const engine::Node& place = members.at(adds ? "node_strength_ratio_offset" : "node_strength_ratio_center");
  members.at("label_strength_ratio").setPosition(place.position());
}

void CStrengthView::InitAutoContent() {
  showNode("node_auto_choose_container", m_auto);
  showNode("node_auto_desc_container", !m_auto);
  showNode("sprite_auto_icon", m_auto);
  // A level of 0 means that none has been chosen, so the goal starts at the ninja's next level.
  // Without a ninja it waits at 0, and a level that was brought back is kept.
  if (m_auto && m_attempt.ninja && m_autoLevel == 0) m_autoLevel = m_attempt.nextLevel();
  setLabelText("label_to_level", m_autoLevel);
}

// Sets m_repeating together with the buttons, so that the state and the visible pair agree: either
// the start button with its name or the cancel button with its name.
void CStrengthView::showAttempts(bool repeated) {
  m_repeating = repeated;
  showNode("button_strength", !repeated);
  showNode("sprite_strength_name", !repeated);
  showNode("button_strength3", repeated);
  showNode("sprite_cancel_name2", repeated);
}

// ---- the guide of the thirtieth level

void CStrengthView::onStepNext() {
  showGuidedStep({{30, 12, GuidedStep::Page}, {30, 13, GuidedStep::Page}, {30, 14, GuidedStep::Tip}}, members);
}
