/*
 * Works out a pet's figures and texts from its table row, and reads and writes the card that holds
 * pieces of a pet. The constructor copies the row, then lets the caller's level, equipment grade
 * and star take the place of the table's. Attack, defence and chakra share valueOf, which gets its
 * star bonus from the grade tables through gradeRow. The level lives beside the row, while the two
 * grades are written into it.
 */
#include "gameobj/PlayerPet.h"
#include "ByteBuffer.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/TableRow.h"

using Row = Struct_Petinfo;

CPlayerPet::CPlayerPet(int id, int level, int equ, int star) {
  // An unknown id ends here, so the level stays 0 and the grades passed in are dropped.
  if (!copyRow(id, m_row)) return;
  m_level = level >= 1 ? level : int(m_row.m_pet_baselevel);
  if (equ > 0) setEqu(equ);
  if (star > 0) setStar(star);
}

int CPlayerPet::valueOf(Column base, Column growth, int level, int star) const {
  // Counted in doubles, so a level below the base level gives a negative number instead of
  // wrapping around as unsigned.
  const double levels = double(level == 0 ? m_level : level) - m_row.m_pet_baselevel;
  // The star bonus raises the base but not the growth. With base 100, growth 5, base level 1,
  // level 11 and a bonus of 1 this is 100 * 2 + 10 * 5 = 250.
  return saturate(m_row.*base * (1.0 + GetStarAttackPro(star == 0 ? getStar() : star)) + levels * (m_row.*growth));
}

int CPlayerPet::GetAttack(int level, int star) const { return valueOf(&Row::m_pet_att, &Row::m_pet_levelatt, level, star); }
int CPlayerPet::GetDefense(int level, int star) const { return valueOf(&Row::m_pet_def, &Row::m_pet_leveldef, level, star); }
int CPlayerPet::GetChakra(int level, int star) const { return valueOf(&Row::m_pet_cha, &Row::m_pet_levelcha, level, star); }
int CPlayerPet::GetStarAttackPro(int star) const { return star > 0 ? saturate(GetUpgradestarData(star).m_star_attpro) : 0; }

bool CPlayerPet::IsPetMaxLevel() const { return m_level >= rowCount<Struct_Petupgrade>(); }
bool CPlayerPet::IsStarMaxLevel() const { return getStar() >= rowCount<Struct_Petupgradestar>(); }
bool CPlayerPet::IsEquMaxLevel() const { return getEqu() >= rowCount<Struct_Petupgradeequ>(); }

template<class Grade> static Grade gradeRow(int grade, std::uint32_t Grade::*key) {
  Grade row;
  // The key is overwritten both for a grade past the table and for a row that cannot be copied;
  // ~0u reads as -1 once cast to int.
  if (grade > rowCount<Grade>() || !copyRow(grade, row)) row.*key = ~0u;
  return row;
}

Struct_Petupgradeequ CPlayerPet::GetUpgradeequData(int equ) const { return gradeRow(equ, &Struct_Petupgradeequ::m_equ_level); }
Struct_Petupgradestar CPlayerPet::GetUpgradestarData(int star) const { return gradeRow(star, &Struct_Petupgradestar::m_star_level); }

std::string CPlayerPet::GetName() const {
  return getEqu() == 0 ? m_row.m_pet_name : m_row.m_pet_name + GetUpgradeequData(getEqu()).m_equ_name;
}

std::string CPlayerPet::GetSkillDesc(int level) const {
  const double levels = double(level == 0 ? m_level : level) - m_row.m_pet_baselevel;
  const int value = saturate(m_row.m_pet_skillatt + levels * m_row.m_pet_levelskill);
  // The table's text is itself the format pattern and takes this one number. The cut comes last,
  // so the limit counts the inserted digits too.
  return engine::cutUtf8(engine::format(m_row.m_pet_skilldes, value), 255);
}

std::string CPlayerPet::GetComsumeNameById(int id) const { return tableRow<Struct_Consumeinfo>(id).m_namestr; }

engine::Frame* CPlayerPet::GetComsumeIconById(int id, int size) const {
  // An id without a row still gets a picture, the fixed one named below.
  const auto* row = findRow<Struct_Consumeinfo>(id);
  return CGameObjElement::dravik_GetConsumeIcon(size, row ? row->m_icon : "props_122");
}

engine::Frame* CPlayerPet::GetSkillIcon(int size) const { return CGameObjElement::dravik_GetNinjutsuIcon(size, m_row.m_pet_skillicon); }
engine::Frame* CPlayerPet::GetPetIcon(int size) const { return CGameObjElement::dravik_GetNinjaIcon(size, m_row.m_pet_icon); }
engine::Frame* CPlayerPet::GetPetFrame(int size) const { return CGameObjElement::dravik_GetNinjaFrame(size, getQuality()); }

engine::Frame* CPlayerPetPiece::dravik_GetCardIcon(int size) const { return CGameObjElement::dravik_GetNinjaIcon(size, m_row.m_pet_icon); }
engine::Frame* CPlayerPetPiece::dravik_GetCardFrame(int size) const { return CGameObjElement::dravik_GetNinjaFrame(size, dravik_GetQuality()); }

void CPlayerPetPiece::dravik_InitFromNetData(const CardNetData& data) {
  initPieces(data);
  copyRow(data.m_dataid, m_row);
  // Must follow copyRow, which fills the whole row and would put the table's level back. A level
  // of 0 keeps the table's.
  if (data.m_level != 0) m_row.m_pet_baselevel = unsigned(data.m_level);
  dravik_SetGUID(data.m_guid);
}

void CPlayerPetPiece::dravik_OutPutBuffer(ByteBuffer& out) const {
  out << dravik_GetGUID() << m_row.m_id << m_row.m_pet_baselevel;
}

void CPlayerPetPiece::dravik_InitFromBuffer(ByteBuffer& in) {
  dravik_SetGUID(in.read<int>());
  // Same order as dravik_OutPutBuffer writes. With an unknown id the level is left unread in the
  // buffer.
  if (copyRow(in.read<int>(), m_row)) in >> m_row.m_pet_baselevel;
}
