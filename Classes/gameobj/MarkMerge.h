#pragma once
#include "gameobj/TableRow.h"
#include <vector>

class CPlayerMergeMark;

// A mark that is made of fragments, and how far the player has come with it.
class MarkMerge {
public:
  enum State { Incomplete, Ready, Merging, Finished };

  explicit MarkMerge(int row = 0);       // of the table of merges; one that is missing stays incomplete
  int mark() const { return m_mark; }
  const std::vector<int>& fragments() const { return m_fragments; }
  State state() const;
  int restTime() const;                  // in seconds
  int owned() const;                     // finished marks of its kind
  bool lacksOnly(size_t fragment) const;  // and has all before it

  static int held(int fragment);         // -1 when the player has never had it

private:
  int m_mark = 0;
  std::vector<int> m_fragments;
};
