/*
 * Walks through the round table by consecutive ids and draws the reward of the current round. The
 * other methods learn from next whether a round follows and whether it belongs to the same story.
 */
#include "gameobj/PlayingRoundMgr.h"
#include "gameobj/TableRow.h"
#include <cmath>
#include <cstdlib>
#include <iterator>

const Struct_Roundinfo* CPlayingRoundMgr::next() const { return findRow<Struct_Roundinfo>(int(m_round.m_id + 1)); }

bool CPlayingRoundMgr::dravik_NextStep() {
  // Asked before m_round moves on, since afterwards it would be about the new round. On the
  // table's last round nothing moves and the result is false.
  const bool storyEnds = dravik_IsStoryEnd();
  if (const auto* row = next()) m_round = *row;
  return !storyEnds;
}

bool CPlayingRoundMgr::dravik_IsStoryEnd() const { return !next() || next()->m_storyid != m_round.m_storyid; }
bool CPlayingRoundMgr::dravik_IsAllEnd() const { return next(); }

void CPlayingRoundMgr::dravik_GetCurrentRoundName(std::string& name, std::string& description) const {
  // Rounds come in groups of six, and the first has the name. For id 9 the step is 2, so the name
  // comes from round 7.
  const unsigned step = (m_round.m_id - 1) % 6;
  const Struct_Roundinfo* first = step ? findRow<Struct_Roundinfo>(int(m_round.m_id - step)) : &m_round;
  if (!first) return;
  name = first->m_roundname;
  description = first->m_rounddesc;
}

std::pair<int, int> CPlayingRoundMgr::dravik_GetRoundRewardData() const {
  using Row = Struct_Roundinfo;
  constexpr std::uint32_t Row::*rewards[][2] = {  // value and rate, in the order of Reward
    {&Row::m_addexp, &Row::m_addexprate}, {&Row::m_addpower, &Row::m_addpowerrate}, {&Row::m_chestid, &Row::m_chestrate},
    {&Row::m_addgold, &Row::m_addgoldrate}, {&Row::m_addsilver, &Row::m_addsilverrate}};
  double total = m_round.m_norewardrate;
  for (const auto& reward : rewards) total += m_round.*reward[1];
  // The quotient is below 1, so the draw is a whole number below the total.
  const double drawn = std::floor(total * (double(lrand48()) / 2147483648.0));
  double sum = 0;
  for (int kind = Experience; kind < Nothing; ++kind) {
    sum += m_round.*rewards[kind][1];
    // With rates 10 and 20 and a total of 100, a draw of 25 passes 10 but not 30 and gives Energy.
    if (drawn <= sum) return {kind, int(m_round.*rewards[kind][0])};
  }
  return {Nothing, -1};
}
