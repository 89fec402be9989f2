#pragma once
#include <cstddef>
#include <vector>

class IGameCardBase;

// The cards that the player chooses to feed to another one of their kind.
class MaterialChoice {
public:
  using Cards = std::vector<IGameCardBase*>;
  static constexpr size_t kMost = 30;

  void offerFor(IGameCardBase* eater);   // what no team needs, the newest first; nothing is chosen. For null nothing
  const Cards& offered() const { return m_offered; }

  const Cards& chosen() const { return m_chosen; }  // in the order chosen
  bool isChosen(const IGameCardBase*) const;
  bool isFull() const { return m_chosen.size() >= kMost; }
  void add(IGameCardBase*);              // nothing when it is chosen already, not offered, or one too many
  void remove(IGameCardBase*);
  void addPlainOnes();                   // as many as possible of those that nobody will miss
  void clear() { m_chosen.clear(); }

  int exp() const;                       // what the eater gains
  int silver() const;                    // what it costs

private:
  Cards m_offered, m_chosen;
};
