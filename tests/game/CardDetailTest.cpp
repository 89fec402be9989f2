/*
 * Opens the dialogs that show a card, a ninja or a pet, reads their labels and pictures by member
 * name, and presses their buttons. The fixture gives cards to a new player, puts them into a place
 * of the team where the test needs that, and opens the dialog through the features of the menu. An
 * Opener stands in for the page behind the dialog: it writes each call into the fixture's log and
 * removes the dialog. Members have the same names in several dialogs, so the tests close one
 * before they look into the next.
 */
#include "MenuWindow.h"
#include "engine/base/Text.h"
#include "engine/render/Frames.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/ScrollView.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "scene/dlg/team/EquipDetailView.h"
#include "scene/dlg/team/MarkDetailView.h"
#include "scene/dlg/team/NinjaCardViews.h"
#include "scene/dlg/team/NinjaDetailView.h"
#include "ui/GuidePort.h"
#include "utils/XmlReader.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using Log = std::vector<std::string>;

// Writes down what it hears, and closes the dialog.
struct Opener : Node, EquipDetailDelegate, MarkDetailDelegate, NinjaDetailDelegate {
  // Belongs to the fixture, so the entries are still there when the opener is gone.
  Log& log;
  explicit Opener(Log& log) : log(log) {}
  // Removal comes last: the dialog may hold the last reference to this opener, which then ends
  // together with it.
  void hear(const char* what, Node* dialog) {
    log.push_back(what);
    dialog->removeFromParent();
  }
  // The three interfaces name their calls differently, but the same button gives the same word, so
  // one table can describe them together.
  void onEquipClose(CEquipDetailView* d) override { hear("close", d); }
  void onEquipBtnChange(CEquipDetailView* d) override { hear("change", d); }
  void onEquipBtnUpgrade(CEquipDetailView* d) override { hear("upgrade", d); }
  void onEquipBtnRemove(CEquipDetailView* d) override { hear("remove", d); }
  void onMarkClose(CMarkDetailView* d) override { hear("close", d); }
  void onMarkBtnChange(CMarkDetailView* d) override { hear("change", d); }
  void onMarkBtnUpgrade(CMarkDetailView* d) override { hear("upgrade", d); }
  void onMarkBtnRemove(CMarkDetailView* d) override { hear("remove", d); }
  void onClose(CNinjaDetailView* d) override { hear("close", d); }
  void onBtnChange(CNinjaDetailView* d) override { hear("change", d); }
  void onBtnUpgrade(CNinjaDetailView* d) override { hear("upgrade", d); }
  void onBtnStrength(CNinjaDetailView* d) override { hear("strengthen", d); }
};

struct CardDetails : MenuWindow {
  Log log;
  // Declared after the log that it refers to, and therefore destroyed before it.
  Ref<Opener> opener = make<Opener>(log);
  // Counted up before use, so the first card has number 1, and 0 remains free for an empty
  // position.
  int guid = 0;

  CardDetails() { renewPlayer(); }       // who owns what the tests give
  // Runs after each test, so a layout mistake in a dialog that was opened fails the test that
  // opened it.
  ~CardDetails() override { EXPECT_THAT(d.mistakes(), IsEmpty()) << "layouts that don't fit their views"; }

  // Builds the card the way the server's data does and hands it to the player. The tests keep the
  // plain pointer and don't delete it.
  template<class Card> Card* own(int id, int level = 1, int lives = 0) {
    CardNetData data;
    data.m_dataid = id;
    data.m_guid = ++guid;
    data.m_level = level;
    data.m_reincarnationLevel = lives;
    auto* card = new Card;
    card->dravik_InitFromNetData(data);
    player().dravik_AddObj(card);
    return card;
  }

  // A place of the team in which these are worn.
  static CTeamCard* place(const std::map<CTeamCard::Position, IGameCardBase*>& worn) {
    // There is one place, which later calls use again: a pointer from an earlier call then shows
    // the new equipment.
    CActiveTeamMgr& team = *player().dravik_GetTeamByIndex(0);
    team.dravik_InitSize(1);
    CTeamCard* place = team.dravik_GetTeamCardByIndex(0);
    // Emptied first, so that nothing is left from the call before. The team keeps card numbers
    // instead of pointers, so a card must have its number by now.
    for (int position = 0; position < CTeamCard::PositionCount; ++position) place->dravik_SetGameCard(0, position);
    for (const auto& [position, card] : worn) place->dravik_SetGameCard(card->dravik_GetGUID(), position);
    return place;
  }

  // A label that isn't there counts as not red, so a check for red also asks whether it exists.
  static bool isRed(const Node* node) { return node && node->color() == Color{255, 0, 0}; }
  bool red(const std::string& member) const { return isRed(d.node(member)); }
  bool shown(const char* member) const { return d.node(member) != nullptr; }
  int stars() const {
    int count = 0;
    for (const char* star : {"sprite_star1", "sprite_star2", "sprite_star3", "sprite_star4", "sprite_star5"}) count += shown(star);
    return count;
  }
  void close() {
    menu().ClearDialogLayer();
    d.frame(2);
  }

  // Of the set panel in front: the numbers of pieces that count, and the members that are lit.
  std::string set() const {
    // Gives, for example, "23:124": the lines for 2 and 3 pieces are red, and the pictures 1, 2
    // and 4 are lit. Before the colon a number needs both of its labels red; one alone leaves it
    // out.
    std::string text;
    for (int pieces = 2; pieces <= 4; ++pieces)
      if (red(format("suit_%d_label_desc", pieces)) && red(format("suit_%d_def_per_label", pieces))) text += std::to_string(pieces);
    text += ":";
    // The tag by which the light is found among the children of a piece's node.
    constexpr int light = 66;
    for (int i = 1; i <= 4; ++i)
      if (const Node* holder = d.node(format("suit_node_%d", i)); holder && holder->childByTag(light)) text += std::to_string(i);
    return text;
  }
};

TEST_F(CardDetails, PicturesOfAllCardsAreUnloadedWithAView) {
  const IGameCardBase* cards[] = {own<CPlayerNinja>(1), own<CPlayerWeapon>(16), own<CPlayerNinjutsu>(9), own<CPlayerMark>(1)};
  for (const IGameCardBase* card : cards)
    for (const auto picture : {&IGameCardBase::dravik_GetCardIcon, &IGameCardBase::dravik_GetCardFrame}) {
      // Holding the old frame keeps its address in use. Otherwise a frame loaded anew could get
      // the same address, and the last comparison would prove nothing.
      const Ref<Frame> shown = (card->*picture)(E_FRAMETYPE_LARGE);
      EXPECT_EQ((card->*picture)(E_FRAMETYPE_LARGE), shown.get());
      // A page that is made and dropped at once is enough to unload the pictures.
      make<PlainPage>().reset();
      EXPECT_NE((card->*picture)(E_FRAMETYPE_LARGE), shown.get()) << card->dravik_GetObjType();
    }
}

TEST_F(CardDetails, ASetCountsWhatOneNinjaWears) {
  auto* sword = own<CPlayerWeapon>(16);
  auto* armour = own<CPlayerArmor>(44);
  auto* ring = own<CPlayerAccessories>(63);
  auto* mark = own<CPlayerMark>(1);
  auto* whip = own<CPlayerNinjutsu>(9);
  auto* spear = own<CPlayerNinjutsu>(16);   // the same number as the sword's
  using P = CTeamCard;
  // Opens the dialog first and reads the panel after it, as the comma demands.
  const auto equip = [&](IGameCardBase* card, CTeamCard* place) { return features.equipDetail(card, opener.get(), place), set(); };

  EXPECT_EQ(equip(sword, nullptr), ":1") << "from the bag";
  close();
  // The spear has the sword's number but is another kind of card, so it must not count as a second
  // piece.
  EXPECT_EQ(equip(sword, place({{P::Weapon, sword}, {P::Ninjutsu1, spear}})), ":1");
  close();
  // Sword, armour and mark are pieces 1, 2 and 4. Three pieces also fulfil the line for two, hence
  // "23".
  EXPECT_EQ(equip(sword, place({{P::Weapon, sword}, {P::Armor, armour}, {P::Mark, mark}})), "23:124");
  EXPECT_EQ(d.text("suit_name_label"), "听雨者");
  EXPECT_EQ(d.text("suit_node_label_3"), "听雨耳环");
  EXPECT_EQ(d.text("suit_3_attack_label"), "40");
  EXPECT_EQ(d.text("suit_4_chakra_per_label"), "3%");
  EXPECT_FALSE(shown("suit_skill_special_desc"));
  close();

  // Here the whole set is worn, and beside it two ninjutsu of another set, with an empty position
  // between them.
  CTeamCard* full = place({{P::Weapon, sword}, {P::Armor, armour}, {P::Accessory, ring}, {P::Mark, mark}, {P::Ninjutsu1, whip}, {P::Ninjutsu3, spear}});
  features.markDetail(mark, opener.get(), full);
  EXPECT_EQ(set(), "234:1234");
  close();
  EXPECT_EQ(equip(spear, full), "2:12");
  EXPECT_FALSE(shown("suit_ninja_attack_desc"));
  EXPECT_TRUE(shown("suit_2_skill_label"));
  close();
  EXPECT_EQ(equip(spear, nullptr), ":") << "ninjutsu are lit only where they are worn";
  close();

  // A sheet made from a table row has no wearer, so it lights just the piece that it shows: the
  // second, third and fourth here.
  features.equipmentCard(*findRow<Struct_Equipmentinfo>(44));
  EXPECT_EQ(set(), ":2");
  close();
  features.ninjutsuCard(*findRow<Struct_Ninjutsuinfo>(17));
  EXPECT_EQ(set(), ":3");
  close();
  features.markCard(*findRow<Struct_Markinfo>(1));
  EXPECT_EQ(set(), ":4");
  close();

  // Piece 2 now asks for a number that the armour doesn't have. Its light goes out and three
  // pieces remain, so "234:1234" becomes "23:134". This stands at the end because the changed row
  // stays in the table.
  auto broken = *findRow<Struct_Skill_Suit_Info>(1);
  broken.m_se_suit_param2 = 9999;
  put(broken);
  EXPECT_EQ(equip(sword, full), "23:134");
}

TEST_F(CardDetails, ValuesFollowTheKindOfCard) {
  // Collects the labels that exist, so the length of the list also tells how many values a kind of
  // card shows.
  const auto expect = [&](IGameCardBase* card, const Log& values, bool advances) {
    features.equipDetail(card, opener.get(), nullptr);
    Log texts;
    for (const char* label : {"label_attackval", "label_defenseval", "label_charkraval"})
      if (const Spot value{label, "CardValues"}; d.node(value)) texts.push_back(d.text(value));
    EXPECT_EQ(texts, values) << card->dravik_GetName();
    EXPECT_EQ(shown("btn_advance"), advances) << card->dravik_GetName();
    close();
  };
  // The table has one row for each level, so their number is the highest level.
  const int top = rowCount<Struct_Equipupgrade>();
  expect(own<CPlayerWeapon>(1), {"12--15"}, false);
  // Advancing takes the highest level: the same weapon one level lower has no button, and neither
  // has an accessory at the top.
  expect(own<CPlayerWeapon>(18, top), {"355--491"}, true);
  expect(own<CPlayerWeapon>(18, top - 1), {"350--484"}, false);
  expect(own<CPlayerArmor>(40), {"40--52"}, false);
  expect(own<CPlayerAccessories>(67, top), {"568--773"}, false);
  expect(own<CPlayerNinjutsu>(1), {"23--23", "23--23"}, false);
  expect(own<CPlayerMark>(2), {}, false);

  features.equipDetail(own<CPlayerWeapon>(18, top, 2), opener.get(), nullptr);
  EXPECT_EQ(d.text("label_grade"), "+2");
  EXPECT_EQ(stars(), 4);
  // At the highest level the bar is full and carries one child.
  EXPECT_EQ(d.node("sprite_expval")->scaleX(), 1);
  EXPECT_EQ(d.node("sprite_expval")->childCount(), 1u) << "\"Max\"";
}

TEST_F(CardDetails, AButtonTellsTheOpenerOnceAndLetsItGo) {
  using P = CTeamCard;
  auto* sword = own<CPlayerWeapon>(1);
  auto* mark = own<CPlayerMark>(2);
  auto* ninja = own<CPlayerNinja>(1);
  CTeamCard* worn = place({{P::Weapon, sword}, {P::Mark, mark}, {P::Ninja, ninja}});
  // Each case names the buttons of one dialog and the word that the opener has to hear for each.
  struct Case { const char* name; std::function<void(Opener*)> open; std::vector<std::pair<const char*, const char*>> buttons; };
  // A card from the bag has nothing to change or remove, and its upgrade button has another name.
  // In the ninja's dialog that same name, ctrl_upgrade1, means strengthening.
  const Case cases[] = {
    {"team's sword", [&](Opener* o) { features.equipDetail(sword, o, worn); },
     {{"ctrl_close", "close"}, {"ctrl_change", "change"}, {"ctrl_upgrade", "upgrade"}, {"ctrl_remove", "remove"}}},
    {"bag's sword", [&](Opener* o) { features.equipDetail(sword, o, nullptr); }, {{"ctrl_close", "close"}, {"ctrl_upgrade1", "upgrade"}}},
    {"team's mark", [&](Opener* o) { features.markDetail(mark, o, worn); },
     {{"ctrl_close", "close"}, {"ctrl_change", "change"}, {"ctrl_upgrade", "upgrade"}, {"ctrl_remove", "remove"}}},
    {"bag's mark", [&](Opener* o) { features.markDetail(mark, o, nullptr); }, {{"ctrl_close", "close"}, {"ctrl_upgrade1", "upgrade"}}},
    {"ninja", [&](Opener* o) { features.ninjaDetail(ninja, {}, o); },
     {{"ctrl_close", "close"}, {"ctrl_change", "change"}, {"ctrl_upgrade", "upgrade"}, {"ctrl_upgrade1", "strengthen"}}},
  };
  for (const Case& each : cases)
    for (const auto& [button, told] : each.buttons) {
      // A new opener for each button, because the one before ends with its dialog.
      auto page = make<Opener>(log);
      const Weak<Opener> life = page.get();
      each.open(page.get());
      // From here on the dialog alone holds the opener. The weak reference shows whether it lives
      // until the button is pressed and goes afterwards.
      page.reset();
      EXPECT_TRUE(life) << "the dialog keeps its opener";
      d.frame();
      EXPECT_TRUE(d.tap(button)) << each.name << " " << button;
      d.frame();
      // Exactly one entry: a call that is missing or comes twice fails.
      EXPECT_THAT(log, ElementsAre(told)) << each.name << " " << button;
      EXPECT_FALSE(life) << each.name << " " << button;
      EXPECT_FALSE(shown("label_desc"));
      log.clear();
    }

  // The opener must also be let go when the layer is cleared without any button.
  auto page = make<Opener>(log);
  const Weak<Opener> life = page.get();
  features.equipDetail(sword, page.get(), worn);
  page.reset();
  close();
  EXPECT_FALSE(life) << "the page has changed";
}

TEST_F(CardDetails, AMarkGivesMoreToItsElement) {
  auto* ninja = own<CPlayerNinja>(1);
  // The ninja's camp decides which element is marked: with camp 2 the label of row 2 is red and
  // the other four are not.
  ninja->dravik_SetCardCamp(2);
  auto* mark = own<CPlayerMark>(2, 2);
  features.markDetail(mark, opener.get(), place({{CTeamCard::Mark, mark}, {CTeamCard::Ninja, ninja}}));
  EXPECT_EQ(d.text("label_text_2_2"), "防御+5.4%");
  EXPECT_EQ(d.text("label_text_5_4"), "忍术+2.4%");
  for (int element = 1; element <= 5; ++element) EXPECT_EQ(red(format("label_text_%d_3", element)), element == 2) << element;
  close();

  auto named = tableRow<Struct_Markinfo>(2);
  // The sheet of a table row has no opener to tell, so both buttons simply close it.
  for (const char* button : {"ctrl_close", "ctrl_remove"}) {
    features.markCard(named);
    d.frame();
    EXPECT_TRUE(shown("label_close"));
    EXPECT_FALSE(shown("ctrl_upgrade1"));
    EXPECT_EQ(d.text("label_text_2_2"), "防御+4.9%");
    EXPECT_TRUE(d.tap(button));
    d.frame();
    EXPECT_FALSE(shown("label_desc")) << button;
  }
}

TEST_F(CardDetails, ANinjaShowsWhatItHasReached) {
  CardNetData data;
  data.m_dataid = 42;
  data.m_guid = 900;
  data.m_level = 5;
  data.m_camp = 3;
  data.m_strengthLevel = 7;
  data.m_reincarnationLevel = 2;
  data.m_tupoLevel = 4;
  data.m_nTupoAttactAdd = 100;
  data.m_attackAdd = 20;
  auto* ninja = new CPlayerNinja;
  ninja->dravik_InitFromNetData(data);
  player().dravik_AddObj(ninja);
  const float share = tableRow<Struct_Ninjastrengthconfig>(7).m_addprop;
  // The gain by strengthening is the mean attack times the share of level 7, cut to a whole
  // number.
  const int strength = int((ninja->dravik_GetAttackMin() + ninja->dravik_GetAttackMax()) * share / 2);

  features.ninjaDetail(ninja, {36}, opener.get());
  // The 120 are the 100 and the 20 that the data above adds to the attack.
  EXPECT_EQ(d.text("label_current_attack_plus"), format("+%d", strength + 120));
  EXPECT_EQ(d.text("label_tupo_level"), "+4");
  EXPECT_TRUE(shown("sprite_ninjacamp"));
  EXPECT_TRUE(shown("sprite_dragon_icon"));
  // Gives the numbers of the steps whose two labels are both red, such as label_cuilian1 and
  // label_cuilian1_0. "12" means that the first two are reached and the later ones are not.
  const auto reached = [&](const char* pattern, int steps) {
    std::string text;
    for (int i = 1; i <= steps; ++i)
      if (red(format(pattern, i)) && red(format(pattern, i) + "_0")) text += std::to_string(i);
    return text;
  };
  EXPECT_EQ(reached("label_cuilian%d", 4), "12");
  EXPECT_EQ(reached("label_zhuansheng%d", 8), "12");
  const auto& row = *ninja->dravik_GetData();
  // Whole numbers throughout: 150 and 195, say, give 172, step 4 then shows 1376 / 10 = 137 and
  // step 8 shows 2201. The factors 8 and 128 fit a gain that doubles with each step.
  const int mean = int(row.m_attackmin + row.m_attackmax) / 2;
  EXPECT_EQ(d.text("label_zhuansheng4"), format("攻击+%d", mean * 8 / 10));
  EXPECT_EQ(d.text("label_zhuansheng8"), format("攻击+%d", mean * 128 / 10));
  EXPECT_EQ(d.text("label_combatname1") + d.text("label_combatname4"), "弦外之音");
  EXPECT_TRUE(red("label_combat1"));
  EXPECT_FALSE(red("label_combat2"));
  const auto* list = as<ScrollView>(d.node("layer_scollview"));
  // With y pointing up, the top is in view at a negative offset: a view of 300 over a content of
  // 800 starts at -500.
  EXPECT_EQ(list->contentOffset().y, list->viewSize().height - list->contentSize().height) << "from the top";
  close();

  // The row alone says nothing of what one ninja has gained, so the parts for that are absent.
  features.ninjaCard(row);
  EXPECT_FALSE(shown("label_current_attack_plus") || shown("sprite_ninjacamp") || shown("ctrl_change") || shown("sprite_dragon_icon"));
  d.frame();
  EXPECT_TRUE(d.tap("ctrl_close2"));
  d.frame();
  EXPECT_FALSE(shown("label_desc"));
}

TEST_F(CardDetails, ANinjaLeavesForItsNextLifeOnlyWhenGrownUp) {
  SUBMENUTYPE back = E_SUBMENUNULL;
  // Takes the place of the real page and remembers which page it was told to go back to.
  const auto leave = [&](CPlayerNinja*, SUBMENUTYPE page) { return back = page, plainPage(); };
  features.reincarnate.set(leave);
  // One level below the highest, so the first press must be refused.
  auto* ninja = own<CPlayerNinja>(1, rowCount<Struct_Ninjaupgrade>() - 1);
  const auto press = [&](Opener* opener) {
    features.ninjaDetail(ninja, {}, opener);
    d.frame();
    d.tap("ctrl_upgradere");
    d.frame();
  };
  // The refusal shows a tip and leaves the dialog with its button open.
  press(opener.get());
  EXPECT_EQ(d.text("label_tiptext"), "满级后才能转生。");
  EXPECT_TRUE(shown("ctrl_upgradere"));
  close();

  // Grown up now, but without an opener the button still leads nowhere: back keeps its first
  // value.
  ninja->dravik_SetLevel(rowCount<Struct_Ninjaupgrade>());
  press(nullptr);
  EXPECT_EQ(back, E_SUBMENUNULL) << "without an opener";
  close();
  // The page in front is now the list, yet the way back is expected to name the group view.
  menu().ChangeToSub(plainPage(), E_GAMEOBJLISTVIEW);
  d.step(1);
  press(opener.get());
  EXPECT_EQ(back, E_GAMEGROUPVIEW) << "nobody can make the page of choice by its number";
  EXPECT_FALSE(shown("ctrl_upgradere"));
  EXPECT_THAT(log, IsEmpty());
}

TEST_F(CardDetails, ThePlainSheetShowsTheFirstFiveCombinations) {
  // Seven combinations for one ninja, two more than the sheet has room for; the sixth label has to
  // stay empty.
  for (int id = 1; id <= 7; ++id) {
    auto match = tableRow<Struct_Ninjamatch>(id);
    match.m_ninja_id = 42;
    put(match);
  }
  const auto sheet = make<CNinjasuDetailView>();
  sheet->init();
  sheet->SetNinja(tableRow<Struct_Ninjainfo>(42));
  menu().AddDialog(sheet.get());
  EXPECT_EQ(d.text("label_combatname5"), "竹海守望");
  EXPECT_EQ(d.text("label_combatname6"), "");
  EXPECT_EQ(d.text("label_attack"), "150-195");
  EXPECT_EQ(stars(), 5);
  d.frame();
  // The sheet goes at once, without another frame. The reference held here makes it possible to
  // ask for its parent afterwards.
  EXPECT_TRUE(d.tap("ctrl_down_close"));
  EXPECT_FALSE(sheet->parent());
}

TEST_F(CardDetails, APetHasUpToTenStars) {
  auto pet = tableRow<Struct_Petinfo>(2);
  // Writes one letter for each star: a dot if it is missing, b if it has the blue picture and y
  // for another one.
  const auto blue = [&](unsigned count) {
    pet.m_pet_basestar = count;
    put(pet);
    features.petCard(pet);
    std::string text;
    for (int i = 1; i <= 5; ++i) {
      const auto* star = as<Sprite>(d.node(format("sprite_star%d", i)));
      text += !star ? '.' : star->frame() == Frames::get("com_big_star_blue") ? 'b' : 'y';
    }
    close();
    return text;
  };
  EXPECT_EQ(blue(0), ".....");
  EXPECT_EQ(blue(3), "bbb..");
  // Five stars stand for ten: each one above five turns a star from the left. 7 - 5 = 2, so two
  // have turned and three are blue.
  EXPECT_EQ(blue(7), "yybbb");
  EXPECT_EQ(blue(10), "yyyyy");
}

TEST_F(CardDetails, TheNinjasSheetTakesPartInTheGuide) {
  struct Guide : GuidePort {
    Log steps;
    Guide() { setRunning(this); }
    // Notes just those steps whose members include the button, so the list shows what the ninja's
    // dialog offers to the guide.
    void onStepNext(const Members& members, int level, int step) override {
      if (members.find("ctrl_upgrade")) steps.push_back(format("%d/%d", level, step));
    }
  } guide;
  features.ninjaDetail(own<CPlayerNinja>(1), {}, opener.get());
  EXPECT_THAT(guide.steps, ElementsAre("5/6", "30/11", "40/9"));
  d.frame();
  d.tap("ctrl_upgrade");
  // Three steps were offered on opening, and the press offers three more.
  EXPECT_EQ(guide.steps.size(), 6u) << "the highlighted button has been pressed";
}

}
