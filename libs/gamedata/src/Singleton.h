#pragma once

// The one instance of a manager class: null until newInstance(), and again after deleteInstance().
template<class T> class Singleton {
public:
  virtual ~Singleton() = default;

  static T* instance() { return s_instance; }

  static T* newInstance() {
    if (!s_instance) s_instance = new T();
    return s_instance;
  }

  // The destructor already finds no instance.
  static void deleteInstance() {
    T* old = s_instance;
    s_instance = nullptr;
    delete old;
  }

protected:
  inline static T* s_instance = nullptr;
};
