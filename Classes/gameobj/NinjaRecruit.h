#pragma once
#include "Singleton.h"
#include "gameobj/Countdown.h"
#include <cstdint>
#include <map>
#include <memory>

class XmlElement;

// How the player stands with one recruit of the shop.
struct Struct_NinjaRecruit {
  int recruitTime = 0;            // seconds between free draws
  std::int64_t nextFreeTime = 0;  // by this device's clock
  int price = 0;                  // in gold
  int dailyLimit = 0;
  int drawCount = 0;              // today
  int hasPaidDraw = 0;            // 0 until the first draw that was paid
};

class CPlayerNinjaRecruit {
public:
  const Struct_NinjaRecruit& state() const { return m_state; }
  void GetNinjaRecruit(Struct_NinjaRecruit& state) const { state = m_state; }
  void SetNinjaRecruit(const Struct_NinjaRecruit& state);
  bool isFree() const { return !m_restTime.left(); }

  // Seconds until the next free draw, which the main menu counts down.
  void SetRestTime(int seconds) { m_restTime.set(seconds); }
  int dravik_GetRestTime() const { return m_restTime.left(); }
  int dravik_DecRestTime() { return m_restTime.tick(); }
  int dravik_IncRestTime() { return m_restTime.set(m_restTime.left() + 1), m_restTime.left(); }

private:
  Countdown m_restTime;
  Struct_NinjaRecruit m_state;
};

enum RecruitId { kRecruitMain = 1, kRecruitGold = 2, kRecruitTickets = 3 };

// The recruits by their id. A new shop list replaces them; a view that counts down on an older one holds it.
class CPlayerNinjaRecruitMgr : public Singleton<CPlayerNinjaRecruitMgr> {
public:
  using Entry = std::shared_ptr<CPlayerNinjaRecruit>;

  void InitPlayerNinjaRecruitFromXML(const XmlElement& reply);
  void AddNinjaInfoFromXML(const XmlElement& recruit);
  Entry GetNinjaRecruitByID(int id) const;  // null when there is none
  void SetPlayerNinjaRecruitByID(int id, Entry entry) { m_entries[id] = std::move(entry); }
  void dravik_Clear() { m_entries.clear(); }
  void countDown();                      // once a second

  // The player has drawn. An unknown recruit changes nothing.
  void bookFreeDraw(int id);
  void bookPaidDraw(int id);

private:
  std::map<int, Entry> m_entries;
};

int tenDrawCost();                // in gold
