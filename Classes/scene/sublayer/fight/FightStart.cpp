/*
 * Turns a reply into the one shared fight result, shows the fight on the layer its type asks for,
 * and gives the player the reward. startFight() fills the record before any view is made;
 * reviewFight() overwrites the same record with a given fight and gives nothing.
 */
#include "scene/sublayer/fight/FightStart.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "scene/sublayer/fight/RoundFightView.h"
#include "ui/MainMenuPort.h"

static const Offer play(features.playFight, [](const XmlElement& reply) { startFight(kFightUnknown, reply); });

namespace {

struct Place {
  FightType type;
  int z;                                 // in the main menu
  bool amongDialogs = false;
  bool rewardLater = false;              // the player gets it when the fight has begun
};
constexpr Place kPlaces[] = {
  {FT_GameRound, 3}, {FT_TOWER, 5, true}, {FT_COUNTRYWAR, 4, false, true}, {FT_PLUNDER, 5}, {FT_ARENA, 4}, {FT_FIGHT, 5},
  {kFightUnknown, 5}, {kFightCountryTreasury, 5, false, true}, {kFightOwnCountry, 4, false, true},
};

}

// A type without a row goes to layer 4, outside the dialogs, with the reward given first.
static Place placeOf(FightType type) {
  for (const Place& place : kPlaces)
    if (place.type == type) return place;
  return {type, 4};
}

static void show(const Place& place) {
  MainMenuPort& menu = MainMenuPort::get();
  const auto view = engine::make<CRoundFightView>();
  view->init();
  if (place.amongDialogs) menu.AddDialog(view.get(), place.z);
  else if (engine::Node* screen = menu.GetModelLayer()) screen->addChild(view.get(), place.z);
  view->Start();
}

void startFight(FightType type, const XmlElement& reply, const std::function<void(CFightResultData&)>& complete) {
  CFightResultData& fight = CFightResultData::get();
  fight.dravik_Clear();
  fight.dravik_SetFightType(type);
  fight.dravik_InitFromXML(reply);
  if (complete) complete(fight);
  const Place place = placeOf(type);
  // For these types Start() runs before the reward is added, so it still meets the player's old
  // values; for the others the reward is already in.
  if (place.rewardLater) show(place);
  CPlayerDataMgr::get().dravik_AddDataFromReward(*fight.dravik_GetRewardData());
  if (!place.rewardLater) show(place);
}

void reviewFight(const CFightResultData& fight) {
  CFightResultData::get() = fight;
  show(placeOf(FT_COUNTRYWAR));
}
