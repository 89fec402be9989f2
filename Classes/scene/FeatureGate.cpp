#include "scene/FeatureGate.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "ui/MainMenuPort.h"

bool FeatureGate::isOpen(int feature) {
  const auto* row = findRow<Struct_Functionconfig>(feature);
  return !row || unsigned(CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level) >= row->m_needlevel;
}

bool FeatureGate::enter(int feature) {
  if (isOpen(feature)) return true;
  MainMenuPort::get().ShowTextTip(findRow<Struct_Functionconfig>(feature)->m_tipinfo);
  return false;
}
