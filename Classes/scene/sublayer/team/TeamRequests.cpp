/*
 * Sends the player's wishes for the teams to the server and writes the answers into the player's
 * data. The requests share one reply object, which picks the reader by the command number of the
 * request. A reader stores the new places, strength or active team first, and only then is the
 * page in front told, so that it redraws from finished data. The card picker is the usual start:
 * choose hands it the numbers of the place, and chosenFor collects them again from the page it
 * leads back to.
 */
#include "scene/sublayer/team/TeamRequests.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/UIMessger.h"
#include <algorithm>

// Weapon commands are counted upwards from kChangeWeapon by position, so the numbers after it are
// in use: position 2 gives 2303, and a position of 9 would meet kActivate.
enum { kChangeNinja = 2300, kChangeWeapon = 2301, kActivate = 2310, kReload = 1200 };

// Numbers from an answer pass through here before they serve as a team index or are stored.
static bool isTeam(int number) { return number == 0 || number == 1; }

// ---- the answers

using Names = std::initializer_list<const char*>;

// What the team that fights is worth.
static void readStrength(const XmlElement& from, Names names) {
  using P = CProfileData;
  // The order here is the order in which callers must list their element names, and six names are
  // the limit.
  static constexpr int P::*values[] = {&P::m_attactlow, &P::m_attacthigh, &P::m_defenselow,
                                      &P::m_defensehigh, &P::m_chakralow, &P::m_chakrahigh};
  auto* value = values;
  for (const char* name : names) player().dravik_GetPlayerInfoData()->*(*value++) = from.child(name).number();
}

// A part that the answer lacks leaves that side of the team as it was.
static void readTeam(int number, const XmlElement& sets, const XmlElement& places) {
  CActiveTeamMgr& team = *player().dravik_GetTeamByIndex(number);
  if (sets) team.dravik_InitSuitInfoFromXML(sets);
  if (places) team.dravik_InitFromXML(places);
}

// Without a "teamid" the places belong to the active team. The strength counts only if the answer
// names a team and that team is active: with team 0 active and "teamid" 1, the places of team 1
// are read and "usernum" is passed over.
static void readChange(const XmlElement& root) {
  const int active = player().dravik_GetPlayerInfoData()->m_activeTeamId;
  const XmlElement named = root.child("teamid");
  const int team = named ? named.number() : active;
  if (!isTeam(team)) return;
  if (const XmlElement strength = root.child("usernum"); strength && named && team == active)
    readStrength(strength, {"AttackLow", "AttackHigh", "DefenseLow", "DefenseHigh", "ChakraLow", "ChakraHigh"});
  readTeam(team, root.child("suitlist"), root.child("ninjalist"));
  player().dravik_Resort(e_obj_ninja);
}

static void readReload(const XmlElement& root) {
  // An active team other than 0 or 1 is ignored, while the places below are still read.
  if (const XmlElement active = root.child("activeTeamId"); active && isTeam(active.number()))
    player().dravik_GetPlayerInfoData()->m_activeTeamId = active.number();
  readTeam(0, root.child("suitlist"), root.child("ninjalist"));
  readTeam(1, root.child("defensesuitlist"), root.child("defenseninjalist"));
  player().dravik_Resort(e_obj_ninja);
}

// False means that nothing has been stored, so the caller neither tells the page nor reports
// success.
static bool readActivation(const XmlElement& root) {
  const XmlElement active = root.child("activeid");
  if (!active || !isTeam(active.number())) return false;
  player().dravik_GetPlayerInfoData()->m_activeTeamId = active.number();
  // These names are spelled differently from those in readChange. Each set has to match its own
  // answer.
  readStrength(root, {"attactlow", "attacthigh", "defenselow", "defensehigh", "chakralow", "chakrahigh"});
  return true;
}

// A page of another kind gives null here and hears nothing; it loses nothing, as the data is
// already stored.
static void tell(TeamPage::Change change) {
  if (auto* page = engine::as<TeamPage>(MainMenuPort::get().GetCurrentSubMenu())) page->onTeamsChanged(change);
}

class TeamReplies : public engine::Object, public CKVNetDelegate {
public:
  void onHttpRequestCompleted(CKVRequest* request) override {
    // Changes have a command for each position, which is why they are the default case.
    switch (request->GetCMD()) {
      case kActivate: return activated(XmlReply(request->GetResponseData()));
      case kReload: return reloaded(XmlReply(request->GetResponseData()));
      default: return changed(PageReply(request));
    }
  }

private:
  void changed(const XmlReply& reply) {
    if (!reply.succeeded()) return;
    readChange(reply.root());
    tell(TeamPage::Place);
  }

  void activated(const XmlReply& reply) {
    constexpr int done = 318, refused = 319;
    // An answer that cannot be read ends silently; only one that says it has failed brings up a
    // tip.
    if (!reply.root()) return;
    if (!reply.succeeded()) return MainMenuPort::get().ShowErrorTip(refused);
    if (!readActivation(reply.root())) return;
    tell(TeamPage::ActiveTeam);
    MainMenuPort::get().ShowErrorTip(done);
  }

  void reloaded(const XmlReply& reply) {
    if (!reply.root()) return;
    if (!reply.succeeded()) return MainMenuPort::get().ShowTextTip(reply.root().attribute("message").text());
    readReload(reply.root());
    tell(TeamPage::AllPlaces);
  }
};

// ---- the requests

// They belong to the player, not to a page: until log-out their answers are wanted.
static engine::Object* owner() { return player().lifetime(); }

// Made at the first request and kept from then on, so an answer still finds its receiver when the
// page that asked is gone. It holds no state of its own, which lets several requests share it.
static TeamReplies* replies() {
  static const auto all = engine::make<TeamReplies>();
  return all.get();
}

int TeamChange::commandFor(int position) { return position == CTeamCard::Ninja ? kChangeNinja : kChangeWeapon + position; }

void TeamChange::choose(SUBMENUTYPE page, int team, int place, int position, E_OBJ_TYPE kind, engine::Point scrolled) {
  // The place may have no card yet, or none at this position. Both send an "oldid" of 0.
  const CTeamCard* at = player().dravik_GetTeamByIndex(team)->dravik_GetTeamCardByIndex(place);
  const IGameCardBase* old = at ? at->dravik_GetCard(position) : nullptr;
  features.cardPicker(CUIMessger::with({
    {"viewtype", kind}, {"viewall", 0}, {"maxselected", 1}, {"from", page}, {"eqiuptype", position}, {"Seq", place},
    {"cmd", commandFor(position)}, {"teamid", team}, {"offsetx", int(scrolled.x)}, {"offsety", int(scrolled.y)},
    {"oldid", old ? old->dravik_GetGUID() : 0}}).get());
}

// The keys must be the ones that choose hands out, except "select", which is not among them and
// carries the new card.
TeamChange TeamChange::chosenFor(const ISubMenu& page) {
  return {page.initData("cmd"), page.initData("Seq"), page.initData("oldid"), page.initData("select"), page.initData("teamid")};
}

void TeamRequests::change(const TeamChange& wanted, bool busy) {
  RequestForm form(replies(), owner());
  // Places count from 0 here but from 1 in the request: place 0 is sent as Seq 1.
  form.common().command(wanted.command).add("Seq", wanted.place + 1).add("OldID", wanted.oldCard).add("NewID", wanted.newCard)
      .add("TeamId", wanted.team);
  if (busy) form.busy();
  form.sendToArea("/kv_w_ninjalist");
}

void TeamRequests::activate(int team) {
  constexpr int noNinja = 230;           // menu text
  const auto& places = player().dravik_GetTeamByIndex(team)->dravik_GetCards();
  // A team without a single ninja is turned down here, with no request. That includes a team with
  // no places at all.
  if (std::none_of(places.begin(), places.end(), [](const auto& place) { return place->dravik_HasNinja(); }))
    return MainMenuPort::get().ShowErrorTip(noNinja);
  RequestForm(replies(), owner()).common().command(kActivate).add("ActiveId", team).sendToArea("/kv_w_ninjalist");
}

void TeamRequests::reload() { CNetUser::get().LoadNinjaList(replies(), owner())->busy(); }
