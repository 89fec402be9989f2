/*
 * Tests the cards of a fight, first one by one, then in the two strips with the effects that run
 * over them. FightCards builds single cards and rounds. FightRound fills the shared result data,
 * lets a small fight view build its strips and panels and drives them step by step; the teams and
 * the round go into the data before the view's init(). The tests read back what a player would
 * see, such as texts, pictures and positions, and the names of the sequences that ended.
 */
#include "GameWindow.h"
#include "engine/app/play/Sight.h"
#include "engine/scene/Sprite.h"
#include "scene/sublayer/fight/RoundEffectsView.h"

namespace {

std::string pictureOf(int ninja) { return tableRow<Struct_Ninjainfo>(ninja).m_ninjaicon + "_combat"; }

std::string textOf(const LayoutView& view, const char* member) { return engine::sight::text(view.getNode(member)); }

bool shows(const LayoutView& view, const char* member) { return view.members.at(member).isVisible(); }

// 10000 itself is still written out, and above it thousands are cut, not rounded: 999999 gives
// 999K.
TEST(FightCard, WritesThousandsFromTenThousandOn) {
  const std::pair<int, const char*> cases[] = {{-5, "-5"}, {0, "0"}, {10000, "10000"}, {10001, "10K"}, {999999, "999K"}};
  for (const auto& [value, text] : cases) EXPECT_EQ(GetEffetShowVal(value), text);
}

struct FightCards : GameWindow {
  static FightNinjaData ninja(int id, int strength = 0) {
    FightNinjaData data;
    data.m_dataid = id;
    data.m_attri = 1;
    data.m_starlevel = strength;
    return data;
  }
  // The two values of a side are set alike: the attack fields carry the player's number and the
  // defence fields the enemy's, whoever attacks.
  static FightRoundData roundWith(int mine, int enemys) {
    FightRoundData round;
    round.m_attackvalue = round.m_finalAttack = mine;
    round.m_defensevalue = round.m_finaldefense = enemys;
    return round;
  }
  // Size, strip, role and data are set before init() and the drawing. The scene takes the card as
  // a child and keeps it alive, so a plain pointer can be returned.
  CNewFightCardView* card(const FightNinjaData& data, int strip = kEnemyStrip, int role = 0) {
    const auto view = engine::make<CNewFightCardView>();
    view->SetParentSize({164, 264});
    view->SetViewType(strip);
    view->dravik_SetAttackType(role);
    view->dravik_SetData(data);
    view->init();
    view->InitUI();
    scene().addChild(view.get());
    return view.get();
  }
  engine::Shader* grey = engine::Shaders::get("greysprite");
};

TEST_F(FightCards, ShowWhoeverStandsThereNow) {
  CNewFightCardView* view = card(ninja(55, 3));
  const auto gleams = [&] { return view->members.at("node_shadow_back").childCount(); };
  for (int i = 0; i < 3; ++i) view->InitUI();
  EXPECT_EQ(gleams(), 1u) << "not one more with each drawing";

  FightNinjaData beaten = ninja(55, 3);
  beaten.m_isdead = true;
  view->dravik_SetData(beaten);
  view->SetRoundData(roundWith(1, 700));
  EXPECT_TRUE(shows(*view, "sprite_fightfail"));
  EXPECT_EQ(view->members.at("sprite_cardframe").shader(), grey);
  // A beaten ninja counts 0, although the round gives the enemy 700.
  EXPECT_EQ(textOf(*view, "label_effectval"), "0");

  // The same card now gets another ninja: the sign of defeat and the grey must go, and the 700 of
  // the round set before must return. An id without a table row leaves the picture empty.
  view->dravik_SetData(ninja(54321));
  view->InitUI();
  EXPECT_FALSE(shows(*view, "sprite_fightfail"));
  EXPECT_NE(view->members.at("sprite_cardframe").shader(), grey);
  EXPECT_EQ(view->members.at("node_fightcardicon").childCount(), 0u) << "nobody knows that one";
  EXPECT_EQ(textOf(*view, "label_effectval"), "700");

  view->dravik_SetData({});
  view->InitUI();
  EXPECT_FALSE(shows(*view, "sprite_framebar"));
  EXPECT_FALSE(shows(*view, "sprite_ninjacamp"));
}

TEST_F(FightCards, TellWhoAttacksAndByHowMuchARoundWasWon) {
  // The icon depends on strip and role together: with role 0 the player attacks, with 1 the enemy.
  // The text does not depend on the role: won is expected after 80 to 50, where the player's side
  // shows 30 and the enemy's 0, and lost after 50 to 70, where they show 0 and 20.
  const struct { int strip, role; const char *icon, *won, *lost; } cases[] = {
    {kMyStrip, 0, "com_small_attack_icon", "30", "0"}, {kMyStrip, 1, "com_small_defense_icon", "30", "0"},
    {kEnemyStrip, 0, "com_small_defense_icon", "0", "20"}, {kEnemyStrip, 1, "com_small_attack_icon", "0", "20"},
  };
  for (const auto& expected : cases) {
    CNewFightCardView* view = card(ninja(55), expected.strip, expected.role);
    EXPECT_EQ(view->members.at<engine::Sprite>("sprite_attacktype").frame(), engine::Frames::get(expected.icon));
    for (const auto& [round, text] : {std::pair(roundWith(80, 50), expected.won), std::pair(roundWith(50, 70), expected.lost)}) {
      view->SetRoundData(round);
      view->SetFinalData();
      EXPECT_EQ(textOf(*view, "label_effectval"), text);
    }
  }
}

TEST_F(FightCards, NeverFallBelowNothing) {
  CNewFightCardView* view = card(ninja(55));
  view->SetRoundData(roundWith(0, 300));
  // 300 - 120 = 180; the next, far larger loss has to stop at 0.
  view->SetReConver(-120);
  EXPECT_EQ(view->GetVal(), 180);
  view->SetReConver(std::numeric_limits<int>::min());
  EXPECT_EQ(view->GetVal(), 0);
  for (int value : {120, -120, 0}) view->RunAnim("gethurt", "label_hurtval", value);
  EXPECT_EQ(textOf(*view, "label_hurtval"), "-120") << "0 leaves the text";
}

// ---- both strips, and what happens over them

struct Fight : RoundEffectsView {
  bool init() override {
    addCentredLayout("sub_ui/RoundTeamView");
    addStrips();
    addPanels();
    hide(kIntro);
    return true;
  }
  void completedAnimationSequenceNamed(const char* name) override { ended.push_back(name); }
  // Whatever selector a layout asks for, it gets the one that removes the view.
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object*, const char*) override { return {this, &Fight::removeSelf}; }
  void removeSelf(engine::Object*, unsigned) { removeFromParent(); }

  using RoundEffectsView::run, RoundEffectsView::hide, RoundEffectsView::strip;
  using RoundEffectsView::m_skillSide, RoundEffectsView::m_roundIndex;
  std::vector<std::string> ended;
};

struct FightRound : FightCards {
  CFightResultData& data = CFightResultData::get();
  engine::Ref<Fight> fight = engine::make<Fight>();

  void open(const std::vector<int>& mine, const std::vector<int>& enemys, const FightRoundData& round) {
    // The temporary ninja lives only until the end of the statement, so its address must not be
    // used later.
    for (int id : mine) data.dravik_pushMyNinja(&static_cast<const FightNinjaData&>(ninja(id)));
    for (int id : enemys) data.dravik_pushEnemyNinja(&static_cast<const FightNinjaData&>(ninja(id)));
    data.dravik_pushFightRoundData(&round);
    fight->init();
    scene().addChild(fight.get());
    fight->m_roundIndex = 0;
    for (const int side : {Fight::kMine, Fight::kEnemy}) {
      fight->strip(side).SetRoundData(round);
      fight->strip(side).ShowMoveOut();
    }
    // Lets the cards finish moving out before a test looks at them.
    d.step(1);
  }
  // The lit card of a side.
  static const CNewFightCardView* lit(const engine::Node* node) {
    // A card answers for itself and its children are not searched; for other nodes the first lit
    // card found depth first is returned, and null if there is none.
    if (const auto* card = engine::as<const CNewFightCardView>(node)) return shows(*card, "sprite_redbounder") ? card : nullptr;
    for (const auto& child : node->children())
      if (const auto* card = lit(child.get())) return card;
    return nullptr;
  }
};

TEST_F(FightRound, BringsOneNinjaAfterTheOtherToTheMiddle) {
  const std::vector<int> mine{55, 26, 57}, enemys{201, 202, 203};
  open(mine, enemys, roundWith(500, 600));
  for (size_t i = 0; i < 3; ++i) {
    for (const auto& [side, team] : {std::pair(Fight::kMine, mine), std::pair(Fight::kEnemy, enemys)}) {
      FightTableView& strip = fight->strip(side);
      strip.HighLightTarget();
      const CNewFightCardView* card = lit(&strip);
      ASSERT_TRUE(card);
      // x 82 is the middle of a card 164 wide; the target of either side must stand at the same
      // place.
      EXPECT_NEAR(card->toWorld({82, 0}).x, 343, 1);
      const auto picture = card->members.at("node_fightcardicon").children();
      ASSERT_EQ(picture.size(), 1u);
      EXPECT_EQ(engine::as<engine::Sprite>(picture[0].get())->frame(), engine::Frames::get(pictureOf(team[i])));
      EXPECT_EQ(strip.GetVal(), side == Fight::kMine ? 500 : 600);
      // The beaten card loses its light at once. MoveNext() then brings up the next one, which is
      // given the half second below to arrive.
      strip.SetTargetDead();
      EXPECT_FALSE(lit(&strip));
      strip.MoveNext();
    }
    d.step(0.5);
  }
  for (int i = 0; i < 5; ++i) {          // a reply with more rounds than ninjas
    for (const int side : {Fight::kMine, Fight::kEnemy}) fight->strip(side).SetTargetDead(), fight->strip(side).MoveNext();
    d.step(0.5);
  }
  // With nobody left to fight the strip's value is 0, and the extra calls before must not upset
  // it.
  EXPECT_EQ(fight->strip(Fight::kMine).GetVal(), 0);
}

TEST_F(FightRound, HurtsAllWhoAreStillToFight) {
  open({55}, {201, 202, 203}, roundWith(1, 2));
  FightTableView& strip = fight->strip(Fight::kEnemy);
  // The first of three is beaten and passed, so the 300 may hit only the other two.
  strip.SetTargetDead();
  strip.MoveNext();
  d.step(0.5);
  strip.ShowAllHurtAnim(300);
  EXPECT_EQ(strip.GetHurtValue(), -300);
  std::vector<std::string> hurts;
  const std::function<void(const engine::Node*)> collect = [&](const engine::Node* node) {
    if (const auto* card = engine::as<const CNewFightCardView>(node)) return hurts.push_back(textOf(*card, "label_hurtval"));
    for (const auto& child : node->children()) collect(child.get());
  };
  collect(&strip);
  EXPECT_EQ(std::count(hurts.begin(), hurts.end(), "-300"), 2);
}

TEST_F(FightRound, ShakesTheOneWhoIsStruckAndLeavesItInItsPlace) {
  open({55}, {201}, roundWith(1, 2));
  for (const auto& [attacker, struck] : {std::pair(Fight::kMine, Fight::kEnemy), std::pair(Fight::kEnemy, Fight::kMine)}) {
    fight->strip(struck).HighLightTarget();
    const CNewFightCardView* card = lit(&fight->strip(struck));
    const engine::Point rest = card->position();
    fight->m_skillSide = attacker;
    fight->playSkillEffect("animations/skill_slash.ccbi", nullptr, false);
    float highest = 0;
    // Measures over thirty frames how far the card rises above its place.
    for (int i = 0; i < 30; ++i) d.frame(), highest = std::max(highest, card->position().y - rest.y);
    EXPECT_GT(highest, 3);
    fight->hideSkillEffect();            // before its hit has ended
    d.step(0.5);
    EXPECT_EQ(card->position(), rest);
  }
}

TEST_F(FightRound, ShowsWhoRestrainsWhom) {
  // The flag speaks for the attacker: 1 weakens the enemy with role 0 and the player with role 1,
  // and -1 turns both round. The limit of 120 is shown as a loss, -120.
  const struct { int role, flag; const char *label, *icon; } cases[] = {
    {0, 1, "label_limitenemyval", "core_combat_32"}, {0, -1, "label_limitmyval", "core_combat_14"},
    {1, 1, "label_limitmyval", "core_combat_14"}, {1, -1, "label_limitenemyval", "core_combat_32"},
  };
  FightRoundData round;
  round.m_attackattri = 2;
  round.m_defensattri = 4;
  round.m_limitvalue = 120;
  for (const auto& expected : cases) {
    // The result data is shared by the cases, and the teams and rounds of the former one must not
    // remain.
    data.dravik_Clear();
    data.dravik_SetAttackType(expected.role);
    round.m_causelimit = expected.flag;
    fight = engine::make<Fight>();
    open({55}, {201}, round);
    fight->initLimitData();
    fight->run(Fight::kRestraint, "showprops");
    fight->run(Fight::kEffectText, "showLimitMyEffect");
    EXPECT_EQ(d.text(expected.label), "-120");
    EXPECT_EQ(engine::as<engine::Sprite>(d.node("sprite_limiticon"))->frame(), engine::Frames::get(expected.icon));
    fight->removeFromParent();
  }
}

// The playback waits for each of them.
TEST_F(FightRound, ReportsTheEndOfEverySequence) {
  FightRoundData round = roundWith(900, 800);
  round.m_attackninja = 55;
  round.m_defenseninja = 201;
  round.m_skillDataID = 27;
  round.m_enemyskillDataID = 23;
  round.m_chakraattack = 163;
  open({55}, {201}, round);
  data.SetMyMasterPetid(1);
  // Clears the names first, so an end reported within the starting call does not count. Then it
  // waits up to 30 steps of 0.1 seconds and expects the name exactly once.
  const auto ends = [&](const char* sequence) {
    fight->ended.clear();
    for (int i = 0; i < 30 && !std::count(fight->ended.begin(), fight->ended.end(), sequence); ++i) d.step(0.1);
    EXPECT_EQ(std::count(fight->ended.begin(), fight->ended.end(), sequence), 1) << sequence;
  };
  // The last field is the sequence whose end is awaited: the skill panels start with showskill and
  // must go on to closeskill by themselves.
  const struct { Fight::Panel panel; const char *sequence, *last; } panels[] = {
    {Fight::kIntro, "hexinvs", "hexinvs"}, {Fight::kRestraint, "showprops", "showprops"}, {Fight::kMySkill, "showskill", "closeskill"},
    {Fight::kEnemySkill, "showskill", "closeskill"}, {Fight::kRay, "showray", "showray"}, {Fight::kPetShow, "petSkill3", "petSkill3"},
    {Fight::kEnemyStripHit, "petSkill", "petSkill"}, {Fight::kMyStripHit, "petSkill", "petSkill"},
    {Fight::kEffectText, "showMySkillEffect", "showMySkillEffect"}, {Fight::kEffectText, "showEnemySkillEffect", "showEnemySkillEffect"},
    {Fight::kEffectText, "showLimitMyEffect", "showLimitMyEffect"}, {Fight::kEffectText, "showLimitEnemyEffect", "showLimitEnemyEffect"},
  };
  for (const auto& shown : panels) fight->run(shown.panel, shown.sequence), ends(shown.last);
  for (const int side : {Fight::kMine, Fight::kEnemy}) {
    fight->showPetSkill(side), ends("petSkill2");
    fight->strip(side).ShowPreSkillAnim(), ends("preskill");
    fight->strip(side).ShowHurtAnim(-5), ends("showhurtval");
    // Chooses whose skill the effect belongs to; the round names one for each side.
    fight->m_skillSide = side;
    fight->showSkillEffect(), ends("SkillEffectComplete");
    fight->hideSkillEffect();
  }
}

TEST_F(FightRound, AnnouncesANinjutsu) {
  FightRoundData round;
  round.m_attackninja = 55;
  round.m_skillDataID = 27;
  round.m_chakraattack = 163;
  round.m_chakraval = 9;
  open({55}, {201}, round);
  fight->initMySkillData();
  fight->run(Fight::kMySkill, "showskill");
  // Name and words come from the tables by the round's ids 27 and 55, the two bonuses from the
  // round itself.
  EXPECT_EQ(d.text("label_ninjustuname"), tableRow<Struct_Ninjutsuinfo>(27).m_ninjutsuName);
  EXPECT_EQ(d.text("label_ninjawords"), tableRow<Struct_Ninjainfo>(55).m_ninjafightwords);
  EXPECT_EQ(d.text("label_addattack"), "忍术攻击+163");
  EXPECT_EQ(d.text("label_addchackra"), "忍术灵力+9");
}

// An effect is drawn for the player's side. For the enemy's it has a variant or is turned; what is missing is left out.
TEST_F(FightRound, TurnsAnEffectToTheOtherSide) {
  // A scale of 0 marks the cases in which no effect may appear. The storm has a layout of its own
  // for the enemy and keeps scale 1; the slash has none and is turned by -1.
  const struct { int side; const char* effect; float scale; const char* layout; } cases[] = {
    {Fight::kMine, "skill_storm.ccbi", 1, "skill_storm"}, {Fight::kEnemy, "skill_storm.ccbi", 1, "skill_storm2"},
    {Fight::kEnemy, "skill_slash.ccbi", -1, "skill_slash"}, {Fight::kEnemy, "nothing.ccbi", 0, ""}, {Fight::kMine, "", 0, ""},
  };
  FightRoundData round;
  // Both sides use skill 27, so changing that one table row below serves every case.
  round.m_skillDataID = round.m_enemyskillDataID = 27;
  open({55}, {201}, round);
  for (const auto& expected : cases) {
    Struct_Ninjutsuinfo skill = tableRow<Struct_Ninjutsuinfo>(27);
    skill.m_effectid = expected.effect;
    put(skill);
    fight->m_skillSide = expected.side;
    fight->showSkillEffect();
    const engine::Node* effect = fight->members.at("node_animcontent").childByTag(117);
    ASSERT_EQ(bool(effect), expected.scale != 0) << expected.effect;
    if (!effect) continue;
    EXPECT_EQ(effect->children()[0]->scaleY(), expected.scale);
    EXPECT_EQ(effect->children()[0]->layoutName(), expected.layout);
    // Without this the next case could find the old effect by its tag.
    fight->hideSkillEffect();
  }
}

}
