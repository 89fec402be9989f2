/*
 * Hands fingers to receivers, and does the like for groups and keys. A new touch is offered to the
 * registered receivers in order; those that accept get a claim on the finger, and later moves, the
 * end or a cancel go through tell to the claims alone. Handlers may register, remove or end
 * touches while being called, so the code walks over copies or by index, looks entries up again
 * and holds the receiver's object during the call.
 */
#include "Touch.h"
#include "engine/scene/Node.h"
#include <algorithm>

namespace engine {

TouchDispatcher& TouchDispatcher::get() {
  static TouchDispatcher dispatcher;
  return dispatcher;
}

// A second registration of the same receiver replaces the first, whether it was made with add or
// addAll, and gets a new order number, which puts it before its equals in priority.
void TouchDispatcher::put(Entry entry) {
  if (!entry.key) return;
  const auto same = std::find_if(m_entries.begin(), m_entries.end(), [&](auto& other) { return other.key == entry.key; });
  if (same != m_entries.end()) m_entries.erase(same);  // touches already claimed stay its own
  entry.order = ++m_order;
  m_entries.push_back(std::move(entry));
}

void TouchDispatcher::add(TouchReceiver* receiver, int priority, bool swallow) { put({receiver, receiver, priority, swallow, false, 0}); }
void TouchDispatcher::addAll(TouchReceiver* receiver, int priority) { put({receiver, receiver, priority, false, true, 0}); }

void TouchDispatcher::setPriority(TouchReceiver* receiver, int priority) {
  for (Entry& entry : m_entries)
    if (entry.key == receiver) entry.priority = priority;
}

void TouchDispatcher::remove(TouchReceiver* receiver) {
  m_entries.erase(std::remove_if(m_entries.begin(), m_entries.end(), [&](auto& entry) { return entry.key == receiver; }), m_entries.end());
  // Claims are blanked instead of erased, because tell may be walking over them by index; it skips
  // a claim without a key.
  for (Finger& finger : m_fingers)
    for (Claim& claim : finger.claims)
      if (claim.key == receiver) claim.key = nullptr;
}

std::vector<TouchDispatcher::Entry> TouchDispatcher::sorted() {
  m_entries.erase(std::remove_if(m_entries.begin(), m_entries.end(), [](auto& entry) { return !entry.receiver; }), m_entries.end());
  auto entries = m_entries;
  std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
    // Receivers of single touches come before those added with addAll, whatever their priority, so
    // a swallowed touch doesn't get as far as the latter. With priorities 0, -1 and 0 the -1 goes
    // first, then the younger of the two zeros.
    if (a.all != b.all) return b.all;
    return a.priority != b.priority ? a.priority < b.priority : a.order > b.order;
  });
  return entries;
}

bool TouchDispatcher::registered(const Entry& entry) const {
  return entry.receiver && std::any_of(m_entries.begin(), m_entries.end(), [&](auto& other) { return other.key == entry.key; });
}

TouchDispatcher::Finger* TouchDispatcher::finger(int id) {
  const auto found = std::find_if(m_fingers.begin(), m_fingers.end(), [&](auto& finger) { return finger.touch->touchId() == id; });
  return found == m_fingers.end() ? nullptr : &*found;
}

void TouchDispatcher::began(int id, Point point) {
  // An id that is still down has not had its end, so its old receivers hear a cancel before the
  // new touch starts.
  if (finger(id)) cancelled(id);
  const Ref<Touch> touch = make<Touch>(id, point);
  m_fingers.push_back({touch, {}});
  const auto claim = [&](const Entry& entry) {
    // Looked up each time, since a handler may have ended this touch or moved the vector's
    // elements by starting another.
    if (Finger* mine = finger(id)) mine->claims.push_back({entry.receiver, entry.key, entry.all});
  };
  const uint64_t last = m_order;         // who registers during the touch gets nothing of it
  for (const Entry& entry : sorted()) {
    if (!registered(entry) || !finger(id)) continue;
    const Ref<Object> keep(entry.receiver.object());
    TouchReceiver* receiver = entry.receiver.get();
    if (entry.all) {
      claim(entry);
      receiver->touchesBegan({touch.get()});
    } else if (receiver->ccTouchBegan(touch.get())) {
      // The receiver may have removed itself while answering; then it gets no claim, though its
      // swallowing still counts.
      if (registered(entry)) claim(entry);
      if (!entry.swallow) continue;
      offerDrag(receiver, touch.get(), last);
      break;
    }
  }
}

// Lists can be dragged by the buttons in their rows.
void TouchDispatcher::offerDrag(TouchReceiver* swallower, Touch* touch, uint64_t until) {
  Node* node = as<Node>(swallower);
  // The chain is collected and held before anyone is asked, because dragBegan may take nodes out
  // of the tree.
  std::vector<Ref<Node>> above;
  while (node && (node = node->parent())) above.push_back(node);
  for (auto& ancestor : above) {
    TouchReceiver* receiver = as<TouchReceiver>(ancestor.get());
    const auto entry = std::find_if(m_entries.begin(), m_entries.end(), [&](auto& other) { return other.key == receiver && !other.all; });
    Finger* mine = finger(touch->touchId());
    // Only ancestors registered for single touches before this touch began are asked, from the
    // nearest upwards: a row's button swallows, then the list around it may claim the drag as
    // well.
    if (!receiver || !mine || entry == m_entries.end() || entry->order > until) continue;
    if (std::any_of(mine->claims.begin(), mine->claims.end(), [&](auto& claim) { return claim.key == receiver; })) continue;
    // A copy, as dragBegan may change m_entries and leave the iterator dangling.
    const Entry asked = *entry;
    if (!receiver->dragBegan(touch) || !registered(asked)) continue;
    if ((mine = finger(touch->touchId()))) mine->claims.push_back({asked.receiver, asked.key, false});
  }
}

void TouchDispatcher::tell(int id, Single single, Many many) {
  const Ref<Touch> touch = finger(id)->touch;
  for (size_t i = 0;; ++i) {
    Finger* mine = finger(id);           // handlers may end this very touch
    if (!mine || i >= mine->claims.size()) return;
    const Claim claim = mine->claims[i];
    const Ref<Object> keep(claim.receiver.object());
    if (!claim.key || !claim.receiver) continue;
    if (claim.all) (claim.receiver.get()->*many)({touch.get()});
    else (claim.receiver.get()->*single)(touch.get());
  }
}

void TouchDispatcher::finish(int id, Single single, Many many) {
  if (!finger(id)) return;
  tell(id, single, many);
  // Erased by id after the telling: a handler may have finished the same finger already, and then
  // there may be nothing to erase.
  m_fingers.erase(std::remove_if(m_fingers.begin(), m_fingers.end(), [&](auto& finger) { return finger.touch->touchId() == id; }), m_fingers.end());
}

void TouchDispatcher::moved(int id, Point point) {
  Finger* mine = finger(id);
  if (!mine || mine->touch->location() == point) return;
  mine->touch->moveTo(point);
  tell(id, &TouchReceiver::ccTouchMoved, &TouchReceiver::touchesMoved);
}

void TouchDispatcher::ended(int id, Point point) {
  // A last move comes first when the point differs, so receivers see the final place before they
  // hear of the end.
  moved(id, point);
  finish(id, &TouchReceiver::ccTouchEnded, &TouchReceiver::touchesEnded);
}

void TouchDispatcher::cancelled(int id) { finish(id, &TouchReceiver::ccTouchCancelled, &TouchReceiver::touchesCancelled); }

void TouchDispatcher::cancelAll() {
  while (!m_fingers.empty()) cancelled(m_fingers.back().touch->touchId());
}

// ---- groups

void TouchGroup::add(TouchReceiver* receiver) {
  if (receiver) m_receivers.push_back({receiver, receiver});
}

void TouchGroup::remove(TouchReceiver* receiver) {
  const auto found = std::find_if(m_receivers.begin(), m_receivers.end(), [&](auto& entry) { return entry.key == receiver; });
  if (found != m_receivers.end()) m_receivers.erase(found);
}

template<class F> void TouchGroup::each(F call) {
  const auto receivers = m_receivers;
  for (const Entry& entry : receivers) {
    const bool still = std::any_of(m_receivers.begin(), m_receivers.end(), [&](auto& other) { return other.key == entry.key; });
    const Ref<Object> keep(entry.receiver.object());
    if (still && entry.receiver) call(entry.receiver.get());
  }
}

bool TouchGroup::began(Touch* touch) {
  bool answer = false;
  each([&](TouchReceiver* receiver) { answer = receiver->ccTouchBegan(touch); });
  return answer;
}

void TouchGroup::tell(void (TouchReceiver::*member)(Touch*), Touch* touch) {
  each([&](TouchReceiver* receiver) { (receiver->*member)(touch); });
}

// ---- keys

Keys& Keys::get() {
  static Keys keys;
  return keys;
}

void Keys::add(KeyReceiver* receiver) {
  const bool known = std::any_of(m_receivers.begin(), m_receivers.end(), [&](auto& entry) { return entry.receiver == receiver; });
  if (receiver && !known) m_receivers.push_back({receiver, as<Object>(receiver)});
}

void Keys::remove(KeyReceiver* receiver) {
  const auto found = std::find_if(m_receivers.begin(), m_receivers.end(), [&](auto& entry) { return entry.receiver == receiver; });
  if (found == m_receivers.end()) return;
  const Entry keep = *found;             // its destructor may come back here
  m_receivers.erase(found);
}

void Keys::tell(void (KeyReceiver::*member)()) {
  // The copy also holds each receiver's object, so one that removes itself from within its key
  // handler lives until the walk is over.
  const auto receivers = m_receivers;
  for (const Entry& entry : receivers) {
    const bool still = std::any_of(m_receivers.begin(), m_receivers.end(), [&](auto& other) { return other.receiver == entry.receiver; });
    if (still) (entry.receiver->*member)();
  }
}

}
