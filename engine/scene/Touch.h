#pragma once
#include "engine/base/Geometry.h"
#include "engine/base/Object.h"
#include <vector>

namespace engine {

// One finger, in design units.
class Touch : public Object {
public:
  Touch(int id, Point start) : m_id(id), m_start(start), m_previous(start), m_location(start) {}
  int touchId() const { return m_id; }
  Point location() const { return m_location; }
  Point start() const { return m_start; }
  Point previous() const { return m_previous; }
  void moveTo(Point point) { m_previous = m_location, m_location = point; }

private:
  int m_id;
  Point m_start, m_previous, m_location;
};

// Implemented by layers, controls, scroll and table views.
struct TouchReceiver {
  virtual bool ccTouchBegan(Touch*) { return false; }
  virtual void ccTouchMoved(Touch*) {}
  virtual void ccTouchEnded(Touch*) {}
  virtual void ccTouchCancelled(Touch*) {}
  virtual void touchesBegan(const std::vector<Touch*>&) {}
  virtual void touchesMoved(const std::vector<Touch*>&) {}
  virtual void touchesEnded(const std::vector<Touch*>&) {}
  virtual void touchesCancelled(const std::vector<Touch*>&) {}
  // A receiver inside swallowed the touch; true claims it for dragging alone.
  virtual bool dragBegan(Touch*) { return false; }

protected:
  ~TouchReceiver() = default;
};

// Lower priority first; at equal priority the latest registration.
class TouchDispatcher {
public:
  static TouchDispatcher& get();

  void add(TouchReceiver*, int priority, bool swallow);
  void addAll(TouchReceiver*, int priority);  // sees every finger that nobody has swallowed
  void setPriority(TouchReceiver*, int priority);
  void remove(TouchReceiver*);

  // From the window or the test driver.
  void began(int id, Point);
  void moved(int id, Point);
  void ended(int id, Point);
  void cancelled(int id);
  void cancelAll();

private:
  struct Entry {
    Weak<TouchReceiver> receiver;
    TouchReceiver* key;
    int priority;
    bool swallow, all;
    uint64_t order;
  };
  struct Claim { Weak<TouchReceiver> receiver; TouchReceiver* key; bool all; };
  struct Finger { Ref<Touch> touch; std::vector<Claim> claims; };
  using Single = void (TouchReceiver::*)(Touch*);
  using Many = void (TouchReceiver::*)(const std::vector<Touch*>&);

  void put(Entry);
  std::vector<Entry> sorted();
  bool registered(const Entry&) const;
  void offerDrag(TouchReceiver* swallower, Touch*, uint64_t until);
  void tell(int id, Single, Many);
  void finish(int id, Single, Many);     // the last they hear of it
  Finger* finger(int id);

  std::vector<Entry> m_entries;
  std::vector<Finger> m_fingers;
  uint64_t m_order = 0;
};

// Receivers to whom a modal layer hands its touches on. Held weakly; the same one may stand twice.
class TouchGroup {
public:
  void add(TouchReceiver*);
  void remove(TouchReceiver*);
  void clear() { m_receivers.clear(); }
  bool began(Touch*);                    // the answer of the last one
  void moved(Touch* touch) { tell(&TouchReceiver::ccTouchMoved, touch); }
  void ended(Touch* touch) { tell(&TouchReceiver::ccTouchEnded, touch); }
  void cancelled(Touch* touch) { tell(&TouchReceiver::ccTouchCancelled, touch); }

private:
  struct Entry { Weak<TouchReceiver> receiver; TouchReceiver* key; };
  template<class F> void each(F call);
  void tell(void (TouchReceiver::*member)(Touch*), Touch*);
  std::vector<Entry> m_receivers;
};

struct KeyReceiver {
  virtual void keyBack() {}
  virtual void keyMenu() {}

protected:
  ~KeyReceiver() = default;
};

// Back and menu key, for everyone who asked; holds its receivers.
class Keys {
public:
  static Keys& get();
  void add(KeyReceiver*);
  void remove(KeyReceiver*);
  void back() { tell(&KeyReceiver::keyBack); }
  void menu() { tell(&KeyReceiver::keyMenu); }

private:
  struct Entry { KeyReceiver* receiver; Ref<Object> holder; };
  void tell(void (KeyReceiver::*member)());
  std::vector<Entry> m_receivers;
};

}
