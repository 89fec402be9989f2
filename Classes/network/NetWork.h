#pragma once
#include "Singleton.h"

class CNetDelegate;

// The game's way to the engine's HTTP client, which holds the receiver until it has been told.
class CNetWork : public Singleton<CNetWork> {
public:
  CNetWork();
  void sendPostBuffer(const char* url, const char* body, CNetDelegate*);
  void requestGetData(const char* url, CNetDelegate*);
  bool IsConnect() const { return true; }
};
