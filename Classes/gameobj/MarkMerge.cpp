/*
 * Reads from the table which fragments make a mark, and works out the player's progress with it.
 * The recipe is fixed at construction, but counts and rest time are asked of
 * CPlayerMarkFragmentsMgr on each call, so the state follows its changes.
 */
#include "gameobj/MarkMerge.h"
#include "gameobj/MarkFragments.h"
#include "gameobj/PlayerDataMgr.h"
#include <algorithm>

MarkMerge::MarkMerge(int key) {
  const auto* row = findRow<Struct_Markmerge>(key);
  if (!row) return;
  m_mark = int(row->m_id);
  // Empty slots are dropped, so an index counts the filled ones: slots 5, 0, 7 give index 1 to
  // fragment 7.
  for (const unsigned fragment : {row->m_markingtile1, row->m_markingtile2, row->m_markingtile3, row->m_markingtile4,
                                  row->m_markingtile5, row->m_markingtile6, row->m_markingtile7, row->m_markingtile8})
    if (fragment) m_fragments.push_back(int(fragment));
}

int MarkMerge::held(int fragment) {
  const CPlayerMarkFragment* entry = CPlayerMarkFragmentsMgr::get().dravik_GetFragment(fragment);
  return entry ? entry->dravik_GetCount() : -1;
}

// While a mark is being merged its fragments are still told of, though none may be left.
MarkMerge::State MarkMerge::state() const {
  const bool complete = std::all_of(m_fragments.begin(), m_fragments.end(), [](int fragment) { return held(fragment) >= 0; });
  // The test of m_mark is needed because all_of is true for an empty list, which is what a missing
  // row leaves.
  if (!m_mark || !complete) return Incomplete;
  if (!CPlayerMarkFragmentsMgr::get().dravik_GetMergeMark(m_mark)) return Ready;
  return restTime() > 0 ? Merging : Finished;
}

int MarkMerge::restTime() const {
  const CPlayerMergeMark* merge = CPlayerMarkFragmentsMgr::get().dravik_GetMergeMark(m_mark);
  return merge ? merge->dravik_GetRestTime() : 0;
}

int MarkMerge::owned() const { return CPlayerDataMgr::get().dravik_GetTargetCountByDataID(m_mark, e_obj_marks); }

// With counts 2, 1, 0, 0 this is true for index 2 and false for 3, as 2 is lacking before it. An
// index past the end answers false before it is used.
bool MarkMerge::lacksOnly(size_t fragment) const {
  if (fragment >= m_fragments.size() || held(m_fragments[fragment]) > 0) return false;
  return std::all_of(m_fragments.begin(), m_fragments.begin() + long(fragment), [](int other) { return held(other) > 0; });
}
