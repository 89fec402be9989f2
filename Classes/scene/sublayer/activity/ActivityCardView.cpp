/*
 * Draws the button of one activity and switches the page to that activity on a click. InitUI takes
 * the icon at m_index from the shared list, marks the button if the page's current index is the
 * same, and shows whether there is news. A click switches the page first and refreshes the bar
 * afterwards, so that the marks follow the new choice.
 */
#include "scene/sublayer/activity/ActivityCardView.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/sublayer/activity/ActivityDefaultView.h"
#include "scene/sublayer/activity/ActivityList.h"
#include "scene/sublayer/activity/ActivityTopBarView.h"
#include "ui/SoundMgr.h"

CActivityCardView* CActivityCardView::create() { return engine::created<CActivityCardView>(); }
engine::Scene* CActivityCardView::scene() { return engine::Scene::create(create()); }

bool CActivityCardView::init() {
  // The suffix goes before the extension, as in activity_btns_2.plist. The sheets come first
  // because InitUI looks up its frame by name.
  for (const char* sheet : {"", "_2", "_3"}) engine::Frames::addSheet(engine::format("ccbResources/activity_btns%s.plist", sheet));
  addLayout("activity/ActivityBarCellView", 1);
  InitUI();
  return true;
}

void CActivityCardView::InitUI() {
  const bool known = m_index >= 0 && m_index < int(activityIconNameList.size());
  const std::string icon = known ? activityIconNameList[size_t(m_index)] : "";
  setFrame("sprite_icon", engine::Frames::get(icon));
  showNode("sprite_selectedBg", m_page && m_page->GetCurrentActIndex() == m_index);
  // News is looked up by the icon's name, not by the activity's.
  showNode("sprite_notify", CPlayerDataMgr::get().dravik_GetActivityNews(icon.c_str()) > 0);
}

void CActivityCardView::onCellClick() {
  PlayEffectBySoundId(SOUND_BUTTON);
  // An index outside the list yields the name of the first activity, so the click then leads
  // there.
  if (m_page) m_page->SwitchToActivity(GetActivityNameByIndex(m_index).c_str());
  if (m_bar) m_bar->Refresh();
}

engine::MenuCallback CActivityCardView::onResolveCCBCCMenuItemSelector(engine::Object* target, const char* name) {
  if (target != this || name != std::string("onMenuItem")) return {};
  return {this, &CActivityCardView::onMenuItem};
}
