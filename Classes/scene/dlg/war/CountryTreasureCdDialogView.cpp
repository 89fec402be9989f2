/*
 * Passes the end of a cool-down to the treasury's page, if that still exists: cancelled or run
 * out.
 */
#include "scene/dlg/war/CountryTreasureCdDialogView.h"
#include "scene/sublayer/war/CountryTreasure.h"

void CCountryTreasureCdDialogView::SetDialogOwner(CCountryTreasure* page) { m_page = page; }

void CCountryTreasureCdDialogView::onCdCancel() {
  if (m_page) m_page->CancelFightCd();
}

void CCountryTreasureCdDialogView::onCdOver() {
  if (m_page) m_page->SetFightState(kSnatchReady);
}
