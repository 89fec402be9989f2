/*
 * Shows the stakes of a fight for a mark fragment, sends the request and, when the answer arrives,
 * starts the fight with the enemy's name and a closing text added to its result. That text travels
 * under the key "plundertip", which the win screen reads back.
 */
#include "scene/dlg/duel/PlunderPreView.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/duel/PlunderListView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "strings/UiText.h"
#include "ui/MainMenuPort.h"
#include "engine/base/Text.h"

static constexpr int kFragmentGone = 100001;

void CPlunderPreView::open(const CPlunderData& target, int fragment) {
  const auto dialog = engine::make<CPlunderPreView>(target, fragment);
  dialog->openInMenu();
}

bool CPlunderPreView::init() {
  openStakes("sub_ui/PlunderPreView", FightStakes::ofPlunder());
  const auto mark = tableRow<Struct_Markinfo>(m_fragment);
  putIcon("sprite_markicon", CGameObjElement::dravik_GetMarkFragmentIcon(E_FRAMETYPE_SMALL, mark.m_markicon));
  onStepNext();
  return true;
}

void CPlunderPreView::onStepNext() { GuidePort::get().onStepNext(members, 10, 12); }

void CPlunderPreView::sendFight() {
  RequestForm form(this);
  form.command(2700).add("ToUid", m_opponent.userId).add("Chip", m_fragment);
  if (CUserGuideManager::get().CheckUserGuide()) form.add("IsNPC", 1);
  form.common().busy().sendToArea("/kv_w_pvp");
}

// A loss has one text, whatever was found. After a win the text depends on whether a fragment
// came: won without found picks number 50. A mark with no row in the table gives an empty text.
std::string CPlunderPreView::tip(bool won, bool found) const {
  enum { Lost = 48, Found = 49, Missed = 50 };
  if (!won) return menuText(Lost);
  const auto* mark = findRow<Struct_Markinfo>(m_fragment);
  return mark ? engine::cutUtf8(engine::format(menuText(found ? Found : Missed), mark->m_markname), 255) : "";
}

void CPlunderPreView::begin(const XmlElement& reply) {
  startFight(FT_PLUNDER, reply, [this](CFightResultData& fight) {
    fight.dravik_SetEnemyName(m_opponent.nick);
    fight.dravik_AddExtString("plundertip", tip(fight.dravik_IsWin(), fight.dravik_GetRewardData()->m_markchip > 0));
  });
}

void CPlunderPreView::refused(int code) {
  // Another page may be in front by the time the refusal arrives; then the cast gives null and
  // nothing is reloaded.
  auto* list = engine::as<CPlunderListView>(MainMenuPort::get().GetCurrentSubMenu());
  if (code == kFragmentGone && list) list->Reload();
}
