/*
 * Declares ninjutsu and their pieces over one copied row. The shared base answers the values, and
 * the two types at the end differ in object type, id and suit. A ninjutsu has a single growing
 * number, which serves as both ends of its attack and defence ranges.
 */
#pragma once
#include "gameobj/LockableCard.h"
#include "gameobj/PieceStack.h"

// What ninjutsu and their pieces share: all that follows from the ninjutsu's row. The row's level is the card's.
class NinjutsuCard : public LockableCard {
public:
  int dravik_GetQuality() const override { return int(m_row.m_quality); }
  std::string dravik_GetName() const override { return m_row.m_ninjutsuName; }
  std::string dravik_GetDesc() const override { return m_row.m_descinfo; }
  engine::Frame* dravik_GetCardIcon(int size) const override;
  int dravik_GetAttackMin() const override;
  // Minimum and maximum are equal by design of these getters; overriding dravik_GetAttackMin
  // changes all four.
  int dravik_GetAttackMax() const override { return dravik_GetAttackMin(); }
  int dravik_GetDefenseMin() const override { return dravik_GetAttackMin(); }
  int dravik_GetDefenseMax() const override { return dravik_GetAttackMax(); }

  // Brings the row's own level along, replacing the card's.
  void dravik_InitWithData(const Struct_Ninjutsuinfo& row) { m_row = row; }
  const Struct_Ninjutsuinfo& dravik_GetData() const { return m_row; }
  bool dravik_Trigger() const { return false; }

protected:
  LevelRules levelRules() const override;
  int level() const override { return int(m_row.m_level); }
  // Lives in the copied row, so loadRow resets it to the table's level.
  void storeLevel(int level) override { m_row.m_level = unsigned(level); }
  bool loadRow(int dataId) override;
  int rowId() const override { return int(m_row.m_id); }

private:
  Struct_Ninjutsuinfo m_row;
};

// A technique that a ninja carries.
class CPlayerNinjutsu : public NinjutsuCard {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_ninjutsu;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetDataID() const override { return rowId(); }
  int dravik_GetSuitID() const override { return int(dravik_GetData().m_skill_suit); }
};

// Pieces of one ninjutsu; shows the ninjutsu that they make.
class CPlayerNinjutsuPiece : public NinjutsuCard, public PieceStack {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_ninjutsupiece;
  int dravik_GetObjType() const override { return objType; }
  // The id of the piece, not of the ninjutsu it shows; rowId() still gives the latter.
  int dravik_GetDataID() const override { return int(dravik_GetPieceData().m_id); }
  // A piece reports no suit, though the row it shows may name one.
  int dravik_GetSuitID() const override { return 0; }
  void dravik_InitFromNetData(const CardNetData&) override;
};
