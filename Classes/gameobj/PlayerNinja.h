#pragma once
#include "gameobj/LevelledCard.h"
#include "gameobj/PieceStack.h"
#include <vector>

class CPlayerNinjutsu;
struct NinjaStat;

// What is added to both ends of a ninja's ranges.
struct NinjaBonus {
  int attack = 0, defense = 0, chakra = 0;
  NinjaBonus operator+(const NinjaBonus&) const;
};

// What ninjas and their pieces share: all that follows from the ninja's row. The row's level is the card's.
class NinjaCard : public LevelledCard {
public:
  int dravik_GetQuality() const override { return int(m_row.m_quality); }
  std::string dravik_GetName() const override { return m_row.m_ninjaname; }
  std::string dravik_GetDesc() const override { return m_row.m_ninjadesc; }
  engine::Frame* dravik_GetCardIcon(int size) const override;
  engine::Frame* dravik_GetCardFrame(int size) const override;
  void dravik_SetLevel(int level) override { storeLevel(level); }
  int dravik_GetStrengthLevel() const override { return m_strengthLevel; }
  void dravik_SetStrengthLevel(int) override;
  int dravik_GetReincarnationLevel() const override { return m_reincarnationLevel; }
  void dravik_SetReincarnationLevel(int) override;
  std::string dravik_GetFrameIcon(int size) const override { return dravik_GetFrameIcon(size, dravik_GetQuality()); }
  static std::string dravik_GetFrameIcon(int size, int quality);
  int dravik_GetAttackMin() const override;
  int dravik_GetAttackMax() const override;
  int dravik_GetDefenseMin() const override;
  int dravik_GetDefenseMax() const override;
  int dravik_GetChakraMin() const override;
  int dravik_GetChakraMax() const override;
  int dravik_GetBookID() const override { return int(m_row.m_ninjarank); }
  int dravik_GetSuitID() const override { return 0; }
  void dravik_InitFromNetData(const CardNetData&) override;
  void dravik_InitFromID(int dataId) override;
  void dravik_OutPutBuffer(ByteBuffer&) const override;
  void dravik_InitFromBuffer(ByteBuffer&) override;

  void dravik_SetExp(int exp) { m_exp = exp; }
  int dravik_GetAttackPotentailValue() const { return m_attackPotential; }
  void dravik_SetAttackPotentailValue(int value) { m_attackPotential = value; }
  int dravik_GetDefensePotentailValue() const { return m_defensePotential; }
  void dravik_SetDefensePotentailValue(int value) { m_defensePotential = value; }

  void dravik_InitWithData(const Struct_Ninjainfo& row) { m_row = row; }
  void dravik_InitReincarnationData(const Struct_Newlifeprop& row) { m_newLife = row; }
  Struct_Ninjainfo* dravik_GetData() { return &m_row; }
  const Struct_Ninjainfo* dravik_GetData() const { return &m_row; }

  // Without level, reincarnation and potential.
  int dravik_GetBaseAttackMin() const;
  int dravik_GetBaseAttackMax() const;
  int dravik_GetBaseDefenseMin() const;
  int dravik_GetBaseDefenseMax() const;
  int dravik_GetBaseChakraMin() const;
  int dravik_GetBaseChakraMax() const;

  // A random value of the range, the same one within a second.
  int dravik_GetRoundAttack() const;
  int dravik_GetRoundDefense() const;
  int dravik_GetRoundChakras() const;

  NinjaBonus strengthBonus() const { return strengthBonus(m_strengthLevel); }
  NinjaBonus strengthBonus(int strengthLevel) const;
  int lifeBonus(int life) const;         // to attack or defence, as the ninja fights, in the fourth life and later
  static int GetZhuanshengAdd(int value, int life);  // the same of any value

  void dravik_GetAllCombin(std::vector<Struct_Ninjamatch>& out) const;  // adds up to six
  static void appendCombins(unsigned ninja, size_t most, std::vector<Struct_Ninjamatch>& out);
  void dravik_GetTriggerSkill(std::vector<CPlayerNinjutsu*>&) const {}

protected:
  LevelRules levelRules() const override;
  int level() const override { return int(m_row.m_level); }
  void storeLevel(int level) override { m_row.m_level = unsigned(level); }
  int rowId() const override { return int(m_row.m_id); }
  bool loadRow(int dataId) override;

private:
  bool reborn() const { return m_reincarnationLevel > 0 && m_row.m_quality != 0; }
  int baseOf(const NinjaStat&) const;
  int valueOf(const NinjaStat&, int potential = 0) const;

  Struct_Ninjainfo m_row;
  Struct_Newlifeprop m_newLife;
  int m_strengthLevel = 0;
  int m_reincarnationLevel = 0;
  int m_attackPotential = 0;
  int m_defensePotential = 0;
};

// A ninja of the player.
class CPlayerNinja : public NinjaCard {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_ninja;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetDataID() const override { return rowId(); }
  int dravik_GetNeedSilver() const override;
  void dravik_InitFromNetData(const CardNetData&) override;

  // Breakthrough.
  virtual void SetTupoLevel(int level) { m_tupoLevel = level; }
  virtual int GetTupoLevel() const { return m_tupoLevel; }
  void setTupoAttrAdd(int attack, int defence, int chakra);
  void GetTupoAttrAdd(int& attack, int& defence, int& chakra) const;

  // Additions by potential training.
  int getAttack_add() const { return m_attackAdd; }
  int getDefence_add() const { return m_defenceAdd; }
  int getCha_add() const { return m_chakraAdd; }
  void setAttack_add(int value) { m_attackAdd = value; }
  void setDefence_add(int value) { m_defenceAdd = value; }
  void setCha_add(int value) { m_chakraAdd = value; }

  NinjaBonus bonus() const;              // by strength, breakthrough and potential training

  // What may be done with a ninja that is in no team.
  bool canTrainSoul() const;
  bool canInherit() const;
  bool canSplit() const;                 // into pieces

private:
  int m_tupoLevel = 0, m_tupoAttack = 0, m_tupoDefence = 0, m_tupoChakra = 0;
  int m_attackAdd = 0, m_defenceAdd = 0, m_chakraAdd = 0;
};

// Pieces of one ninja; shows the ninja that they make.
class CPlayerNinjaPiece : public NinjaCard, public PieceStack {
public:
  static constexpr E_OBJ_TYPE objType = e_obj_ninjapiece;
  int dravik_GetObjType() const override { return objType; }
  int dravik_GetDataID() const override { return int(dravik_GetPieceData().m_id); }
  void dravik_InitFromNetData(const CardNetData&) override;
};
