#pragma once
#include "gameobj/StrengthAttempt.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/growth/HeldSteps.h"
#include "ui/ISubMenu.h"
#include "ui/PageNumbers.h"

namespace engine { class ProgressBar; }
class PageReply;

// The page where a ninja is strengthened with stones, once or again and again until it has reached a level.
class CStrengthView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  // Before init.
  void SetSelectedCard(CPlayerNinja*);
  void SetBackMenu(SUBMENUTYPE page) { m_back = page; }
  void SetSelectedStone(int stone);      // an item; unknown ones are taken for small stones

  bool init() override;
  void update(float seconds) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onStepNext() override;

private:
  // What it shows.
  void InitMessage();
  void InitContent();
  void showCard();
  void showBonus(const char* side, int level);
  void showPrice();
  void updateExtraStoneInfo();
  void InitAutoContent();
  void showAttempts(bool repeated);      // the button that starts them, or the one that ends them

  // Attempts: StrengthAttempts.cpp.
  void StartStrength();
  bool mayStart();
  void attempted(const PageReply&);
  void showResult(bool success);
  void resultShown();
  void ResetToNormalState();
  void buyStones(int stone);

  // The player's choices: StrengthChoices.cpp.
  bool checkSelectCard() const;
  bool checkSelectExtraStone() const;
  bool isBusy() const;                   // tells the player of it
  void chooseExtraStone(int stone);
  void setExtraStones(int count);
  void countExtraStones(int steps);
  void holdCount(unsigned event, int direction);
  void setAutoLevel(int level);
  void onClickNumber(engine::Object* sender, unsigned);
  void onClickStrength(engine::Object*, unsigned) { StartStrength(); }
  void onClickAutoCancel(engine::Object*, unsigned) { ResetToNormalState(); }
  void onClickAuto(engine::Object*, unsigned);
  void onAddLevel(engine::Object*, unsigned) { setAutoLevel(m_autoLevel + 1); }
  void onSubLevel(engine::Object*, unsigned) { setAutoLevel(m_autoLevel - 1); }
  void onClickSelectCard(engine::Object*, unsigned);
  void onClickSelectStone(engine::Object*, unsigned);
  void onClickSelectStoneExtra(engine::Object*, unsigned);
  void onClickSelectMin(engine::Object*, unsigned);
  void onClickSelectMax(engine::Object*, unsigned);
  void onClickSelectAdd(engine::Object*, unsigned event) { holdCount(event, 1); }
  void onClickSelectSub(engine::Object*, unsigned event) { holdCount(event, -1); }
  void onClickBack(engine::Object*, unsigned);
  void onClickHelp(engine::Object*, unsigned);

  StrengthAttempt m_attempt;
  bool m_showsResult = false;            // and starts nothing meanwhile
  bool m_auto = false;                   // attempts follow one another
  bool m_repeating = false;              // they do so now; only with the above
  int m_autoLevel = 0;                   // until the ninja has reached it
  int m_price = 0;                       // of the attempt that is on its way
  float m_resultTime = 0;
  HeldSteps m_held;
  int m_heldDirection = 0;
  SUBMENUTYPE m_back = E_DEFAULTMENU;
  engine::Weak<engine::ProgressBar> m_ratioBar;
};
