/*
 * Runs the page where a grown-up ninja starts a new life, paid with balls or another card.
 * Choosing a card leaves for a picker, and InitMessage() rebuilds the choices from the message it
 * brings back. InitUI() draws from these choices and also works out the costs that the later
 * checks use. A start passes refusal(), goes to the server, and only a successful reply lets
 * begin() change the ninja and take the price. m_busy is then set until update() has seen the
 * effect end and opens the result dialog.
 */
#include "scene/sublayer/growth/ReincarnationView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/CardBook.h"
#include "gameobj/FightResultData.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/growth/DialogReincarnationView.h"
#include "scene/sublayer/growth/ReincarnationListView.h"
#include "strings/UiText.h"
#include "ui/AnimLayer.h"
#include "ui/CardFace.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/UIMessger.h"
#include <algorithm>

static constexpr int kNoNinja = 273, kLastLife = 274, kNotGrownUp = 275, kFewBalls = 276, kNoMaterial = 277, kNoneGrownUp = 278;
static constexpr float kEffectSeconds = 2.6f;

static const MenuCreator<CReincarnationView> creator(E_REINCARNATIONVIEW);
static const Offer reincarnate(features.reincarnate, [](CPlayerNinja* ninja, SUBMENUTYPE back) {
  auto* page = new CReincarnationView;
  page->SetSelectedCard(ninja);
  page->SetBackMenu(back);
  return page;
});

static void tell(const std::string& text) { MainMenuPort::get().ShowTextTip(text); }
static int ballsOwned() { return CTradeMgr::get().GetConsumItemCountByID(REINCARNATION_BALL_ID); }
static const CPlayerDataMgr::CardList& ninjas() { return *CPlayerDataMgr::get().dravik_GetObjectList(e_obj_ninja); }

// The message is read first, because InitUI() draws from the ninja, material and price that it
// sets.
bool CReincarnationView::init() {
  addLayout("sub_ui/ReincarnationView", 1);
  InitMessage();
  InitUI();
  scheduleUpdate();
  return true;
}

// Brought back by the pickers; -1 when the player has chosen none.
void CReincarnationView::InitMessage() {
  const auto ninja = [this](const char* key) { return CPlayerDataMgr::get().dravik_GetObjByID<CPlayerNinja>(initData(key)); };
  if (initData("from") == E_GAMEOBJLISTVIEW) {
    const bool chosen = initData("select") != -1;
    if (initData("meterial")) {
      // The ninja is restored even when no material was picked, so closing that picker does not
      // lose it. The price turns to Card only with a real pick; otherwise it stays at Balls.
      m_ninja = ninja("selectedCard");
      if (chosen) m_material = ninja("select"), m_price = Card;
    } else if (chosen) {
      m_ninja = ninja("select");
    }
  }
  // Depends on m_ninja, so it comes after the message is read. Both materialCount() and the
  // material picker match cards against this pair.
  if (m_ninja) m_same = ninjasOfEntry(m_ninja->dravik_GetDataID());
}

// ---- what it shows

static void playEffect(engine::Node* holder, const char* layout) {
  if (!holder) return;
  // InitUI() may run many times on one page; clearing the holder keeps a single effect in it.
  holder->removeAllChildren();
  CAnimLayer::show(holder, layout, "action");
}

void CReincarnationView::InitUI() {
  InitNormalHeader();
  CGameObjElement::dravik_NinjaCardCommonInit(this, m_ninja);
  showMaterial();
  // Must precede the two cost labels, since it sets m_ballsNeeded and m_cardsNeeded.
  showNextLife();
  setLabelText("label_card_cost", m_cardsNeeded);
  setLabelText("label_ball_cost", m_ballsNeeded);
  setLabelText("label_ball_count", ballsOwned());
  showNode("sprite_card_selected", m_price == Card);
  showNode("sprite_ball_selected", m_price == Balls);
  const char* sequence = m_ninja ? "Default Timeline" : "showselectanim";
  // Started only on a change, so choosing the balls does not restart a timeline that is already
  // running.
  if (timeline()->running() != sequence) play(sequence);
}

// Uses the same rule as the material picker, so a count of 0 means that picker would be empty.
// Needs m_ninja to be set.
int CReincarnationView::materialCount() const {
  const auto fits = [this](const IGameCardBase* card) { return NewLife::isPaidWith(*card, *m_ninja, m_same); };
  return int(std::count_if(ninjas().begin(), ninjas().end(), fits));
}

void CReincarnationView::showMaterial() {
  const bool set = m_ninja && m_material;
  CardFace face{engine::Frames::get("small_icon_frame_clickadd")};
  if (set) face = {m_ninja->dravik_GetCardFrame(E_FRAMETYPE_SMALL), m_ninja->dravik_GetCardIcon(E_FRAMETYPE_SMALL), 0,
                   m_ninja->dravik_GetReincarnationLevel()};
  face.show(*this, {"sprite_icon", "sprite_icon", "", "", "sprite_frame_corner1_small", "sprite_frame_corner2_small"});
  setLabelText("label_meterial_count", set ? materialCount() : 0);
  if (m_material) playEffect(getNode("node_anim"), "animations/ReincarnationEffect");
}

void CReincarnationView::showNextLife() {
  // Without a ninja both stay as constructed, and the labels below show those values.
  NewLife now, next;
  if (m_ninja) {
    const int life = m_ninja->dravik_GetReincarnationLevel(), quality = m_ninja->dravik_GetQuality();
    now = NewLife::of(quality, life);
    next = NewLife::of(quality, NewLife::after(*m_ninja));
    // In the last life there is nothing more to buy, so the costs keep their former values: 0 on a
    // page just opened.
    if (life < NewLife::kLast) m_ballsNeeded = next.balls, m_cardsNeeded = next.cards;
    setLabelText("label_rlevel", NewLife::after(*m_ninja));
  }
  showNode("label_noninja_title", !m_ninja);
  showNode("label_ninja_title", m_ninja);
  const auto show = [this](const char* label, int percent) { setLabelText(label, engine::format("%d%%", percent)); };
  show("label_rlevel_basic_upgrade", next.growth);
  show("label_restrain_upgrade_from", now.restraint);
  show("label_restrain_upgrade_to", next.restraint);
  show("label_skill_trigger_upgrade", next.trigger);
}

// ---- the player's choices

engine::ControlCallback CReincarnationView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Page = CReincarnationView;
  return engine::pick<Page>(this, target, name, {{"clickSelectCard", &Page::onClickSelectCard},
    {"clickSetSelectedCard", &Page::onClickSelectMeterial}, {"clickSetSelectedBall", &Page::onSetBallSelected},
    {"clickStart", &Page::onClickStart}, {"clickBack", &Page::onClickBack}});
}

static void openPicker(CGameObjListView* picker, CUIMessger::Values values) {
  picker->SetInitMessager(CUIMessger::with(values).get());
  MainMenuPort::get().ChangeToSub(picker, E_GAMEOBJLISTVIEW);
}

void CReincarnationView::onClickSelectCard(engine::Object*, unsigned) {
  if (m_busy) return;
  // Asks with the picker's own filter, so the player gets a text instead of an empty list.
  if (std::none_of(ninjas().begin(), ninjas().end(), CReincarnationListView::isListed)) return tell(menuText(kNoneGrownUp));
  openPicker(new CReincarnationListView, {{"from", E_REINCARNATIONVIEW}, {"viewall", 1}, {"maxselected", 1}});
}

int CReincarnationView::GetNoMeterialErrorId(int life) {
  constexpr int firstLives = 312, laterLives = 334;  // the texts lie in two places
  constexpr int lastWithText = 9;        // whose text speaks of the later ones, too
  // Lives 0 to 2 give 312 to 314, and life 3 jumps to 3 + 334 = 337. From life 9 on it stays at
  // 343; a negative life gives 312.
  return life < 0 ? firstLives : std::min(life, lastWithText) + (life < 3 ? firstLives : laterLives);
}

void CReincarnationView::onClickSelectMeterial(engine::Object*, unsigned) {
  if (m_busy) return;
  // Has to come before materialCount(), which dereferences the ninja.
  if (!m_ninja) return tell(menuText(kNoNinja));
  if (!materialCount())
    return tell(engine::format(menuText(GetNoMeterialErrorId(m_ninja->dravik_GetReincarnationLevel())), m_ninja->dravik_GetName()));
  auto* picker = new CReincarnationMeterialListView;
  picker->SetSelectedCard(m_ninja);
  picker->SetNinjaId1(m_same.first);
  picker->SetNinjaId2(m_same.second);
  // "meterial" tells InitMessage() which picker the player returns from, and "selectedCard"
  // carries the ninja through the change of page.
  openPicker(picker, {{"from", E_REINCARNATIONVIEW}, {"meterial", 1}, {"selectedCard", m_ninja->dravik_GetGUID()}, {"maxselected", 1}});
}

void CReincarnationView::onSetBallSelected(engine::Object*, unsigned) {
  constexpr int consumables = 2;
  // With too few balls the store opens and the price stays as it was. Without a ninja the cost is
  // still 0, so the choice goes through.
  if (ballsOwned() < m_ballsNeeded) return features.store(consumables, REINCARNATION_BALL_ID);
  m_price = Balls;
  InitUI();
}

void CReincarnationView::onClickStart(engine::Object*, unsigned) {
  if (!m_busy) StartStrength();
}

void CReincarnationView::onClickBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(m_back); }

// ---- the new life

int CReincarnationView::refusal() const {
  if (!m_ninja) return kNoNinja;
  if (m_ninja->dravik_GetReincarnationLevel() >= NewLife::kLast) return kLastLife;
  if (m_ninja->dravik_GetLevel() < m_ninja->dravik_GetMaxLevel()) return kNotGrownUp;
  if (m_price == Card) return m_material ? 0 : kNoMaterial;
  return ballsOwned() < m_ballsNeeded ? kFewBalls : 0;
}

void CReincarnationView::StartStrength() {
  if (const int text = refusal()) return tell(menuText(text));
  RequestForm form(this);
  // The server's numbers differ from the enum's: balls go as 1, a card as 2 although Card is 0.
  form.command(1).add("Type", m_price == Balls ? 1 : 2).add("ReadyCard", m_ninja->dravik_GetGUID());
  if (m_price == Card) form.add("EatCard", m_material->dravik_GetGUID());
  // Names the life to be reached, not the present one: a ninja in life 0 sends 1.
  form.add("NewLifeCount", m_ninja->dravik_GetReincarnationLevel() + 1).common().busy().sendToArea("/kv_w_newlife");
}

void CReincarnationView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // After a failure the ninja, the price and the choices stay as they are, and the player can
  // start again.
  if (reply.succeeded()) begin(reply);
}

void CReincarnationView::begin(const PageReply& reply) {
  NewLife::begin(*m_ninja, reply.root().child("addattack").number(), reply.root().child("adddefend").number());
  // m_ballsNeeded still holds the cost of the life just begun, because InitUI() has not run since:
  // with 10 balls and a cost of 3, 7 are left. For a card, m_material is emptied as the object is
  // handed over for removal, so the page keeps no pointer to it.
  if (m_price == Balls) CTradeMgr::get().SetConsumItemCountByID(REINCARNATION_BALL_ID, ballsOwned() - m_ballsNeeded);
  else CPlayerDataMgr::get().dravik_RemoveObj(std::exchange(m_material, nullptr));
  setLabelText("label_ball_count", ballsOwned());
  CFightResultData::get().dravik_Clear();
  RunSucceedAnim();
}

void CReincarnationView::RunSucceedAnim() {
  m_busy = true;
  // Reset for each success, or a second effect would be cut short by the time of the first.
  m_effectTime = 0;
  playEffect(getNode("node_succeed_anim"), "animations/ReincarnationSucceedEffect");
}

void CReincarnationView::update(float seconds) {
  // Time is added only while busy, as the first test ends the line otherwise. The effect ends in
  // the first frame that brings the sum above 2.6 seconds.
  if (!m_busy || (m_effectTime += seconds) <= kEffectSeconds) return;
  m_busy = false;
  members.at("node_succeed_anim").removeAllChildren();
  const auto dialog = engine::make<CDialogReincarnationView>();
  dialog->SetSelectedCard(m_ninja);
  dialog->SetReincarnationView(this);
  dialog->openInMenu();
}
