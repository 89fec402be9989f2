/*
 * Keeps a ninja's potential values, the changes offered by the last training and the ways to train
 * with their costs. First read takes over limits, values and ways, then readChanges notes a result
 * without touching the values, and saveTo applies it and gives the sums to the ninja.
 */
#include "gameobj/PotentialTraining.h"
#include "Saturate.h"
#include "gameobj/PlayerNinja.h"
#include "utils/XmlReader.h"
#include <algorithm>

// In the order of Attack, Defence and Chakra, whose numbers index this table too.
static constexpr struct { const char *element, *limit, *value, *change; } fields[] = {
  {"attack", "limit_att", "add_att", "att"}, {"defense", "limit_def", "add_def", "def"}, {"chakra", "limit_ckr", "add_ckr", "ckr"}};

// A negative limit counts as 0, because std::clamp needs a lower bound no greater than the upper.
static int within(int value, int limit) { return std::clamp(value, 0, std::max(limit, 0)); }

void PotentialTraining::read(const XmlElement& reply) {
  for (size_t i = 0; i < Count; ++i) {
    const XmlElement element = reply.child(fields[i].element);
    if (!element) continue;
    m_values[i].limit = element.attribute(fields[i].limit).number();
    m_values[i].value = within(element.attribute(fields[i].value).number(), m_values[i].limit);
  }
  const XmlElement list = reply.child("cost_list");
  if (!list) return;
  m_ways.clear();
  for (const XmlElement& cost : list.children("cost"))
    m_ways.push_back({cost.attribute("cost_id").number(), cost.attribute("name").text(), cost.attribute("type").number(),
                      cost.attribute("need_miyao").number(), cost.attribute("need_golden").number()});
  // The choice survives a new list unless its index no longer exists.
  if (!way()) m_chosen = 0;
}

void PotentialTraining::readChanges(const XmlElement& reply) {
  const XmlElement added = reply.child("add_num");
  for (size_t i = 0; i < Count; ++i) m_values[i].change = added.attribute(fields[i].change).number();
  m_pending = true;
}

bool PotentialTraining::isImproved() const {
  const auto grows = [](const Value& value) { return value.change > 0; };
  const auto falls = [](const Value& value) { return value.change < 0; };
  // Changes of 3, 0, 0 are an improvement; 5, -1, 0 and three zeros are not.
  return std::any_of(m_values.begin(), m_values.end(), grows) && std::none_of(m_values.begin(), m_values.end(), falls);
}

void PotentialTraining::saveTo(CPlayerNinja& ninja) {
  const auto saved = [this](size_t which) {
    Value& each = m_values[which];
    const int sum = saturatedSum(each.value, each.change);
    // The change is not named and so returns to 0; saving again would add nothing.
    each = {each.limit, within(sum, each.limit)};
    return sum;
  };
  ninja.setAttack_add(saved(Attack));
  ninja.setDefence_add(saved(Defence));
  ninja.setCha_add(saved(Chakra));
  m_pending = false;
}

void PotentialTraining::chooseNextPair() {
  const int pairs = int(m_ways.size() + 1) / 2;
  if (pairs == 0) return;
  // Goes round after the last pair and keeps the place within the pair. Of 5 ways with number 3
  // chosen, first is 4; number 5 does not exist, so 4 is taken.
  const int first = (m_chosen / 2 + 1) % pairs * 2;
  choose(at(first + m_chosen % 2) ? first + m_chosen % 2 : first);
}
