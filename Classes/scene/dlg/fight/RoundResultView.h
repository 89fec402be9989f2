#pragma once
#include "ui/ModalLayer.h"
#include "ui/PageNumbers.h"

class CFightResultData;

// After a won fight without a victory screen of its own, such as for a country's treasure. A tap leads on to what it
// brought.
class CRoundResultView : public CModalClickOnceLayer {
public:
  bool init() override;
  void OnClicked() override;
  void OnCloseView(bool showReward);     // to the reward, or straight to the page in front
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void showSides();
  void openPage(SUBMENUTYPE);
  void OnUpgrade(engine::Object*, unsigned) { openPage(E_GAMEGROUPVIEW); }
  void OnGetCard(engine::Object*, unsigned) { openPage(E_STOREITEMSVIEW); }
  void OnContinue(engine::Object*, unsigned) { OnClicked(); }

  CFightResultData* m_fight = nullptr;
};
