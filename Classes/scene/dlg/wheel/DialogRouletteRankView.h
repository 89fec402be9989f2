#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/wheel/RouletteCellView.h"
#include "ui/CellList.h"
#include "ui/ModalLayer.h"

class CRouletteView;
class XmlElement;

struct RoulettePackageItemInfo {
  int id = 0;
  std::string name, icon, desc;
  int type = 0;
};

// The ranking of the reward wheel, what the best ranks get at its end, and what the player's points buy.
class CDialogRouletteRankView : public CModalLayer, public CKVNetDelegate {
public:
  static CDialogRouletteRankView* create();
  void SetRestTime(int seconds) { m_restTime = seconds; }
  void SetRouletteView(CRouletteView*);  // gets the points back
  void SetCurrentScore(int points) { m_points = points; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  enum Request { Ranking, Claim };
  static constexpr int kAwards = 4;   // for ranks, and as many for points after them

  void LoadRankData();
  void readRanking(const XmlElement& reply);
  void readClaim(const XmlElement& reply);
  void UpdateUI();
  void showAward(int package, const char* icon, const char* label);

  template<int award> void onClickRankAward(engine::Object*, unsigned) { showContent(award); }
  template<int award> void onClickScoreAward(engine::Object*, unsigned) { claim(kAwards + award); }
  void showContent(int package);
  void claim(int package);
  void onBtnClose(engine::Object*, unsigned) { remove(); }
  void remove();

  std::vector<RoulettePlayerInfo> m_players;
  std::vector<RoulettePackageItemInfo> m_packages;
  CellList<CRouletteCellView> m_list;
  engine::Weak<CRouletteView> m_page;
  int m_rank = 0, m_points = 0, m_score = 0, m_restTime = 0;
};
