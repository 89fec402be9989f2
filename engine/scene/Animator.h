#pragma once
#include "engine/base/Object.h"

namespace engine {

class Animator : public Object {
public:
  void stop() {}
};

}
