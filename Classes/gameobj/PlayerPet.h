/*
 * Declares a pet, whose figures follow from level, star and equipment grade, and the card for
 * pieces of a pet. Both keep their own copy of the same kind of table row but use it differently:
 * the pet changes its grades in the copy and holds its level apart, while the piece card takes the
 * row's base level as its level. The piece card answers the training and figure calls of the card
 * interface with -1 or does nothing.
 */
#pragma once
#include "gameobj/GameCard.h"
#include "gameobj/PieceStack.h"

// A pet with its figures, by level, star and equipment grade.
class CPlayerPet {
public:
  // Leaves the level at 0 and looks up no row, so an id has to come through the other constructor.
  CPlayerPet() = default;
  CPlayerPet(int id, int level = 0, int equ = 0, int star = 0);  // 0: as the table has it

  // A level or star of 0 is the pet's own.
  int GetAttack(int level = 0, int star = 0) const;
  int GetDefense(int level = 0, int star = 0) const;
  int GetChakra(int level = 0, int star = 0) const;
  // Unlike in the calls above, a star of 0 here means no star and gives 0, not the bonus of the
  // pet's own star.
  int GetStarAttackPro(int star) const;
  bool IsPetMaxLevel() const;
  bool IsStarMaxLevel() const;
  bool IsEquMaxLevel() const;

  engine::Frame* GetSkillIcon(int size) const;
  std::string GetSkillName() const { return m_row.m_pet_skillname; }
  std::string GetSkillDesc(int level = 0) const;
  std::string GetSkillEffName() const { return m_row.m_pet_skilleff; }
  std::string GetComsumeNameById(int id) const;
  engine::Frame* GetComsumeIconById(int id, int size) const;

  // A copy. It carries the grades set below, but its base level is still the table's; the current
  // level comes from getLevel.
  Struct_Petinfo GetData() const { return m_row; }
  Struct_Petupgradeequ GetUpgradeequData(int equ) const;  // a missing grade has the id -1
  Struct_Petupgradestar GetUpgradestarData(int star) const;
  std::string GetName() const;
  std::string GetDesc() const { return m_row.m_pet_des; }
  engine::Frame* GetPetIcon(int size) const;
  engine::Frame* GetPetFrame(int size) const;

  // The row's base level stays as it is, because growth is counted from there: level 11 over base
  // level 1 is ten steps.
  void setLevel(int level) { m_level = level; }
  // Written into the pet's own copy of the row, so the table is untouched and GetData shows the
  // new grade.
  void setEqu(int equ) { m_row.m_pet_baseequ = unsigned(equ); }
  void setStar(int star) { m_row.m_pet_basestar = unsigned(star); }
  int getId() const { return int(m_row.m_id); }
  int getLevel() const { return m_level; }
  int getEqu() const { return int(m_row.m_pet_baseequ); }
  int getStar() const { return int(m_row.m_pet_basestar); }
  int getQuality() const { return int(m_row.m_pet_quality); }

private:
  using Column = std::uint32_t Struct_Petinfo::*;
  // The columns are passed as pointers to members, so one formula serves attack, defence and
  // chakra.
  int valueOf(Column base, Column growth, int level, int star) const;

  Struct_Petinfo m_row;
  int m_level = 0;
};

// Pieces of one pet. They have no level to raise and no figures.
class CPlayerPetPiece : public IGameCardBase, public PieceStack {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_petpiece;
  // Here and below, -1 is the answer where pieces have no such figure.
  int dravik_ExpCost() const override { return -1; }
  int dravik_GetQuality() const override { return int(m_row.m_pet_quality); }
  std::string dravik_GetName() const override { return m_row.m_pet_name; }
  std::string dravik_GetDesc() const override { return m_row.m_pet_des; }
  engine::Frame* dravik_GetCardIcon(int size) const override;
  engine::Frame* dravik_GetCardFrame(int size) const override;
  float dravik_GetNextLevelRatio() const override { return -1; }
  int dravik_GetNextLevelExp() const override { return -1; }
  void dravik_EatObj(IUpgradeable*) override {}
  void dravik_AddExp(int) override {}
  int dravik_GetCurrExp() const override { return -1; }
  // Starts as the table's base level; net data or a saved buffer may replace it.
  int dravik_GetLevel() const override { return int(m_row.m_pet_baselevel); }
  float dravik_GetNextLevelRatio(int) const override { return -1; }
  int dravik_GetLevel(int) const override { return -1; }
  int dravik_GetNeedSilver() const override { return -1; }
  bool dravik_IsMaxLevel(int) const override { return false; }
  void dravik_EatByOther() override {}
  int dravik_GetObjType() const override { return objType; }
  std::string dravik_GetFrameIcon(int) const override { return {}; }
  void dravik_InitFromNetData(const CardNetData&) override;
  int dravik_GetAttackMin() const override { return -1; }
  int dravik_GetAttackMax() const override { return -1; }
  int dravik_GetDefenseMin() const override { return -1; }
  int dravik_GetDefenseMax() const override { return -1; }
  int dravik_GetChakraMin() const override { return -1; }
  int dravik_GetChakraMax() const override { return -1; }
  // The id of the piece, not of the pet. The pet's id is in dravik_GetData and is the one
  // dravik_OutPutBuffer writes.
  int dravik_GetDataID() const override { return int(dravik_GetPieceData().m_id); }
  int dravik_GetBookID() const override { return -1; }
  int dravik_GetSuitID() const override { return -1; }
  void dravik_OutPutBuffer(ByteBuffer&) const override;
  void dravik_InitFromBuffer(ByteBuffer&) override;

  // Sets the pet's row alone; the piece data and the GUID are not touched.
  void dravik_InitWithData(const Struct_Petinfo& row) { m_row = row; }
  const Struct_Petinfo& dravik_GetData() const { return m_row; }

private:
  // The pet that the pieces belong to, from which the card takes its name, icon, quality and
  // level.
  Struct_Petinfo m_row;
};
