/*
 * Shows one line of the swing history; dravik_SetData has to come before init.
 */
#include "scene/sublayer/tree/MoneyTreeItemView.h"

bool CMoneyTreeItemView::init() {
  addLayout("sub_ui/SwingTreeMsgView", 1);
  InitUI();
  return true;
}

void CMoneyTreeItemView::InitUI() {
  setLabelText("label_swingtimes", m_swing);
  setLabelText("label_award", m_silver);
}
