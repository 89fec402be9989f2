#include "FightResultData.h"
#include "PlayerDataMgr.h"
#include "Saturate.h"
#include "TableRow.h"
#include "utils/XmlReader.h"

void CFightResultData::dravik_Clear() {
  m_rounds.clear();
  for (Side* side : {&m_mySide, &m_enemySide}) {
    side->ninjas.clear();
    side->total = 0;
  }
  m_reward = {};
  m_enemy = {};
  m_fightType = kFightUnknown;
  m_myFightType = 0;
  m_result = -1;
  m_enemyVipLevel = -1;
  m_numbers.clear();
  m_texts.clear();
}

void CFightResultData::dravik_CalcAttackVal() {
  const auto add = [](int& total, int value) { total = saturatedSum(total, value); };
  for (Side* side : {&m_mySide, &m_enemySide}) {
    side->total = side->restrained = 0;
    for (const FightNinjaData& ninja : side->ninjas) add(side->total, ninja.m_attackvalue);
  }
  for (const FightRoundData& round : m_rounds) {
    const int flag = round.m_causelimit;
    if (flag == 1 || flag == -1)
      add((flag == 1) == (m_myFightType == 0) ? m_enemySide.restrained : m_mySide.restrained, round.m_limitvalue);
    add(m_mySide.total, round.m_chakraattack);
    add(m_mySide.total, round.m_attpetskillhurt);
    add(m_enemySide.total, round.m_enemychakraattack);
    add(m_enemySide.total, round.m_defpetskillhurt);
  }
}
