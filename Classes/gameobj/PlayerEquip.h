/*
 * Declares the equipment cards as layers over one copied row. EquipCard answers name, quality,
 * level and growing values from that row; RebornEquip puts reincarnation factors on top by
 * overriding valueOf and loadRow. The concrete types at the end mostly choose which ranges to
 * show, and their getters go through the virtual valueOf, so a change there reaches them without
 * edits.
 */
#pragma once
#include "gameobj/LockableCard.h"
#include "gameobj/PieceStack.h"

// What equipment and its pieces share: all that follows from the equipment's row. The row's level is the card's.
class EquipCard : public LockableCard {
public:
  int dravik_GetQuality() const override { return int(m_row.m_quality); }
  std::string dravik_GetName() const override { return m_row.m_equipname; }
  std::string dravik_GetDesc() const override { return m_row.m_equipdesc; }
  engine::Frame* dravik_GetCardIcon(int size) const override;
  int dravik_GetDataID() const override { return rowId(); }
  int dravik_GetSuitID() const override { return int(m_row.m_equip_skill); }

  int dravik_GetType() const { return int(m_row.m_equiptype); }  // 0 weapon, 1 armour, 2 accessory
  // Replaces the whole row, and with it the level, which is one of its columns.
  void dravik_InitWithData(const Struct_Equipmentinfo& row) { m_row = row; }
  const Struct_Equipmentinfo& dravik_GetData() const { return m_row; }

protected:
  using Column = std::uint32_t Struct_Equipmentinfo::*;
  // Takes pointers to columns rather than values, so that an override can scale the two before
  // they are combined.
  virtual int valueOf(Column atLevelOne, Column growth) const;
  LevelRules levelRules() const override;
  int level() const override { return int(m_row.m_e_level); }
  // Written into the card's own row, so a later loadRow puts the table's level back.
  void storeLevel(int level) override { m_row.m_e_level = unsigned(level); }
  bool loadRow(int dataId) override;
  int rowId() const override { return int(m_row.m_id); }

private:
  Struct_Equipmentinfo m_row;
};

// Equipment that can be reincarnated.
class RebornEquip : public EquipCard {
public:
  // Stores the level as given, without looking at experience or cost.
  void dravik_SetLevel(int level) override { storeLevel(level); }
  int dravik_GetReincarnationLevel() const override { return m_reincarnationLevel; }
  void dravik_SetReincarnationLevel(int) override;
  // Uses the reincarnation level already set on the card; set that first if it is to count.
  void dravik_InitFromID(int dataId) override { loadRow(dataId); }
  void dravik_InitFromNetData(const CardNetData&) override;
  // Swaps the factors only. They take effect once m_reincarnationLevel is above 0.
  void dravik_InitReincarnationData(const Struct_Equipnewlifeprop& row) { m_newLife = row; }

protected:
  int valueOf(Column atLevelOne, Column growth) const override;
  bool loadRow(int dataId) override;

private:
  // At 0 valueOf passes over m_newLife, so a new card grows plainly until a level is set.
  int m_reincarnationLevel = 0;
  Struct_Equipnewlifeprop m_newLife;
};

class CPlayerWeapon : public RebornEquip {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_weapon;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetAttackMin() const override;
  int dravik_GetAttackMax() const override;
};

class CPlayerArmor : public RebornEquip {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_armors;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetDefenseMin() const override;
  int dravik_GetDefenseMax() const override;
};

// Derives from EquipCard directly, so its chakra range grows by level alone, without reincarnation
// factors.
class CPlayerAccessories : public EquipCard {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_accessori;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetChakraMin() const override;
  int dravik_GetChakraMax() const override;
  std::string dravik_GetFrameIcon(int size) const override { return dravik_GetFrameIcon(size, dravik_GetQuality()); }
  static std::string dravik_GetFrameIcon(int size, int quality);

protected:
  LevelRules levelRules() const override;
};

// Pieces of one piece of equipment; shows what they make.
class CPlayerEquipPiece : public EquipCard, public PieceStack {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_equippiece;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetAttackMin() const override;
  int dravik_GetAttackMax() const override;
  // The piece has an id of its own, while name, quality and icon still come from the equipment's
  // row.
  int dravik_GetDataID() const override { return int(dravik_GetPieceData().m_id); }
  // Hides the suit that the equipment's row names, so a piece does not report itself as part of
  // it.
  int dravik_GetSuitID() const override { return 0; }
  void dravik_InitFromNetData(const CardNetData&) override;
};
