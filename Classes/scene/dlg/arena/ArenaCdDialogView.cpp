/*
 * Offers to end the cool-down for gold. onCdCancel() asks with the price in the question, and a
 * yes leads to CancelArenaCd(), which sends the request or tells that gold is short. If the time
 * runs out by itself, onCdOver() makes the page ready.
 */
#include "scene/dlg/arena/ArenaCdDialogView.h"
#include "engine/base/Text.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/arena/ArenaListView.h"
#include "scene/sublayer/arena/ArenaRequests.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"

static constexpr int kPrice = 22;        // of the tuning numbers
static constexpr int kTooLittleGold = 8, kEndForGold = 139;  // menu texts

void CArenaCdDialogView::SetDialogOwner(CArenaListView* page) { m_page = page; }

static int price() { return dravik_GetKVConfigValue(kPrice); }

void CArenaCdDialogView::onCdOver() {
  // The page is held weakly and may be gone by the time the cool-down ends.
  if (m_page) m_page->SetArenaState(kArenaReady);
}

void CArenaCdDialogView::onCdCancel() {
  CCommonDialogView::show(engine::format(menuText(kEndForGold), price()), {this, &CArenaCdDialogView::CancelArenaCd});
}

void CArenaCdDialogView::CancelArenaCd() {
  // Checked only after the player has agreed, so it counts the gold held at that moment and not
  // when the question opened.
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold > price()) return ArenaRequests::endCoolDown(price());
  tellNoGold(kTooLittleGold);
}
