/*
 * Shows a received reward one item at a time, each in a dialog of its own. The setters must be
 * called before open, which builds the dialog from them and adds it to the main menu. Taps count
 * only once m_canHit is set, as a rule by the end of the opening animation. ShowEnd then opens the
 * next dialog, removes this one and reports to the callbacks.
 */
#include "scene/dlg/reward/DialogShowBox.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/script/ScriptHost.h"
#include "gameobj/GameObjElement.h"
#include "scene/dlg/reward/RewardBox.h"
#include "ui/AnimLayer.h"
#include "ui/CardParts.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include <algorithm>
#include <cstring>

using engine::Node;
using engine::Sprite;

CDialogShowBox::~CDialogShowBox() {
  // The handler is owned by this dialog, so it is released even if the dialog goes without being
  // confirmed.
  if (m_scriptHandler != -1) engine::ScriptHost::releaseFunction(m_scriptHandler);
  MainMenuPort::get().SetInFight(false);
}

void CDialogShowBox::show(const FightReward& reward, int category, int z) {
  const auto box = engine::make<CDialogShowBox>();
  box->SetRewardData(reward);
  // Category and mask are the same, so no other kind follows, though further entries of the same
  // list still can.
  box->showOnly(category);
  box->open(z);
}

void CDialogShowBox::setMode(Mode mode, bool on) {
  if (on) m_mode = mode;
  else if (m_mode == mode) m_mode = Mode::Ordinary;
}

void CDialogShowBox::CheckFirstShow() {
  // The first kind present in this order wins; if there is none, m_category keeps its value.
  for (const int category : {kRewardsFragment, kRewardsCards, kRewardsConsumables, kRewardsGold, kRewardsSilver, kRewardsSoul, kRewardsPieces})
    if (RewardEntry::holds(m_reward, category)) {
      m_category = category;
      return;
    }
}

void CDialogShowBox::open(int z) {
  Node* menu = MainMenuPort::get().GetModelLayer();
  // init runs here and already reads mode, reward, category and index, so setting them later
  // doesn't change what was built.
  if (menu && init()) menu->addChild(this, z);
}

// ---- opening

bool CDialogShowBox::init() {
  openDialog(m_mode == Mode::RunLevel ? "dlg_ui/RunLevelDrop" : "animations/ShowBoxView");
  if (m_mode == Mode::Seal) startSeal();
  PlayEffectBySoundId(m_mode == Mode::Seal ? SOUND_SHANGDIAN : SOUND_KAIBAOXIANG);
  InitUI();
  return true;
}

void CDialogShowBox::startSeal() {
  const auto seal = engine::make<CAnimLayer>();
  seal->SetCCBIFile("animations/jieyin");
  const Node* place = getNode("node_foranim");
  const engine::Size size = place ? place->contentSize() : contentSize();
  seal->SetParentSize(size);
  seal->init(false);
  // Brings the end of the seal's animation to completedAnimationSequenceNamed, which starts the
  // box.
  seal->SetAnimDelegate(this);
  seal->setContentSize(size);
  seal->setIgnoreAnchor(false);
  seal->setPosition(engine::Stage::get().size().centre());
  addChild(seal.get(), 100);
  seal->RunAnim("showanimcopy");
  m_seal = seal.get();
}

void CDialogShowBox::showPage(bool visible) {
  // A run level sign leaves the page behind it as it is; the other modes hide it on entering and
  // show it again on exit.
  if (m_mode != Mode::RunLevel) MainMenuPort::get().showPage(visible);
}

void CDialogShowBox::onEnterTransitionDidFinish() {
  CModalClickOnceLayer::onEnterTransitionDidFinish();
  showPage(false);
  // With a seal the box waits: showbox2 starts once the seal has ended.
  if (m_mode != Mode::Seal) play("showbox");
}

void CDialogShowBox::onExit() {
  CModalClickOnceLayer::onExit();
  showPage(true);
}

engine::NodeCallback CDialogShowBox::onResolveCCBCCCallFuncSelector(engine::Object* target, const char* name) {
  // In the run level mode the layout can also allow the tap itself, through CanHit.
  if (m_mode != Mode::RunLevel || target != this || std::strcmp(name, "CanHit") != 0) return {};
  return {this, &CDialogShowBox::setCanHit};
}

void CDialogShowBox::completedAnimationSequenceNamed(const char* name) {
  const std::string ended = name;
  if (ended == "showbox" || ended == "showbox2") m_canHit = true;
  // m_canHit stays false here, so taps are ignored until showbox2 has ended as well.
  if (ended != "showanimcopy" || !m_seal) return;
  play("showbox2");
  m_seal->setVisible(false);
}

// ---- what it shows

void CDialogShowBox::InitUI() {
  const bool small = m_mode == Mode::RunLevel;
  const auto entry = RewardEntry::find(m_reward, m_category, m_index, small ? E_FRAMETYPE_SMALL : E_FRAMETYPE_LARGE);
  // Without a matching entry the layout stays as it was loaded.
  if (!entry) return;
  if (small) return showSmall(*entry);
  showInBox(*this, *entry);
  showNode("sprite_pieceicon", m_category == kRewardsPieces);
}

void CDialogShowBox::showSmall(const RewardEntry& entry) {
  entry.blueStars ? showPetStars(*this, entry.stars) : showStars(*this, entry.stars);
  const bool isPiece = m_category == kRewardsPieces, isCard = m_category == kRewardsCards;
  SetLabelText("label_itemname", isPiece ? entry.name : entry.nameAndAmount());
  if (isCard || isPiece) setFrame("sprite_itemicon", CGameObjElement::dravik_GetItemFrame(E_FRAMETYPE_SMALL, entry.quality));
  putIcon("sprite_itemicon", entry.icon, isCard || isPiece ? 0.9f : 1);
  // Stays null for all but cards, so neither shift below applies to other items.
  Node* award = isCard ? getNode("node_award_container") : nullptr;
  if (award && entry.quality == 2) award->setPosition(award->position() + engine::Point{13, 0});
  if (award && entry.quality == 4) award->setPosition(award->position() - engine::Point{10, 0});
}

// ---- closing, and what comes next

void CDialogShowBox::OnClicked() {
  if (!m_canHit) return;
  if (m_draws) clickDuringRoll();
  else ShowEnd();
}

void CDialogShowBox::ShowEnd() {
  // Removal may drop the last other reference, while the callback and the handler are still read
  // afterwards.
  const engine::Ref<CDialogShowBox> self(this);
  if (m_draws) showPrizeTip();
  MainMenuPort::get().playPageMusic();
  // Comes before the callbacks, so the next dialog is already open when they run.
  ShowNext();
  removeAllChildren();
  removeFromParent();
  m_confirmed();
  auto* scripts = engine::ScriptHost::get();
  if (scripts && m_scriptHandler != -1) scripts->callFunction(m_scriptHandler);
}

// What follows must be worth a dialog of its own; amounts are measured otherwise than for the first one.
static bool mayFollow(const FightReward& reward, int category) {
  // 49 gold opens no further dialog, 50 does; for silver the limit lies between 4999 and 5000.
  if (category == kRewardsGold) return reward.m_gold > 49;
  if (category == kRewardsSilver) return reward.m_silver > 4999;
  return RewardEntry::holds(reward, category);
}

void CDialogShowBox::ShowNext() {
  static constexpr int order[] = {kRewardsFragment, kRewardsCards, kRewardsConsumables, kRewardsGold, kRewardsPieces, kRewardsSoul, kRewardsSilver};
  constexpr int lists = kRewardsCards | kRewardsConsumables | kRewardsPieces;
  // A list is shown to its end before another kind comes: with three cards, index 0 leads to 1,
  // then 2, and only then to the search below.
  if ((m_category & lists) && RewardEntry::holds(m_reward, m_category, m_index + 1)) return openNext(m_category, m_index + 1);
  const int* next = std::find(std::begin(order), std::end(order), m_category);
  if (next == std::end(order)) return;
  while (++next != std::end(order) && (m_mask & *next))
    if (mayFollow(m_reward, *next)) return openNext(*next, 0);
}

void CDialogShowBox::openNext(int category, int index) {
  const auto next = engine::make<CDialogShowBox>();
  // Takes over the mask and the reward alone. Mode, callback and script handler stay behind, so
  // the later dialogs are ordinary ones and the callbacks run only for the first.
  next->CopyFrom(this);
  next->SetCurrShowType(category);
  next->SetShowIndex(index);
  next->open(4);
}

void CDialogShowBox::CopyFrom(const CDialogShowBox* other) {
  m_mask = other->m_mask;
  m_reward = other->m_reward;
}
