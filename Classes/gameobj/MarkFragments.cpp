/*
 * Keeps the player's mark fragments and running merges, filled from a server reply and then
 * changed on the device. Entries live in one map for good, while a second map points to those that
 * count now. Clearing empties the second, so pointers held by views stay valid and find new values
 * once the same mark is set again.
 */
#include "gameobj/MarkFragments.h"
#include "utils/XmlReader.h"

void CPlayerMarkFragment::dravik_SetData(CPlayerMark* mark, int count) {
  m_mark.reset(mark);
  m_count = count;
}

void CPlayerMergeMark::dravik_SetData(CPlayerMark* mark, int restTime) {
  m_mark.reset(mark);
  m_restTime.set(restTime);
}

template<class Entry> Entry* CPlayerMarkFragmentsMgr::Entries<Entry>::find(int markId) const {
  const auto found = m_current.find(markId);
  return found == m_current.end() ? nullptr : found->second;
}

// The entry is reused but its mark is replaced, so a pointer taken earlier from dravik_GetMark
// ends here.
template<class Entry> void CPlayerMarkFragmentsMgr::Entries<Entry>::set(int markId, int value) {
  auto mark = std::make_unique<CPlayerMark>();
  mark->dravik_InitWithData(tableRow<Struct_Markinfo>(markId));
  // Makes the entry on first use. A std::map does not move its elements, so the address may be
  // kept.
  Entry& entry = m_all[markId];
  entry.dravik_SetData(mark.release(), value);
  m_current[markId] = &entry;
}

// The bodies are in this file while the header's getters call find from others, so both kinds must
// be instantiated here.
template class CPlayerMarkFragmentsMgr::Entries<CPlayerMarkFragment>;
template class CPlayerMarkFragmentsMgr::Entries<CPlayerMergeMark>;

void CPlayerMarkFragmentsMgr::dravik_InitPlayerMarksFromXMl(const XmlElement& reply) {
  if (!reply) return;
  dravik_Clear();
  for (const XmlElement& chip : reply.child("chiplist").childrenFrom("chip")) dravik_AddFragmentFromXML(chip);
  for (const XmlElement& mark : reply.child("markmerge").childrenFrom("mark")) dravik_AddMergeMarkFromXML(mark);
}

void CPlayerMarkFragmentsMgr::dravik_AddFragmentFromXML(const XmlElement& chip) {
  if (chip) m_fragments.set(chip.child("id").number(), chip.child("count").number());
}

void CPlayerMarkFragmentsMgr::dravik_AddMergeMarkFromXML(const XmlElement& mark) {
  if (mark) m_merges.set(mark.child("id").number(), mark.child("resttime").number());
}

void CPlayerMarkFragmentsMgr::dravik_AddFragment(int markId) {
  // A count of 0 is still an entry and rises to 1 in place.
  if (CPlayerMarkFragment* fragment = dravik_GetFragment(markId)) fragment->dravik_IncCount();
  else m_fragments.set(markId, 1);
}

void CPlayerMarkFragmentsMgr::dravik_Clear() {
  m_fragments.clear();
  m_merges.clear();
}

void CPlayerMarkFragmentsMgr::countDown() {
  for (const auto& [markId, merge] : m_merges.current()) merge->dravik_DecRestTime();
}
