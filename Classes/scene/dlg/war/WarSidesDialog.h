#pragma once
#include "gameobj/CountryWar.h"
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"
#include <vector>

// The first six players of the player's country and of an enemy's, side by side.
class WarSidesDialog : public CModalLayer, public CKVNetDelegate {
public:
  void SetMyCountryId(int country) { m_mine.country = country; }
  void SetEnemyCountryId(int country) { m_enemy.country = country; }
  void onClosed(const engine::Callback<>& closed) { m_closed = closed; }
  void onHttpRequestCompleted(CKVRequest*) override;

protected:
  explicit WarSidesDialog(int ranking) : m_ranking(ranking) {}
  void setRanking(int command) { m_ranking = command; }
  void LoadMyCountryRank() { LoadRank(true); }  // the enemy's follows
  virtual void readOwnRank(const XmlElement& /*ranking*/) {}
  virtual void UpdateUI();

  void onBtnClose(engine::Object*, unsigned);
  void remove() { removeFromParent(); }

private:
  struct Side {
    const char* name;                    // in the layout
    int country = 0;
    std::vector<UserRankData> players = {};
  };
  void LoadRank(bool mine);
  void show(const Side&);

  int m_ranking;
  bool m_loadsMine = true;
  engine::Callback<> m_closed;
  Side m_mine{"my"}, m_enemy{"enemy"};
};
