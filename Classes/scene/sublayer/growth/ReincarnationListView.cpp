/*
 * Fills the two card pickers of the new-life page from the player's ninjas, filtered and sorted.
 * Each InitUI() calls list() before the base's InitUI(), since the row count and cardAt() answer
 * from m_cards. Each showRows() only names the card view for its rows.
 */
#include "scene/sublayer/growth/ReincarnationListView.h"
#include "gameobj/NewLife.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include <algorithm>

namespace {

// Their rows show the bare values of a ninja.
class CReincarnationCardView : public CGameObjCardView {
  void initNinja(const CPlayerNinja& ninja) override { showNinja(ninja, {}); }
};

class CReincarnationMeterialCardView : public CGameObjCardView {
  void initNinja(const CPlayerNinja& ninja) override {
    showNinja(ninja, {});
    showNode("label_tupo_level", false);
  }
};

}

void ReincarnationPicker::list(const std::function<bool(const IGameCardBase*)>& passes, int (IUpgradeable::*value)() const) {
  m_cards.clear();
  const auto& ninjas = *CPlayerDataMgr::get().dravik_GetObjectList(e_obj_ninja);
  std::copy_if(ninjas.begin(), ninjas.end(), std::back_inserter(m_cards), passes);
  // Equal values keep the order of the player's own list, so rows do not swap between visits.
  std::stable_sort(m_cards.begin(), m_cards.end(), [value](auto* a, auto* b) { return (a->*value)() < (b->*value)(); });
}

void CReincarnationListView::InitUI() {
  list(isListed, &IUpgradeable::dravik_GetQuality);
  CGameObjListView::InitUI();
}

void CReincarnationListView::showRows() { showRowsAs<CReincarnationCardView>(); }

void CReincarnationMeterialListView::InitUI() {
  // The filter dereferences the target, so without one nothing is listed and the base's setup is
  // skipped.
  if (!m_target) return;
  list([this](const IGameCardBase* card) { return NewLife::isPaidWith(*card, *m_target, m_same); },
       &IUpgradeable::dravik_GetLevel);
  CGameObjListView::InitUI();
}

void CReincarnationMeterialListView::showRows() { showRowsAs<CReincarnationMeterialCardView>(); }
