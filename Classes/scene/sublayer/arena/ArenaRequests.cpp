/*
 * Sends what the player does in the arena: fight, exchange, take the reward, end the cool-down.
 * Each action passes a function to ArenaAction::start, which runs it once a successful answer is
 * there and then refreshes the header. These functions change the player's data or show the result
 * first and then look for the arena page, which may have been left meanwhile.
 */
#include "scene/sublayer/arena/ArenaRequests.h"
#include "engine/base/Saturate.h"
#include "gameobj/ArenaData.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TakenAward.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/arena/DialogArenaGetReward.h"
#include "scene/sublayer/arena/ArenaListView.h"
#include "scene/sublayer/fight/FightStart.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

static constexpr int kCoolDownEnded = 151;  // menu text

// Gives null when another page is open. It is asked when the answer arrives, so no pointer to the
// page is kept while waiting.
static CArenaListView* page() { return engine::as<CArenaListView>(MainMenuPort::get().GetCurrentSubMenu()); }

namespace {

// The action on its way; the busy sign keeps the next one back. What the player saw when asking lies in `done`, for the
// list may change meanwhile.
class ArenaAction : public engine::Object, public CKVNetDelegate {
public:
  using Done = std::function<void(const XmlElement& reply)>;

  static RequestForm start(int command, Done done) {
    // One object serves all actions, and a new start replaces m_done; two requests under way would
    // both end in the later function.
    static const auto action = engine::make<ArenaAction>();
    action->m_done = std::move(done);
    return RequestForm(action.get(), player().lifetime()).command(command).busy();
  }

  void onHttpRequestCompleted(CKVRequest* request) override {
    const PageReply reply(request);
    // After a failure m_done does not run, so no gold is taken and no reward is given.
    if (!reply.succeeded()) return;
    m_done(reply.root());
    MainMenuPort::get().refreshHeader();
  }

private:
  Done m_done;
};

}

void ArenaRequests::fight(const CArenaInfo& player, const COpponentData& opponent) {
  const int from = player.rank, to = opponent.rank;
  ArenaAction::start(8200, [=](const XmlElement& reply) {
    startFight(FT_ARENA, reply, [&](CFightResultData& fight) {
      // The change in renown is known only from the answer, while both ranks are those from the
      // time of asking.
      fight.dravik_AddExtData("renown_delta", reply.child("sport").attribute("renown_delta").number());
      fight.dravik_AddExtData("fromrank", from);
      fight.dravik_AddExtData("torank", to);
    });
    if (CArenaListView* arena = page()) arena->LoadList()->busy();
  }).add("ToRank", to).common().sendToArea("/kv_w_sport");
}

void ArenaRequests::exchange(int id) {
  ArenaAction::start(2, [](const XmlElement& reply) {
    MainMenuPort::get().ShowCommonBox(takeAward(reply.child("award")));
    // The flag must be set before the answer is drawn, or the list would jump back to its start
    // after each purchase.
    if (CArenaListView* arena = page()) arena->setNeedOffSet(true), arena->LoadExchangeList();
  }).common().add("Exchg", id).sendToArea("/kv_x_sport_ext");
}

void ArenaRequests::takeReward(const COpponentData& ownPlace) {
  // The dialog shows the amounts the card had when asked; what the player really receives is read
  // from the answer.
  const int coin = ownPlace.rewardCoin, renown = ownPlace.rewardRenown;
  ArenaAction::start(3, [=](const XmlElement& reply) {
    takeAward(reply.child("award"));
    const auto dialog = engine::make<CDialogArenaGetReward>();
    dialog->openInMenu();
    dialog->InitUI(std::to_string(coin), std::to_string(renown), CDialogArenaGetReward::Reward);
    if (CArenaListView* arena = page()) arena->LoadList()->busy();
  }).common().sendToArea("/kv_x_sport_ext");
}

void ArenaRequests::endCoolDown(int price) {
  ArenaAction::start(8301, [=](const XmlElement&) {
    player().dravik_AddGold(engine::negated(price));
    MainMenuPort::get().ShowErrorTip(kCoolDownEnded);
    // No list is loaded here: setting the state redraws the page, and that removes the cool-down
    // panel.
    if (CArenaListView* arena = page()) arena->SetArenaState(kArenaReady);
  }).common().sendToArea("/kv_w_sportpack");
}
