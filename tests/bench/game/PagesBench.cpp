/*
 * Opens each page and dialog of a list again and again, and prints what opening it, drawing it and
 * leaving it cost in comparison with the home page. A Page says how to get there, Tour does the
 * visits in a single running game, and a Row collects the results. The rows are printed only at
 * the end, because the times of the home page, which the ratios need, are gathered while the other
 * pages are left.
 */
#include "Features.h"
#include "RunningGame.h"
#include "engine/script/ScriptHost.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "scene/dlg/home/GameSettingView.h"
#include "scene/sublayer/adventure/RunLevelView.h"
#include "scene/sublayer/duel/PlunderListView.h"
#include "scene/sublayer/tower/TowerFloorView.h"
#include "scene/sublayer/war/WarDefaultView.h"
#include "ui/UIMessger.h"
#include <algorithm>
#include <benchmark/benchmark.h>
#include <lua.hpp>
#include <malloc.h>

namespace {

// The picture is drawn by the main thread, too, so that its time is all that a frame costs.
const int drawnHere = setenv("LP_NUM_THREADS", "0", 1);

// The goals: times the home page, and bytes for each opening.
constexpr double kSlowestOpening = 3, kSlowestFrame = 2, kMostLeft = 250;  // a single node takes more
// Four visits warm up each page. Then 4 parts of 25 rounds give 100 measured openings.
constexpr int kWarmUp = 4, kRounds = 25, kParts = 4, kFrames = 20;

// ---- what is opened

CMainMenu& menu() { return RunningGame::menu(); }
template<class Card> Card* spare() { return player().dravik_GetNotUsedObjByIndex<Card>(0); }
CPlayerNinja* leader() { return player().dravik_GetObjByIndex<CPlayerNinja>(0); }

// As a template, each page number gets a function of its own without parameters, whose address
// fits the plain pointer in Page. The same holds for the tabs below.
template<SUBMENUTYPE number> void open() { menu().ChangeToSub(number); }
template<WARINFOTAB tab> void chooseWarTab() { CWarDefaultView::current()->ChangeTo(tab); }
void openWar(engine::Driver& d) { open<E_COUNTRYWARDEFAULT>(), d.wait(1); }
// The map asks the server for the chapter and then opens its page, which is left again.
void chooseChapter(engine::Driver& d) {
  open<E_GAMEROUND>(), d.wait(1);
  d.tap("chapter_container3"), d.wait(1);
  open<E_DEFAULTMENU>(), d.wait(1);
}
void pick(int kind, SUBMENUTYPE from) {
  features.cardPicker(CUIMessger::with({{"viewtype", kind}, {"viewall", 1}, {"maxselected", 1}, {"from", from}}).get());
}

// The functions are plain pointers, so the lambdas in the list must not capture anything. That is
// why they reach the game through the static menu() and the global features.
struct Page {
  const char* name;
  void (*open)();
  void (*before)(engine::Driver&) = nullptr;  // what leads there, not measured
};
const Page kPages[] = {
  {"story map", open<E_GAMEROUND>},
  {"story chapter", open<E_SUBCHAPTERVIEW>, chooseChapter},
  {"hard runs", open<E_GAMELEVELLIST>},
  {"hard run", [] {
    auto* run = new CRunLevelView;
    // The page gets its ids before the menu switches to it, so they are in place when it is shown.
    run->SetStoryID(1, 1, 1, 0);
    menu().ChangeToSub(run, E_GAMEROUND);
  }},
  {"team", open<E_GAMEGROUPVIEW>},
  {"backpack: ninjas", [] { features.backpack(0); }},
  {"backpack: weapons", [] { features.backpack(1); }},
  {"card book", open<E_GAMEBOOKLISTVIEW>},
  {"card picker", [] { pick(e_obj_ninja, E_DEFAULTMENU); }},
  {"upgrade", [] { features.upgrade(leader(), E_DEFAULTMENU); }},
  {"strengthen", [] { features.strengthen(leader(), E_DEFAULTMENU); }},
  {"reincarnation", [] { features.reincarnate(leader(), E_DEFAULTMENU); }},
  {"potential", [] { features.trainPotential(leader(), E_DEFAULTMENU); }},
  {"duels", open<E_FIGHTLISTEVIEW>},
  {"marks", open<E_MARKLSTVIEW>},
  {"plunder", [] {
    auto* page = new CPlunderListView;
    page->SetMarkID(11);
    menu().ChangeToSub(page, E_PLUNDERLISTVIEW);
  }},
  {"store", [] { features.store(0, -1); }},
  {"store: packs", [] { features.store(1, -1); }},
  {"friends", open<E_FRIENDLISTVIEW>},
  {"fight messages", open<E_MSGLLSTVIEW>},
  {"messages", open<E_INFORMATIONVIEW>},
  {"tower", open<E_TOWERVIEW>},
  {"tower floors", [] {
    auto* page = new CTowerFloorView;
    page->SetTowerID(1);
    menu().ChangeToSub(page, E_TOWERFLOORVIEW);
  }},
  {"arena", open<E_ARENAVIEW>},
  {"noodles", open<E_RAMENVIEW>},
  {"money tree", open<E_MONEYTREEVIEW>},
  {"wheel", open<E_ROULETTEVIEW>},
  {"treasury", open<E_COUNTRYTREASURE>},
  {"war", open<E_COUNTRYWARDEFAULT>},
  {"war: battle", chooseWarTab<kWarTab>, openWar},
  {"war: ranks", chooseWarTab<kWarRankTab>, openWar},
  {"war: shop", chooseWarTab<kWarShopTab>, openWar},
  {"activity: login", [] { features.pack("loginPackActivity"); }},
  {"activity: levels", [] { features.pack("upradePackActivity"); }},
  {"activity: week", [] { features.activities("business_proxy/sevenDay_business"); }},
  {"activity: fund", [] { features.activities("business_proxy/growthfund_b"); }},
  {"activity: lottery", [] { features.activities("lotteryActivity"); }},
  {"activity: prizes", [] { features.activities("prizesActivity"); }},
  {"activity: tasks", [] { features.activities("taskActivity"); }},
  {"script page", [] { features.activityScript("ShowSecretShopView", nullptr); }},
  {"dialog: player", [] { features.playerInfo(); }},
  {"dialog: settings", [] { menu().AddDialog(CGameSettingView::create()); }},
  {"dialog: own ninja", [] { features.ninjaDetail(leader(), {}, nullptr); }},
  {"dialog: own weapon", [] { features.equipDetail(spare<CPlayerWeapon>(), nullptr, nullptr); }},
  {"dialog: ninja card", [] { features.ninjaCard(*findRow<Struct_Ninjainfo>(55)); }},
};

// ---- measuring

struct Row {
  // One line of the printed table. usual() takes the middle of each list, so neither may be empty
  // when the row is printed.
  const char* name;
  std::vector<double> openings, frames;  // seconds
  double left;                           // bytes for each opening
};

// The median, so that a few slow outliers do not count. The list is taken by value because
// nth_element reorders it. Of an even number it takes the upper middle one: index 50 of 100
// openings.
double usual(std::vector<double> times) {
  std::nth_element(times.begin(), times.begin() + long(times.size() / 2), times.end());
  return times[times.size() / 2];
}

void print(const Row& row, const Row& home) {
  const auto mark = [](bool exceeds) { return exceeds ? '!' : ' '; };
  const double opening = usual(row.openings), frame = usual(row.frames);
  // Ratios to the home page make the goals independent of the machine's speed: 12 ms against 5 ms
  // is 2.4 and passes the limit of 3, while 16 ms is 3.2 and gets a '!'.
  const double slower = opening / usual(home.openings), dearer = frame / usual(home.frames);
  std::printf("%-20s %8.2f %5.1f%c %8.2f %5.1f%c %8.0f%c\n", row.name, opening * 1e3, slower, mark(slower > kSlowestOpening),
              frame * 1e3, dearer, mark(dearer > kSlowestFrame), row.left, mark(row.left > kMostLeft));
}

// In use, large blocks too, but for the driver's notes.
double memory(const engine::Driver& driver) {
  // An object with a finalizer outlives the collection that calls it, and only the next one frees
  // it. With a single pass such objects would look like memory left behind.
  for (int i = 0; i < 2; ++i) lua_gc(engine::ScriptHost::get()->state(), LUA_GCCOLLECT, 0);  // finalizers run first
  size_t notes = 0;
  for (const auto* list : {&driver.logged(), &driver.sounds()}) {
    notes += list->capacity() * sizeof(std::string);
    // Strings of up to 15 characters lie within the string object, which the list's capacity has
    // already counted. Only longer ones have a block of their own.
    for (const std::string& line : *list) notes += line.capacity() > 15 ? line.capacity() + 16 : 0;
  }
  const auto heap = mallinfo2();
  return double(heap.uordblks + heap.hblkhd) - double(notes);
}

// Keeps one game running for all pages. Between two visits the home page is shown with no dialog
// above it, and the picture is tiny except within measureFrames. Both must hold whenever visit is
// called, or the openings are not comparable.
struct Tour {
  RunningGame game;
  Row home{"home", {}, {}, 0};          // it opens whenever a page is left

  // Up to the first complete frame, without its pixels. The door takes its time, but costs next to nothing.
  double change(void (*open)()) {
    return RunningGame::cost([&] { open(), game.d.wait(0.7); });
  }
  std::vector<double> measureFrames() {
    // These frames are measured with all their pixels. The tiny picture must come back afterwards,
    // or the openings that follow would include the cost of painting.
    RunningGame::paintTiny(false);
    std::vector<double> times;
    for (int i = 0; i < kFrames; ++i) times.push_back(RunningGame::cost([&] { game.d.frame(); }));
    RunningGame::paintTiny(true);
    return times;
  }
  double visit(const Page& page) {
    // The way to the page lies outside cost(), so it does not count towards the opening.
    if (page.before) page.before(game.d);
    return change(page.open);
  }
  void leave() {
    menu().ClearDialogLayer();
    // A dialog leaves the menu on the home page. Closing it is then enough, and there is no
    // opening of the home page to record.
    if (menu().GetCurrentSubMenuType() != E_DEFAULTMENU) home.openings.push_back(change(open<E_DEFAULTMENU>));
  }
  Row measure(const Page& page) {
    visit(page);
    // The frames are measured during the first visit, while the page is still open. The time of
    // that visit's opening is dropped, since it may include loading. The 1e9 gives way to the
    // first part's result in the std::min below.
    Row row{page.name, {}, measureFrames(), 1e9};
    leave();
    for (int round = 1; round < kWarmUp; ++round) visit(page), leave();
    // What really stays behind does so in every part; a cache fills once.
    for (int part = 0; part < kParts; ++part) {
      const double before = memory(game.d);
      for (int round = 0; round < kRounds; ++round) row.openings.push_back(visit(page)), leave();
      // The smallest part counts. If a cache takes 100,000 bytes in the first part, that part
      // shows 4,000 for each opening, but a later one without growth brings the result to 0. A
      // page that loses 300 bytes each time shows them in all four parts and exceeds the limit.
      row.left = std::min(row.left, (memory(game.d) - before) / kRounds);
    }
    return row;
  }
};

// Every page, and some large dialogs, each opened and closed a hundred times.
void openEveryPage(benchmark::State& state) {
  for (auto _ : state) {
    Tour tour;
    std::vector<Row> rows;
    for (const Page& page : kPages) rows.push_back(tour.measure(page));
    // After the last leave the home page is in front again, so these frames are its own.
    tour.home.frames = tour.measureFrames();
    std::printf("%-20s %8s %6s %8s %6s %9s\n", "page", "opens ms", "/home", "frame ms", "/home", "left B");
    std::printf("%-20s %8s %5.1f  %8s %5.1f  %8.0f   ! exceeds it\n", "goal: at most", "", kSlowestOpening, "", kSlowestFrame, kMostLeft);
    print(tour.home, tour.home);
    for (const Row& row : rows) print(row, tour.home);
  }
}
BENCHMARK(openEveryPage)->Unit(benchmark::kSecond)->Iterations(1);

}
