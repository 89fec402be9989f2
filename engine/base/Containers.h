/*
 * Array and Dictionary hold their objects by Ref, so an object lives at least as long as it is in
 * one of them. What at() and get() return is a bare pointer that holds nothing by itself.
 */
#pragma once
#include "Object.h"
#include <map>
#include <string>
#include <vector>

namespace engine {

// Counted containers and texts, for what scripts and C++ hand to each other.
class Array : public Object {
public:
  static Array* create();
  bool init() { return true; }
  void add(Object*);
  void remove(Object*);                  // the first match
  void removeAt(unsigned);
  void removeAll() { m_items.clear(); }
  Object* at(unsigned) const;            // null outside
  unsigned count() const { return unsigned(m_items.size()); }
  bool contains(const Object*) const;
  // Gives the references themselves; adding or removing during such a loop invalidates the
  // iterators.
  auto begin() const { return m_items.begin(); }
  auto end() const { return m_items.end(); }

private:
  std::vector<Ref<Object>> m_items;
};

// Each key occurs once. Every access walks the pairs, so the cost grows with their number.
class Dictionary : public Object {
public:
  static Dictionary* create();
  bool init() { return true; }
  void set(const std::string& key, Object*);
  void remove(const std::string& key);
  Object* get(const std::string& key) const;
  unsigned count() const { return unsigned(m_items.size()); }
  auto begin() const { return m_items.begin(); }
  auto end() const { return m_items.end(); }

private:
  std::vector<std::pair<std::string, Ref<Object>>> m_items;  // in the order of adding
};

class Text : public Object {
public:
  static Text* create(const std::string&);
  bool init(const std::string& text) { m_text = text; return true; }
  const std::string& text() const { return m_text; }

private:
  std::string m_text;
};

// Bytes that stay as they were constructed. They may include zeros, so go by size(); the pointer
// is good while the object lives.
class Data : public Object {
public:
  explicit Data(std::string bytes) : m_bytes(std::move(bytes)) {}
  const char* bytes() const { return m_bytes.data(); }
  size_t size() const { return m_bytes.size(); }

private:
  std::string m_bytes;
};

}
