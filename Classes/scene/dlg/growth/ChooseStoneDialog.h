#pragma once
#include "gameobj/ItemKinds.h"
#include "ui/ModalLayer.h"

// The choice between the two kinds of strengthening stones.
class CDialogChooseStoneView : public CModalLayer {
public:
  static void open(engine::Callback<int> chosen);  // hears of the stone; not when the player closes the dialog

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void choose(int stone);
  void onSmallStoneClick(engine::Object*, unsigned) { choose(SMALL_STONE_ITEM_ID); }
  void onBigStoneClick(engine::Object*, unsigned) { choose(BIG_STONE_ITEM_ID); }
  void onConfirmBtnClick(engine::Object*, unsigned);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }

  engine::Callback<int> m_chosen;
  int m_stone = SMALL_STONE_ITEM_ID;
};
