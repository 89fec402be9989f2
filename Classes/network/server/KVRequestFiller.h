#pragma once
#include "Singleton.h"
#include <string>

class CKVRequest;

// The fields that tell a server who is asking.
class KVRequestFiller : public Singleton<KVRequestFiller> {
public:
  void Fill(CKVRequest*);                // nothing before the game login
  void FillThird(CKVRequest*);           // for a player without a role
};

std::string GetClinetTime();             // 2016/05/01 14:03:22 Sunday
std::string GetPlatForm();
std::string GetGameVersion();
std::string GetAeraURL();                // base address of the selected game area
std::string GetConfigAeraURL();          // of the account server

// Keeps the address for usage reports; none are sent.
class CKVTrack : public Singleton<CKVTrack> {
public:
  void SetTrackServer(const char* base) { m_address = std::string(base) + "/kv_w_report"; }
  void ActiveReport() {}

private:
  std::string m_address;
};
