/*
 * Draws one fighter's card in a fight and plays its movements. SetRoundData stores the round and
 * rebuilds the look through InitUI, which picks one of three: empty place, beaten or alive. After
 * that the value can change without a rebuild, through SetFinalData and SetReConver. The strip
 * decides which side's figures and icons are used.
 */
#include "scene/sublayer/fight/FightCardView.h"
#include "engine/base/Saturate.h"
#include "engine/render/Shader.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "gameobj/CardPictures.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"
#include "utils/LabelHelper.h"
#include <algorithm>

using engine::Node;

// Lets setShader find the picture again among the children of its node.
static constexpr int kPictureTag = 110;
static const IconKind combatPictures = {{"npc/", ""}, {"npc/", ""}, "npc42_4_combat"};

// By quality.
static constexpr const char* fightcardFrames[] = {"core_combat_06", "core_combat_06", "core_combat_07", "core_combat_08",
                                                  "core_combat_09", "core_combat_10", "core_combat_11"};
static constexpr const char* fightcardbounderFrames[] = {"core_combat_24", "core_combat_24", "core_combat_26", "core_combat_27",
                                                         "core_combat_28", "core_combat_25", "core_combat_25"};
// By strip: while the player attacks, and while the player defends.
static constexpr const char* emptycardFrames[] = {"core_combat_05", "core_combat_04"};
// Both pairs are indexed by strip, and the second is the first swapped; showNinja picks the pair
// by m_role.
static constexpr const char* attackIcon[] = {"com_small_defense_icon", "com_small_attack_icon"};
static constexpr const char* attacktype1Icon[] = {"com_small_attack_icon", "com_small_defense_icon"};

// Thousands are cut, not rounded: 10000 stays 10000, 10001 becomes 10K and 12999 becomes 12K.
std::string GetEffetShowVal(int value) { return value > 10000 ? std::to_string(value / 1000) + "K" : std::to_string(value); }

bool CNewFightCardView::init() {
  // Lets init run again on the same card without stacking a second layout on the first.
  clearLayout();
  addLayout("core_combat/CoreFightCardView.ccbi");
  showNode("sprite_valbk", false);
  return true;
}

void CNewFightCardView::SetAnimDelegate(engine::AnimatorDelegate* delegate) {
  if (auto* sequences = timeline()) sequences->setDelegate(delegate);
}

// ---- looks

void CNewFightCardView::InitUI() {
  showNode("sprite_redbounder", false);
  // The old picture has to go first, as an empty place or an unknown ninja adds none to replace
  // it.
  members.at("node_fightcardicon").removeAllChildren();
  // A data id of 0 stands for a place without a fighter. For the others showNinja comes before the
  // beaten or alive look, since the shader set there must reach the new picture.
  if (!m_ninja.m_dataid) return showEmpty();
  showNinja();
  if (m_ninja.m_isdead) showBeaten();
  else showAlive();
}

void CNewFightCardView::showEmpty() {
  // The card may have been grey from a beaten fighter, and its frame stays visible here.
  setShader("ShaderPositionTextureColor");
  showBadge("sprite_cardframe", engine::Frames::pick(emptycardFrames, m_strip));
  for (const char* member : {"sprite_fightfail", "sprite_framebar", "sprite_valbk", "sprite_ninjacamp", "node_shadow_back",
                             "node_shadow_front", "node_inlay_frame", "sprite_bosstype"})
    showNode(member, false);
}

// Somebody the tables do not know has the plainest frame and no picture.
void CNewFightCardView::showNinja() {
  const auto ninja = tableRow<Struct_Ninjainfo>(m_ninja.m_dataid);
  if (ninja.m_id) showPicture(ninja.m_ninjaicon);
  showBadge("sprite_cardframe", engine::Frames::pick(fightcardFrames, int(ninja.m_quality)));
  if (auto* bar = members.find<engine::NineSlice>("sprite_framebar")) {
    // The size is kept and set again, so that the bar does not take on the size of its new frame.
    const engine::Size size = bar->contentSize();
    bar->setFrame(engine::Frames::pick(fightcardbounderFrames, int(ninja.m_quality)));
    bar->setContentSize(size);
  }
  showNode("sprite_bosstype", m_elite);
  setFrame("sprite_attacktype", engine::Frames::pick(m_role == 0 ? attackIcon : attacktype1Icon, m_strip));
  showElement(*this, "sprite_ninjacamp", m_ninja.m_attri);
  // The player's own strip shows the attack of the round, the other strip the defence.
  showValue(m_strip == kMyStrip ? m_round.m_attackvalue : m_round.m_defensevalue);
}

void CNewFightCardView::showPicture(const std::string& name) {
  const Picture fighter = combatPictures.picture(E_FRAMETYPE_SMALL, name + "_combat");
  auto* picture = engine::Sprite::create(fighter.load());
  // A picture that cannot be loaded leaves the card with its frame only.
  if (!picture) return;
  picture->setAnchor({});
  members.at("node_fightcardicon").addChild(picture, 0, kPictureTag);
}

void CNewFightCardView::showBeaten() {
  setShader("greysprite");
  for (const char* member : {"sprite_framebar", "node_shadow_back", "node_shadow_front", "node_inlay_frame"}) showNode(member, false);
  for (const char* member : {"sprite_fightfail", "sprite_valbk"}) showNode(member, true);
  // Writes the label alone; m_value keeps the figure that showNinja has just stored.
  setLabelText("label_effectval", 0);
}

void CNewFightCardView::showAlive() {
  setShader("ShaderPositionTextureColor");
  showNode("sprite_framebar", true);
  showNode("sprite_fightfail", false);
  // Keeps the value's background through a rebuild in the middle of a highlight.
  showNode("sprite_valbk", m_highlighted);
  for (const char* member : {"node_shadow_back", "node_shadow_front", "node_inlay_frame"}) showNode(member, true);
  CardFace::showGleam(*this, "node_shadow_back", CGameObjElement::dravik_SetCombatFrameShadowBack, m_ninja.m_starlevel);
  CardFace::showGleam(*this, "node_shadow_front", CGameObjElement::dravik_SetCombatFrameShadowFront, m_ninja.m_starlevel);
  showBadge("sprite_frame_corner1", CGameObjElement::dravik_GetTopInlayFrame(E_FRAMETYPE_SMALL, m_ninja.m_newlife));
  showBadge("sprite_frame_corner2", CGameObjElement::dravik_GetDownInlayFrame(E_FRAMETYPE_SMALL, m_ninja.m_newlife));
}

// An unknown key leaves the present shaders in place. The picture may be missing, but the three
// members below must be in the layout.
void CNewFightCardView::setShader(const char* key) {
  engine::Shader* shader = engine::Shaders::get(key);
  if (!shader) return;
  if (Node* picture = members.at("node_fightcardicon").childByTag(kPictureTag)) picture->setShader(shader);
  for (const char* member : {"sprite_framebar", "sprite_cardframe", "sprite_ninjacamp"}) members.at(member).setShader(shader);
}

// ---- the round

void CNewFightCardView::showValue(int value) {
  // This is the figure that SetReConver counts on from, kept in full because the label may show it
  // shortened.
  m_value = value;
  setLabelText("label_effectval", GetEffetShowVal(value));
}

void CNewFightCardView::SetRoundData(const FightRoundData& round) {
  // Stored first, because InitUI reads the round's values from m_round.
  m_round = round;
  InitUI();
}

void CNewFightCardView::SetFinalData() {
  // Taken as double so that the difference cannot overflow an int. With attack 500 and defence 300
  // the player's strip shows 200 and the other, at -200, shows 0. Only the label changes, not
  // m_value.
  const double margin = double(m_round.m_finalAttack) - m_round.m_finaldefense;
  setLabelText("label_effectval", GetEffetShowVal(std::max(0, engine::saturate(m_strip == kMyStrip ? margin : -margin))));
}

// Each change builds on the last and stops at 0: from 100, a change of -150 gives 0, and a
// following 30 gives 30.
void CNewFightCardView::SetReConver(int change) { showValue(std::max(0, engine::saturate(double(m_value) + change))); }

// ---- movement

void CNewFightCardView::HighLight() {
  m_highlighted = true;
  for (const char* member : {"sprite_redbounder", "sprite_valbk"}) showNode(member, true);
  play("showlight");
}

void CNewFightCardView::UnHighLight() {
  // The value's background is not hidden here; the next showAlive does that by this flag.
  m_highlighted = false;
  if (auto* sequences = timeline()) sequences->root()->stopAllActions();  // no report; what moves comes to rest
  showNode("sprite_redbounder", false);
}

void CNewFightCardView::RunAnim(const char* sequence, const char* label, int value) {
  // A value of 0 leaves the label's text as it is, and the sequence plays all the same.
  if (value) LabelHelper::setIntegerVal(getNode(label), value);
  play(sequence);
}
