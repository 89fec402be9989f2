/*
 * Shows how the country war stands, with both countries' best players and a chest to open. The
 * state must be set before init, which picks the headline and the win or lose picture by it. The
 * rankings are loaded and drawn by the base class; only the chest's command is handled here, and
 * its silver is shown in an animation.
 */
#include "scene/dlg/war/CountryWarProgressDialog.h"
#include "engine/base/Text.h"
#include "gameobj/ProfileData.h"
#include "gameobj/TakenAward.h"
#include "network/server/RequestForm.h"
#include "strings/UiText.h"
#include "ui/AnimLayer.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

static constexpr int kChest = 8200;      // command
static constexpr int kHeadlines = 93;    // menu texts, one for each state

bool CCountryWarProgressDialog::init() {
  openDialog("countrywar/CountryWarProgressDialog");
  LoadMyCountryRank();
  InitUI();
  return true;
}

engine::ControlCallback CCountryWarProgressDialog::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CCountryWarProgressDialog;
  return engine::pick(this, target, name, {{"dialogClose", &V::onBtnClose}, {"clickTreasureChest", &V::onChestClick}});
}

void CCountryWarProgressDialog::InitUI() {
  // The six rows stay hidden until both rankings have come and the base class shows them again.
  for (int row = 1; row <= 6; ++row) showNode(engine::format("node_container%d", row), false);
  showNode("sprite_win_result", m_state == kCountryWon);
  showNode("sprite_lose_result", m_state == kCountryLost);
  // The text is itself a pattern that takes the union's name. The state selects it: 93 when won,
  // 94 when lost, 95 while the war goes on.
  setLabelText("label_progress_info", engine::format(menuText(kHeadlines + m_state), CProfileData::GetUnionName(false)));
}

void CCountryWarProgressDialog::onChestClick(engine::Object*, unsigned) {
  RequestForm(this).command(kChest).common().busy().sendToArea("/kv_w_warresultnew");
}

void CCountryWarProgressDialog::onHttpRequestCompleted(CKVRequest* request) {
  // Ranking replies arrive here too and must reach the base class, which asks for the enemy's list
  // after the player's own.
  if (request->GetCMD() != kChest) return WarSidesDialog::onHttpRequestCompleted(request);
  const PageReply reply(request);
  if (reply.succeeded()) readChest(reply.root());
}

void CCountryWarProgressDialog::readChest(const XmlElement& reply) {
  showSilver(takeAward(reply.child("award")).m_silver);
  MainMenuPort::get().refreshHeader();
}

void CCountryWarProgressDialog::showSilver(int silver) {
  engine::Frame* picture = engine::Frames::get("experience_16");
  // Checked before the animation starts, so that none plays without its picture.
  if (!picture) return;
  CAnimLayer* animation = CAnimLayer::show(getNode("layer_anim"), "animations/ShowRewardAnim", "showreward", true);
  if (!animation) return;
  animation->setFrame("sprite_rewardtype", picture);
  animation->setLabelText("label_rewardvalue", silver);
}
