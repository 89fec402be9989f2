/*
 * Shows one row of the exchange and starts its purchase. The list page hands over a row of goods
 * with what is left of it, and InitUI turns both into icon, labels and the grey look of the
 * button. A touch goes through isAvailable to ArenaRequests, whose answer makes the page load the
 * exchange list again.
 */
#include "scene/sublayer/arena/ArenaExchangeCardView.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "scene/sublayer/arena/ArenaRequests.h"

ArenaExchangeCardView::ArenaExchangeCardView() {
  setTouchAreas({{"btn_exchange", {this, &ArenaExchangeCardView::exchange}},
                 {"sprite_ninjaicon", {this, &ArenaExchangeCardView::ShowRewardInfo}, TouchArea::kPlain}});
}

bool ArenaExchangeCardView::init() {
  addLayout("sub_ui/ArenaExchangeCellView");
  if (auto* description = members.need<engine::TtfLabel>("label_desc"))
    description->setDimensions({description->contentSize().width, 0});
  InitUI();
  return true;
}

void ArenaExchangeCardView::InitUI() {
  // The goods name a row of the drop table, and icon and frame come from that row; name, text and
  // price come from the goods.
  const auto item = tableRow<Struct_FillDropData>(int(m_goods.m_tianti_exchange_show));
  putIcon("node_icon", CGameObjElement::dravik_GetIconByTypeId(E_FRAMETYPE_SMALL, int(item.m_drop_value_type1),
                                                               int(item.m_drop_value_type2), item.m_drop_value_icon), 0.85f);
  setFrame("sprite_ninjaicon", CGameObjElement::dravik_GetArenaNinjaFrame(int(item.m_drop_value_star)));
  setLabelText("label_name_exchange", m_goods.m_tianti_exchange_name);
  setLabelText("label_desc", m_goods.m_tianti_exchange_description);
  setLabelText("label_popularity_exchange", int(m_goods.m_tianti_exchange_need));
  setLabelText("label_exchange_num", int(m_goods.m_tianti_exchange_num));

  // A count of -1 means there is none, and the total goes before the daily one: 3 and 1 show the
  // total, -1 and 1 the daily, -1 and -1 neither.
  const bool hasTotal = m_left.totalLeft != -1, hasDaily = !hasTotal && m_left.dayLeft != -1;
  showNode("label_total_exchange", hasTotal);
  showNode("label_today_exchange", hasDaily);
  showNode("label_exchange_count", hasTotal || hasDaily);
  setLabelText("label_exchange_count", m_left.left());
  showGrey("btn_exchange", !isAvailable());
}

void ArenaExchangeCardView::exchange() {
  // The grey look alone decides nothing here; this check keeps the request back.
  if (isAvailable()) ArenaRequests::exchange(int(m_goods.m_id));
}

void ArenaExchangeCardView::ShowRewardInfo() {
  const auto* item = findRow<Struct_FillDropData>(int(m_goods.m_tianti_exchange_show));
  if (isAvailable() && item) CGameObjElement::dravik_ShowCommonItemDetail(*item);
}
