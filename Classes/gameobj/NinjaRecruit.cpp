/*
 * Keeps the shop's recruits and counts down to their free draws. The server tells the seconds
 * left, which become a moment on the device's clock; SetNinjaRecruit turns a changed moment back
 * into a countdown. Bookings alter a copy of the state and hand it back the same way, so moment
 * and countdown change together.
 */
#include "gameobj/NinjaRecruit.h"
#include "Saturate.h"
#include "engine/base/Clock.h"
#include "gameobj/ConfigMgr.h"
#include "utils/XmlFields.h"
#include <algorithm>

static constexpr XmlField<Struct_NinjaRecruit> fields[] = {
  {"recruit_time", &Struct_NinjaRecruit::recruitTime}, {"recruit_yuanbao", &Struct_NinjaRecruit::price},
  {"recruit_limit", &Struct_NinjaRecruit::dailyLimit}, {"cur_recruit_count", &Struct_NinjaRecruit::drawCount},
  {"first_yuanbao", &Struct_NinjaRecruit::hasPaidDraw},
};

// A moment that is known already keeps its countdown: the clock may have been set back since.
void CPlayerNinjaRecruit::SetNinjaRecruit(const Struct_NinjaRecruit& state) {
  if (state.nextFreeTime != m_state.nextFreeTime)
    m_restTime.set(saturate(double(state.nextFreeTime - std::int64_t(engine::Clock::now()))));
  // Stored after the comparison, which needs the old moment.
  m_state = state;
}

void CPlayerNinjaRecruitMgr::InitPlayerNinjaRecruitFromXML(const XmlElement& reply) {
  if (!reply) return;
  // Views may still hold the old recruits, but bookings and countDown reach the new ones from here
  // on.
  dravik_Clear();
  for (const XmlElement& recruit : reply.child("shoplist").children("recruit")) AddNinjaInfoFromXML(recruit);
}

void CPlayerNinjaRecruitMgr::AddNinjaInfoFromXML(const XmlElement& recruit) {
  if (!recruit) return;
  Struct_NinjaRecruit state;
  readFields(recruit, fields, state);
  // A negative rest counts as free now. At clock 1000, a rest of 600 gives the moment 1600 and, in
  // SetNinjaRecruit, a countdown of 600 again.
  state.nextFreeTime = std::int64_t(engine::Clock::now()) + std::max(recruit.child("free_recruit_time_left").number(), 0);
  const Entry entry = std::make_shared<CPlayerNinjaRecruit>();
  entry->SetNinjaRecruit(state);
  SetPlayerNinjaRecruitByID(recruit.child("recruit_id").number(), entry);
}

CPlayerNinjaRecruitMgr::Entry CPlayerNinjaRecruitMgr::GetNinjaRecruitByID(int id) const {
  const auto found = m_entries.find(id);
  return found == m_entries.end() ? nullptr : found->second;
}

void CPlayerNinjaRecruitMgr::countDown() {
  // An entry may be null, since SetPlayerNinjaRecruitByID takes what it is given.
  for (const auto& [id, recruit] : m_entries)
    if (recruit) recruit->dravik_DecRestTime();
}

template<class Change> static void change(const CPlayerNinjaRecruitMgr::Entry& recruit, Change&& change) {
  if (!recruit) return;
  Struct_NinjaRecruit state = recruit->state();
  change(state);
  recruit->SetNinjaRecruit(state);
}

void CPlayerNinjaRecruitMgr::bookFreeDraw(int id) {
  change(GetNinjaRecruitByID(id), [id](Struct_NinjaRecruit& state) {
    state.drawCount = saturatedSum(state.drawCount, 1);
    // The draw just made is already in the count: with a limit of 5 and 4 earlier draws this is
    // the last one. The countdown then ends at once and isFree answers true, so drawCount must be
    // checked too.
    const bool hasEnded = id == kRecruitTickets && state.drawCount >= state.dailyLimit;  // the limit is all that still counts
    state.nextFreeTime = std::int64_t(engine::Clock::now()) + (hasEnded ? 0 : state.recruitTime);
  });
}

void CPlayerNinjaRecruitMgr::bookPaidDraw(int id) {
  // The moment of the next free draw is untouched, so its countdown runs on.
  change(GetNinjaRecruitByID(id), [](Struct_NinjaRecruit& state) { state.hasPaidDraw = 1; });
}

int tenDrawCost() {
  const int configured = CConfigMgr::dravik_GetValue(186);
  // A missing or senseless setting must not make the draw free.
  return configured > 0 ? configured : 3500;
}
