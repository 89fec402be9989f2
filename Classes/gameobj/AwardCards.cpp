/*
 * Decides what the three cards after a fight show. dealAwardCards puts the prize on the picked
 * card and, when a stage promised something else, that promise on one of the other two. Places
 * that are still empty get decoys drawn from the fill-drop table. The prize comes from the fight's
 * reward data alone, so the pick changes where it is shown, not what it is.
 */
#include "gameobj/AwardCards.h"
#include "engine/base/Log.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/FightResultData.h"
#include "gameobj/FillDropData.h"
#include "gameobj/GameObjElement.h"
#include <algorithm>

// The values select rows by their m_drop_value_type3.
enum DecoyGroup { kStageDecoys = 1, kDuelDecoys = 6 };

static bool isShown(const RandAwardInfo& card) { return card.m_drop_value_type1 != 0 && card.m_drop_value_type2 != 0; }

static RandAwardInfo card(int mainType, int subType, int id) {
  RandAwardInfo card;
  card.m_drop_value_type1 = unsigned(mainType);
  card.m_drop_value_type2 = unsigned(subType);
  card.m_drop_value_id = unsigned(id);
  return card;
}

// Rewards and tables give consumables different sub types.
static bool isSame(const RandAwardInfo& a, const RandAwardInfo& b) {
  return a.m_drop_value_type1 == b.m_drop_value_type1 && a.m_drop_value_id == b.m_drop_value_id
      && (a.m_drop_value_type2 == b.m_drop_value_type2 || a.m_drop_value_type1 == kItemConsumable);
}

static bool isWon(CFightResultData& fight, const RandAwardInfo& promised) {
  int mainType = 0, subType = 0, id = 0;
  CGameObjElement::dravik_GetMainTypeAndSubType(fight.dravik_GetRewardData(), &mainType, &subType, &id);
  return isSame(promised, card(mainType, subType, id));
}

static RandAwardInfo rewardCard(CFightResultData& fight) {
  ItemDataInfo item;
  CGameObjElement::dravik_GetInfoFromDropId(fight.dravik_GetRewardData(), item);
  RandAwardInfo reward = card(item.mainType, item.subType, item.itemId);
  // The card is returned all the same, without a main type. dealAwardCards then leaves the picked
  // place as it is instead of covering it with a decoy.
  if (item.mainType == 0)
    engine::log("No target reward from fill data table. mainType:%d, subType:%d, itemId%d", item.mainType, item.subType, item.itemId);
  reward.m_drop_value_star = unsigned(item.quality);
  reward.m_drop_value_icon = item.icon;
  reward.m_drop_value_name = item.name;
  return reward;
}

static bool CheckFillDataValid(const AwardCards& cards, const RandAwardInfo& drawn) {
  // Empty places take part in the comparison but cannot match, because a drawn card that passes
  // isShown has a main type other than 0.
  return isShown(drawn) && std::none_of(cards.begin(), cards.end(), [&](const RandAwardInfo& card) { return isSame(card, drawn); });
}

// Nothing when the table has no more to show.
static RandAwardInfo drawDecoy(const AwardCards& cards, int group) {
  // The draws are random and may repeat, and a small group may hold nothing but cards already
  // dealt, so the number of tries is bounded.
  for (int tries = 0; tries < 20; ++tries) {
    const RandAwardInfo drawn = CChapterMgr::get().dravik_RandFillDropData(group);
    if (CheckFillDataValid(cards, drawn)) return drawn;
  }
  return {};
}

AwardCards dealAwardCards(CFightResultData& fight, const Struct_Roundinfo& stage, int picked) {
  AwardCards cards;
  // picked runs from 1 to 3 and gives the index 0 to 2.
  const size_t mine = size_t(picked - 1);
  const bool isStage = fight.dravik_GetFightType() == FT_GameRound;
  const RandAwardInfo promised = isStage ? showcaseOf(stage) : RandAwardInfo();
  const bool wonPromised = isStage && isWon(fight, promised);
  cards[mine] = wonPromised ? promised : rewardCard(fight);
  // Adding 1 or 2 and wrapping never lands on the picked place: with mine 2 it gives 0 or 1. In a
  // duel the promise is blank, so the place stays free for a decoy.
  if (!wonPromised) cards[(mine + 1 + size_t(lrand48() % 2)) % cards.size()] = promised;
  // Goes from left to right, so a decoy is checked against those dealt before it. A picked place
  // that holds the real reward is left out, as a decoy there would show something that was not
  // won.
  for (size_t i = 0; i < cards.size(); ++i)
    if (!isShown(cards[i]) && (i != mine || wonPromised)) cards[i] = drawDecoy(cards, isStage ? kStageDecoys : kDuelDecoys);
  return cards;
}
