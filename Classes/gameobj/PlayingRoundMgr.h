#pragma once
#include "Rows.h"
#include "Singleton.h"
#include <utility>

// The round that is being played, and the way through the round table.
class CPlayingRoundMgr : public Singleton<CPlayingRoundMgr> {
public:
  void dravik_InitWithData(const Struct_Roundinfo& round) { m_round = round; }
  void dravik_GetCurrentRoundInfo(Struct_Roundinfo& round) const { round = m_round; }
  int dravik_GetCurrentStep() const { return int(m_round.m_subroundid); }
  bool dravik_IsRoundEnd() const { return dravik_GetCurrentStep() == 6; }
  bool dravik_NextStep();           // false at the end of the chapter, which it also leaves
  bool dravik_IsStoryEnd() const;
  bool dravik_IsAllEnd() const;     // whether another round follows
  void dravik_GetCurrentRoundName(std::string& name, std::string& description) const;  // of its group of six

  enum Reward { Experience, Energy, Chest, Gold, Silver, Nothing };
  std::pair<int, int> dravik_GetRoundRewardData() const;  // a Reward drawn by its rate, and its value

private:
  const Struct_Roundinfo* next() const;

  Struct_Roundinfo m_round;
};
