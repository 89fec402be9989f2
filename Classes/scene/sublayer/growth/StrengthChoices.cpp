// What the player chooses on the page where ninjas are strengthened.
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/ui/Control.h"
#include "gameobj/PlayerNinja.h"
#include "scene/dlg/growth/ChooseStoneDialog.h"
#include "scene/sublayer/growth/StrengthView.h"
#include "scene/sublayer/growth/WayBack.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/UIMessger.h"
#include <algorithm>

static constexpr int kTextNoCard = 230, kTextBusy = 234, kTextNoExtraStone = 328;
static constexpr int kHelpTexts[] = {324, 325, 326, 327};

using View = CStrengthView;

engine::ControlCallback View::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {
    {"clickNumber", &View::onClickNumber}, {"clickStrength", &View::onClickStrength}, {"clickStrengthCancel", &View::onClickAutoCancel},
    {"clickAuto", &View::onClickAuto}, {"clickAddNumber", &View::onAddLevel}, {"clickSubNumber", &View::onSubLevel},
    {"clickCardSelect", &View::onClickSelectCard}, {"clickSelectStone", &View::onClickSelectStone},
    {"clickSelectStoneExtra", &View::onClickSelectStoneExtra}, {"clickSelectMin", &View::onClickSelectMin},
    {"clickSelectMax", &View::onClickSelectMax}, {"clickSelectAdd", &View::onClickSelectAdd}, {"clickSelectSub", &View::onClickSelectSub},
    {"clickBack", &View::onClickBack}, {"clickHelp", &View::onClickHelp}});
}

// Shows the text when it does not hold.
static bool holds(bool condition, int text) {
  // The text appears as a side effect, so callers join these checks with && or return early to
  // show one message at a time.
  if (!condition) MainMenuPort::get().ShowErrorTip(text);
  return condition;
}

bool View::checkSelectCard() const { return holds(m_attempt.ninja, kTextNoCard); }
bool View::checkSelectExtraStone() const { return holds(m_attempt.extraStone(), kTextNoExtraStone); }
// Busy means that a result is showing within a series; the result of a single attempt blocks
// nothing. Asking also tells the player, so call it only in answer to a click.
bool View::isBusy() const { return !holds(!m_showsResult || !m_repeating, kTextBusy); }

// ---- the ninja

void View::onClickSelectCard(engine::Object*, unsigned) {
  if (isBusy()) return;
  // Takes the present choices along, so that they are not lost while the player picks a ninja. The
  // number of stones is counted from 0 here: 3 stones go as 2.
  features.cardPicker(CUIMessger::with({
    {"selectStone", m_attempt.stone}, {"selectNumber", m_attempt.stones - 1}, {"isAuto", m_auto}, {"autoLevel", m_autoLevel},
    {"from", E_STRENGTHVIEW}, {"viewall", 1}, {"maxselected", 1}, {"back", m_back}, {"selectStoneExtra", m_attempt.extraStone()}}).get());
}

// ---- the stones

void View::onClickNumber(engine::Object* sender, unsigned) {
  // The buttons are named from btn_num1 on, so the index that matches the sender is the number of
  // stones. If none matches, the number stays.
  for (int i = 1; i <= StrengthAttempt::kMostStones; ++i)
    if (engine::as<engine::Object>(getNode(engine::format("btn_num%d", i))) == sender) m_attempt.stones = i;
  // Only the largest number moves the guide on.
  if (m_attempt.stones == StrengthAttempt::kMostStones) onStepNext();
  InitContent();
}

void View::onClickSelectStone(engine::Object*, unsigned) {
  if (isBusy()) return;
  CDialogChooseStoneView::open(engine::Callback<int>::of(this, [this](int stone) {
    SetSelectedStone(stone);
    InitContent();
  }));
}

void View::onClickSelectStoneExtra(engine::Object*, unsigned) {
  // The card is asked for first, so a player without one hears of that and not of a running
  // series.
  if (checkSelectCard() && !isBusy()) CDialogChooseStoneView::open({this, &View::chooseExtraStone});
}

void View::chooseExtraStone(int stone) {
  m_attempt.setExtraStone(stone);
  InitContent();
}

void View::setExtraStones(int count) {
  // The attempt may settle on another count than asked, so the display is refreshed from it
  // afterwards.
  m_attempt.setExtraStones(count);
  updateExtraStoneInfo();
}

void View::onClickSelectMin(engine::Object*, unsigned) {
  if (checkSelectCard() && checkSelectExtraStone()) setExtraStones(0);
}

void View::onClickSelectMax(engine::Object*, unsigned) {
  if (checkSelectCard() && checkSelectExtraStone()) setExtraStones(m_attempt.usefulExtraStones());
}

// Down begins a hold, and update() then counts the steps for as long as it lasts. Any other event
// ends it and adds a single step if release() says so. The direction is 1 or -1 in effect, as it
// multiplies the steps.
void View::holdCount(unsigned event, int direction) {
  if (event != engine::ControlEvent::Down) {
    if (m_held.release()) countExtraStones(1);
    return;
  }
  // Checked on Down only, so that letting go does not show the same text again.
  if (!checkSelectCard() || !checkSelectExtraStone()) return;
  // With no stone left to add, the player is offered more and no hold begins. Counting down needs
  // no free stone and passes.
  if (direction > 0 && m_attempt.freeExtraStones() == 0) return buyStones(m_attempt.extraStone());
  // Set before the hold starts, since countExtraStones() reads it for every step, the one on
  // release included.
  m_heldDirection = direction;
  m_held.press();
}

void View::countExtraStones(int steps) {
  // From 4 stones, 3 steps down ask for 4 - 3 = 1.
  const int wanted = m_attempt.extraStones() + steps * m_heldDirection;
  setExtraStones(wanted);
  // A different count means that a limit was met: if 5 are wanted and 4 are set, the hold stops
  // instead of pushing on in every frame.
  if (m_attempt.extraStones() != wanted) m_held.stop();
}

// ---- attempts

void View::onClickAuto(engine::Object*, unsigned) {
  if (!checkSelectCard()) return;
  // During a series the click breaks it off, which clears m_auto as well; otherwise it only
  // switches the choice and starts nothing.
  if (m_repeating) return ResetToNormalState();
  m_auto = !m_auto;
  InitAutoContent();
}

void View::setAutoLevel(int level) {
  // Keeps the goal between 0 and the highest level, so stepping below 0 stays at 0. The label
  // shows the limited value.
  m_autoLevel = std::clamp(level, 0, StrengthAttempt::highestLevel());
  setLabelText("label_to_level", m_autoLevel);
}

// ---- elsewhere

void View::onClickBack(engine::Object*, unsigned) { goBack(m_back, e_obj_ninja, E_STRENGTHVIEW, m_initMessage.get()); }

void View::onClickHelp(engine::Object*, unsigned) {
  std::string text;
  // Each text ends its own line, so the four stand one below the other in a single dialog.
  for (int id : kHelpTexts) text += menuText(id) + "\n";
  CCommonDialogView::show(text);
}
