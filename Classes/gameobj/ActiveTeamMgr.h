#pragma once
#include "gameobj/GameCard.h"
#include <memory>
#include <vector>

class XmlElement;

struct SuitInfo {
  int first = 0;  // of a slot: how many parts of the set are worn; of a team: the type of the set
  int id = 0;
};

// One ninja of a team with what it wears. Holds its cards by GUID.
class CTeamCard final : public ISerializable {
public:
  enum Position { Weapon, Armor, Accessory, Mark, Ninjutsu1, Ninjutsu2, Ninjutsu3, Ninjutsu4, Ninja, PositionCount };

  void dravik_SetTeamId(int id) { m_teamId = id; }
  int dravik_getTeamId() const { return m_teamId; }
  void dravik_InitFromXml(const XmlElement& slot);
  void dravik_SetGameCard(int guid, int position);
  void dravik_SetGameCard(IGameCardBase* card);  // at its own equip type
  void markCardsInUse() const;  // again: another slot may have released one since it came here

  IGameCardBase* dravik_GetCard(int position) const;  // null when the position is empty
  bool wears(int kind, int id) const;    // equipment of any kind, a mark or a ninjutsu, by its row
  bool isPartOfSet(int position) const;  // the first of its kind, and others of its set are worn here
  bool dravik_HasNinja() const { return m_guids[Ninja] != 0; }

  // As the server worked them out.
  int dravik_GetAttackMin() const { return m_attack.low; }
  int dravik_GetAttackMax() const { return m_attack.high; }
  int dravik_GetDefenseMin() const { return m_defense.low; }
  int dravik_GetDefenseMax() const { return m_defense.high; }
  int dravik_GetChakraMin() const { return m_chakra.low; }
  int dravik_GetChakraMax() const { return m_chakra.high; }
  int dravik_GetRoundAttack() const;
  int dravik_GetRoundDefense() const;

  int dravik_GetCombinCount() const { return int(m_combins.size()); }
  std::vector<int> dravik_GetCombin() const { return m_combins; }
  std::vector<int> dravik_GetReadyCombin() const { return m_readyCombins; }
  int dravik_GetConbinID(int i) const;
  std::vector<SuitInfo> dravik_GetSkillSuitInfo() const { return m_skillSuits; }

  void dravik_OutPutBuffer(ByteBuffer&) const override;
  void dravik_InitFromBuffer(ByteBuffer&) override;

private:
  struct Range { int low = 0, high = 0; };
  void place(int guid, int position, IGameCardBase* card);
  void use(IGameCardBase* card, int position) const;

  int m_guids[PositionCount] = {};
  Range m_attack, m_defense, m_chakra;
  std::vector<int> m_combins, m_readyCombins;
  std::vector<SuitInfo> m_skillSuits;
  int m_teamId = 0;
};

// A team of the player: 0 attacks, 1 defends.
class CActiveTeamMgr final : public ISerializable {
public:
  static constexpr int maxSlots = 100;  // no server asks for more in earnest

  void dravik_SetTeamId(int id) { m_teamId = id; }
  void dravik_SetNeedReload(bool reload) { m_needReload = reload; }  // the formation page asks the server again
  bool dravik_GetNeedReload() const { return m_needReload; }
  bool dravik_IsNPCTeam() const { return false; }

  void dravik_InitFromXML(const XmlElement& list);
  void dravik_AddGameCardFromXML(const XmlElement& slot, int index);
  void dravik_InitSuitInfoFromXML(const XmlElement& list);
  int dravik_GetSuitInfo(int type) const;  // -1 when there is none

  CTeamCard* dravik_GetTeamCardByIndex(int i) const;
  const std::vector<std::unique_ptr<CTeamCard>>& dravik_GetCards() const { return m_cards; }
  int dravik_GetMemberCount() const { return int(m_cards.size()); }
  void dravik_InitSize(int slots);
  void dravik_IncTeamCard();
  void dravik_AddGameCard(IGameCardBase*) {}

  int dravik_GetAttack() const;
  int dravik_GetDefense() const;
  int dravik_GetMaxAttack() const;
  int dravik_GetMaxDefense() const;
  int dravik_GetMinAttack() const;
  int dravik_GetMinDefense() const;

  void dravik_OutPutBuffer(ByteBuffer&) const override;
  void dravik_InitFromBuffer(ByteBuffer&) override;

private:
  CTeamCard* slotFor(int index);
  void markCardsInUse() const;

  std::vector<std::unique_ptr<CTeamCard>> m_cards;
  std::vector<SuitInfo> m_suits;
  bool m_needReload = false;
  int m_teamId = 0;
};

// The enemies of a story stage or a tower floor.
class CNPCTeamMgr {
public:
  static CNPCTeamMgr* dravik_CreateFromRoundID(int roundId);  // the caller's; empty without such a row
  static CNPCTeamMgr* dravik_CreateFromTowerRoundID(int towerRoundId);
  void dravik_AddCard(IGameCardBase* card);                   // takes it

  int dravik_GetAttackMin() const;
  int dravik_GetAttackMax() const;
  int dravik_GetDefenseMin() const;
  int dravik_GetDefenseMax() const;
  int dravik_GetChakraMin() const;
  int dravik_GetChakraMax() const;
  int dravik_GetAttack() const;  // a random value of the range
  int dravik_GetDefense() const;

private:
  template<class Row> static CNPCTeamMgr* fromRow(int id);

  std::vector<std::unique_ptr<IGameCardBase>> m_cards;
};
