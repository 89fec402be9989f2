/*
 * Fills a sideways list with cards for the places of the team and scrolls it by whole cells.
 */
#include "scene/sublayer/home/TableGroupViewInfo.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

void CTableGroupViewInfo::InitWithNode(const engine::Size& view, const engine::Size& cell) {
  // One more than the player may fill, for the locked place: 4 members give 5 cards. The clamp
  // keeps the count from 1 to maxSlots + 1.
  const int places = std::clamp(CPlayerDataMgr::get().dravik_GetMaxTeamMembers(), 0, CActiveTeamMgr::maxSlots) + 1;
  setContentSize(view);
  m_cellWidth = cell.width;
  m_list.show(this, {*this, cell, ListPlace::kSideways},
              [places] { return places; },
              [](CActiveCardView& card, int index) { card.SetIndex(index); },
              [](CActiveCardView& card, int, const engine::Point&) { card.onCellClick(); });
}

void CTableGroupViewInfo::move(int cells, float seconds) {
  m_list.setScrolled(m_list.scrolled() + engine::Point{m_cellWidth * float(cells), 0}, seconds);
}
