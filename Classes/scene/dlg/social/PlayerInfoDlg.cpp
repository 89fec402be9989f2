/*
 * Shows the player's own figures beside a list of the merit ranks. init loads the layout, sets up
 * the list once and then has InitUI run by a timer, so labels, bars and rest times are written
 * anew while the dialog is open. The figures are read from CPlayerDataMgr at that moment and not
 * kept here. The rank cells work apart from this: each holds a copy of its table row and writes it
 * in its own init.
 */
#include "scene/dlg/social/PlayerInfoDlg.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/server/ServerListMgr.h"
#include <limits>

static const Offer playerInfo(features.playerInfo, [] { return engine::created<PlayerInfoDlg>(); });

bool PlayerInfoCell::init() {
  // m_rank is read during init, so setMeritInfo has to come first; calling it later stores the row
  // without touching the labels.
  addLayout("dlg_ui/meritRankCell", 1);
  InitUI();
  return true;
}

void PlayerInfoCell::InitUI() {
  setLabelText("label_level", int(m_rank.m_id));
  setLabelText("label_meritname", m_rank.m_medalname);
  setLabelText("label_needHonor", int(m_rank.m_needmedal));
  setLabelText("label_attckAdd", int(m_rank.m_attackmax));
  setLabelText("label_defenseAdd", int(m_rank.m_defensemax));
  setLabelText("label_charkraAdd", int(m_rank.m_chakrasmax));
}

bool PlayerInfoDlg::init() {
  openDialog("dlg_ui/PlayerInfoDlg");
  // Cells count from 0 and table rows from 1: the first cell gets row 1, and with 20 ranks the
  // last one, index 19, gets row 20. The rows must therefore be numbered without gaps.
  m_ranks.show(this, {members.at("node_tabelContent"), members.at("node_cellcontent").contentSize()},
               [] { return unsigned(rowCount<Struct_Playemedal>()); },
               [](PlayerInfoCell& cell, int index) { cell.setMeritInfo(tableRow<Struct_Playemedal>(index + 1)); });
  addDelegate(m_ranks.view());
  InitUI();
  // The tick repeats all of InitUI, not just the times, so gold or experience that changes
  // meanwhile shows too.
  schedule(&PlayerInfoDlg::refreshRestTime, 1);
  return true;
}

engine::ControlCallback PlayerInfoDlg::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickDialogClose", &PlayerInfoDlg::onBtnClose}, {"clickClose", &PlayerInfoDlg::onBtnClose}});
}

void PlayerInfoDlg::InitUI() {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  showValues();
  showTimes();
  setFrame("sprite_merit_icon", engine::Frames::get(player.dravik_GetMeritIcon()));
  setFrame("sprite_viplevel", CGameObjElement::vipBadge(player.dravik_GetVipLevel()));
}

void PlayerInfoDlg::showValues() {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  // The profile and the active team are both dereferenced below, so they must exist before the
  // dialog opens.
  const CProfileData& profile = *player.dravik_GetPlayerInfoData();
  const auto range = [](int low, int high) { return engine::format("%d-%d", low, high); };
  const std::pair<const char*, std::string> texts[] = {
    {"label_areaname", CServerListMgr::get().GetSelectConfig().name}, {"label_playername", profile.m_name},
    {"label_meritname", tableRow<Struct_Playemedal>(player.dravik_GetMeritLevel()).m_medalname},
    {"label_attack", range(profile.m_attactlow, profile.m_attacthigh)},
    {"label_defense", range(profile.m_defenselow, profile.m_defensehigh)},
    {"label_charkraval", range(profile.m_chakralow, profile.m_chakrahigh)}};
  const std::pair<const char*, int> numbers[] = {
    {"label_honor", profile.m_warpower}, {"label_gold", profile.m_gold}, {"label_silver", profile.m_silver},
    {"label_merit", profile.m_meritexp}, {"label_level", profile.m_level},
    {"label_NinjaNum", player.dravik_GetActiveTeam()->dravik_GetMemberCount()}};
  for (const auto& [label, text] : texts) setLabelText(label, text);
  for (const auto& [label, number] : numbers) setLabelText(label, number);

  constexpr float any = std::numeric_limits<float>::max();
  // With the largest float as limit these two bars are not cut: 150 of 100 gives a scale of 1.5,
  // while the body bar stops at 1.
  showBar("label_expValue", "sprite_curexp", profile.m_exp, player.dravik_GetNextLevelExp(), any);
  showBar("label_fightValue", "sprite_curfight", profile.m_fightcount, player.dravik_GetMaxAttackCount(), any);
  showBar("label_bodyValue", "sprite_curbody", profile.m_bodyvalue, player.dravik_GetMaxBodyValue(), 1);
}

void PlayerInfoDlg::showBar(const char* label, const char* bar, int value, int maximum, float longest) {
  setLabelText(label, engine::format("%d/%d", value, maximum));
  // A maximum of 0 gives an empty bar instead of a division by zero. The cast keeps the fraction:
  // 30 of 120 is 0.25, where whole numbers would give 0.
  members.at(bar).setScaleX(maximum > 0 ? std::min(float(value) / float(maximum), longest) : 0);
}

void PlayerInfoDlg::showTimes() {
  const CPlayerDataMgr& player = CPlayerDataMgr::get();
  setLabelText("label_PkRestTime", player.dravik_GetPkRestTimeText());
  setLabelText("label_totalPkRestTime", player.dravik_GetTimeText(player.dravik_GetTotalPkRestTime()));
  setLabelText("label_EnergyRestTime", player.dravik_GetEnergyRestTimeText());
  setLabelText("label_totalEnergyRestTime", player.dravik_GetTimeText(player.dravik_GetTotalEnergyRestTime()));
}
