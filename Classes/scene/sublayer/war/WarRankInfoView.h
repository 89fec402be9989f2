/*
 * Declares a list row and the page that shows two rankings with it, so that one row type serves
 * both. The page gives a cell its data with SetData and the cell draws them in InitUI; a flag on
 * each side tells which ranking is meant.
 */
#pragma once
#include "gameobj/CountryRanks.h"
#include "gameobj/CountryWar.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/CellList.h"
#include "ui/CellView.h"
#include "ui/ISubMenu.h"

// A player or a country in its ranking.
class CRankCell : public CellView {
public:
  // Only stores the data: nothing is drawn until InitUI() runs. Data of the other kind stay in the
  // cell unused, since m_isCountry tells which count.
  void SetData(const UserRankData& player, const std::string& honor) { m_player = player, m_honor = honor, m_isCountry = false; }
  void SetData(const CountryRankData& country) { m_country = country, m_isCountry = true; }

  bool init() override;
  void InitUI();                         // shows what was set last

private:
  void loadCCBI();
  void showRank(int rank, const char* cups);

  UserRankData m_player;
  std::string m_honor;
  CountryRankData m_country;
  // They differ between a SetData of the other kind and the InitUI that changes the layout.
  bool m_isCountry = false, m_isLayoutOfCountry = false;
};

// Ranks the players of the player's country by their merit, page by page, and the countries by their wars.
class CWarRankInfoView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CWarRankInfoView() { m_openAtEnter = m_runDoor = false; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onStepNext() override { CUserGuideManager::get().CheckUserGuide(); }

private:
  void LoadRank(int command, int page);
  void choose(bool countries);
  void readPlayers(const XmlElement& ranking);
  // Counts the ranking now shown, so the list must be reloaded whenever m_showsCountries changes.
  size_t GetRowCount() const { return m_showsCountries ? m_countries.size() : m_players.size(); }
  void fill(CRankCell&, size_t index) const;

  void onUserRank(engine::Object*, unsigned);
  void onCountryRank(engine::Object*, unsigned);
  void onNextPage(engine::Object*, unsigned);

  std::vector<UserRankData> m_players;
  std::vector<CountryRankData> m_countries;
  std::vector<HonorData> m_honors;
  CellList<CRankCell> m_list;
  int m_page = 1;                        // of the players
  bool m_showsCountries = false;
};
