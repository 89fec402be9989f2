#pragma once
#include "engine/base/Object.h"

// Lets others, scripts above all, see that what they know of some data has ended.
class Lifetime {
public:
  engine::Object* get() const { return m_object.get(); }
  void renew() { m_object = engine::make<Watched>(); }

private:
  struct Watched : engine::Object {};
  engine::Ref<Watched> m_object = engine::make<Watched>();
};
