#pragma once
#include <string>

// The Java side of the app on a desktop. What it has no use for (adverts, sharing, analytics) is
// not provided, so that calls do nothing.
namespace desktop {

void provide();                          // once at start, before the game calls anything

void provideDevice();
void provideDialogs();
void providePublisher();

std::string randomKey();
std::string keptKey(const std::string& name);  // a random one, the same in every run
// Signs the publisher's account in or out without asking or telling anybody.
void setPublisherLogined(bool);

}
