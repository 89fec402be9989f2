/*
 * Trains three values of a ninja for potions and gold. The ninja comes from SetSelectCard() or
 * from the card list through InitMessage(); InitUI() then has its potential loaded, and the
 * replies arrive in onHttpRequestCompleted(). They are read into m_training, from which the
 * values, costs and buttons are drawn. A training stays pending, shown as changes beside the old
 * values, until it is saved to the ninja. While the effects of a save run, m_celebrating holds
 * back the redraw and the ways out of the page.
 */
#include "scene/sublayer/growth/PotentialView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "engine/ui/Button.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "strings/UiText.h"
#include "ui/AnimLayer.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/UIMessger.h"
#include <algorithm>

static constexpr const char* kSuccess = "showAnim_0";

static const MenuCreator<CPotentialView> creator(E_POTENTIALVIEW);
static const Offer trainPotential(features.trainPotential, [](CPlayerNinja* ninja, SUBMENUTYPE back) {
  auto* page = new CPotentialView;
  page->SetSelectCard(ninja);
  page->SetBackMenu(back);
  return page;
});

// The members that show each of the three.
static constexpr struct {
  // The rows go by the same index as m_training and m_balls, so their order must match. The balls
  // keep pointers to the looks, which stay valid because the table is static.
  const char *ball, *success, *arrow, *change, *value;
  PotentialBall::Look look;
} parts[] = {
  {"node_anim_att", "node_anim_att_0", "sprite_attack_status", "label_attack_add", "label_attack",
   {"potential_r_bg", "animations/potentialAttr", "showAtt", "animations/potentialAttr_0", "showAtt_0"}},
  {"node_anim_def", "node_anim_def_0", "sprite_defense_status", "label_defense_add", "label_defense",
   {"potential_g_bg", "animations/potentialDef", "showDef", "animations/potentialDef_0", "showDef_0"}},
  {"node_anim_ckr", "node_anim_ckr_0", "sprite_chakra_status", "label_chakra_add", "label_chakra",
   {"potential_b_bg", "animations/potentialCkr", "showCkr", "animations/potentialCkr_0", "showCkr_0"}},
};

static int potions() { return CTradeMgr::get().GetConsumItemCountByID(POTENTIAL_MEDICINE_ID); }

bool CPotentialView::init() {
  addLayout("sub_ui/PotentialView", 1);
  // This may set the ninja that InitUI() draws, so it comes first.
  InitMessage();
  InitUI();
  CUserGuideManager::get().SetDelegate(this);
  return true;
}

void CPotentialView::InitMessage() {
  // Without a choice from the card list, the ninja set before stays; -1 means that nothing was
  // selected.
  if (initData("from") != E_GAMEOBJLISTVIEW || initData("select") == -1) return;
  m_ninja = CPlayerDataMgr::get().dravik_GetObjByID<CPlayerNinja>(initData("select"));
}

// ---- what it shows

void CPotentialView::InitUI() {
  InitNormalHeader();
  CGameObjElement::dravik_NinjaCardCommonInit(this, m_ninja);
  engine::Frame* potion = CGameObjElement::dravik_GetConsumeIcon(E_FRAMETYPE_LARGE, "props_145");
  for (const char* icon : {"sprite_icon1", "sprite_icon2"}) setFrame(icon, potion);
  showPotions();
  showPending();
  // With a ninja the content is drawn when the reply arrives, without one it is drawn at once.
  if (m_ninja) LoadCardPotential();
  else InitCardContent();
}

void CPotentialView::InitCardContent() {
  // The balls must exist before InitCardValue() fills them, as filling one that was not shown has
  // no effect.
  InitProgressUI();
  InitCardValue();
  InitModeValue();
}

void CPotentialView::InitProgressUI() {
  if (!m_ninja) return;
  for (int i = 0; i < PotentialTraining::Count; ++i) m_balls[i].show(getNode(parts[i].ball), parts[i].look);
}

// The balls wait for the training to be saved.
void CPotentialView::InitCardValue() {
  for (int i = 0; i < PotentialTraining::Count; ++i) {
    const PotentialTraining::Value& value = m_training[i];
    // A change of 0 passes no frame, so there is no arrow up or down.
    showBadge(parts[i].arrow, value.change ? engine::Frames::get(value.change > 0 ? "potential_up" : "potential_down") : nullptr);
    setLabelText(parts[i].change, value.change);
    setLabelText(parts[i].value, engine::format("%d/%d", value.value, value.limit));
    if (!m_training.isPending()) m_balls[i].fill(value.share());
  }
}

void CPotentialView::InitModeValue() {
  // A way can be missing, for instance before the potential has loaded; an empty cost then stands
  // in for it.
  const CostListData none, *way = m_training.way(), *normal = m_training.way(false), *gold = m_training.way(true);
  setLabelText("label_cost_normal", (normal ? normal : &none)->need_miyao);
  setLabelText("label_cost_gold", (gold ? gold : &none)->need_miyao);
  setLabelText("label_gold_cost", (gold ? gold : &none)->need_golden);
  // With no way chosen, both marks and the name of the mode are hidden.
  showNode("sprite_normal_selected", way && !m_training.choseGold());
  showNode("sprite_gold_selected", way && m_training.choseGold());
  showNode("label_mode", way);
  if (way) setLabelText("label_mode", way->name);
}

void CPotentialView::showPotions() { setLabelText("label_medicine_count", potions()); }

void CPotentialView::showPending() {
  constexpr int again = 329, first = 330;
  showNode("btn_save", m_training.isPending());
  members.at<engine::Button>("btn_potential").setTitle(menuText(m_training.isPending() ? again : first));
}

// ---- requests

void CPotentialView::send(Command command) {
  RequestForm form(this);
  // There is no check for a missing ninja here, so the callers have to make sure of one.
  form.command(command).add("BagId", m_ninja->dravik_GetGUID());
  // The request counts the ways from 1, so the first, at index 0, is sent as 1.
  if (command == Train) form.add("CostId", m_training.chosen() + 1);
  form.common().busy().sendToArea("/kv_x_develop");
}

void CPotentialView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  const int command = request->GetCMD();
  if (command == Load) {
    // If loading fails, the page is still drawn, with what m_training already holds.
    if (reply.succeeded()) m_training.read(reply.root());
    InitCardContent();
  }
  // A training or save that failed leaves values, potions and gold as they were.
  if (!reply.succeeded()) return;
  if (command == Train) trained(reply);
  if (command == Save) return saved();
  onStepNext();
}

void CPotentialView::trained(const PageReply& reply) {
  // The changes are read first, because the buttons and the values drawn below depend on whether a
  // training is pending.
  m_training.readChanges(reply.root());
  const XmlElement cost = reply.root().child("cost");
  // The cost is what the reply says and not what the page showed. A negative amount counts as 0,
  // so gold is never added here; 120 is booked as -120.
  CPlayerDataMgr::get().dravik_AddGold(-std::max(cost.attribute("yuanbao").number(), 0));
  // With 3 potions left and a cost of 5 the count becomes 0, not -2.
  CTradeMgr::get().SetConsumItemCountByID(POTENTIAL_MEDICINE_ID, std::max(potions() - cost.attribute("miyao").number(), 0));
  InitNormalHeader();
  showPotions();
  showPending();
  InitCardValue();
}

void CPotentialView::saved() {
  // The effects are chosen by the pending changes, so they start before the training is saved to
  // the ninja.
  PlaySucceedAnim();
  m_training.saveTo(*m_ninja);
  // The ninja's values have changed, so the active team is marked to be loaded again.
  CPlayerDataMgr::get().dravik_GetActiveTeam()->dravik_SetNeedReload(true);
  showPending();
  // If no effect could be started, there is no end to wait for and the values are drawn now.
  if (!m_celebrating) InitCardValue();
}

// The new values are shown at its end.
void CPotentialView::PlaySucceedAnim() {
  for (int i = 0; i < PotentialTraining::Count; ++i) {
    if (!m_training[i].change) continue;
    CAnimLayer* effect = CAnimLayer::show(getNode(parts[i].success), "sub_ui/PotentialAnim", kSuccess);
    // The flag is set only for an effect that really runs; otherwise the page would wait for an
    // end that never comes.
    if (!effect) continue;
    effect->SetAnimDelegate(this);
    m_celebrating = true;
  }
}

void CPotentialView::completedAnimationSequenceNamed(const char* name) {
  // The first effect to end clears the flag and removes them all, so a later end has nothing left
  // to do.
  if (!m_celebrating || std::string(name) != kSuccess) return;
  m_celebrating = false;
  for (const auto& part : parts) members.at(part.success).removeAllChildren();
  InitCardValue();
}

// ---- the player's choices

engine::ControlCallback CPotentialView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using Page = CPotentialView;
  return engine::pick<Page>(this, target, name, {{"btnNormal", &Page::onClickNormalTrain}, {"btnGold", &Page::onClickGoldenTrain},
    {"btnMode", &Page::onClickMode}, {"btnPotential", &Page::onClickStart}, {"btnSave", &Page::onClickSave},
    {"clickSelectCard", &Page::onClickSelectCard}, {"clickBack", &Page::onClickBack}});
}

void CPotentialView::choose(bool gold) {
  if (!canTrain()) return;
  m_training.choose(gold);
  InitModeValue();
}

void CPotentialView::onClickMode(engine::Object*, unsigned) {
  if (!canTrain()) return;
  engine::Node& button = members.at("btn_mode");
  // A second tap during the turn stops it and begins another half turn from the angle reached.
  button.stopAllActions();
  button.run(engine::act::rotateBy(0.1f, 180));
  m_training.chooseNextPair();
  InitModeValue();
}

void CPotentialView::askFirst(void (CPotentialView::*otherwise)()) {
  const auto question = engine::make<CCommonDoubleDlgView>();
  // One answer saves the pending training, the other goes on with the given step without saving.
  question->SetPCallbackFunc(this, &CPotentialView::SavePotential);
  question->SetNCallbackFunc(this, otherwise);
  question->openInMenu();
}

void CPotentialView::onClickStart(engine::Object*, unsigned) {
  if (!canTrain()) return;
  // The question comes only when the pending training is an improvement; anything else is trained
  // over without asking.
  if (m_training.isImproved()) askFirst(&CPotentialView::StartPotential);
  else StartPotential();
  closeMask();
}

void CPotentialView::StartPotential() { send(Train); }
void CPotentialView::SavePotential() { send(Save); }

void CPotentialView::onClickSave(engine::Object*, unsigned) {
  if (!canTrain()) return;
  SavePotential();
  closeMask();
}

void CPotentialView::onClickSelectCard(engine::Object*, unsigned) {
  // The effects report their end to this page, so it stays until they are done.
  if (m_celebrating) return;
  // Unlike a new training, leaving for another card asks about any pending result, improved or
  // not.
  if (m_training.isPending()) askFirst(&CPotentialView::SelectCard);
  else SelectCard();
}

void CPotentialView::SelectCard() {
  // One card may be picked; InitMessage() takes the choice when the page is opened from the list.
  features.cardPicker(CUIMessger::with({{"from", E_POTENTIALVIEW}, {"viewall", 1}, {"maxselected", 1}}).get());
}

void CPotentialView::onClickBack(engine::Object*, unsigned) {
  if (!m_celebrating) MainMenuPort::get().ChangeToSub(m_back);
}

// ---- the guide of the fortieth level: how to train, and how to save

void CPotentialView::onStepNext() {
  using Step = GuidedStep;
  const GuideStep* step = CUserGuideManager::get().CheckUserGuide();
  // The guide stays where it is until a reply has brought a training to save; the next successful
  // load or training asks again.
  if (step && step->is(40, 12) && !m_training.isPending()) return;  // there is nothing to save yet
  showGuidedStep({{40, 10, Step::Tip}, {40, 11, Step::Page}, {40, 12, Step::Page}, {40, 13, Step::Tip}}, members);
}

void CPotentialView::closeMask() {
  CUserGuideManager& guide = CUserGuideManager::get();
  GuideStep* step = guide.CheckUserGuide();
  // The mask is left alone when no step is active or the step does not ask for it to be closed.
  if (step && step->action.closeMask) guide.CloseMask(step);
}
