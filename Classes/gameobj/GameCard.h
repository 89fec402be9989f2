#pragma once
#include "gameobj/CardNetData.h"
#include "gameobj/ObjTypes.h"
#include <string>

class ByteBuffer;
namespace engine { class Frame; }

// What has a level, experience, a quality and pictures. Sizes are E_FRAMETYPE.
class IUpgradeable {
public:
  virtual ~IUpgradeable() = default;
  virtual int dravik_ExpCost() const = 0;  // the experience that the eater gains
  virtual int dravik_GetQuality() const = 0;
  virtual std::string dravik_GetName() const = 0;
  virtual std::string dravik_GetDesc() const = 0;
  virtual engine::Frame* dravik_GetCardIcon(int size) const = 0;   // pictures may be null
  virtual engine::Frame* dravik_GetCardFrame(int size) const = 0;
  virtual float dravik_GetNextLevelRatio() const = 0;  // 0 to 1
  virtual int dravik_GetNextLevelExp() const = 0;
  virtual void dravik_EatObj(IUpgradeable* food) = 0;
  virtual void dravik_AddExp(int exp) = 0;
  virtual int dravik_GetCurrExp() const = 0;  // within the level
  virtual int dravik_GetLevel() const = 0;
  virtual float dravik_GetNextLevelRatio(int extraExp) const = 0;  // previews: nothing changes
  virtual int dravik_GetLevel(int extraExp) const = 0;
  virtual void dravik_SetLevel(int) {}
  virtual int dravik_GetNeedSilver() const = 0;
  virtual bool dravik_IsMaxLevel(int extraExp) const = 0;
  virtual void dravik_EatByOther() = 0;  // leaves the player's cards
  virtual int dravik_GetStrengthLevel() const { return 0; }
  virtual void dravik_SetStrengthLevel(int) {}
  virtual int dravik_GetReincarnationLevel() const { return 0; }
  virtual void dravik_SetReincarnationLevel(int) {}
  virtual int dravik_GetObjType() const { return e_obj_none; }
  virtual int dravik_GetMaxLevel() const;
  virtual std::string dravik_GetFrameIcon(int size) const = 0;  // name of the frame picture

  // The player's cards are told apart by this number.
  int dravik_GetGUID() const { return m_guid; }
  void dravik_SetGUID(int guid) { m_guid = guid; }
  void dravik_GenNewGUID();  // for cards that no server knows

private:
  int m_guid = 0;
};

// Writes itself into a save record and reads itself back.
class ISerializable {
public:
  virtual void dravik_OutPutBuffer(ByteBuffer&) const = 0;
  virtual void dravik_InitFromBuffer(ByteBuffer&) = 0;

protected:
  ~ISerializable() = default;
};

class IGameObjBase : public IUpgradeable, public ISerializable {
public:
  virtual bool dravik_IsInUse() const = 0;
};

// Every card and piece of the player. Made empty, then filled from a server record, a save record or a table row.
class IGameCardBase : public IGameObjBase {
public:
  bool dravik_IsInUse() const override;  // in the team that is being edited, else in the current one
  virtual void dravik_InitFromNetData(const CardNetData&) = 0;
  virtual int dravik_GetAttackMin() const = 0;
  virtual int dravik_GetAttackMax() const = 0;
  virtual int dravik_GetDefenseMin() const = 0;
  virtual int dravik_GetDefenseMax() const = 0;
  virtual int dravik_GetChakraMin() const = 0;
  virtual int dravik_GetChakraMax() const = 0;
  virtual int dravik_GetDataID() const = 0;  // of a piece: the piece id
  virtual int dravik_GetBookID() const { return 0; }
  virtual int dravik_GetSuitID() const = 0;  // 0: part of no set
  virtual void dravik_InitFromID(int) {}
  virtual bool dravik_IsUsingInAnyTeam() const { return m_inTeam[0] || m_inTeam[1]; }
  virtual void dravik_SetInUse(bool inUse, int team);  // team -1: the one that dravik_IsInUse() looks at
  bool canEquipNewlife() const;          // for weapons and armour: ripe for the next life

  void dravik_SetEquipType(int position) { m_equipType = position; }
  int dravik_GetEquipType() const { return m_equipType; }  // its position in a team slot, or -1
  int dravik_GetCardCamp() const { return m_camp; }
  void dravik_SetCardCamp(int camp) { m_camp = camp; }
  static std::string dravik_GetEqiupFrame(int size, int quality);  // also of ninjutsu

protected:
  static void reloadActiveTeam();  // its values changed: the formation page asks the server again

  int m_inUse = 0;  // of the save record

private:
  int m_equipType = -1;
  int m_camp = 0;
  bool m_inTeam[2] = {false, false};
};
