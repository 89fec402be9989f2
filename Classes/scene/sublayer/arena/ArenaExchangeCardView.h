/*
 * Keeps its own copies of the goods and of what is left, so that the row can be drawn and touched
 * without asking the page.
 */
#pragma once
#include "Rows.h"
#include "gameobj/ArenaData.h"
#include "ui/CellView.h"

// Something that renown buys.
class ArenaExchangeCardView : public CellView {
public:
  ArenaExchangeCardView();
  void dravik_SetData(const Struct_Exchange_Award& goods, const CArenaExchgInfo& left) { m_goods = goods, m_left = left; }

  bool init() override;
  void InitUI();                         // shows what was set last

private:
  // Goods without a name count as no row.
  bool isAvailable() const { return !m_goods.m_tianti_exchange_name.empty() && m_left.isAvailable(); }
  void exchange();
  void ShowRewardInfo();

  Struct_Exchange_Award m_goods;
  CArenaExchgInfo m_left;
};
