#pragma once
#include "ui/CellView.h"
#include <string>

// The ranks that bring gold by luck.

constexpr int kLuckyGold = 500;          // for each of them

struct CLuckyRankData {
  int rank = 0, gold = kLuckyGold;
};

struct CRankData : CLuckyRankData {
  std::string name;
};

class CArenaLuckyRankCellView : public CellView {
public:
  void SetIndex(int index) { m_index = index; }
  void dravik_SetData(const CLuckyRankData& data) { m_data = data; }

  bool init() override;
  void InitUI();                         // shows what was set last

private:
  int m_index = 0;
  CLuckyRankData m_data;
};

// With the name of who has the rank.
class CArenaRankCellView : public CArenaLuckyRankCellView {
public:
  void dravik_SetData(const CRankData& data);

  bool init() override;
  void InitUI();

private:
  std::string m_name;
};
