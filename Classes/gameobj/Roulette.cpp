/*
 * Keeps the state of the reward wheel and a queue of spin results. readInfo refreshes the event
 * from a server reply, while readSpin hands out what the previous spin left, fills the queue anew
 * and charges the gold. Rewards enter the player's data only through giveResult, which moves
 * m_given along m_results.
 */
#include "gameobj/Roulette.h"
#include "Saturate.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TakenAward.h"
#include "utils/XmlFields.h"
#include <algorithm>

static constexpr int kPriceOfSpin = 67;  // of the tuning numbers

static constexpr XmlField<Roulette> eventFields[] = {
  {"per_jifeng", &Roulette::pointsPerSpin}, {"freetimes", &Roulette::freeSpins}};
static constexpr XmlField<Roulette> gainFields[] = {{"bigcash", &Roulette::jackpot}, {"jifeng", &Roulette::points}};

Roulette::Roulette() : m_price(CConfigMgr::dravik_GetValue(kPriceOfSpin)) {}

void Roulette::readInfo(const XmlElement& reply) {
  readFields(reply.child("info"), eventFields, *this);
  restTime.set(reply.child("info").child("lasttime").number(restTime.left()));
  readFields(reply.child("info"), gainFields, *this);
  const XmlElement list = reply.child("wheelconf");
  // Without a wheelconf the known prizes stay.
  if (!list) return;
  prizes.clear();
  for (const XmlElement& prize : list.children("wheel")) prizes.push_back({prize.attribute("icon").text(), prize.attribute("id").number()});
}

void Roulette::readSpin(const XmlElement& reply) {
  // Must come before m_results is cleared, or rewards not yet handed out would be lost.
  giveAll();
  readFields(reply.child("info"), gainFields, *this);
  m_results.clear();
  m_given = 0;
  for (const XmlElement& item : reply.child("award_list").children("award_item"))
    m_results.push_back({readAward(item.child("award")), item.attribute("item_id").number()});
  if (m_results.empty()) return;
  const int price = reply.child("info").child("cost").number(cost(int(m_results.size())));  // a free spin may have come due
  // A negative cost counts as 0, so it cannot add gold.
  CPlayerDataMgr::get().dravik_AddGold(-std::max(price, 0));
  freeSpins = 0;
}

// A free spin counts as 1 here: at a price of 20, ten spins cost 180 with one and 200 without.
int Roulette::cost(int spins) const { return saturate(double(m_price) * (spins - hasFreeSpin())); }

const RouletteInfoData* Roulette::result() const { return m_given < m_results.size() ? &m_results[m_given] : nullptr; }

void Roulette::giveResult() {
  if (result()) CPlayerDataMgr::get().dravik_AddDataFromReward(m_results[m_given++].reward);
}
