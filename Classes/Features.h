#pragma once
#include "FeatureEntry.h"
#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include "gameobj/ItemKinds.h"
#include <string>
#include <vector>

class CPlayerNinja;
class CTeamCard;
class CUIMessger;
class EquipDetailDelegate;
class IGameCardBase;
class MarkDetailDelegate;
class NinjaDetailDelegate;
class XmlElement;
struct Struct_Equipmentinfo;
struct Struct_Markinfo;
struct Struct_Ninjainfo;
struct Struct_Ninjutsuinfo;
struct Struct_Petinfo;
namespace engine { class Scene; }

// What features open and do for each other and for the layers below; pages that need no more than their number are
// opened by it (see MenuCreator). Whoever needs something calls it:
//   features.upgrade(ninja, E_DEFAULTMENU);
// The feature that has it sets it in its own file:
//   static const Offer upgrade(features.upgrade, [](IGameCardBase* card, SUBMENUTYPE back) { return new CUpgradeView(card, back); });
// A new entry takes one line here.
struct Features {
  // ---- pages
  PageEntry<void()> firstPage{E_DEFAULTMENU};  // the home page as it greets the player after login
  PageEntry<void(int chapter)> chapters{E_GAMEROUND};  // the map that shows the chapter
  PageEntry<void(CUIMessger* what)> cardPicker{E_GAMEOBJLISTVIEW};
  PageEntry<void(int tab)> backpack{E_BACKPACKVIEW};  // 0 shows the ninjas, 1 the weapons
  PageEntry<void(IGameCardBase*, SUBMENUTYPE back)> upgrade{E_UPGRADEVIEW};
  PageEntry<void(IGameCardBase*, SUBMENUTYPE back)> strengthen{E_STRENGTHVIEW};
  PageEntry<void(int stone, SUBMENUTYPE back)> strengthenWith{E_STRENGTHVIEW};  // goods of the shop: small or big stones
  PageEntry<void(CPlayerNinja*, SUBMENUTYPE back)> reincarnate{E_REINCARNATIONVIEW};
  PageEntry<void(CPlayerNinja*, SUBMENUTYPE back)> trainPotential{E_POTENTIALVIEW};
  PageEntry<void(int tab, int goods)> store{E_STOREITEMSVIEW};  // scrolled to the goods of that id; -1 for none
  PageEntry<void(const char* activity)> activities{E_ACTIVITYVIEW};
  PageEntry<void(const char* activity)> pack{E_ACTIVITYVIEW};  // the same, and it knows that the home page's button led there
  // Runs a function of the activity script; the argument may be null.
  PageEntry<void(const char* function, const char* argument)> activityScript{E_ACTIVITYSUBMENUVIEW};

  // ---- dialogs
  DialogEntry<void()> playerInfo;
  // Of the player's own cards. The view that opens them hears of their buttons and closes them (ui/CardDetailDelegates.h);
  // without one they only show. From a place of the team: with the combinations active there, or with the place itself.
  DialogEntry<void(CPlayerNinja*, const std::vector<int>& combins, NinjaDetailDelegate*)> ninjaDetail;
  DialogEntry<void(IGameCardBase*, EquipDetailDelegate*, const CTeamCard* place)> equipDetail;  // also of ninjutsu
  DialogEntry<void(IGameCardBase*, MarkDetailDelegate*, const CTeamCard* place)> markDetail;
  // Of things that the player need not own.
  DialogEntry<void(const Struct_Ninjainfo&)> ninjaCard;
  DialogEntry<void(const Struct_Equipmentinfo&)> equipmentCard;
  DialogEntry<void(const Struct_Ninjutsuinfo&)> ninjutsuCard;
  DialogEntry<void(const Struct_Markinfo&)> markCard;
  DialogEntry<void(const Struct_Petinfo&)> petCard;

  // ---- actions
  ActionEntry<void(const std::string& text)> showMessage;  // with one button
  ActionEntry<bool(E_CONSUMABLE_ITEM_TYPE, engine::Callback<> bought, engine::Callback<> cancelled)> buyItem;
  ActionEntry<void(const XmlElement& reply)> playFight;  // and gives what it brought
  ActionEntry<void()> startAutoWar;
  ActionEntry<void(int offset)> scrollActivities;  // of the list that opens next
  ActionEntry<void()> everySecond;       // while there is a main menu
  ActionEntry<bool(const char* file)> runScript;
  // New nodes, autoreleased.
  ActionEntry<engine::Scene*()> loginScene;
  ActionEntry<engine::Node*(int from, int to)> levelUp;
  ActionEntry<engine::Node*(engine::Size)> banner;  // what the door between pages shows on the player's first day
};
inline Features features;
