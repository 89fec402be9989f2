/*
 * Plays whole fights from XML replies and checks what the player sees, hears and reaches
 * afterwards. Static helpers build the reply, start() hands it to the game, and await() moves time
 * on in small steps until the wanted view is up, collecting the card values on the way. Tests
 * about the outcome call pass() to skip the playback instead. The menu page stays hidden from the
 * start of a fight until its result, and a reward box if there is one, has been closed.
 */
#include "MenuWindow.h"
#include "ScriptWindow.h"
#include "gameobj/RoundEventMgr.h"
#include "gameobj/TableRow.h"
#include "scene/dlg/fight/NewResultFailView.h"
#include "scene/dlg/fight/NewResultWinView.h"
#include "scene/dlg/fight/RoundResultView.h"
#include "scene/dlg/reward/DialogShowBox.h"
#include "scene/sublayer/fight/FightStart.h"
#include "scene/sublayer/fight/RoundFightView.h"
#include "scene/sublayer/fight/RoundTeamFightView.h"
#include "ui/SoundMgr.h"
#include "utils/XmlReader.h"
#include <gmock/gmock.h>

using namespace engine;
using testing::ElementsAre;

namespace {

struct FightPlayback : MenuWindow {
  FightPlayback() { renewPlayer(); }     // a beginner

  static std::string team(const char* name, std::initializer_list<int> ninjas, int pet) {
    std::string list;
    // The remainder keeps the attribute between 1 and 5: ninja 55 gets 1, ninja 201 gets 2.
    for (int id : ninjas) list += "<ninja><id>" + std::to_string(id) + "</id><attri>" + std::to_string(id % 5 + 1) + "</attri><starlevel>4</starlevel></ninja>";
    return std::string("<") + name + "><ninjalist>" + list + "</ninjalist><master_pet><id>" + std::to_string(pet) + "</id><pet_id>" + std::to_string(pet)
         + "</pet_id></master_pet></" + name + ">";
  }
  // Writes each side's value as both the starting and the final one, so any change on the cards
  // during the round comes from the extra elements in more.
  static std::string round(int mine, int enemys, const std::string& more = "") {
    return "<round><AttackNinja>55</AttackNinja><DefenseNinja>201</DefenseNinja><Attack>" + std::to_string(mine) + "</Attack><Defense>" + std::to_string(enemys)
         + "</Defense><FinalAttack>" + std::to_string(mine) + "</FinalAttack><FinalDefense>" + std::to_string(enemys) + "</FinalDefense>" + more + "</round>";
  }
  static std::string fight(bool won, const std::string& rounds, int myPet = 0, int enemyPet = 0) {
    // The player's team is always the killer, the enemy the guard. The flag becomes '1' or '0', as
    // to_string() takes a bool as an int.
    return "<r><fight><preview type='0' result='" + std::to_string(won) + "' defensecountry='2' defensenick='云上客'/>" + team("guard", {201, 202}, enemyPet) + team("killer", {55, 57, 26}, myPet)
         + "<roundlist>" + rounds + "</roundlist></fight><award><exp>90</exp><coin>500</coin></award></r>";
  }
  void start(FightType type, const std::string& reply) { startFight(type, XmlReply(reply).root()); }

  // Looks only at direct children of the menu and returns null if none has the type.
  template<class View> static View* shown() {
    for (const auto& child : menu().children())
      if (auto* view = as<View>(child.get())) return view;
    return nullptr;
  }
  template<class View> View* await(double seconds) {
    // Notes the cards before each step, so the state at the start is seen too. When the time runs
    // out the expectation fails and the caller gets null.
    for (; seconds > 0 && !shown<View>(); seconds -= 0.1) watch(), d.step(0.1);
    EXPECT_TRUE(shown<View>());
    return shown<View>();
  }

  // The values that the fighting cards have shown, each once in a row.
  std::vector<int> mine, enemys;
  void watch() {
    const auto* playback = shown<CRoundTeamFightView>();
    if (!playback) return;
    note(playback->getNode("node_mycardlist"), mine);
    note(playback->getNode("node_enemycardlist"), enemys);
  }
  static void note(const Node* node, std::vector<int>& values) {
    // A card ends the descent; its value counts only while the red border is visible, and a value
    // equal to the last one noted is dropped.
    if (const auto* card = as<const CNewFightCardView>(node)) {
      if (card->getNode("sprite_redbounder")->isVisible() && (values.empty() || values.back() != card->GetVal())) values.push_back(card->GetVal());
      return;
    }
    for (const auto& child : node->children()) note(child.get(), values);
  }
  static void pass() {
    auto* playback = shown<CRoundTeamFightView>();
    // Calls the button's handler by its name, without a tap. The playback must be up, because the
    // pointer is not checked.
    playback->onResolveCCBCCControlSelector(playback, "BtnPass")(nullptr, 0);
  }
  static bool pageIsShown() { return menu().GetCurrentSubMenu()->isVisible(); }
};

TEST_F(FightPlayback, PlaysAllThatHappensAndLeadsBackToThePage) {
  bool levelledUp = false;
  // Replaces the level-up screen by a note that it was asked for.
  features.levelUp.set([&](int, int) { levelledUp = true; return nullptr; });
  start(kFightCountryTreasury, fight(true,
    round(300, 200, "<AttPetSkillHurt>40</AttPetSkillHurt><DefpetSkillHurt>20</DefpetSkillHurt><CauseLimit>1</CauseLimit><LimitVal>50</LimitVal>"
                    "<skills><skill><cardid>17</cardid><chakraattack>106</chakraattack></skill></skills>"
                    "<defense_skills><skill><cardid>26</cardid><chakraeffval>60</chakraeffval></skill></defense_skills>")
    + round(150, 150) + round(90, 30), 1, 2));
  EXPECT_FALSE(pageIsShown());
  EXPECT_FALSE(shown<CRoundFightView>());
  await<CRoundResultView>(60);
  EXPECT_FALSE(shown<CRoundTeamFightView>());
  // Own values: 300, less 20 by the enemy's pet is 280, plus 106 by the skill is 386; then 150
  // from the second round. The third round, 90 against 30, must leave no trace.
  EXPECT_THAT(mine, ElementsAre(300, 280, 386, 150)) << "own and enemy's pet, restraint, and both skills";
  // Enemy's values: 200, less 40 by the player's pet is 160, less 50 by the restraint is 110, plus
  // 60 by the defense skill is 170; then 150.
  EXPECT_THAT(enemys, ElementsAre(200, 160, 110, 170, 150));
  EXPECT_EQ(d.text("label_expval"), "90");
  d.step(0.5);
  expectPicture("fight_result");
  EXPECT_FALSE(levelledUp);
  d.tapAt({50, 50});
  d.frame(2);
  EXPECT_FALSE(shown<CRoundResultView>());
  EXPECT_TRUE(pageIsShown());
  EXPECT_TRUE(levelledUp) << "only after the fight";
}

TEST_F(FightPlayback, HasItsOwnMusicFromTheFirstRoundOn) {
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.SetBackSoundEnable(true);
  start(kFightOwnCountry, fight(true, round(9, 8)));
  // The fight begins in silence, with the music already locked against changes. The lock outlasts
  // the fight music and is released only when the result page closes.
  EXPECT_FALSE(sounds.IsBackgroundSoundPlaying());
  EXPECT_FALSE(sounds.CanChangeBgSound());
  d.step(3);
  EXPECT_EQ(sounds.GetPlayingBgSound(), SOUND_FIGHT);
  EXPECT_TRUE(sounds.IsBackgroundSoundPlaying());
  await<CRoundResultView>(10);
  EXPECT_FALSE(sounds.IsBackgroundSoundPlaying());
  d.tapAt({50, 50});
  EXPECT_TRUE(sounds.CanChangeBgSound());
}

struct ScriptedFight : ScriptWindow<FightPlayback> {
  // The preparation is spliced in between creating the view and adding it to the menu, so the same
  // fight runs with and without an explicit init(). SetFightResult(1) is why a victory screen is
  // awaited.
  void showAfter(const std::string& preparation) {
    run(R"(
    local fight, ninja = CFightResultData:instance(), FightNinjaData()
    fight:Clear()
    ninja.m_dataid = 55
    fight:pushMyNinja(ninja)
    fight:pushEnemyNinja(ninja)
    fight:pushFightRoundData(FightRoundData())
    fight:SetFightResult(1)
    local view = CRoundFightView()
    )" + preparation + R"(
    GetMainMenu():addChild(view)
    view:Start()
    view:update(0.1)
    )");
    await<CNewResultWinView>(15);
  }
};

TEST_F(ScriptedFight, IsShownLikeOthers) { showAfter("assert(view:init())"); }
TEST_F(ScriptedFight, NeedsNoPreparation) { showAfter(""); }

// More rounds than ninjas, an unknown ninjutsu and a restraint that is none: nobody waits for them.
TEST_F(FightPlayback, EndsWhateverTheReplySays) {
  start(kFightOwnCountry, fight(true, round(9, 9, "<CauseLimit>7</CauseLimit><skills><skill><cardid>9999</cardid></skill></skills>") + round(9, 9) + round(9, 9)));
  await<CRoundResultView>(30);
  // Otherwise the next await() would find this old page at once and prove nothing.
  menu().removeChild(shown<CRoundResultView>());
  // No teams, no rounds and no award: the playback still has to reach its result.
  start(kFightOwnCountry, "<r><fight><preview result='1'/></fight></r>");
  await<CRoundResultView>(5);
}

TEST_F(FightPlayback, LogOutEndsItAndTheNextMenuHasItsMusicAgain) {
  open(E_GAMEGROUPVIEW);
  features.ninjaCard(*findRow<Struct_Ninjainfo>(55));
  start(FT_ARENA, fight(true, round(300, 100)));
  d.step(1);
  EXPECT_FALSE(CSoundMgr::get().CanChangeBgSound());
  // Logs out in the middle of the playback, while the music is locked. The lock sits in the sound
  // singleton, which outlives the menu, so it has to be released for the next one.
  menu().LogOut();
  d.step(0.5);
  EXPECT_EQ(GetMainMenu(), nullptr);
  enter();
  EXPECT_TRUE(CSoundMgr::get().CanChangeBgSound());
}

TEST_F(FightPlayback, IsPassedOnlyByThoseWhoMay) {
  start(FT_GameRound, fight(true, round(300, 200)));
  d.step(0.5);
  // The beginner's tap is refused with a logged error, and the fight goes on; at level 10 passing
  // is allowed.
  d.tap({"ctrl_pass"});
  d.frame(2);
  EXPECT_FALSE(shown<CNewResultWinView>());
  EXPECT_THAT(d.logged(), testing::Contains(testing::HasSubstr("errorid:304")));

  player().dravik_GetPlayerInfoData()->m_level = 10;
  pass();
  // The animation ends after the pass but before the next frame, so two ways to the end meet and
  // must still lead to the victory screen.
  shown<CRoundTeamFightView>()->completedAnimationSequenceNamed("hexinvs");  // in the same frame
  d.frame();
  EXPECT_TRUE(shown<CNewResultWinView>());
}

TEST_F(FightPlayback, TheResultPageLeadsToWhatWasWon) {
  player().dravik_GetPlayerInfoData()->m_level = 10;
  const auto rewardAfter = [&](const std::string& award) {
    start(kFightOwnCountry, "<r><fight><preview result='1'/></fight><award>" + award + "</award></r>");
    pass();
    d.frame();
    d.tapAt({50, 50});
    // The strong reference keeps the box valid until it has been read and removed.
    const Ref<CDialogShowBox> box(shown<CDialogShowBox>());
    const std::string first = box ? d.text("label_cardname") : "";
    // The page stays hidden exactly as long as a box covers the way back to it.
    EXPECT_EQ(pageIsShown(), !box);
    if (box) box->removeFromParent();
    EXPECT_TRUE(pageIsShown());
    return first;
  };
  const std::string things = "<proplist><prop><id>7</id><num>3</num></prop></proplist>";
  // A card is shown before items, and items before soul; coins alone open no box. Items and soul
  // carry their number, as in "*3" for three stones.
  EXPECT_EQ(rewardAfter("<cardlist dropid='1'><card><id>55</id><type>1</type><num>1</num><bagIndex>9</bagIndex></card></cardlist>" + things), "青筠");
  EXPECT_EQ(rewardAfter(things + "<soul>12</soul>"), "星石*3");
  EXPECT_EQ(rewardAfter("<soul>12</soul>"), "魂晶*12");
  EXPECT_EQ(rewardAfter("<coin>900</coin>"), "");
}

TEST_F(FightPlayback, LeadsToTheScreenOfItsOutcome) {
  player().dravik_GetPlayerInfoData()->m_level = 10;
  const auto screen = [&](FightType type, bool won) {
    start(type, fight(won, ""));
    pass();
    d.frame();
    // Names the kind of result view that is up, or nothing if there is none.
    const char* found = shown<CNewResultWinView>() ? "victory" : shown<CNewResultFailView>() ? "defeat" : shown<CRoundResultView>() ? "page" : "";
    for (const auto& child : menu().children())
      if (as<CModalLayer>(child.get())) child->removeFromParent();
    return std::string(found);
  };
  for (FightType type : {FT_GameRound, FT_TOWER, FT_COUNTRYWAR, FT_PLUNDER, FT_ARENA, FT_FIGHT, FT_BOSS, kFightUnknown, kFightScript})
    EXPECT_EQ(screen(type, true), "victory") << type;
  for (FightType type : {FT_DUE, kFightCountryTreasury, kFightOwnCountry}) EXPECT_EQ(screen(type, true), "page") << type;
  // Fighting in the own country ends on the plain page when won, but on the defeat screen when
  // lost.
  for (FightType type : {FT_GameRound, kFightOwnCountry}) EXPECT_EQ(screen(type, false), "defeat") << type;
}

}
