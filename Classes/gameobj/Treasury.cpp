/*
 * Reads the state of the treasury and the countries to snatch from out of server replies, and
 * derives from the attacks left and the waiting time whether a snatch is possible.
 */
#include "gameobj/Treasury.h"
#include "utils/XmlReader.h"

// The count is tested first: with no attacks left the answer is kNoSnatchLeft even while restTime
// still runs.
TREASURE_FIGHT_STATE CMyBankInfo::snatchState() const {
  return restAttackCount <= 0 ? kNoSnatchLeft : restTime.left() ? kSnatchCoolingDown : kSnatchReady;
}

bool CMyBankInfo::readFromXml(const XmlElement& treasury) {
  const XmlElement attack = treasury.child("attack"), victory = treasury.child("victory");
  if (!attack) return false;
  canAttack = attack.child("canattack").number() != 0;
  restTime.set(attack.child("resttime").number());
  restAttackCount = attack.child("restattacknum").number();
  // The attack values read above stay changed even when this returns false.
  if (!victory) return false;

  defeats.clear();
  for (const XmlElement& each : victory.children("country"))
    defeats.push_back({each.attribute("id").number(), each.attribute("attack").number(), each.attribute("defnese").number()});
  // The parts from here on are optional; an absent one keeps its earlier values.
  if (const XmlElement award = treasury.child("award")) myTreasure = award.attribute("num").number();
  if (const XmlElement history = treasury.child("awardhis")) {
    historyCoin = history.attribute("coin").number();
    historyMerit = history.attribute("merit").number();
  }
  if (const XmlElement country = treasury.child("country")) {
    countryTreasureCount = country.child("count").number();
    isGuard = country.child("isguard").number() != 0;
  }
  return true;
}

std::vector<CCountrySnatchInfo> readSnatchList(const XmlElement& reply, int ownCountry) {
  std::vector<CCountrySnatchInfo> list;
  for (const XmlElement& each : reply.child("countrylist").children("country")) {
    const int country = each.attribute("id").number();
    // The player's own country is no target, so it is left out.
    if (country != ownCountry) list.push_back({country, each.child("tearnum").number(), each.child("grabnum").number()});
  }
  return list;
}
