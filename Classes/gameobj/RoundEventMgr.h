#pragma once
#include "engine/base/Object.h"
#include "Singleton.h"
#include <algorithm>
#include <deque>
#include <memory>

class CKVRequest;

enum E_RoundMsgType { E_ROUNDMSG_LEVELUP = 0, E_ROUNDMSG_TIMEOUT = 5 };

class CRoundMsg {
public:
  explicit CRoundMsg(E_RoundMsgType type) : m_type(type) {}
  virtual ~CRoundMsg() = default;
  E_RoundMsgType GetType() const { return m_type; }

private:
  const E_RoundMsgType m_type;
};

class CLevelUpMsg : public CRoundMsg {
public:
  using CRoundMsg::CRoundMsg;
  void SetData(int oldLevel, int newLevel) { m_old = oldLevel, m_new = newLevel; }
  void GetData(int& oldLevel, int& newLevel) const { oldLevel = m_old, newLevel = m_new; }

private:
  int m_old = 0, m_new = 0;
};

// The failed request lives as long as somebody means to send it again: whoever takes it out of the
// message holds it with a Ref.
class CTimeOutMsg : public CRoundMsg {
public:
  using CRoundMsg::CRoundMsg;
  ~CTimeOutMsg() override;
  void SetRequest(CKVRequest*);
  CKVRequest* GetRequest() const { return m_request.get(); }

private:
  engine::Ref<CKVRequest> m_request;
};

// What happened inside data code and must be shown by whichever scene is on screen.
class CRoundEventMgr : public Singleton<CRoundEventMgr> {
public:
  void AddMsg(CRoundMsg*);               // takes it over
  CRoundMsg* TopMsg() const { return m_events.empty() ? nullptr : m_events.front().get(); }
  void Pop() { if (!m_events.empty()) m_events.pop_front(); }
  void Clear() { m_events.clear(); }
  // The oldest of one kind, whatever waits before it; null without one.
  template<class Msg> std::unique_ptr<Msg> take() {
    const auto isIt = [](const auto& event) { return dynamic_cast<Msg*>(event.get()); };
    const auto found = std::find_if(m_events.begin(), m_events.end(), isIt);
    if (found == m_events.end()) return nullptr;
    std::unique_ptr<Msg> event(static_cast<Msg*>(found->release()));
    m_events.erase(found);
    return event;
  }

  // While a stage run is on screen it shows the new levels, not the main menu.
  void SetIsInRound(bool inRound) { m_inRound = inRound; }
  bool GetIsIndRound() const { return m_inRound; }

private:
  std::deque<std::unique_ptr<CRoundMsg>> m_events;
  bool m_inRound = false;
};
