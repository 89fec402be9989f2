#pragma once
#include "gameobj/TeamSet.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/team/MyGroupCardView.h"
#include "scene/sublayer/team/TeamRequests.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

namespace engine { class Sprite; }

// The team page: the places of the attacking or the defending team. What the card picker has chosen, it puts into the team.
class CMyGroupView : public ISubMenu, public TeamPage, public GuideStepDelegate {
public:
  int getCurTabType() const { return m_team; }  // the team that is shown
  CellList<CMyGroupCardView>& GetTableView() { return m_list; }  // for pages that lead back to the same spot

  bool init() override;
  void onExit() override;
  void touchesBegan(const std::vector<engine::Touch*>&) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onTeamsChanged(Change) override;
  void onStepNext() override;

private:
  void InitMessger();
  void InitUI();
  void showTeam(int team);
  void showActiveTeam();
  void initSuitBtnAnim();
  engine::Sprite* showSet(TeamSet::Kind, const char* place, const char* label);

  void onBtnBack(engine::Object*, unsigned);
  void onBtnSelectTeam(engine::Object* sender, unsigned);
  void onBtnActiveTeam(engine::Object*, unsigned) { TeamRequests::activate(m_team); }
  void onBtnDesc(engine::Object*, unsigned);
  void onBtnColorSuit();
  void onBtnLevelSuit();

  int m_team = 0;
  CellList<CMyGroupCardView> m_list;
  engine::Weak<engine::Sprite> m_colorSuitSprite, m_levelSuitSprite;
};
