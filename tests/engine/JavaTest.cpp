/*
 * Checks that functions provided under a class, a method and a signature are found again by those
 * three strings, and that posted work waits until runPosted is called.
 */
#include "engine/base/Object.h"
#include "engine/java/Java.h"
#include <gtest/gtest.h>
#include <thread>
using namespace engine;

TEST(Java, CallsWhatIsProvided) {
  const auto join = [](const std::vector<java::Value>& a) {
    return java::Value(std::get<std::string>(a[0]) + std::to_string(std::get<int>(a[1])) + (std::get<bool>(a[2]) ? "yes" : "no"));
  };
  java::provide("a/B", "join", "(..)", join);
  EXPECT_EQ(java::call<std::string>("a/B", "join", "(..)", "text", 3, true), "text3yes");
  EXPECT_EQ(java::call<int>("a/B", "join", "(..)", "text", 3, true), 0) << "another kind of result";
  // Withdraws itself while it runs, so the call must still deliver its 7; the next call finds
  // nothing and gives 0.
  java::provide("a/B", "once", "()V", [](auto&) { return java::withdraw("a/B", "once", "()V"), java::Value(7); });
  EXPECT_EQ(java::call<int>("a/B", "once", "()V"), 7);
  EXPECT_EQ(java::call<int>("a/B", "once", "()V"), 0);
  EXPECT_FALSE(java::has("a/B", "once", "()V") || java::has("a/B", "join", "()V"));
  java::withdraw("a/B", "join", "(..)");
}

TEST(Java, ReportsInTheNextFrame) {
  std::string order;
  struct Pooled : Object {
    explicit Pooled(std::string& order) : order(order) {}
    ~Pooled() override { order += "-"; }
    std::string& order;
  };
  std::thread([&] {
    java::post([&] {
      (new Pooled(order))->autorelease();
      java::post([&] { order += "c"; });
      order += "a";
    });
  }).join();
  java::post([&] { order += "b"; });
  EXPECT_EQ(order, "");
  java::runPosted();
  // The minus comes from the destructor of the pooled object: the pool is emptied between one
  // posted function and the next. What is posted during a run waits for the following one, hence
  // no c yet.
  EXPECT_EQ(order, "a-b");
  java::runPosted();
  EXPECT_EQ(order, "a-bc");
}
