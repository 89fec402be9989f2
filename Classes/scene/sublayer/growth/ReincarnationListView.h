#pragma once
#include "gameobj/GameCard.h"
#include "scene/sublayer/bag/GameObjListView.h"

// The pickers of the page where ninjas begin a new life. They list only some of the player's ninjas.
class ReincarnationPicker : public CGameObjListView {
public:
  IGameCardBase* cardAt(int row) const override { return size_t(row) < m_cards.size() ? m_cards[size_t(row)] : nullptr; }

protected:
  unsigned CalcRowCount() const override { return unsigned(m_cards.size()); }
  // Those that pass, by what they have least of.
  void list(const std::function<bool(const IGameCardBase*)>& passes, int (IUpgradeable::*value)() const);

private:
  std::vector<IGameCardBase*> m_cards;
};

// Of ninjas at their highest level, the simplest first.
class CReincarnationListView : public ReincarnationPicker {
public:
  static bool isListed(const IGameCardBase* card) { return card->dravik_GetLevel() == card->dravik_GetMaxLevel(); }

protected:
  void InitUI() override;
  void showRows() override;
};

// Of cards that pay for the target's new life, the least trained first.
class CReincarnationMeterialListView : public ReincarnationPicker {
public:
  void SetSelectedCard(CPlayerNinja* target) { m_target = target; }  // before init, like the ids that count as the same
  void SetNinjaId1(int id) { m_same.first = id; }
  void SetNinjaId2(int id) { m_same.second = id; }

protected:
  void InitUI() override;
  void showRows() override;

private:
  CPlayerNinja* m_target = nullptr;
  std::pair<int, int> m_same;
};
