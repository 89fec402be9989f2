#include "scene/MenuCreator.h"
#include "FeatureEntry.h"
#include "engine/base/Log.h"
#include <algorithm>

static const MenuCreatorBase* creators[E_SUBMENUCOUNT];

MenuCreatorBase::MenuCreatorBase(SUBMENUTYPE number) { creators[number] = this; }

// Pages that others open by their number alone.
static constexpr SUBMENUTYPE kNumbered[] = {
  E_DEFAULTMENU, E_GAMELEVELLIST, E_GAMEROUND, E_GAMEGROUPVIEW, E_BACKPACKVIEW, E_UPGRADEVIEW, E_FIGHTLISTEVIEW,
  E_PLUNDERLISTVIEW, E_STOREITEMSVIEW, E_FRIENDLISTVIEW, E_MSGLLSTVIEW, E_MARKLSTVIEW, E_GAMEBOOKLISTVIEW, E_TOWERVIEW,
  E_TOWERFLOORVIEW, E_ACTIVITYVIEW, E_INFORMATIONVIEW, E_COUNTRYWARDEFAULT, E_COUNTRYTREASURE, E_ARENAVIEW, E_RAMENVIEW,
  E_MONEYTREEVIEW, E_STRENGTHVIEW, E_REINCARNATIONVIEW, E_ROULETTEVIEW, E_POTENTIALVIEW, E_SUBCHAPTERVIEW,
};

ISubMenu* MenuCreatorBase::createPage(SUBMENUTYPE number) {
  if (number >= 0 && number < E_SUBMENUCOUNT && creators[number]) return creators[number]->create();
  if (std::find(std::begin(kNumbered), std::end(kNumbered), number) != std::end(kNumbered)) return comingPage();
  engine::log("no page %d", number);
  return nullptr;
}
