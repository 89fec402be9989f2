/*
 * Builds requests that several features share, each through a RequestForm that is filled, given a
 * command number and sent before the method returns. The calls that lead into an area carry the
 * account's own credentials; the others carry the common fields, which KVRequestFiller reads back
 * from this object. The area therefore has to be set first, and common() adds nothing until a
 * session is stored.
 */
#include "network/server/NetUser.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "network/server/ServerListMgr.h"
#include "network/server/ServerLogin.h"
#include "ui/MainMenuPort.h"

// The area supplies address, id and pay zone, the environment's config supplies group and
// platform. User id and session stay as they were.
void CNetUser::UseSelectedServer() {
  const CServerListMgr& servers = CServerListMgr::get();
  const ServerInfoData area = servers.GetSelectConfig();
  const ServerConfig config = servers.GetServerConfig();
  m_domain = area.domain;
  m_areaID = area.id;
  m_payID = area.payzoneid;
  m_groupID = config.GroupID;
  m_platformID = config.Pt;
}

CKVRequest* CNetUser::RegistArea(int country, int card, const char* nick, CKVNetDelegate* receiver, engine::Object* owner) {
  CServerLogin& login = CServerLogin::get();
  // After a publisher login both the id and the session must come from that other account; a mixed
  // pair would not belong together.
  const bool throughPublisher = login.getLastLoginType() == kPublisherLogin;
  return RequestForm(receiver, owner)
      .add("Uin", throughPublisher ? login.getOtherAccountUin() : login.GetUserID())
      .add("Session", throughPublisher ? login.getOtherAccountSession() : login.GetSession())
      .add("Pt", m_platformID).add("ServerID", m_areaID).add("Country", country).add("Card", card).add("Nick", nick)
      .add("GroupID", m_groupID).command(2100).sendToArea("/kv_w_reg2");
}

CKVRequest* CNetUser::Login(const std::string& userName, const std::string& password, CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner)
      .add("UserName", userName).add("Password", password).add("Session", 1).command(2200).sendToArea("/kv_w_login2");
}

static RequestForm accountForm(int serverId, int pt, int groupId, CKVNetDelegate* receiver, engine::Object* owner) {
  const CServerLogin& login = CServerLogin::get();
  return RequestForm(receiver, owner).add("Uin", login.GetUserID()).add("Session", login.GetSession())
      .add("Pt", pt).add("ServerID", serverId).add("GroupID", groupId);
}

// Only serverId and pt come from the caller; the address and the group are those stored here, so
// the matching area has to be selected first.
CKVRequest* CNetUser::LoginArea(int serverId, int pt, CKVNetDelegate* receiver, engine::Object* owner) {
  return accountForm(serverId, pt, m_groupID, receiver, owner).command(2200).sendToArea("/kv_w_login2");
}

// The three version questions differ only in their command: 3, 1 or 4. They share request type
// 10000, so a common receiver can't tell them apart by type, but can by GetCMD().
CKVRequest* CNetUser::askVersion(int command, int serverId, int pt, CKVNetDelegate* receiver, engine::Object* owner) {
  const std::string url = CServerListMgr::get().GetVersionUrl();
  // An environment without a version address falls back to the account server.
  return accountForm(serverId, pt, m_groupID, receiver, owner).command(command).type(10000)
      .send(url.empty() ? GetConfigAeraURL() + "/kv_r_version" : url);
}

CKVRequest* CNetUser::LoadUpdate(int serverId, int pt, CKVNetDelegate* receiver, engine::Object* owner) {
  return askVersion(3, serverId, pt, receiver, owner);
}

CKVRequest* CNetUser::LoadVersion(int serverId, int pt, CKVNetDelegate* receiver, engine::Object* owner) {
  return askVersion(1, serverId, pt, receiver, owner);
}

CKVRequest* CNetUser::LoadForceUpdateVersion(int serverId, int pt, CKVNetDelegate* receiver, engine::Object* owner) {
  return askVersion(4, serverId, pt, receiver, owner);
}

CKVRequest* CNetUser::LoadNinjaList(CKVNetDelegate* receiver, engine::Object* owner) {
  const int team = CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_activeTeamId;
  return RequestForm(receiver, owner).common().command(1200).add("TeamId", team).sendToArea("/kv_r_ninjalist");
}

CKVRequest* CNetUser::LoadUserInfoData(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1301).add("HornFlag", MainMenuPort::get().getHornFlag()).sendToArea("/kv_r_mainpage");
}

CKVRequest* CNetUser::NewLoadUserInfoData(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1302).sendToArea("/kv_r_mainpage");
}

CKVRequest* CNetUser::LoadUserCards(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1300).sendToArea("/kv_r_bagage");
}

CKVRequest* CNetUser::LoadRouletteInfoData(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1400).sendToArea("/kv_r_wheel");
}

// Shares command 1400 with LoadRouletteInfoData and differs by path, so a receiver of both can't
// go by GetCMD() alone.
CKVRequest* CNetUser::LoadRoundInfo(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1400).sendToArea("/kv_r_adventure");
}

CKVRequest* CNetUser::LoadChapter(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1).sendToArea("/kv_w_pve");
}

// The command goes in before the common fields here, and since fields are sent in the order added,
// Cmd leads the body.
CKVRequest* CNetUser::LoadChapterList(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).command(7000).common().sendToArea("/kv_r_dup");
}

CKVRequest* CNetUser::LoadTowerRankList(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).command(7001).common().sendToArea("/kv_r_dup");
}

// The type repeats the command, 7200, so that the receiver can recognise the answer by
// GetRequestType(); without it the type would be -1.
CKVRequest* CNetUser::LoadWarPreview(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).command(7200).common().type(7200).sendToArea("/kv_r_warnew");
}

// Only starts a script; no request is returned, so a caller has nothing to attach the busy sign
// to.
void CNetUser::LoadActivityInfo() { features.runScript("reloadActivityData.lua"); }

CKVRequest* CNetUser::LoadMarkChip(CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1600).sendToArea("/kv_r_markchip");
}

CKVRequest* CNetUser::MergeMark(int markId, CKVNetDelegate* receiver, engine::Object* owner, bool useCash) {
  RequestForm form(receiver, owner);
  form.common().command(2800).add("MarkID", markId);
  // Without useCash the field is left out altogether rather than sent as 0.
  if (useCash) form.add("UseCash", 1);
  return form.sendToArea("/kv_w_markchip");
}

CKVRequest* CNetUser::FetchMark(int markId, CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(2801).add("MarkID", markId).sendToArea("/kv_w_markchip");
}

CKVRequest* CNetUser::PlunderList(int chipId, int times, CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(1700).add("Times", times).add("ChipID", chipId).sendToArea("/kv_r_pk");
}

// The command comes from the caller; PlunderList asks the same path with a fixed 1700 and a chip
// instead of a level.
CKVRequest* CNetUser::FightList(int command, int level, int times, CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).common().command(command).add("Times", times).add("Level", level).sendToArea("/kv_r_pk");
}

CKVRequest* CNetUser::Duel(const std::string& opponent, CKVNetDelegate* receiver, engine::Object* owner) {
  return RequestForm(receiver, owner).command(2701).add("ToUid", opponent).common().sendToArea("/kv_w_pvp");
}
