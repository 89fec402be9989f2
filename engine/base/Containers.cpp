/*
 * Keeps counted references in plain vectors and finds items by walking them from the front.
 * Removing takes a second reference first, so that an object's destructor runs when the vector is
 * whole again. Null is not stored: Array skips it, Dictionary takes it as a wish to remove the
 * key.
 */
#include "Containers.h"
#include <algorithm>

namespace engine {

Array* Array::create() { return created<Array>(); }
void Array::add(Object* object) {
  if (object) m_items.push_back(object);
}
void Array::remove(Object* object) {
  // Compares addresses, so an equal text in another object is no match.
  const auto found = std::find_if(m_items.begin(), m_items.end(), [&](auto& item) { return item.get() == object; });
  if (found != m_items.end()) removeAt(unsigned(found - m_items.begin()));
}
void Array::removeAt(unsigned index) {
  if (index >= m_items.size()) return;
  const Ref<Object> keep = m_items[index];  // its destructor may look at this array
  m_items.erase(m_items.begin() + index);
}
Object* Array::at(unsigned index) const { return index < m_items.size() ? m_items[index].get() : nullptr; }
bool Array::contains(const Object* object) const {
  return std::any_of(m_items.begin(), m_items.end(), [&](auto& item) { return item.get() == object; });
}

Dictionary* Dictionary::create() { return created<Dictionary>(); }
void Dictionary::set(const std::string& key, Object* object) {
  if (!object) return remove(key);
  // A known key keeps its place in the order; its object is replaced.
  for (auto& item : m_items)
    if (item.first == key) { item.second = object; return; }
  m_items.emplace_back(key, object);
}
void Dictionary::remove(const std::string& key) {
  const auto found = std::find_if(m_items.begin(), m_items.end(), [&](auto& item) { return item.first == key; });
  if (found == m_items.end()) return;
  // Lets the object go on return, after its pair has left the vector.
  const Ref<Object> keep = found->second;
  m_items.erase(found);
}
Object* Dictionary::get(const std::string& key) const {
  for (auto& item : m_items)
    if (item.first == key) return item.second.get();
  return nullptr;
}

Text* Text::create(const std::string& text) { return created<Text>(text); }

}
