#include "gameobj/MoneyTree.h"
#include "engine/platform/Xml.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/files/RoleFile.h"
#include "network/server/NetUser.h"
#include "utils/XmlFields.h"
#include <algorithm>
#include <cmath>
#include <ctime>
#include <tinyxml.h>

void MoneyTreeConfig::read(const XmlElement& element) {
  using C = MoneyTreeConfig;
  static constexpr XmlField<C> fields[] = {
    {"timesperday", &C::timesPerDay}, {"low_multiple", &C::lowMultiple}, {"top_multiple", &C::topMultiple},
    {"shake_cost", &C::shakeCost}, {"free_shake", &C::freeShakes}, {"start_silver", &C::startSilver}};
  readFields(element, fields, *this);
}

void MoneyTreePlayerInfo::read(const XmlElement& element) {
  using P = MoneyTreePlayerInfo;
  static constexpr XmlField<P> fields[] = {{"usedTimes", &P::usedTimes}, {"freeTimes", &P::freeTimes},
                                           {"latestSilver", &P::latestSilver}, {"cash", &P::cash}, {"coin", &P::coin}};
  static constexpr XmlField<P, long> times[] = {{"latestTimest", &P::latestTimest}};
  readFields(element, fields, *this);
  readFields(element, times, *this);
}

// ---- The file: for each player a row of slots, one for each swing of a day; 0 marks an empty one.

static constexpr int kMostSwings = 1000; // a day; servers allow far fewer

static RoleFile swingsFile() { return {"MoneyTreeMsg.xml", "MoneyTree"}; }
static std::string accountKey() { return profile().m_uid; }
static std::string playerKey() { return accountKey() + '/' + std::to_string(CNetUser::get().GetAreaID()); }

// Files used to have one entry for all areas of an account. It is read until the player has one of his own.
static TiXmlElement* find(RoleFile& file) {
  TiXmlElement* user = file.account(playerKey());
  return user ? user : file.account(accountKey());
}

static void writeSwings(TiXmlElement& user, const std::vector<int>& silver, int slots) {
  TiXmlElement* slot = user.FirstChildElement("swing");
  for (int i = 0; i < std::max(int(silver.size()), std::min(slots, kMostSwings)); ++i) {
    if (!slot) slot = engine::addElement(user, "swing");
    const bool isUsed = i < int(silver.size());
    slot->SetAttribute("times", isUsed ? i + 1 : 0);
    slot->SetAttribute("award", isUsed ? silver[size_t(i)] : 0);
    slot = slot->NextSiblingElement("swing");
  }
}

// By the real clock: offscreen, the game has one of its own, and the file outlives the run.
static bool isWithinADay(long time) { return std::abs(double(std::time(nullptr)) - double(time)) < 24 * 60 * 60; }

// More swings than the server counts are of yesterday. The day of this device tells nothing: the server's may begin at another hour.
void MoneyTreeHistory::ReadXMLFile(int timesPerDay, int usedTimes) {
  m_silver.clear();
  RoleFile file = swingsFile();
  TiXmlElement* user = file.open() ? find(file) : nullptr;
  if (!user) return;
  for (const XmlElement& slot : XmlElement(user).children("swing")) {
    const int swing = slot.attribute("times").number(), silver = slot.attribute("award").number();
    if (swing < 1 || swing > kMostSwings || !silver) continue;
    if (swing > count()) m_silver.resize(size_t(swing));
    m_silver[size_t(swing) - 1] = silver;
  }
  const bool isRecent = isWithinADay(XmlElement(user).attribute("data").number<long>());
  if (count() > usedTimes || !isRecent) m_silver.clear();
  if (isRecent) return;                  // an old entry may be of another area
  writeSwings(*user, {}, timesPerDay);
  file.save();
}

void MoneyTreeHistory::WriteXMLFile(int timesPerDay) const {
  RoleFile file = swingsFile();
  TiXmlElement* user = file.openOrCreate() ? file.addAccount(playerKey()) : nullptr;
  if (!user) return;
  user->SetAttribute("data", std::to_string(std::time(nullptr)).c_str());
  writeSwings(*user, m_silver, timesPerDay);
  file.save();
}

std::vector<int> MoneyTreeHistory::known() const {
  std::vector<int> swings;
  for (int swing = 1; swing <= count(); ++swing)
    if (silverOf(swing)) swings.push_back(swing);
  return swings;
}

// Swings after this one are of yesterday: the page was open at midnight.
int MoneyTreeHistory::record(int swing, int silver, int timesPerDay) {
  if (swing < 1 || swing > kMostSwings) return 0;
  const int known = count();
  m_silver.resize(size_t(swing));
  m_silver.back() = silver;
  WriteXMLFile(timesPerDay);
  return std::max(swing - known, 0);
}
