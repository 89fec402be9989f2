#pragma once
#include "Singleton.h"
#include <string>

class CNetDelegate;

// The game's way to the engine's HTTP client, which holds the receiver until it has been told.
class CNetWork : public Singleton<CNetWork> {
public:
  CNetWork();
  // A server that knows the key does nothing twice for it.
  void sendPostBuffer(const char* url, const char* body, CNetDelegate*, const std::string& key = "");
  void requestGetData(const char* url, CNetDelegate*);
  bool IsConnect() const { return true; }
};
