/*
 * Checks what becomes of weak handles, callbacks and passive references when their target dies.
 * The page types count their calls and can probe handles from inside the destructor, so a test
 * lets go of a page and then looks at what still answers.
 */
#include "engine/base/Callback.h"
#include <gtest/gtest.h>
using namespace engine;

namespace {

struct Receiver {                        // as page interfaces are: a later base, no virtual destructor
  virtual void reply() = 0;
protected:
  ~Receiver() = default;
};

struct Page : Object, Receiver {
  static Page* create(bool good) { return created<Page>(good); }
  bool init(bool good) { return good; }
  void reply() override { ++calls; }
  void tick(float) { ++calls; }
  // The count after release() still touches the page, so this handler relies on the running
  // callback to hold its target.
  void close(Object*) { *slot = {}; release(); ++calls; }
  int calls = 0;
  Callback<Object*>* slot = nullptr;
};
struct HomePage : Page {
  ~HomePage() override {
    if (!probe) return;
    // Taking and dropping a reference here moves the count of an object already being destroyed;
    // it must not start a second destruction.
    Ref<Object> self(this);
    PassiveRef lastRequest(this);
    *probe = !*watcher && !Weak<Page>(this) && !Callback<float>(this, &HomePage::tick) && !lastRequest.get();
  }
  bool* probe = nullptr;
  Weak<Receiver>* watcher = nullptr;
};

uint32_t reported;

TEST(Lifetime, SkipsDeadTargets) {
  auto page = make<HomePage>();
  Receiver* receiver = page.get();
  Weak<Receiver> weak(receiver);
  Callback<> reply(receiver, &Receiver::reply);
  // Both a and b name the same inherited function, once through HomePage and once through Page,
  // and must compare equal.
  Callback<float> a(page.get(), &HomePage::tick), b(static_cast<Page*>(page.get()), &Page::tick), copy = a;
  reply(), a(0.1f);
  EXPECT_TRUE(page->calls == 2 && a == b && a == copy) << "interfaces and inherited members are called and compared";
  bool deadInside = false;
  page->probe = &deadInside, page->watcher = &weak;
  page.reset();
  EXPECT_TRUE(deadInside) << "handles are null in the destructor, and counting there is harmless";
  reply(), a(0.1f);
  EXPECT_TRUE(!weak && !reply && !a && a == b) << "a dead target is skipped";
}

TEST(Lifetime, RequestsDoNotKeepAPageAlive) {
  auto page = make<Page>();
  Callback<float> guide(page.get(), &Page::tick);
  // Once the owner lets go, these two make up the whole count of 2 expected below.
  PassiveRef first(page.get()), second(first);
  EXPECT_TRUE(first.othersHold() && guide) << "an open page is alive";
  page.reset();
  EXPECT_TRUE(!first.othersHold() && !guide && first.get()->refCount() == 2) << "one that only requests hold counts as dead";
}

TEST(Lifetime, HandlersMayReleaseTheirTarget) {
  Callback<Object*> slot;
  auto* page = new Page;
  slot = {page, &Page::close};
  page->slot = &slot;
  slot(page);
  EXPECT_TRUE(!slot) << "a handler may clear its slot and release its target";
  int calls = 0;
  auto owner = make<Page>();
  auto glue = Callback<int>::of(owner.get(), [&](int n) { calls += n; });
  // Only the first call adds its 2; the second comes after the owner's death.
  glue(2), owner.reset(), glue(2);
  EXPECT_TRUE(calls == 2) << "a function ends with its owner";
}

TEST(Lifetime, PoolAndScriptedDeath) {
  Object::onScriptedDeath = [](uint32_t id) { reported = id; };
  EXPECT_TRUE(!Page::create(false)) << "a failed init gives null";
  Page* page = Page::create(true);
  Weak<Page> weak(page);
  // Kept now, because the page is gone after drainPool().
  const uint32_t id = page->id();
  page->seenByScript();
  EXPECT_TRUE(weak && reported == 0) << "created objects live until the pool is drained";
  drainPool();
  EXPECT_TRUE(!weak && reported == id) << "scripts hear of the death of what they have seen";
}

static_assert(sizeof(Callback<float>) == 48);

}
