#pragma once
#include "Rows.h"
#include "ui/CellView.h"

class CTowerRankDlg;
class XmlElement;

struct tagRankInfo {
  tagRankInfo() = default;
  explicit tagRankInfo(const XmlElement& item);

  int rank = 0;
  std::string uid, nick;
  int firstninja = 0, firstninjastar = 0, newlife = 0;  // who leads the player's team
  int level = 0;
  int step_num = 0;                      // floors climbed
};

// A player in the ranking of the towers.
class CTowerRankCell : public CellView {
public:
  void setRankInfo(const tagRankInfo& info) { m_info = info; }

  bool init() override;
  void InitUI();

private:
  void showRank();

  tagRankInfo m_info;
};

// What a number of floors brings.
class CTowerRewardCell : public CellView {
public:
  void setDlg(CTowerRankDlg*);
  void setRewardIndex(int reward, bool claimed, int steps);

  bool init() override;
  void InitUI();

private:
  void claim();
  template<int item> void showRewardInfo();

  engine::Weak<CTowerRankDlg> m_dialog;
  int m_reward = 0;
  Struct_Tower_Reward m_row;
  bool m_isClaimed = false, m_isReached = false;
};
