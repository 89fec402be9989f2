/*
 * Lets scripts read and change the player's cards, ninjas, pets and active teams. The card classes
 * form a chain, IUpgradeable, IGameObjBase, IGameCardBase, CPlayerNinja, and are bound from base
 * to derived. Two templates hold the members that go both on a base and on the ninja. Cards, card
 * lists and the team manager are tied to playerLifetime(), so what a script still holds of them
 * ends with the player's data.
 */
#include "engine/render/Frames.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerMark.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerPet.h"
#include "script/LuaProxy/bindings/Bindings.h"

using engine::Given;
using engine::over;
using CardList = CPlayerDataMgr::CardList;

// Given to endsWith() as a function and not as a result, so binding the classes doesn't need a
// player yet. Without a manager the answer is null.
engine::Object* playerLifetime() {
  const CPlayerDataMgr* player = CPlayerDataMgr::instance();
  return player ? player->lifetime() : nullptr;
}

static void bindCardData(engine::Binder& b) {
  using D = CardNetData;
  b.cls<D>("CardNetData").make<>().var("m_dataid", &D::m_dataid).var("m_exp", &D::m_exp).var("m_guid", &D::m_guid)
    .var("m_isused", &D::m_isused).var("m_type", &D::m_type).var("m_count", &D::m_count).var("m_level", &D::m_level).var("m_camp", &D::m_camp)
    .var("m_strengthLevel", &D::m_strengthLevel).var("m_reincarnationLevel", &D::m_reincarnationLevel)
    .var("m_attackPotentialValue", &D::m_attackPotentialValue).var("m_defensePotentialValue", &D::m_defensePotentialValue)
    .var("m_pieceid", &D::m_pieceid).var("m_piecenum", &D::m_piecenum).var("m_tupoLevel", &D::m_tupoLevel)
    .var("m_nTupoAttactAdd", &D::m_nTupoAttactAdd).var("m_nTupoDefenseAdd", &D::m_nTupoDefenseAdd)
    .var("m_nTupoChakraAdd", &D::m_nTupoChakraAdd);
}

// Members of every card. Ninjas have them of their own, too: CPlayerNinja.GetName(card) finds no inherited ones.
template<class Card> static void bindUpgrades(engine::Class<Card> card) {
  using U = IUpgradeable;
  // The member pointers belong to IUpgradeable, so Card must be that class or derive from it.
  // GetLevel and GetNextLevelRatio are bound twice, without an argument and with an int; over<>
  // says which C++ overload is meant, as the bare name would be ambiguous.
  card.fn("ExpCost", &U::dravik_ExpCost).fn("GetQuality", &U::dravik_GetQuality).fn("GetName", &U::dravik_GetName).fn("GetDesc", &U::dravik_GetDesc)
    .fn("GetCardIcon", &U::dravik_GetCardIcon).fn("GetCardFrame", &U::dravik_GetCardFrame)
    .fn("GetNextLevelRatio", over<>(&U::dravik_GetNextLevelRatio)).fn("GetNextLevelRatio", over<int>(&U::dravik_GetNextLevelRatio))
    .fn("GetNextLevelExp", &U::dravik_GetNextLevelExp).fn("EatObj", &U::dravik_EatObj).fn("AddExp", &U::dravik_AddExp)
    .fn("GetCurrExp", &U::dravik_GetCurrExp).fn("GetLevel", over<>(&U::dravik_GetLevel)).fn("GetLevel", over<int>(&U::dravik_GetLevel))
    .fn("GetNeedSilver", &U::dravik_GetNeedSilver).fn("IsMaxLevel", &U::dravik_IsMaxLevel).fn("EatByOther", &U::dravik_EatByOther)
    .fn("GetStrengthLevel", &U::dravik_GetStrengthLevel).fn("SetStrengthLevel", &U::dravik_SetStrengthLevel)
    .fn("GetReincarnationLevel", &U::dravik_GetReincarnationLevel).fn("SetReincarnationLevel", &U::dravik_SetReincarnationLevel)
    .fn("GetObjType", &U::dravik_GetObjType).fn("GenNewGUID", &U::dravik_GenNewGUID).fn("GetGUID", &U::dravik_GetGUID)
    .fn("SetGUID", &U::dravik_SetGUID).fn("GetMaxLevel", &U::dravik_GetMaxLevel).fn("SetLevel", &U::dravik_SetLevel);
}

template<class Card> static void bindValues(engine::Class<Card> card) {
  using C = IGameCardBase;
  // Card must be IGameCardBase or derive from it. A member added here turns up on both
  // IGameCardBase and CPlayerNinja.
  card.fn("InitFromNetData", &C::dravik_InitFromNetData)
    .fn("GetAttackMin", &C::dravik_GetAttackMin).fn("GetAttackMax", &C::dravik_GetAttackMax).fn("GetDefenseMin", &C::dravik_GetDefenseMin)
    .fn("GetDefenseMax", &C::dravik_GetDefenseMax).fn("GetChakraMin", &C::dravik_GetChakraMin).fn("GetChakraMax", &C::dravik_GetChakraMax)
    .fn("GetDataID", &C::dravik_GetDataID).fn("GetBookID", &C::dravik_GetBookID)
    .fn("GetCardCamp", &C::dravik_GetCardCamp).fn("SetCardCamp", &C::dravik_SetCardCamp)
    .fn("IsUsingInAnyTeam", &C::dravik_IsUsingInAnyTeam).fn("InitFromID", &C::dravik_InitFromID);
}

static void bindCard(engine::Binder& b) {
  // cls() returns a handle, which the helper takes by value and from which it deduces Card, here
  // IUpgradeable.
  bindUpgrades(b.cls<IUpgradeable>("IUpgradeable").endsWith(playerLifetime));
  b.cls<IGameObjBase, IUpgradeable>("IGameObjBase").fn("IsInUse", &IGameObjBase::dravik_IsInUse)
    .iface<ISerializable>("__ISerializable__");
  bindValues(b.cls<IGameCardBase, IGameObjBase>("IGameCardBase"));
}

// An index outside the list reads nil and changes nothing.
static IGameCardBase* cardAt(CardList* list, int index) { return index >= 0 && size_t(index) < list->size() ? (*list)[size_t(index)] : nullptr; }
// Indexes count from 0, unlike the usual ones of Lua's tables: a list of 3 accepts 0, 1 and 2,
// while -1 and 3 leave it as it was. Writing at size() doesn't append; that takes push_back. A
// null card is ignored too, so an entry can't be blanked this way.
static void setCardAt(CardList* list, int index, Given<IGameCardBase> card) {
  if (card.record && index >= 0 && size_t(index) < list->size()) (*list)[size_t(index)] = card.record;
}
// A null card is dropped without an error, so size() stays the same after such a push_back.
static void addCard(CardList* list, Given<IGameCardBase> card) {
  if (card.record) list->push_back(card.record);
}

static void bindCardList(engine::Binder& b) {
  b.declare<CardList>("vector<IGameCardBase*>");
  // The same C++ type has two names for scripts, the declared one and this class. make<>() with
  // destroyable() lets scripts both create and free a list, while ".geti" and ".seti" serve
  // list[i] for reading and writing.
  b.cls<CardList>("vector_IGameCardBase__").endsWith(playerLifetime).make<>().destroyable().fn("clear", [](CardList* me) { me->clear(); })
    .fn("size", [](CardList* me) { return me->size(); }).fn("push_back", addCard).fn(".geti", cardAt).fn(".seti", setCardAt);
}

static void bindNinja(engine::Binder& b) {
  using N = CPlayerNinja;
  engine::Class<N> ninja = b.cls<N, IGameCardBase>("CPlayerNinja").make<>();
  bindUpgrades(ninja);
  bindValues(ninja);
  ninja.fn("GetData", [](N* me) { return me->dravik_GetData(); }).fn("SetExp", &N::dravik_SetExp)
    .fn("GetAttackPotentailValue", &N::dravik_GetAttackPotentailValue).fn("SetAttackPotentailValue", &N::dravik_SetAttackPotentailValue)
    .fn("GetDefensePotentailValue", &N::dravik_GetDefensePotentailValue).fn("SetDefensePotentailValue", &N::dravik_SetDefensePotentailValue)
    .fn("SetTupoLevel", &N::SetTupoLevel).fn("GetTupoLevel", &N::GetTupoLevel)
    .fn("setTupoAttrAdd", &N::setTupoAttrAdd).fn("GetTupoAttrAdd", &N::GetTupoAttrAdd);
}

static void bindPet(engine::Binder& b) {
  using P = CPlayerPet;
  // Defaults fill the parameters from the end: the constructor with four ints has three of them,
  // so CPlayerPet(7) means CPlayerPet(7, 0, 0, 0). GetAttack, GetDefense and GetChakra can
  // likewise leave out their last two arguments.
  b.cls<P>("CPlayerPet").make<>().make<int, int, int, int>(0, 0, 0)
    .fn("GetAttack", &P::GetAttack, 0, 0).fn("GetDefense", &P::GetDefense, 0, 0).fn("GetChakra", &P::GetChakra, 0, 0)
    .fn("GetStarAttackPro", &P::GetStarAttackPro).fn("IsPetMaxLevel", &P::IsPetMaxLevel).fn("IsStarMaxLevel", &P::IsStarMaxLevel)
    .fn("IsEquMaxLevel", &P::IsEquMaxLevel).fn("GetSkillIcon", &P::GetSkillIcon).fn("GetSkillName", &P::GetSkillName)
    .fn("GetSkillDesc", &P::GetSkillDesc, 0).fn("GetSkillEffName", &P::GetSkillEffName)
    .fn("GetComsumeNameById", &P::GetComsumeNameById).fn("GetComsumeIconById", &P::GetComsumeIconById)
    .fn("GetData", &P::GetData).fn("GetUpgradeequData", &P::GetUpgradeequData).fn("GetUpgradestarData", &P::GetUpgradestarData)
    .fn("GetName", &P::GetName).fn("GetDesc", &P::GetDesc).fn("GetPetIcon", &P::GetPetIcon).fn("GetPetFrame", &P::GetPetFrame)
    .fn("setLevel", &P::setLevel).fn("setEqu", &P::setEqu).fn("setStar", &P::setStar).fn("getId", &P::getId).fn("getLevel", &P::getLevel)
    .fn("getEqu", &P::getEqu).fn("getStar", &P::getStar).fn("getQuality", &P::getQuality);
}

void bindCards(engine::Binder& b) {
  // Has to precede bindCard() and the team manager, which both refer to ISerializable.
  b.declare<ISerializable>("ISerializable");
  b.declare<CPlayerMark>("CPlayerMark");
  // The four Struct_ types get a name and no members here: scripts can hold such a value and pass
  // it on, but these lines give them no fields to read.
  b.declare<Struct_Ninjainfo>("Struct_Ninjainfo"), b.declare<Struct_Petinfo>("Struct_Petinfo");
  b.declare<Struct_Petupgradeequ>("Struct_Petupgradeequ"), b.declare<Struct_Petupgradestar>("Struct_Petupgradestar");
  bindCardData(b);
  bindCard(b);
  bindCardList(b);
  bindNinja(b);
  b.cls<CActiveTeamMgr, ISerializable>("CActiveTeamMgr").endsWith(playerLifetime).fn("GetSuitInfo", &CActiveTeamMgr::dravik_GetSuitInfo);
  bindPet(b);
}
