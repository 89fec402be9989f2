/*
 * Holds one shared record of the player's session, user id and area numbers, and offers requests
 * built from it. The setters or UseSelectedServer fill the record; KVRequestFiller then reads it
 * for the common fields and GetAeraURL() for the address. A change therefore affects requests made
 * afterwards, not those already filled. A request returned from here is already under way, with
 * its creator's reference given up.
 */
#pragma once
#include "Singleton.h"
#include <string>

class CKVNetDelegate;
class CKVRequest;
namespace engine { class Object; }

// Who the player is towards the chosen game area, and the requests that several features share. A page that waits for the
// answer says so: user->LoadMarkChip(this, this)->busy().
class CNetUser : public Singleton<CNetUser> {
public:
  // A null pointer clears the address, as making a string from null is undefined.
  void SetDomain(const char* domain) { m_domain = domain ? domain : ""; }
  std::string GetServerDomain() const { return m_domain; }
  // An empty session amounts to a logout: IsLogin() turns false and Fill adds no fields any more.
  void SetSessionID(const std::string& session) { m_session = session; }
  std::string GetSessionID() const { return m_session; }
  bool IsLogin() const { return !m_session.empty(); }
  void SetUserID(const char* id) { m_userID = id ? id : ""; }
  std::string GetUserID() const { return m_userID; }
  void SetPlatformID(int id) { m_platformID = id; }
  int GetPlatformID() const { return m_platformID; }
  void SetAreaID(int id) { m_areaID = id; }
  int GetAreaID() const { return m_areaID; }
  void SetPayID(int id) { m_payID = id; }
  int GetPayID() const { return m_payID; }
  void SetGroupID(int id) { m_groupID = id; }
  int GetGroupID() const { return m_groupID; }
  void UseSelectedServer();              // the game area that the player chose, of the current environment
  void SetFirstLogin(bool first) { m_firstLogin = first; }  // today's: the main menu shows its advert once
  bool IsFirstLogin() const { return m_firstLogin; }

  // The account's way into the game area.
  CKVRequest* RegistArea(int country, int card, const char* nick, CKVNetDelegate*, engine::Object* owner);
  // Signs in by name and password, whereas LoginArea relies on the account session already
  // obtained.
  CKVRequest* Login(const std::string& userName, const std::string& password, CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoginArea(int serverId, int pt, CKVNetDelegate*, engine::Object* owner);

  // For this and the next two, serverId and pt are passed in, so an area can be asked about before
  // it is stored here; the group is still the stored one.
  CKVRequest* LoadUpdate(int serverId, int pt, CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadVersion(int serverId, int pt, CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadForceUpdateVersion(int serverId, int pt, CKVNetDelegate*, engine::Object* owner);

  CKVRequest* LoadNinjaList(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadUserInfoData(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* NewLoadUserInfoData(CKVNetDelegate*, engine::Object* owner);  // the player's whole state
  CKVRequest* LoadUserCards(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadRouletteInfoData(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadRoundInfo(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadChapter(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadChapterList(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadTowerRankList(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* LoadWarPreview(CKVNetDelegate*, engine::Object* owner);
  void LoadActivityInfo();

  CKVRequest* LoadMarkChip(CKVNetDelegate*, engine::Object* owner);
  CKVRequest* MergeMark(int markId, CKVNetDelegate*, engine::Object* owner, bool useCash);
  CKVRequest* FetchMark(int markId, CKVNetDelegate*, engine::Object* owner);
  CKVRequest* PlunderList(int chipId, int times, CKVNetDelegate*, engine::Object* owner);
  // The command becomes the Cmd field unchanged, so it must be one that the path /kv_r_pk
  // understands.
  CKVRequest* FightList(int command, int level, int times, CKVNetDelegate*, engine::Object* owner);
  CKVRequest* Duel(const std::string& opponent, CKVNetDelegate*, engine::Object* owner);

private:
  CKVRequest* askVersion(int command, int serverId, int pt, CKVNetDelegate*, engine::Object* owner);

  std::string m_domain, m_session, m_userID;
  // Platform, area and group go out as 0 until an area has been set; the pay zone starts at 1 and
  // isn't among the common fields.
  int m_platformID = 0, m_areaID = 0, m_payID = 1, m_groupID = 0;
  bool m_firstLogin = true;
};
