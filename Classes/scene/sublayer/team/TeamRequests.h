#pragma once
#include "engine/base/Geometry.h"
#include "gameobj/ObjTypes.h"
#include "ui/PageNumbers.h"

class ISubMenu;

// A card that takes a place in a team, in exchange for the one there. Without a new one the place stays empty.
struct TeamChange {
  int command;                           // by the position: see commandFor
  int place;                             // from 0
  int oldCard, newCard;                  // 0 for none
  int team;

  static int commandFor(int position);   // a CTeamCard::Position

  // Opens the card picker for a position of a place. It leads back to the page, which then has the change.
  static void choose(SUBMENUTYPE page, int team, int place, int position, E_OBJ_TYPE kind, engine::Point scrolled = {});
  static TeamChange chosenFor(const ISubMenu& page);
};

// What the player changes in the teams. The answers go into the player's data, wherever the player is by then, and
// refusals are shown. A page in front that is a TeamPage hears of what has changed.
struct TeamRequests {
  static void change(const TeamChange&, bool busy);
  static void activate(int team);        // the one that fights
  static void reload();
};

class TeamPage {
public:
  enum Change { Place, ActiveTeam, AllPlaces };
  virtual void onTeamsChanged(Change) = 0;

protected:
  ~TeamPage() = default;
};
