#include "AwardCards.h"
#include "ChapterMgr.h"
#include "FightResultData.h"
#include "GameObjElement.h"
#include "engine/base/Log.h"
#include <algorithm>

enum DecoyGroup { kStageDecoys = 1, kDuelDecoys = 6 };

static RandAwardInfo FillAwardInfo(int mainType, int subType, int itemId, int star, const std::string& icon, const std::string& name) {
  RandAwardInfo card;
  if (mainType == 0 || subType == 0) return card;
  card.icon = CGameObjElement::dravik_GetIconByTypeId(E_FRAMETYPE_SMALL, mainType, subType, icon);
  card.star = star;
  card.isNinja = mainType == kItemCard && subType == kRewardNinja;
  card.shown = true;
  card.mainType = mainType;
  card.subType = subType;
  card.itemId = itemId;
  card.name = name;
  return card;
}

// What a row of the stage table or the fill-drop table shows.
template<class Row> static RandAwardInfo FillAwardInfo(const Row& row, const std::string& name) {
  return FillAwardInfo(int(row.m_drop_value_type1), int(row.m_drop_value_type2), int(row.m_drop_value_id), int(row.m_drop_value_star),
                       row.m_drop_value_icon, name);
}

static RandAwardInfo rewardCard(CFightResultData& fight) {
  ItemDataInfo item;
  CGameObjElement::dravik_GetInfoFromDropId(fight.dravik_GetRewardData(), item);
  if (item.mainType == 0)
    engine::log("No target reward from fill data table. mainType:%d, subType:%d, itemId%d", item.mainType, item.subType, item.itemId);
  return FillAwardInfo(item.mainType, item.subType, item.itemId, item.quality, item.icon, item.name);
}

static bool CheckFillDataValid(const AwardCards& cards, const Struct_FillDropData& row) {
  return row.m_drop_value_type1 != 0 && std::none_of(cards.begin(), cards.end(), [&](const RandAwardInfo& card) {
    return card.shown && card.mainType == int(row.m_drop_value_type1) && card.itemId == int(row.m_drop_value_id);
  });
}

// Leaves the card empty when the table has nothing else to show.
static void drawDecoy(AwardCards& cards, RandAwardInfo& card, int group) {
  const auto* story = CChapterMgr::newInstance();
  for (int tries = 0; tries < 20; ++tries) {
    const Struct_FillDropData row = story->dravik_RandFillDropData(group);
    if (!CheckFillDataValid(cards, row)) continue;
    card = FillAwardInfo(row, row.m_drop_value_name);
    card.fillId = int(row.m_id);
    return;
  }
}

static bool isBestReward(CFightResultData& fight, const Struct_Roundinfo& stage) {
  int mainType = 0, subType = 0, id = 0;
  CGameObjElement::dravik_GetMainTypeAndSubType(fight.dravik_GetRewardData(), &mainType, &subType, &id);
  return int(stage.m_drop_value_type1) == mainType && int(stage.m_drop_value_type2) == subType && int(stage.m_drop_value_id) == id;
}

AwardCards dealAwardCards(CFightResultData& fight, const Struct_Roundinfo& stage, int picked) {
  AwardCards cards;
  const size_t mine = size_t(picked - 1);
  const bool isStage = fight.dravik_GetFightType() == FT_GameRound, wonBest = isStage && isBestReward(fight, stage);
  const RandAwardInfo best = FillAwardInfo(stage, stage.m_jiangli_name);
  cards[mine] = wonBest ? best : rewardCard(fight);
  if (isStage && !wonBest) cards[(mine + 1 + size_t(lrand48() % 2)) % cards.size()] = best;
  for (size_t i = 0; i < cards.size(); ++i)
    if (!cards[i].shown && (i != mine || wonBest)) drawDecoy(cards, cards[i], isStage ? kStageDecoys : kDuelDecoys);
  return cards;
}
