#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/tower/TowerRankCells.h"
#include "ui/CellList.h"
#include "ui/ModalLayer.h"
#include <set>

// Who has climbed how many floors, and what that many bring.
class CTowerRankDlg : public CModalLayer, public CKVNetDelegate {
public:
  static CTowerRankDlg* create();
  void claim(int reward);                // a row of the table of rewards

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void readRanks(const XmlElement& reply);
  void readClaimed(const XmlElement& reply, int reward);
  void showRanks();
  void showRewards();

  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnRank(engine::Object*, unsigned) { showRanks(); }
  void onBtnReward(engine::Object*, unsigned) { showRewards(); }

  std::vector<tagRankInfo> m_ranks;
  std::set<int> m_claimed;
  int m_steps = 0;                       // floors that the player has climbed
  bool m_isRead = false;
  CellList<CTowerRankCell> m_rankList;
  CellList<CTowerRewardCell> m_rewardList;
};
