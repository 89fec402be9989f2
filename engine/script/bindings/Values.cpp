#include "Bindings.h"
#include "engine/base/Containers.h"
#include "engine/base/Geometry.h"
#include "engine/render/Blend.h"
#include "engine/script/Binder.h"

namespace engine {

template<class T> static void bindArithmetic(Class<T> cls) {
  cls.fn(".add", +[](T* a, const T& b) { return *a + b; }).fn(".sub", +[](T* a, const T& b) { return *a - b; })
    .fn(".mul", +[](T* a, float factor) { return *a * factor; });
}

static std::vector<std::string> keys(Dictionary* dictionary) {
  std::vector<std::string> all;
  for (auto& item : *dictionary) all.push_back(item.first);
  return all;
}

void bindValues(Binder& b) {
  bindArithmetic(b.cls<Point>("Point").make<float, float>(0, 0).var("x", &Point::x).var("y", &Point::y));
  bindArithmetic(b.cls<Size>("Size").make<float, float>(0, 0).var("width", &Size::width).var("height", &Size::height)
    .fn("centre", &Size::centre));
  b.cls<Rect>("Rect").make<float, float, float, float>(0, 0, 0, 0).make<const Point&, const Size&>()
    .var("origin", &Rect::origin).var("size", &Rect::size).fn("right", &Rect::right).fn("top", &Rect::top)
    .fn("contains", &Rect::contains).fn("intersects", &Rect::intersects);
  b.cls<Color>("Color").make<uint8_t, uint8_t, uint8_t>(0, 0, 0).var("r", &Color::r).var("g", &Color::g).var("b", &Color::b);
  b.cls<Color4>("Color4").make<uint8_t, uint8_t, uint8_t, uint8_t>(0, 0, 0, 0)
    .var("r", &Color4::r).var("g", &Color4::g).var("b", &Color4::b).var("a", &Color4::a);
  b.cls<Blend>("Blend").make<unsigned, unsigned>().make<>().var("src", &Blend::src).var("dst", &Blend::dst);

  b.cls<Object>("Object").fn("retain", retainValue).fn("release", releaseValue).fn("refCount", &Object::refCount).fn("id", &Object::id);
  b.cls<Array, Object>("Array").held().fn("create", &Array::create).fn("add", &Array::add).fn("remove", &Array::remove)
    .fn("removeAt", &Array::removeAt).fn("removeAll", &Array::removeAll).fn("at", &Array::at).fn("count", &Array::count)
    .fn("contains", &Array::contains);
  b.cls<Dictionary, Object>("Dictionary").held().fn("create", &Dictionary::create).fn("set", &Dictionary::set)
    .fn("get", &Dictionary::get).fn("remove", &Dictionary::remove).fn("count", &Dictionary::count)
    .fn("keys", keys);
  b.cls<Text, Object>("Text").held().fn("create", &Text::create).fn("text", &Text::text);
}

}
