/*
 * Turns the server's arena replies into plain structs and adds what the exchange and VIP tables
 * say. The readers pair element names with struct members in a constexpr table and pass both to
 * readFields. The rank list and the opponent list share readPlace, since an opponent is a rank
 * entry with more numbers. Nothing is stored here: a reader returns a fresh value, and tickReward
 * later moves the two countdowns of CArenaInfo along.
 */
#include "gameobj/ArenaData.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "utils/XmlFields.h"
#include <algorithm>

ARENA_STATE CArenaInfo::state() const {
  // Having no fights left outweighs the cool-down: with fightsLeft 0 and coolDown 30 the result is
  // kArenaNoFightsLeft.
  return fightsLeft <= 0 ? kArenaNoFightsLeft : coolDown > 0 ? kArenaCoolingDown : kArenaReady;
}

// Runs the countdowns one after the other: claimTime is not ticked until rewardWait has reached 0.
bool CArenaInfo::tickReward() {
  // A false from tick() marks the end. The test of left() before it keeps a claim time that is
  // already 0 from reporting an end every second.
  if (!rewardWait.left()) return claimTime.left() && !claimTime.tick();
  if (rewardWait.tick()) return false;
  claimTime.set(claimTime.left());       // it begins only now
  return true;
}

// ---- replies

static std::vector<CTeamMate> readTeamMates(const XmlElement& place) {
  static constexpr XmlField<CTeamMate> numbers[] = {{"ninja", &CTeamMate::ninja}, {"firstninjastar", &CTeamMate::star}};
  std::vector<CTeamMate> mates;
  for (const XmlElement& mate : place.child("teammate").children("mate")) readFields(mate, numbers, mates.emplace_back());
  return mates;
}

static void readPlace(const XmlElement& element, CArenaRankData& place) {
  using Data = CArenaRankData;
  static constexpr XmlField<Data> numbers[] = {{"level", &Data::level}, {"rank", &Data::rank}, {"host", &Data::host},
                                               {"rewardcoin", &Data::rewardCoin}, {"rewardrenown", &Data::rewardRenown}};
  place.nick = element.child("nick").text();
  readFields(element, numbers, place);
  place.teamMates = readTeamMates(element);
}

std::vector<COpponentData> readOpponents(const XmlElement& list) {
  using Data = COpponentData;
  static constexpr XmlField<Data> numbers[] = {
    {"ninja", &Data::ninja}, {"firstninjastar", &Data::star}, {"newlife", &Data::newLife}, {"country", &Data::country},
    {"winexp", &Data::winExp}, {"wincoin", &Data::winCoin}, {"failexp", &Data::failExp}, {"failcoin", &Data::failCoin}};
  std::vector<Data> opponents;
  for (const XmlElement& user : list.children("user")) {
    // Two passes over the same element: first the CArenaRankData part through the base reference,
    // then the numbers that only an opponent has.
    readPlace(user, opponents.emplace_back());
    readFields(user, numbers, opponents.back());
  }
  // Stable, so that equal ranks keep the order of the reply.
  std::stable_sort(opponents.begin(), opponents.end(), [](const Data& a, const Data& b) { return a.rank < b.rank; });
  return opponents;
}

std::vector<CArenaRankData> readArenaRanks(const XmlElement& list) {
  std::vector<CArenaRankData> ranks;
  for (const XmlElement& item : list.children("item")) readPlace(item, ranks.emplace_back());
  return ranks;
}

CArenaInfo readArenaInfo(const XmlElement& my) {
  using Data = CArenaInfo;
  static constexpr XmlField<Data> numbers[] = {
    {"rank", &Data::rank}, {"renown", &Data::renown},
    {"dayrewardstat", &Data::rewardClaimed}, {"todayresttime", &Data::fightsLeft}, {"todayall", &Data::fightsOfDay},
    {"resttime", &Data::coolDown}, {"restbatter", &Data::restBatter}, {"restpack", &Data::restPack}};
  Data info;
  readFields(my, numbers, info);
  // A Countdown is no int member that the table above could point to, so both are set by hand.
  info.rewardWait.set(my.child("rewardtimeleft").number());
  info.claimTime.set(my.child("timeleft").number());
  return info;
}

std::map<int, CArenaExchgInfo> readArenaExchange(const XmlElement& list) {
  std::map<int, CArenaExchgInfo> all;
  for (const XmlElement& item : list.children("ritem")) {
    const int id = item.child("id").number();
    // If an id comes twice, the later item replaces the earlier one.
    all[id] = {id, item.child("dayget").number(), item.child("totalget").number()};
  }
  return all;
}

// ---- tables

CArenaExchgInfo untouchedExchange(int id) {
  const auto row = tableRow<Struct_Exchange_Award>(id);
  // The table writes 0 for no limit, but in CArenaExchgInfo 0 means used up and -1 means no limit.
  // So 0 becomes -1, and 5 stays 5.
  const auto limit = [](unsigned times) { return times ? int(times) : -1; };
  return {id, limit(row.m_tianti_exchange_todaytimes), limit(row.m_tianti_exchange_totaltimes)};
}

std::optional<int> arenaFightsOfNextVipLevel() {
  // Rows are keyed one above the VIP level: a player of level 3 reads row 4, and the next level is
  // row 5.
  const int key = CPlayerDataMgr::get().dravik_GetVipLevel() + 1;  // of the player's level
  const auto* next = findRow<Struct_Vipinfo>(key + 1);
  if (!next) return {};
  // Both numbers become int before the subtraction, so the difference is signed: 15 after 12 gives
  // 3.
  return int(next->m_vip_fun1_num) - int(tableRow<Struct_Vipinfo>(key).m_vip_fun1_num);
}
