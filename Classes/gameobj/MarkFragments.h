#pragma once
#include "Saturate.h"
#include "Singleton.h"
#include "gameobj/Countdown.h"
#include "gameobj/PlayerMark.h"
#include <map>
#include <memory>

class XmlElement;

// How many fragments of a mark the player holds.
class CPlayerMarkFragment {
public:
  void dravik_SetData(CPlayerMark* mark, int count);  // takes the mark
  CPlayerMark* dravik_GetMark() const { return m_mark.get(); }
  int dravik_GetCount() const { return m_count; }
  void dravik_IncCount() { m_count = saturatedSum(m_count, 1); }
  void dravik_DecCount() { if (m_count > 0) --m_count; }

private:
  std::unique_ptr<CPlayerMark> m_mark;
  int m_count = 0;
};

// A mark that is being merged.
class CPlayerMergeMark {
public:
  void dravik_SetData(CPlayerMark* mark, int restTime);  // takes the mark
  CPlayerMark* dravik_GetMark() const { return m_mark.get(); }
  int dravik_GetRestTime() const { return m_restTime.left(); }  // in seconds
  int dravik_DecRestTime() { return m_restTime.tick(); }  // once a second
  int dravik_IncRestTime() { return m_restTime.set(m_restTime.left() + 1), m_restTime.left(); }

private:
  std::unique_ptr<CPlayerMark> m_mark;
  Countdown m_restTime;
};

// The player's mark fragments and merges under way, by mark id.
class CPlayerMarkFragmentsMgr : public Singleton<CPlayerMarkFragmentsMgr> {
public:
  void dravik_InitPlayerMarksFromXMl(const XmlElement& reply);
  void dravik_AddFragmentFromXML(const XmlElement& chip);
  void dravik_AddMergeMarkFromXML(const XmlElement& mark);
  void dravik_AddFragment(int markId);
  void dravik_Clear();
  void countDown();                      // once a second, while a page shows the merges

  // Null without an entry. Views may keep them: each mark has one entry, which lives as long as the manager.
  CPlayerMarkFragment* dravik_GetFragment(int markId) const { return m_fragments.find(markId); }
  CPlayerMergeMark* dravik_GetMergeMark(int markId) const { return m_merges.find(markId); }

private:
  template<class Entry> class Entries {
  public:
    Entry* find(int markId) const;
    void set(int markId, int value);
    void clear() { m_current.clear(); }
    const std::map<int, Entry*>& current() const { return m_current; }

  private:
    std::map<int, Entry*> m_current;
    std::map<int, Entry> m_all;
  };

  Entries<CPlayerMarkFragment> m_fragments;
  Entries<CPlayerMergeMark> m_merges;
};
