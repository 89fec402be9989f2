#pragma once
#include "Rows.h"
#include "gameobj/LockableCard.h"

// A mark that a ninja wears. Its level is its own, not its row's.
class CPlayerMark : public LockableCard {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_marks;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetQuality() const override { return int(m_row.m_quality); }
  std::string dravik_GetName() const override { return m_row.m_markname; }
  std::string dravik_GetDesc() const override { return m_row.m_markdesc; }
  engine::Frame* dravik_GetCardIcon(int size) const override;
  std::string dravik_GetFrameIcon(int size) const override;
  int dravik_GetDataID() const override { return rowId(); }
  int dravik_GetSuitID() const override { return int(m_row.m_mark_suit); }
  void dravik_InitFromNetData(const CardNetData&) override;
  void dravik_OutPutBuffer(ByteBuffer&) const override;
  void dravik_InitFromBuffer(ByteBuffer&) override;
  virtual std::string dravik_GetEffectDesc() const { return {}; }

  // What it gives at its level to ninjas of an element from 1 to 5, in per cent: of attack, defence, chakra and ninjutsu.
  float effect(int element, int value) const;

  int dravik_GetType() const { return int(m_row.m_marktype); }
  void dravik_InitWithData(const Struct_Markinfo& row) { m_row = row; }
  const Struct_Markinfo& dravik_GetData() const { return m_row; }

protected:
  LevelRules levelRules() const override;
  int level() const override { return m_level; }
  void storeLevel(int level) override { m_level = level; }
  bool loadRow(int dataId) override;
  int rowId() const override { return int(m_row.m_id); }

private:
  int m_level = 1;
  Struct_Markinfo m_row;
};
