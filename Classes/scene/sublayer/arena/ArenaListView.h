#pragma once
#include "network/server/KVRequest.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/arena/ArenaExchangeCardView.h"
#include "scene/sublayer/arena/OpponentCardView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

class CArenaCdDialogView;
class XmlReply;

enum E_ARENA_TAB_TYPE { kArenaOpponents = 0, kArenaRanks = 1, kArenaExchange = 2 };

// The arena: whom the player can fight for a better rank, the ranks of all, and what renown buys.
class CArenaListView : public ISubMenu, public CKVNetDelegate, public GuideStepDelegate {
public:
  CArenaListView() { m_openAtEnter = false; }
  const CArenaInfo& info() const { return m_info; }
  ARENA_STATE GetArenaState() const { return m_state; }
  void SetArenaState(ARENA_STATE);

  // The list of a tab; when its answer arrives, the page shows it.
  CKVRequest* LoadList();
  void recountFights();                  // none is left, unless a new day has begun
  void LoadRankList();
  void LoadExchangeList();
  void setNeedOffSet(bool keep) { m_keepsOffset = keep; }  // at the next answer the list stays where it is

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void onMenuCallBack(CUIMessger*) override;
  void onStepNext() override;
  void onNewVipLevel() override;         // which brings more fights

private:
  void onBtnClick(engine::Object* sender, unsigned);
  void onClickRankList(engine::Object*, unsigned);
  void BtnPurchase(engine::Object*, unsigned);
  void chooseTab(E_ARENA_TAB_TYPE);

  void readList(const XmlReply&);
  void readExchange(const XmlReply&);
  void readPack(const XmlReply&);

  void Refresh();
  void showCoolDown();
  void InitContent();
  void showVipGain();
  void showList();
  void TimerUpdate(float);

  CArenaInfo m_info;
  ARENA_STATE m_state = kArenaReady;
  std::vector<COpponentData> m_opponents;
  std::vector<CArenaRankData> m_ranks;
  std::map<int, CArenaExchgInfo> m_exchange;

  E_ARENA_TAB_TYPE m_tab = kArenaOpponents;
  int m_shownTab = -1;                   // whose list there is
  CellList<COpponentCardView> m_opponentList;
  CellList<ArenaRankRowView> m_rankList;
  CellList<ArenaExchangeCardView> m_exchangeList;
  engine::Weak<CArenaCdDialogView> m_coolDown;
  bool m_keepsOffset = false;
};
