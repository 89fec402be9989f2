/*
 * Writes the description of each row of the ladder table into a label of its own when the dialog
 * opens.
 */
#include "scene/dlg/arena/ArenaAwardRuleDialogView.h"
#include "engine/base/Text.h"
#include "gameobj/TableRow.h"

bool CArenaAwardRuleDialogView::init() {
  openDialog("dlg_ui/ArenaRuleDialogView");
  // Ids are taken to run from 1 without gaps. With 8 rows, label_award_1 to label_award_8 are
  // filled, so a longer table needs more labels in the layout.
  for (int id = 1; id <= rowCount<Struct_Ladderdesc>(); ++id)
    setLabelText(getNode(engine::format("label_award_%d", id)), tableRow<Struct_Ladderdesc>(id).m_dropdesc);
  return true;
}

engine::ControlCallback CArenaAwardRuleDialogView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickDialogClose", &CArenaAwardRuleDialogView::onBtnClose}});
}
