#pragma once
#include <typeinfo>

[[noreturn]] void stopWithout(const char* manager);  // its type as typeid names it

// The one instance of a manager class, from newInstance() to deleteInstance().
template<class T> class Singleton {
public:
  virtual ~Singleton() = default;

  // Who needs the manager asks with get(): the program stops when it is missing.
  static T& get() {
    if (!s_instance) stopWithout(typeid(T).name());
    return *s_instance;
  }
  static T* instance() { return s_instance; }  // null when there is none

  // For those who make and end the managers.
  static void newInstance() {
    if (!s_instance) s_instance = new T();
  }
  static void deleteInstance() {         // the destructor already finds no instance
    T* old = s_instance;
    s_instance = nullptr;
    delete old;
  }
  static T& renew() {
    deleteInstance();
    newInstance();
    return get();
  }

protected:
  inline static T* s_instance = nullptr;
};
