/*
 * Lets the player mark one of two stones and hands the item id of the marked one to a callback. A
 * tap on a stone only stores and frames it; the callback runs on confirming.
 */
#include "scene/dlg/growth/ChooseStoneDialog.h"

void CDialogChooseStoneView::open(engine::Callback<int> chosen) {
  const auto dialog = engine::make<CDialogChooseStoneView>();
  dialog->m_chosen = std::move(chosen);
  dialog->openInMenu();
}

bool CDialogChooseStoneView::init() {
  openDialog("dlg_ui/ChooseStoneDialog");
  // The small stone is marked from the start, so confirming without a choice passes on its id.
  choose(m_stone);
  return true;
}

void CDialogChooseStoneView::choose(int stone) {
  m_stone = stone;
  showNode("sprite_small_stone_frame", stone == SMALL_STONE_ITEM_ID);
  showNode("sprite_big_stone_frame", stone == BIG_STONE_ITEM_ID);
}

engine::ControlCallback CDialogChooseStoneView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CDialogChooseStoneView;
  return engine::pick<View>(this, target, name, {{"clickSmallStone", &View::onSmallStoneClick}, {"clickBigStone", &View::onBigStoneClick},
    {"clickConfirm", &View::onConfirmBtnClick}, {"clickClose", &View::onBtnClose}});
}

void CDialogChooseStoneView::onConfirmBtnClick(engine::Object*, unsigned) {
  // Called before the removal, which may destroy the dialog and m_chosen with it.
  m_chosen(m_stone);
  removeFromParent();
}
