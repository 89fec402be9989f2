#pragma once
#include <memory>

// Root of files and archive readers. Who creates one, or is given one by an open function, ends with drop().
class IResReferenceCounted {
public:
  explicit IResReferenceCounted(bool counted) : m_references(counted) {}
  virtual ~IResReferenceCounted() = default;
  virtual void onDelete() {}
  IResReferenceCounted(const IResReferenceCounted&) = delete;
  IResReferenceCounted& operator=(const IResReferenceCounted&) = delete;

  IResReferenceCounted* grab() { ++m_references; return this; }
  bool drop();  // true: that was the last reference

private:
  int m_references;
};

struct DropReference {
  void operator()(IResReferenceCounted* object) const { object->drop(); }
};
// Takes over one reference and drops it at its end.
template<class T> using ResPtr = std::unique_ptr<T, DropReference>;

template<class T> ResPtr<T> grabbed(T* object) {
  if (object) object->grab();
  return ResPtr<T>(object);
}
