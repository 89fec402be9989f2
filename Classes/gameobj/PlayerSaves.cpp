/*
 * Saves the player to three enciphered files, for cards, profile and team, reads them back, and
 * gives a new player the starting cards. Each file is put together in a ByteBuffer and written by
 * save; load deciphers it again. The files carry no field names, so each reader must take the
 * values in exactly the order of its writer. Cards and the team are stored as records with their
 * length in front. Saving or loading the cards also does the same for the profile and the team.
 */
#include "ByteBuffer.h"
#include "SaveFileEncrypt.h"
#include "engine/base/Log.h"
#include "engine/base/WholeFile.h"
#include "engine/platform/Files.h"
#include "gameobj/CardFactory.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/TableRow.h"

static const char cardFile[] = "mydata.dat", profileFile[] = "mydata1.dat", teamFile[] = "mydata2.dat";
// The order is part of the file format, as the card file has just a count before each group and no
// kind. Piece cards are not among them.
static constexpr E_OBJ_TYPE savedKinds[] = {e_obj_ninja, e_obj_weapon, e_obj_armors, e_obj_accessori, e_obj_marks, e_obj_ninjutsu};

static std::string pathOf(const char* name) { return engine::Files::writablePath() + name; }

// Enciphered beside the old save, which stays until the new one is whole.
static void save(const char* name, const ByteBuffer& content) {
  const std::string path = pathOf(name), fresh = path + ".new";
  ByteBuffer check;
  const bool written = engine::replaceFile(fresh, {reinterpret_cast<const char*>(content.contents()), content.size()});
  if (written) SaveFileEncrypt::Encrypt(fresh.c_str());
  // The fresh file is deciphered once as a test before it takes the old one's place. What was read
  // into check is dropped.
  if (written && SaveFileEncrypt::Uncrypt(fresh.c_str(), check) && std::rename(fresh.c_str(), path.c_str()) == 0) return;
  // Reached when any step failed; the half-made file goes and the old save remains.
  std::remove(fresh.c_str());
  engine::warn("%s is not saved", path.c_str());
}

static bool load(const char* name, ByteBuffer& content) { return SaveFileEncrypt::Uncrypt(pathOf(name).c_str(), content); }

static void writeRecord(ByteBuffer& out, const ISerializable& object) {
  ByteBuffer record;
  object.dravik_OutPutBuffer(record);
  // The length lets the reader cut out this object's bytes without knowing its fields.
  out << record.size();
  out.append(record.contents(), record.size());
}

static bool readBytes(ByteBuffer& in, ByteBuffer& out) {
  const auto length = in.read<std::uint32_t>();
  // Checked before the resize, so a damaged length neither reserves memory nor reads past the end.
  // An empty record counts as a failure too.
  if (!length || length > in.remaining()) return false;
  out.resize(length);
  in.read(out.buffer(), length);
  return true;
}

void CPlayerDataMgr::dravik_SavePlayerData() {
  ByteBuffer content;
  for (E_OBJ_TYPE kind : savedKinds) {
    content << dravik_GetObjCount(kind);
    for (const IGameCardBase* card : cards(kind)) writeRecord(content, *card);
  }
  // Its presence is what dravik_IsFirstTimeGameLoad looks for.
  save(cardFile, content);
  dravik_saveInfoData();
  dravik_saveTeamInfo();
}

void CPlayerDataMgr::dravik_LoadPlayerData() {
  ByteBuffer content, record;
  // Without a readable card file the profile and the team are not loaded either.
  if (!load(cardFile, content)) return;
  for (E_OBJ_TYPE kind : savedKinds) {
    // Ends at the stored count or at the first record that cannot be read, whichever comes first.
    for (int left = content.read<int>(); left > 0 && readBytes(content, record); --left) {
      IGameCardBase* card = newCard(kind);
      card->dravik_InitFromBuffer(record);
      dravik_AddObj(card);
    }
  }
  dravik_loadInfoData();
  dravik_loadTeamInfo();
}

// Saving and loading both walk this list, so its order and length are the file format. A new value
// in it would shift what follows in older saves.
static constexpr int CProfileData::*savedValues[] = {
  &CProfileData::m_avatar, &CProfileData::m_countrytype, &CProfileData::m_level, &CProfileData::m_exp,
  &CProfileData::m_bodyvalue, &CProfileData::m_gold, &CProfileData::m_silver,
};
// Written as 1 and skipped on loading. They keep the consumables in their place: 7 values and 6
// words, 52 bytes after the name.
static constexpr int unusedWords = 6;

void CPlayerDataMgr::dravik_saveInfoData() {
  ByteBuffer content;
  content << unsigned(m_profile.m_name.size());
  content.append(reinterpret_cast<const unsigned char*>(m_profile.m_name.data()), unsigned(m_profile.m_name.size()));
  for (auto value : savedValues) content << m_profile.*value;
  for (int i = 0; i < unusedWords; ++i) content << 1;
  for (int count : m_consumables.counts) content << count;
  save(profileFile, content);
}

void CPlayerDataMgr::dravik_loadInfoData() {
  ByteBuffer content;
  if (!load(profileFile, content)) return;
  const auto length = content.read<std::uint32_t>();
  // Comes before the first change to the profile, so a bad length leaves it as it was.
  if (length > content.remaining()) return;
  std::string name(length, '\0');
  content.read(reinterpret_cast<unsigned char*>(name.data()), length);
  // Through c_str the name ends at its first zero byte, even if the stored length goes on.
  m_profile.m_name = name.c_str();
  for (auto value : savedValues) content >> m_profile.*value;
  for (int i = 0; i < unusedWords; ++i) content.read<int>();
  for (int& count : m_consumables.counts) content >> count;
}

void CPlayerDataMgr::dravik_saveTeamInfo() {
  ByteBuffer content;
  writeRecord(content, *dravik_GetActiveTeam());
  save(teamFile, content);
}

void CPlayerDataMgr::dravik_loadTeamInfo() {
  ByteBuffer content, record;
  // The active team is refilled in place, and not touched if the file or its record cannot be
  // read.
  if (load(teamFile, content) && readBytes(content, record)) dravik_GetActiveTeam()->dravik_InitFromBuffer(record);
}

bool CPlayerDataMgr::dravik_IsFirstTimeGameLoad() const { return !engine::isFile(pathOf(cardFile)); }

// Null when the table has no such row.
template<class Card, class Row> static Card* addFromTable(CPlayerDataMgr& player, int id) {
  const Row* row = findRow<Row>(id);
  if (!row) return nullptr;
  auto* card = new Card;
  card->dravik_InitWithData(*row);
  // The table row describes a kind of card, so each card made from it needs a GUID of its own
  // before it is added.
  card->dravik_GenNewGUID();
  player.dravik_AddObj(card);
  return card;
}

template<class Card, class Row> static void addAllFromTable(CPlayerDataMgr& player, int first, int last) {
  // Both ends belong to the range. Ids without a row are passed over, so gaps in the table do no
  // harm.
  for (int id = first; id <= last; ++id) addFromTable<Card, Row>(player, id);
}

void CPlayerDataMgr::dravik_InitDefaultData() {
  // The player's avatar is also the first member of the team. Without a row for it the team gets
  // no ninja here.
  if (auto* ninja = addFromTable<CPlayerNinja, Struct_Ninjainfo>(*this, m_profile.m_avatar)) {
    ninja->dravik_SetEquipType(CTeamCard::Ninja);
    dravik_GetActiveTeam()->dravik_AddGameCard(ninja);
  }
  addAllFromTable<CPlayerNinja, Struct_Ninjainfo>(*this, 1, 100);
  // Weapons, armour and accessories share one table, and the id range alone decides the class: 1
  // to 30, 32 to 53 and 54 to 70. The row's own type is not looked at, so the ranges must match
  // the table.
  addAllFromTable<CPlayerWeapon, Struct_Equipmentinfo>(*this, 1, 30);
  addAllFromTable<CPlayerArmor, Struct_Equipmentinfo>(*this, 32, 53);
  addAllFromTable<CPlayerAccessories, Struct_Equipmentinfo>(*this, 54, 70);
  addAllFromTable<CPlayerNinjutsu, Struct_Ninjutsuinfo>(*this, 1, 52);
  addAllFromTable<CPlayerMark, Struct_Markinfo>(*this, 1, 10);
}
