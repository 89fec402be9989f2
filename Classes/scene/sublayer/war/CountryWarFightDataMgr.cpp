/*
 * Attacks in the country war on a timer while it is active, and records what each fight brings.
 * The two offers hook Activate and TimerUpdate to features; TimerUpdate sends the attacks and the
 * replies end in readFight. A reply can also switch the attacks off. Readers get a fight only when
 * it is not being written.
 */
#include "scene/sublayer/war/CountryWarFightDataMgr.h"
#include "Features.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/RequestForm.h"
#include "utils/XmlReader.h"

using Manager = CCountryWarFightDataMgr;

static const Offer start(features.startAutoWar, [] { Manager::get().Activate(); });
static const Offer tick(features.everySecond, [] { Manager::get().TimerUpdate(); });

enum { kAttack = 4102, kWarIsOver = 150006 };

void addWarFeats(CFightResultData& fight, const XmlElement& reply) {
  fight.dravik_AddExtData("feat", 10);
  fight.dravik_AddExtData("kills", reply.child("CountryWar").attribute("batter").number());
}

void Manager::TimerUpdate(float) {
  constexpr int secondsPerAttack = 6;
  // The count also runs while inactive, so the first attack comes within six ticks of Activate,
  // not always after a full six.
  if (++m_ticks % secondsPerAttack == 0) SendRequest();
}

// A failed attack waits to be sent again; until then there is no other one.
void Manager::SendRequest() {
  if (!m_isActive || (m_attack && m_attack->GetState() == CKVRequest::Failed)) return;
  m_attack = RequestForm(this, CPlayerDataMgr::get().lifetime()).command(kAttack).common().type(kAttack).background().sendToArea("/kv_w_warnew");
}

void Manager::onHttpRequestCompleted(CKVRequest* request) {
  const XmlReply reply(request->GetResponseData());
  // Tested before succeeded(), so that a refusal with this code still stops the attacks.
  if (reply.codeNumber() == kWarIsOver) Inactivate();
  if (!reply.succeeded()) return;
  // A last fight that leaves no time is still read below.
  if (reply.root().child("CountryWar").attribute("resttime").number(1) < 1) Inactivate();
  readFight(reply.root());
}

void Manager::readFight(const XmlElement& reply) {
  LockWriteData();
  CFightResultData& fight = *GetWriteData();
  fight.dravik_InitFromXML(reply);
  fight.dravik_SetFightType(FT_COUNTRYWAR);
  addWarFeats(fight, reply);
  ++(fight.dravik_IsWin() ? m_wins : m_losses);
  m_enemy = fight.dravik_GetEnemyName();
  UnlockWriteData();
  CPlayerDataMgr::get().dravik_AddDataFromReward(*fight.dravik_GetRewardData());
}

CFightResultData* Manager::GetWriteData() {
  // A new object for each fight: one handed out earlier lives on in m_read.
  m_written = std::make_shared<CFightResultData>();
  return m_written.get();
}

const CFightResultData* Manager::GetReadData() {
  if (m_isWriting) return nullptr;
  m_read = m_written;
  return m_read.get();
}
