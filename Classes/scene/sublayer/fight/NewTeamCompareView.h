#pragma once
#include "gameobj/FightRecords.h"
#include "ui/CellList.h"
#include "ui/CellView.h"
#include <optional>

class CFightResultData;

// One ninja of each team side by side: the attacker's on the left, the defender's on the right.
class CNewTeamCompareItem : public CellView {
public:
  using Ninja = std::optional<FightNinjaData>;
  void SetNinjaData(const Ninja& attacker, const Ninja& defender) { m_attacker = attacker, m_defender = defender; }
  bool init() override;
  void InitUI();

private:
  struct Half;
  void show(const Half&, const Ninja&);

  Ninja m_attacker, m_defender;
};

// Both teams of a fight as a list, in any view whose layout has "node_content" and, as large as a row, "node_cardview".
class TeamCompareList {
public:
  void show(LayoutView* view, const CFightResultData&);
  CellScrollView* view() const { return m_rows.view(); }

private:
  CellList<CNewTeamCompareItem> m_rows;
};

// The comparison inside the screens after a fight.
class CNewTeamCompareView : public ISubView {
public:
  void SetFightResultData(CFightResultData* fight) { m_fight = fight; }
  void onChangeTeam(const engine::Callback<>& tell) { m_changesTeam = tell; }  // when the player leaves for the formation page
  CellScrollView* GetTable() const { return m_rows.view(); }
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClose(engine::Object*, unsigned) { onRemove(); }
  void onBtnChangeTeam(engine::Object*, unsigned);
  void onRemove() { removeFromParent(); }

  CFightResultData* m_fight = nullptr;
  engine::Callback<> m_changesTeam;
  TeamCompareList m_rows;
};
