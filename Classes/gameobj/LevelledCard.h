#pragma once
#include "gameobj/GameCard.h"
#include "gameobj/LevelRules.h"

// A card that rises along the upgrade table of its kind.
class LevelledCard : public IGameCardBase {
public:
  int dravik_ExpCost() const override;
  float dravik_GetNextLevelRatio() const override;
  int dravik_GetNextLevelExp() const override;  // -1 when the level has no row
  void dravik_EatObj(IUpgradeable* food) override;
  void dravik_AddExp(int exp) override;
  int dravik_GetCurrExp() const override { return m_exp; }
  int dravik_GetLevel() const override { return level(); }
  float dravik_GetNextLevelRatio(int extraExp) const override;
  int dravik_GetLevel(int extraExp) const override;
  int dravik_GetNeedSilver() const override;
  bool dravik_IsMaxLevel(int extraExp) const override;
  void dravik_EatByOther() override;

protected:
  virtual LevelRules levelRules() const = 0;
  virtual int level() const = 0;
  virtual void storeLevel(int) = 0;
  virtual int rowId() const = 0;
  virtual bool loadRow(int dataId) = 0;  // false and no change when the table lacks it

  void writeRecord(ByteBuffer&) const;   // what the save records of these cards share
  void readRecord(ByteBuffer&);

  int m_exp = 0;
};
