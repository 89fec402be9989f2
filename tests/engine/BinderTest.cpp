/*
 * Binds small C++ types to the script host and lets Lua snippets assert how values cross between
 * the two. openTypes registers the types when the fixture starts the host; scripts then reach C++
 * objects through global functions such as menu and card. A snippet that raises an error fails its
 * test, with the collected log as message. Much of it is about ownership: which side keeps an
 * object, and when a script's value for it stops working.
 */
#include "engine/base/Log.h"
#include "engine/script/Binder.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

struct Place { float x = 0, y = 0; };
enum class Mask { Dark, Clear };         // declared: opaque to scripts
enum Number : int { Home, Shop };              // not declared: a number
// made counts default constructions; the implicit copy constructor leaves it alone, so a script
// can tell a new record from a copy.
struct Step { std::string hint; Mask mask = Mask::Dark; unsigned count = 0; Place place; static int made; Step() { ++made; } };
int Step::made = 0;
struct Upgradeable { virtual ~Upgradeable() = default; virtual int level() const { return 1; } };
struct Stored { virtual ~Stored() = default; int key = 7; };
// Stored comes first and has data, so in the usual object layouts the Upgradeable part lies at
// another address than the Card. Calling level needs an adjusted pointer.
struct Card : Stored, Upgradeable { int camp = 0; };
struct Ninja : Card { int level() const override { return 5; } int chakra() { return 9; } };

struct Pet { int id = 0, stars = 0; Pet() = default; Pet(int i, int s) : id(i), stars(s) {} };
using Cards = std::vector<Card*>;

struct Item : Object {
  ~Item() override { clear(); }
  void add(Item* child, int) { if (child) children.push_back(child); }
  void clear() { children.clear(); }
  Place moved(const Place& by) { return {place.x + by.x, place.y + by.y}; }
  Item* first() { return children.empty() ? nullptr : children[0].get(); }
  Place place;
  std::vector<Ref<Item>> children;
};
struct Receiver { virtual ~Receiver() = default; virtual std::string who() { return "somebody"; } };
struct Page : Item { std::string title() { return "page"; } };
struct HomePage : Page, Receiver { std::string who() override { return "home"; } int visits() { return 3; } };
struct EarlyPage : Page {};
struct Menu : Item {
  std::string change(Page* page) { return page ? "object" : "nothing"; }
  std::string change(Number number) { return "number " + std::to_string(number); }
  Page* page() { return static_cast<Page*>(first()); }
  // The temporary reference lasts to the end of the statement, when children already holds its
  // own. The former page dies in clear unless something else keeps it.
  void open() { clear(), add(make<HomePage>().get(), 0); }
  void whenDone(ScriptFunction f) { handler = f.id; }
  void whenClosed(Callback<Object*, unsigned> f) { closed = f; }
  int handler = 0;
  Callback<Object*, unsigned> closed;
};

// The bound lambdas capture nothing and reach their objects through these globals. menu is
// borrowed from the fixture's mainMenu.
Menu* menu;
Ninja ninja;
Ref<Object> cardsLife;

int openTypes(lua_State* L) {
  Binder b(L);
  b.declare<Object>("Object"), b.declare<Place>("Place"), b.declare<Mask>("Mask"), b.declare<Step>("Step"), b.declare<Receiver>("Receiver");
  b.declare<Item>("Item"), b.declare<Page>("Page"), b.declare<HomePage>("HomePage"), b.declare<EarlyPage>("EarlyPage"), b.declare<Menu>("Menu");
  b.declare<Upgradeable>("Upgradeable"), b.declare<Card>("Card"), b.declare<Ninja>("Ninja");
  b.cls<Place>("Place").make<>().var("x", &Place::x).var("y", &Place::y);
  b.cls<Step>("Step").make<>().destroyable().var("hint", &Step::hint).var("mask", &Step::mask).var("count", &Step::count)
    .var("place", &Step::place).stat("made", &Step::made)
    .fn("getPlace", [](Step* me) { return &me->place; }).fn("self", +[](Step* me) -> Step& { return *me; });
  // Page has no known base yet, so an EarlyPage passes as a Page but not as an Item: change takes
  // it and add refuses it.
  b.cls<EarlyPage, Page>("EarlyPage").make<>();                     // before its base
  b.cls<Object>("Object").fn("retain", retainValue).fn("release", releaseValue);
  b.cls<Item, Object>("Item").make<>().destroyable().fn("add", &Item::add, 3).fn("clear", &Item::clear).fn("self", +[](Item* me) { return me; })
    .fn("first", &Item::first).fn("moved", &Item::moved).var("place", &Item::place).fn("count", &Item::refCount)
    .fn("same", [](Item* a, Item* b) { return a == b; }).fn("pair", [](int a, int b) { return a + b; });
  b.cls<Page, Item>("Page").fn("title", &Page::title).fn("page", +[](Page* me) { return me; });
  b.cls<HomePage, Page>("HomePage").fn("visits", &HomePage::visits).iface<Receiver>("receiver");
  b.cls<Menu, Item>("Menu").fn("page", &Menu::page).fn("open", &Menu::open).fn("whenDone", &Menu::whenDone).fn("whenClosed", &Menu::whenClosed)
    .fn("change", over<Page*>(&Menu::change)).fn("change", over<Number>(&Menu::change));
  // Card values are tied to the object in cardsLife. endCards replaces it and so ends the values
  // handed out before, though ninja lives on.
  b.cls<Upgradeable>("Upgradeable").endsWith(+[] { return cardsLife.get(); }).fn("level", &Upgradeable::level);
  b.cls<Card, Upgradeable>("Card").var("camp", &Card::camp);
  b.cls<Ninja, Card>("Ninja").fn("chakra", &Ninja::chakra);
  b.cls<Pet>("Pet").make<>().make<int, int>(3).ro("id", &Pet::id).ro("stars", &Pet::stars);
  b.declare<Cards>("vector<Card*>");
  // Indices start at 0. Reading beyond the end gives nil, writing there does nothing, and storing
  // nil leaves a null pointer in the slot.
  b.cls<Cards>("CardList").make<>().destroyable().fn("size", [](Cards* me) { return me->size(); }).fn("push_back", [](Cards* me, Card* card) { me->push_back(card); })
    .fn(".geti", [](Cards* me, size_t i) { return i < me->size() ? (*me)[i] : nullptr; })
    .fn(".seti", [](Cards* me, size_t i, Card* card) { if (i < me->size()) (*me)[i] = card; });
  b.global("unknown", +[] { return std::make_pair(1, 2); });
  b.global("menu", +[] { return menu; });
  b.global("endCards", +[] { cardsLife = make<Item>(); });
  b.global("card", +[] { return static_cast<Card*>(&ninja); });
  b.global("tell", +[](Receiver* receiver) { return receiver ? receiver->who() : "nobody"; });
  b.global("refuse", +[](const char* why) { throw ScriptError(why); });
  b.global("raise", +[](int& a, std::string& text) { ++a, text += "!"; return true; });
  b.global("count", +[](const std::vector<Item*>& items) { return items.size(); });
  b.global("typedPage", +[](const char* type) { return typed(menu->page(), type); });
  return 0;
}

struct Binding : testing::Test {
  Ref<Menu> mainMenu = make<Menu>();
  std::string logged;

  Binding() {
    setLogSink([this](const std::string& line) { logged += line + "\n"; });
    menu = mainMenu.get();
    cardsLife = make<Item>();
    ScriptHost::start(openTypes);
    // fails searches in plain mode, or dots and brackets in the messages would act as pattern
    // signs. sweep collects twice because Lua runs a value's finalizer in one cycle and frees the
    // value in a later one.
    run(R"(
      function fails(text, f, ...)
        local ok, message = pcall(f, ...)
        assert(not ok and tostring(message):find(text, 1, true), text .. " expected, got " .. tostring(message))
      end
      function sweep() collectgarbage() collectgarbage() end
      m = menu()
    )");
  }
  // Members go after this body, so mainMenu outlives the host. The sink captures this and must not
  // stay behind.
  ~Binding() override {
    ScriptHost::stop();
    setLogSink(nullptr);
  }
  void run(const char* script) { EXPECT_TRUE(ScriptHost::get()->runText(script)) << logged; }
};

// nil does not fit the number form of change and falls back to the Page form. Numbers are cut
// towards zero, 1.9 to 1 and -2.9 to -2, and "7" is read as a number, while "x" fits neither form.
TEST_F(Binding, ChecksArgumentsAndFallsBackToEarlierOverloads) {
  run(R"(
    for given, expected in pairs{[1.9] = "number 1", [-2.9] = "number -2", ["7"] = "number 7"} do assert(m:change(given) == expected) end
    assert(m:change(nil) == "nothing" and m:change(Page and nil) == "nothing")
    fails("error in function 'change'.", m.change, m, "x")
    fails("error in function 'change'.", m.change, m, 1, 2)
    fails("argument #2 is 'number'; 'Item' expected", m.add, m, 4)
    fails("invalid 'self' in function 'add'", m.add, nil, nil)
    fails("error in function 'moved'.", m.moved, m, nil)
    fails("error in function 'whenDone'.", m.whenDone, m)
    fails("error in function 'pair'.", Item.pair, 1, 2)
    assert(Item:pair(1, 2) == 3)
    local done, number, text = raise(1, "a")
    assert(done and number == 2 and text == "a!")
    assert(count{m, Item()} == 2)
    fails("error in function 'count'.", count, {m, 1})
    fails("refused", refuse, "refused")
  )");
}

// m:page() returns a Page*, yet the script's value has the class of the real object, HomePage, and
// repeated calls give the same value. For an EarlyPage, being returned as a Page by early:page()
// adds what add asks for, again without a second value.
TEST_F(Binding, AnObjectHasOneValueOfItsOwnClass) {
  run(R"(
    m:open()
    local page = m:page()
    assert(page:visits() == 3 and page:title() == "page" and rawequal(page, page:self()) and page:same(page))
    assert(tell(page) == "home" and tell(page.receiver) == "home" and tell(nil) == "nobody" and not pcall(tell, m))
    assert(rawequal(typedPage "Page", page) and typedPage "Menu" == nil and typedPage "Nothing" == nil)
    assert(rawequal(card(), card()) and card():chakra() == 9 and card():level() == 5 and card().camp == 0)
    local early = EarlyPage()                            -- answers its bases, but counts only as the first
    assert(early:title() == "page" and m:change(early) == "object")
    fails("error in function 'add'.", m.add, m, early)
    m:add(early:page())                                  -- declared as a page, with all that a page is
    assert(rawequal(early:page(), early) and early:count() > 1)
  )");
}

// m:open() drops the last reference, so the page dies while the script still holds page, place and
// receiver. Methods and fields then raise errors, whereas a Receiver argument arrives as null. The
// next page must start without note, even at the same address.
TEST_F(Binding, ADeadObjectsValuesRaiseErrors) {
  run(R"(
    m:open()
    m:page().note = "mine"
    sweep()
    local page = m:page()
    assert(page.note == "mine")                          -- fields stay while the object lives
    local place, receiver = page.place, page.receiver
    place.x = 3
    assert(page.place.x == 3 and page.place == page.place and page:count() == 2)  -- the menu and this very call
    m:open()
    fails("invalid 'self' in function 'title'", page.title, page)
    fails("invalid 'self' in accessing variable 'x'", function() return place.x end)
    assert(tell(receiver) == "nobody" and tell(page) == "nobody" and m:page() ~= page and m:page().note == nil)
  )");
}

TEST_F(Binding, RecordsAreCopiedAndTheirPartsKeepThem) {
  run(R"(
    local place = Step().place
    sweep()
    place.x = 2
    assert(place.x == 2)
    local before = Step.made
    local step = Step:new_local()
    step.count, step.hint, step.place = -1, nil, place
    place.x = 9
    assert(step.count == 0 and step.hint == "" and step.place.x == 2 and Step.made == before + 1)
    step.mask = Step().mask
    fails("invalid type in variable assignment.", function() step.mask = 1 end)
    assert(m:moved(place).x == 9)
    step = Step:new()
    local part = step.place
    step:delete()
    fails("invalid 'self'", function() return step.hint end)
    fails("invalid 'self'", function() return part.x end)
  )");
}

// Whatever a script's own record answers is part of it, or at least goes with it.
TEST_F(Binding, AnsweredRecordsKeepTheirOwnerOrEndWithIt) {
  // A pointer that a record's method answers counts as its part, so it survives the sweep with its
  // temporary Step but ends with an explicit delete. Cards read from a list end with the list or
  // with endCards, although the card itself, asked for anew, still answers.
  run(R"(
    local place, nested = Step():getPlace(), Step():self():getPlace()
    sweep()
    place.x, nested.x = 2, 3
    assert(place.x == 2 and nested.x == 3)
    local step = Step:new()
    place, nested = step:getPlace(), step:self().place
    assert(place == nested and step:self() == step)
    step:delete()
    fails("invalid 'self'", function() return place.x end)
    fails("invalid 'self'", function() return nested.x end)

    local list = CardList:new()                          -- its cards are others'
    list:push_back(card())
    local listed = list[0]
    assert(listed == card() and listed:chakra() == 9)
    list:delete()
    fails("invalid 'self'", listed.chakra, listed)
    assert(card():chakra() == 9)
    list = CardList()
    list:push_back(card())
    listed = list[0]
    endCards()
    fails("invalid 'self'", listed.chakra, listed)
    assert(list:size() == 1)
  )");
}

// Each pet adds its id and stars: Pet() gives 00, Pet(7) gives 73 with the default of 3 stars, and
// 7 with 1 gives 71.
TEST_F(Binding, ListsAndConstructorsWithSeveralForms) {
  run(R"(
    for _, pet in ipairs{Pet(), Pet(7), Pet:new_local(7, 1)} do text = (text or "") .. pet.id .. pet.stars .. " " end
    assert(text == "00 73 71 ")
    assert(unknown() == nil)
    local list = CardList()
    list:push_back(card())
    assert(list:size() == 1 and list[0] == card() and list[1] == nil)
    list[0] = nil
    assert(list[0] == nil and tolua.type(list) == "vector<Card*>")
    fails("error in function '.seti'.", function() list[0] = 5 end)
  )");
  EXPECT_NE(logged.find("undeclared type"), std::string::npos);
}

// count includes a reference held by the call itself, so 2 means one owner, the menu or the
// script. Item() is given back by the collector, Item:new() by the script through release or
// delete. Releasing without a reference of one's own raises an error, and deleting the menu, which
// C++ made, leaves it alive.
TEST_F(Binding, ScriptsGiveBackOnlyWhatTheyTook) {
  run(R"(
    local item = Item()                                  -- the collector gives it back
    m:add(item)
    item = nil
    sweep()
    assert(m:first():count() == 2)
    fails("without a reference", m:first().release, m:first())
    fails("without a reference", m.release, m)
    m:clear()
    item = Item:new()
    m:add(item)
    item:release()
    assert(item:count() == 2)
    m:clear()
    fails("invalid 'self'", item.count, item)
    item = Item:new()
    m:add(item)
    item:delete()
    fails("invalid 'self'", item.count, item)
    assert(m:first():count() == 2)                       -- the scene keeps it, under a new value
    m:delete()                                           -- not made here: stays
    assert(m:count() >= 1)
    local first = m:first():retain()
    m:clear()
    assert(first:count() == 2)
    first:release()
    fails("invalid 'self'", first.count, first)
  )");
}

// The function captures object, whose finalizer sets collected. So the script can see that the
// callback keeps the function through a sweep, and that clearing closed gives it up.
TEST_F(Binding, FunctionsAreKeptUntilTheirCallbackGoes) {
  run(R"(
    local object = newproxy(true)
    getmetatable(object).__gc = function() collected = true end
    m:whenClosed(function(sender, event) told = object and sender:self() == m and event end)
    m:whenDone(function() return m end)
  )");
  menu->closed(menu, 32);
  run("assert(told == 32) sweep() assert(not collected)");
  menu->closed = {};
  run("sweep() assert(collected)");

  ScriptHost* host = ScriptHost::get();
  // pushFunction puts the function with this id on the stack and call replaces it by one result,
  // which converts to the menu but gives null as a Place.
  ASSERT_TRUE(host->pushFunction(menu->handler));
  ASSERT_TRUE(host->call(0, 1));
  EXPECT_EQ(host->to<Item>(-1), menu);
  EXPECT_FALSE(host->to<Place>(-1));
  host->releaseFunction(menu->handler);
  EXPECT_FALSE(host->callFunction(menu->handler));
}

}
