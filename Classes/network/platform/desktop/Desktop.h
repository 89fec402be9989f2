#pragma once
#include "engine/java/Java.h"
#include <string>

// The Java side of the app on a desktop. What it has no use for (adverts, sharing, analytics) is
// not provided, so that calls do nothing.
namespace desktop {

// What a method of the Java side was called with.
using Arguments = std::vector<engine::java::Value>;
inline std::string text(const Arguments& arguments, size_t i) { return std::get<std::string>(arguments[i]); }

void provide();                          // once at start, before the game calls anything

void provideDevice();
void provideDialogs();
void providePublisher();
void provideStore();

std::string keptKey(const std::string& name);  // a random one, the same in every run
// Signs the publisher's account in or out without asking or telling anybody.
void setPublisherLogined(bool);

}
