/*
 * Compares the player as the game holds him with what the server says. Both sides are turned into
 * maps from a name to a text by the same playerValues(), which reads the managers through get().
 * For the server's side, valuesOf() puts temporary managers in place of the real ones and lets
 * them read the answers. playerDifferences() then lists the names whose texts differ, after those
 * labels of the page's header that show something else than the game holds.
 */
#include "PlayerCheck.h"
#include "engine/app/play/Driver.h"
#include "engine/base/Text.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"

using engine::format;

namespace {

using Values = std::map<std::string, std::string>;  // what can be told apart, in words

// Stands in for a manager while it lives.
template<class Manager> struct Second : Manager {
  // The base is built first; from here on get() reaches this object. The body is empty because the
  // exchange does it all.
  Second() : m_first(std::exchange(Manager::s_instance, this)) {}
  // Runs before the base's destructor, so get() never leads to a manager half taken down.
  ~Second() override { Manager::s_instance = m_first; }

private:
  // Only remembered: the first manager stays untouched while the second one stands in.
  Manager* const m_first;
};

// The text stays empty until a reply has come, and ask() waits for that. A request that ends in
// another state is started again.
struct Answer : engine::Object, CKVNetDelegate {
  void onHttpRequestCompleted(CKVRequest* request) override {
    if (request->GetState() == CKVRequest::Replied) text = request->GetResponseData();
    else request->ReStart();
  }
  std::string text;
};

// Makes a plain call of a request that answers later: the driver goes on until there is text. The
// local reference keeps the receiver alive for the whole wait.
std::string ask(engine::Driver& driver, const char* path, int command) {
  const auto answer = engine::make<Answer>();
  RequestForm(answer.get()).command(command).common().sendToArea(path)->SetErrorCallBack(true);
  driver.until([&] { return !answer->text.empty(); });
  return answer->text;
}

// Without the merit of the war: the server counts on there while the player does something else.
void addProfile(const CProfileData& player, Values& values) {
  static constexpr struct { const char* name; int CProfileData::*value; } numbers[] = {
    {"gold", &CProfileData::m_gold}, {"silver", &CProfileData::m_silver}, {"energy", &CProfileData::m_bodyvalue},
    {"attacks", &CProfileData::m_fightcount}, {"level", &CProfileData::m_level}, {"experience", &CProfileData::m_exp},
    {"country", &CProfileData::m_countrytype}, {"places of a team", &CProfileData::m_maxmembersize},
    {"active team", &CProfileData::m_activeTeamId}, {"merit level", &CProfileData::m_meritlevel},
    {"merit", &CProfileData::m_meritexp}, {"VIP level", &CProfileData::m_viplevel},
    {"soul", &CProfileData::m_soulvalue}};
  // The table holds pointers to members, so a new number needs one line there and none here.
  for (const auto& number : numbers) values[number.name] = std::to_string(player.*number.value);
  values["name"] = player.m_name;
  values["uid"] = player.m_uid;
}

// One text holds all of a card, so a card that differs in several values gives one line of
// differences.
std::string describe(const IGameCardBase& card) {
  std::string text = format("%s, level %d + %d, strength %d, life %d, attack %d-%d, defence %d-%d, chakra %d-%d", card.dravik_GetName(),
                            card.dravik_GetLevel(), card.dravik_GetCurrExp(), card.dravik_GetStrengthLevel(),
                            card.dravik_GetReincarnationLevel(), card.dravik_GetAttackMin(), card.dravik_GetAttackMax(),
                            card.dravik_GetDefenseMin(), card.dravik_GetDefenseMax(), card.dravik_GetChakraMin(), card.dravik_GetChakraMax());
  if (const auto* ninja = dynamic_cast<const CPlayerNinja*>(&card)) {
    const NinjaBonus bonus = ninja->bonus();
    text += format(", element %d, trained %d %d %d, potential %d %d", ninja->dravik_GetCardCamp(), bonus.attack, bonus.defense, bonus.chakra,
                   ninja->dravik_GetAttackPotentailValue(), ninja->dravik_GetDefensePotentailValue());
  }
  return text;
}

void addCards(CPlayerDataMgr& player, Values& values) {
  for (int kind = 0; kind < e_obj_count; ++kind)
    for (const IGameCardBase* card : *player.dravik_GetObjectList(kind)) {
      // Pieces are counted by their data id. Other cards go by guid, as the player may have two of
      // the same kind.
      if (const auto* pieces = dynamic_cast<const PieceStack*>(card))
        values[format("piece %d", card->dravik_GetDataID())] = std::to_string(pieces->dravik_getCount());
      else values[format("card %d", card->dravik_GetGUID())] = describe(*card);
    }
}

void addTeams(CPlayerDataMgr& player, Values& values) {
  for (int team : {0, 1}) {
    int place = 0;
    for (const auto& slot : player.dravik_GetTeamByIndex(team)->dravik_GetCards()) {
      // Names count from 1 and indexes from 0: the first slot of team 0 becomes "team 1, place 1".
      std::string& cards = values[format("team %d, place %d", team + 1, ++place)];
      for (int position = 0; position < CTeamCard::PositionCount; ++position) {
        const IGameCardBase* card = slot->dravik_GetCard(position);
        // An empty position is written as 0, so that the guids after it keep their places in the
        // text.
        cards += format("%d ", card ? card->dravik_GetGUID() : 0);
      }
    }
  }
}

void addGoods(const CTradeMgr& shop, Values& values) {
  for (int i = 0; i < shop.GetConsumCount(); ++i) {
    ConsumeInfo goods;
    shop.GetConsumByIndex(i, goods);
    values["goods " + goods.m_namestr] = std::to_string(goods.m_bagnum);
  }
}

void addFragments(const CPlayerMarkFragmentsMgr& fragments, Values& values) {
  // Mark ids run from 1 to the number of rows. A mark without a fragment gets no name at all.
  for (int mark = 1; mark <= rowCount<Struct_Markinfo>(); ++mark)
    if (const CPlayerMarkFragment* fragment = fragments.dravik_GetFragment(mark))
      values[format("fragments of mark %d", mark)] = std::to_string(fragment->dravik_GetCount());
}

// Describes whichever managers are installed at the moment, which is why valuesOf() can use it for
// the server's side too.
Values playerValues() {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  Values values;
  addProfile(*player.dravik_GetPlayerInfoData(), values);
  addCards(player, values);
  addTeams(player, values);
  addGoods(CTradeMgr::get(), values);
  addFragments(CPlayerMarkFragmentsMgr::get(), values);
  values["story"] = format("%d.%d", CChapterMgr::get().dravik_GetCurrentChapter(), CChapterMgr::get().dravik_GetCurrentSection());
  return values;
}

// Both sides count up what comes back with time, each by its own clock.
void allowForClocks(Values& here, const Values& there) {
  constexpr int most = 2;
  // With 48 here and 50 there the difference is 2, so 50 is taken over and nothing is reported; 47
  // would stay and be told. at() needs both names, which addProfile() puts into either map.
  for (const char* name : {"energy", "attacks"})
    if (std::abs(std::stod(here.at(name)) - std::stod(there.at(name))) <= most) here[name] = there.at(name);
}

struct ServerState { std::string player, shop, fragments; };  // its answers

ServerState askServer(engine::Driver& driver) {
  // The braces fix the order: each request is answered before the next is sent.
  return {ask(driver, "/kv_r_mainpage", 1302), ask(driver, "/kv_r_shoplist", 1601), ask(driver, "/kv_r_markchip", 1600)};
}

bool has(const Values& values, const std::string& beginning) {
  // The map is sorted, so the first name not below "goods" begins with it if any name does.
  const auto found = values.lower_bound(beginning);
  return found != values.end() && found->first.rfind(beginning, 0) == 0;
}

// As a login would read them; of the lists those that the game has asked for.
Values valuesOf(const ServerState& server, const Values& here) {
  // All four must be in place before the first answer is read, or it would go into the game's own
  // managers.
  const Second<CPlayerDataMgr> player;
  const Second<CChapterMgr> story;
  const Second<CTradeMgr> shop;
  const Second<CPlayerMarkFragmentsMgr> fragments;
  CPlayerDataMgr::get().readPlayerState(XmlReply(server.player).root());
  // If the game has not loaded the shop, it has no goods to compare, and reading them here would
  // report each one as missing.
  if (has(here, "goods")) CTradeMgr::get().LoadConsumInfo(server.shop);
  if (has(here, "fragments")) CPlayerMarkFragmentsMgr::get().dravik_InitPlayerMarksFromXMl(XmlReply(server.fragments).root());
  return playerValues();
}

}

// What the page's header shows, where it has one, against what the game holds.
static std::vector<std::string> headerDifferences() {
  static constexpr struct { const char* label; int CProfileData::*value; } shown[] = {
    {"label_level", &CProfileData::m_level}, {"label_goldval", &CProfileData::m_gold}, {"label_silverval", &CProfileData::m_silver}};
  const CProfileData& player = *CPlayerDataMgr::get().dravik_GetPlayerInfoData();
  const ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu();
  std::vector<std::string> differences;
  for (const auto& [label, value] : shown) {
    engine::Node* node = page ? page->getNode(label) : nullptr;
    // A page that lacks one of the labels counts as having no header, and so does no page at all.
    if (!node) return {};
    // The label must show the bare number: "1200" while the game holds 1250 gives "label_goldval
    // shows 1200, not 1250".
    if (const std::string text = engine::sight::text(node); text != std::to_string(player.*value))
      differences.push_back(std::string(label) + " shows " + text + ", not " + std::to_string(player.*value));
  }
  return differences;
}

std::vector<std::string> playerDifferences(engine::Driver& driver) {
  if (!MainMenuPort::running()) return {};  // nobody is in the game
  const ServerState server = askServer(driver);
  // Read after the answers have come, since the game's values may change during the wait.
  Values here = playerValues(), there = valuesOf(server, here);
  allowForClocks(here, there);
  // emplace() leaves names alone that are there already, so this adds just those that only the
  // server knows.
  for (const auto& [name, value] : there) here.emplace(name, "nothing");

  std::vector<std::string> differences = headerDifferences();
  // Now the other way round: a name missing there is added as "nothing" and returned at once.
  // Three pieces of 12 that only the game has give "piece 12: 3; at the server: nothing".
  for (const auto& [name, value] : here)
    if (const std::string& stored = there.emplace(name, "nothing").first->second; value != stored)
      differences.push_back(name + ": " + value + "; at the server: " + stored);
  return differences;
}
