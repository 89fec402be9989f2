#include "scene/sublayer/activity/ActivityCardView.h"
#include "engine/scene/Stage.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/sublayer/activity/ActivityDefaultView.h"
#include "scene/sublayer/activity/ActivityList.h"
#include "scene/sublayer/activity/ActivityTopBarView.h"
#include "ui/SoundMgr.h"

CActivityCardView* CActivityCardView::create() { return engine::created<CActivityCardView>(); }
engine::Scene* CActivityCardView::scene() { return engine::Scene::create(create()); }

bool CActivityCardView::init() {
  for (const char* sheet : {"activity_btns", "activity_btns_2", "activity_btns_3"}) engine::Frames::addSheet(std::string("ccbResources/") + sheet + ".plist");
  addLayout("activity/ActivityBarCellView", 1);
  InitUI();
  return true;
}

void CActivityCardView::InitUI() {
  const std::string icon = m_index >= 0 && m_index < int(activityIconNameList.size()) ? activityIconNameList[size_t(m_index)] : "";
  setFrame("sprite_icon", engine::Frames::get(icon));
  showNode("sprite_selectedBg", m_page && m_page->GetCurrentActIndex() == m_index);
  showNode("sprite_notify", CPlayerDataMgr::get().dravik_GetActivityNews(icon.c_str()) > 0);
}

void CActivityCardView::onCellClick() {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (m_page) m_page->SwitchToActivity(GetActivityNameByIndex(m_index).c_str());
  if (m_bar) m_bar->Refresh();
}

engine::MenuCallback CActivityCardView::onResolveCCBCCMenuItemSelector(engine::Object* target, const char* name) {
  if (target != this || name != std::string("onMenuItem")) return {};
  return {this, &CActivityCardView::onMenuItem};
}
