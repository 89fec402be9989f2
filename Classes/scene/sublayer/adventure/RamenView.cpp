/*
 * Offers a meal that refills the player's energy and fight count. InitUI sets the boards of both
 * mealtimes by the local clock when the page is built, and nothing here changes them while it
 * stays open. Eating is up to the server: onClickEat sends its request without a look at the
 * clock, and only a reply that succeeded raises the values and shows the tip.
 */
#include "scene/sublayer/adventure/RamenView.h"
#include "engine/base/Text.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "scene/MenuCreator.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include <algorithm>
#include <ctime>

using engine::Frames::get;
using engine::format;

static const MenuCreator<CRamenView> creator(E_RAMENVIEW);

static constexpr int kTextFull = 184, kHour = 60 * 60;

bool CRamenView::init() {
  addLayout("sub_ui/RamenView", 1);
  InitNormalHeader();
  InitUI();
  return true;
}

static int secondsToday() {
  const std::time_t now = std::time(nullptr);
  std::tm clock{};
  localtime_r(&now, &clock);
  return clock.tm_hour * kHour + clock.tm_min * 60 + clock.tm_sec;
}

// By the real clock, as the server's meals go: the engine's stands at a time of its own while steps are played.
void CRamenView::InitUI() {
  // Both ends count: 14:00:00 is second 50400 and still inside, one second later is not.
  const TimeRange meals[] = {{12 * kHour, 14 * kHour}, {18 * kHour, 20 * kHour}};
  const int now = secondsToday();
  // Counts from 1 like the sprites in the layout, hence the i - 1 for the array.
  for (int i = 1; i <= int(std::size(meals)); ++i) {
    const char* board = meals[i - 1].contains(now) ? "ramen_timein" : "ramen_timeout";
    setFrame(format("sprite_board%d", i), get(board));
    setFrame(format("sprite_label_time%d", i), get(format("%s_label", board)));
  }
  CAnimLayer::show(members.need("smoke_amin_node"), "animations/RamenSmoke", "action");
}

engine::ControlCallback CRamenView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickEat", &CRamenView::onClickEat}, {"clickBack", &CRamenView::onClickBack}});
}

void CRamenView::onClickBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }

void CRamenView::onClickEat(engine::Object*, unsigned) {
  RequestForm(this).command(1).common().busy().sendToArea("/kv_w_ramen");
}

void CRamenView::onHttpRequestCompleted(CKVRequest* request) {
  if (!PageReply(request).succeeded()) return;
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  const CProfileData& before = *player.dravik_GetPlayerInfoData();  // what was bought above the maximum stays
  // With a maximum of 100, a player at 40 gets 100 and one at 130 keeps 130.
  player.dravik_SetBodyValue(std::max(player.dravik_GetMaxBodyValue(), before.m_bodyvalue));
  player.dravik_SetAttackVal(std::max(player.dravik_GetMaxAttackCount(), before.m_fightcount));
  InitNormalHeader();
  MainMenuPort::get().ShowErrorTip(kTextFull);
}
