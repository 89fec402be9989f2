/*
 * Runs the page of the player's two teams: tabs choose which one is shown, a tick marks the active
 * one, and a list holds a CMyGroupCardView for each row. The team shown and the active team are
 * separate: m_team steers the rows and the set buttons, while the guide looks at the active team.
 * On the way in, init first settles the team and any change chosen on the card list, and then
 * builds the rows. Later changes arrive in onTeamsChanged, which redraws the parts concerned.
 */
#include "scene/sublayer/team/MyGroupView.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "engine/scene/Sprite.h"
#include "gameobj/CardPictures.h"
#include "gameobj/ConfigMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerMark.h"
#include "scene/MenuCreator.h"
#include "scene/dlg/guide/GuidedStep.h"
#include "script/LuaProxy/LuaHelper.h"
#include "strings/UiText.h"
#include "ui/GreyShader.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include "ui/Tabs.h"
#include <algorithm>

using engine::Node;
using engine::Sprite;

static const MenuCreator<CMyGroupView> creator(E_GAMEGROUPVIEW);

// The order is the number of the team, 0 for the first and 1 for the second, as showTeam passes it
// to choose.
static constexpr Tabs kTeams{"ctrl_firstTeam", "ctrl_secondTeam"};

bool CMyGroupView::init() {
  addLayout("sub_ui/ListMyTeamView");
  // The comparison gives 0 or 1, so an active id other than 1 opens the first team.
  m_team = profile().m_activeTeamId == 1;
  // Has to run before the list is shown, because it may replace m_team, from which the rows are to
  // be filled.
  InitMessger();
  m_list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()},
              [] { return CMyGroupCardView::rows(); },
              [this](CMyGroupCardView& card, int index) {
                card.SetGroupView(this);
                card.SetIndex(index);
              });
  m_list.setScrolled({0, float(initData("offsety"))});  // to where the player left it
  InitUI();
  CUserGuideManager::get().SetDelegate(this);
  // Comes last, since the guide needs the finished list and the members of the layout to point at.
  onStepNext();
  return true;
}

void CMyGroupView::onExit() {
  profile().m_selectTeamId = -1;
  ISubMenu::onExit();
}

// Back from the choice of a card, the page first has the team changed.
void CMyGroupView::InitMessger() {
  if (initData("from") != E_GAMEOBJLISTVIEW) {
    if (player().dravik_GetActiveTeam()->dravik_GetNeedReload()) TeamRequests::reload();
    return;
  }
  m_team = initData("teamid") == 1;
  // A select of -1 means that the player came back without a choice. The team has still been
  // restored above, so the page reopens on the one that was being changed.
  if (initData("select") != -1) TeamRequests::change(TeamChange::chosenFor(*this), true);
}

void CMyGroupView::InitUI() {
  InitNormalHeader();
  setTouch(engine::TouchMode::All);
  showTeam(m_team);
  showActiveTeam();
}

void CMyGroupView::showTeam(int team) {
  m_team = team;
  // The profile carries the shown team as well, and onExit sets it back to -1.
  profile().m_selectTeamId = team;
  kTeams.choose(*this, team);
  initSuitBtnAnim();
}

void CMyGroupView::showActiveTeam() {
  showNode("sprite_gou1", profile().m_activeTeamId == 0);
  showNode("sprite_gou2", profile().m_activeTeamId != 0);
}

void CMyGroupView::onTeamsChanged(Change change) {
  // A switch of the active team moves the tick and leaves the rows alone, as they depend on the
  // team shown.
  if (change == ActiveTeam) showActiveTeam();
  else m_list.refresh();
  if (change != AllPlaces) initSuitBtnAnim();
}

// ---- the sets of the team

void CMyGroupView::initSuitBtnAnim() {
  // The old pictures go first, because the fields are overwritten below and would no longer lead
  // to them.
  if (m_colorSuitSprite) m_colorSuitSprite->removeFromParent();
  if (m_levelSuitSprite) m_levelSuitSprite->removeFromParent();
  m_colorSuitSprite = showSet(TeamSet::ByQuality, "color_suit_btn", "label_color_num");
  m_levelSuitSprite = showSet(TeamSet::ByLevel, "level_suit_btn", "label_level_num");
}

static engine::Frame* setPicture(const TeamSet& set) {
  static constexpr const char* frames[][4] = {{"suit_green", "suit_blue", "suit_purple", "suit_orange"},
                                              {"suit_sun_green", "suit_sun_blue", "suit_sun_purple", "suit_sun_purple"}};
  // Grades count from 1 and columns from 0, with grade 0 sharing the first column. A level set of
  // grade 3 takes column 2, suit_sun_purple, and grade 4 has the same picture. The table has no
  // column for a higher grade.
  return Picture{"ccbResources/suit.plist", frames[set.kind == TeamSet::ByLevel][std::max(set.grade() - 1, 0)]}.load();
}

Sprite* CMyGroupView::showSet(TeamSet::Kind kind, const char* place, const char* number) {
  namespace act = engine::act;
  const TeamSet set = TeamSet::of(*player().dravik_GetTeamByIndex(m_team), kind);
  showNode(number, set.active);
  if (const auto* row = set.row()) setLabelText(number, int(row->m_suit_num));

  Node *top = getNode("team_bk_top"), *holder = getNode(place);
  // The picture is made only if both nodes exist. A null result is stored in the field, where
  // initSuitBtnAnim and touchesBegan test for it.
  Sprite* icon = top && holder ? Sprite::create(setPicture(set)) : nullptr;
  if (!icon) return nullptr;
  holder->setVisible(false);
  // The holder lends its position and anchor and is then hidden. The sprite hangs on team_bk_top
  // with that position unconverted, so the two nodes have to share coordinates.
  icon->setPosition(holder->position());
  icon->setAnchor(holder->anchor());
  setGrey(icon, !set.active);
  engine::Action* beat = act::scaleBy(0.2f, 1.1f);
  // A beat of 0.2 seconds up to 1.1 and 0.2 back, done twice, takes 0.8 seconds. With the pause of
  // 1.5 a round lasts 2.3 seconds.
  icon->run(act::forever(act::sequence({act::repeat(act::sequence({beat, act::reverse(beat)}), 2), act::delay(1.5f)})));
  top->addChild(icon, 1);
  // Lifted above the sprite, which was added at 1 and would otherwise cover the number.
  if (Node* label = getNode(number)) label->setZ(2);
  return icon;
}

void CMyGroupView::touchesBegan(const std::vector<engine::Touch*>& touches) {
  // These pictures are plain sprites, not controls, so the page tests the touch itself. The first
  // finger alone counts, and the colour set is tested first.
  const engine::Point at = touches.front()->location();
  if (m_colorSuitSprite && m_colorSuitSprite->containsWorld(at)) onBtnColorSuit();
  else if (m_levelSuitSprite && m_levelSuitSprite->containsWorld(at)) onBtnLevelSuit();
}

void CMyGroupView::onBtnColorSuit() {
  PlayEffectBySoundId(SOUND_BUTTON);
  LuaHelper::callLuaScript("activitySubmenHelper.lua", "ShowColorSuitView");
}

void CMyGroupView::onBtnLevelSuit() {
  PlayEffectBySoundId(SOUND_BUTTON);
  LuaHelper::callLuaScript("activitySubmenHelper.lua", "ShowLevelSuitView");
}

// ---- buttons

engine::ControlCallback CMyGroupView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CMyGroupView;
  return engine::pick<View>(this, target, name, {{"BtnBack", &View::onBtnBack}, {"BtnFirstTeam", &View::onBtnSelectTeam},
    {"BtnSecTeam", &View::onBtnSelectTeam}, {"BtnActiveTeam", &View::onBtnActiveTeam}, {"BtnDesc", &View::onBtnDesc}});
}

void CMyGroupView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_DEFAULTMENU); }
void CMyGroupView::onBtnDesc(engine::Object*, unsigned) {
  LuaHelper::callLuaScript("ShowCommonDialogBox.lua", "showDialogBoxForActiveTeam");
}

void CMyGroupView::onBtnSelectTeam(engine::Object* sender, unsigned) {
  constexpr int neededLevel = 211, tooLow = 317;
  const int needed = CConfigMgr::dravik_GetValue(neededLevel);
  // A level equal to the needed one is enough. Below it both tabs are refused before anything
  // changes, so the page stays on its team.
  if (profile().m_level < needed) return MainMenuPort::get().ShowTextTip(engine::format(menuText(tooLow), needed));
  // The team is switched before the reload, because the rows ask the page for it as they are
  // filled.
  showTeam(kTeams.pressed(*this, sender, m_team));
  m_list.reload();
}

// ---- the guide

// Whether there is something to put there.
static bool canFill(int index, int position) {
  const CTeamCard* place = player().dravik_GetActiveTeam()->dravik_GetTeamCardByIndex(index);
  const int kind = position == CTeamCard::Ninja ? e_obj_ninja : position == CTeamCard::Mark ? e_obj_marks : e_obj_weapon;
  // The place must exist and be empty, and the player must own a card of the kind. Positions other
  // than ninja and mark are counted as weapons.
  return place && !place->dravik_GetCard(position) && player().dravik_GetObjCount(kind) > 0;
}

void CMyGroupView::onStepNext() {
  using Step = GuidedStep;
  const bool isAlone = canFill(1, CTeamCard::Ninja);
  // A step with a condition names the step to take when it fails: 14 and 15 go to 17 when no
  // second ninja can be placed, and the weapon and mark steps go to 19 in their own guides. The
  // number before it is the row to point at, 1 for the second ninja and 0 for the gear of the
  // first.
  showGuidedStep({
    {1, 14, Step::Tip, isAlone, 0, 17}, {1, 15, Step::Row, isAlone, 1, 17}, {1, 17, Step::Tip}, {1, 18, Step::Bar},
    {5, 5, Step::Row}, {5, 17, Step::Row, canFill(0, CTeamCard::Weapon), 0, 19}, {5, 19, Step::Bar},
    {10, 17, Step::Row, canFill(0, CTeamCard::Mark), 0, 19}, {10, 19, Step::Tip}, {10, 20, Step::Bar},
    {20, 8, Step::PlainRow}, {20, 9, Step::Tip}, {20, 10, Step::Tip}, {20, 11, Step::Bar},
    {30, 10, Step::Row}, {40, 8, Step::Row}}, members, m_list.view());
}
