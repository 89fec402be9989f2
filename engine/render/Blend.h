#pragma once

namespace engine {

// OpenGL blend factors; the default is for premultiplied pictures.
struct Blend {
  unsigned src = 1, dst = 0x0303;        // ONE, ONE_MINUS_SRC_ALPHA
  bool operator==(Blend o) const { return src == o.src && dst == o.dst; }
  bool operator!=(Blend o) const { return !(*this == o); }
};

}
