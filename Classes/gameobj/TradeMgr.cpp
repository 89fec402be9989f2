/*
 * Sends the shop's requests and applies their replies to the lists held here and to the player's
 * data. Replies to the list requests arrive in onHttpRequestCompleted, which refills m_giftPacks
 * and m_consumables. Replies to buying and using go to the receiver given with the request; it
 * passes the text to a method such as TakeConsumeItem or UseConsumeItemByID, which reads it into
 * m_purchase or m_use and then changes money, counts and cards. Counts are kept inside
 * m_consumables, so the goods must be loaded before a purchase can be counted.
 */
#include "gameobj/TradeMgr.h"
#include "Features.h"
#include "Saturate.h"
#include "engine/scene/Scheduler.h"
#include "gameobj/CardNetData.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "utils/XmlFields.h"
#include <algorithm>

std::string CTradeMgr::GetUID() const { return CNetUser::get().GetUserID(); }

// An Operation is an index into this table: BuyPack, 2, gives 1701 and OpenChest, 6, gives 1801. A
// number outside it passes through, so a ready command such as 1600 may be given too. The table
// must keep the order of the enum.
int CTradeMgr::GetCMD(int operation) const {
  constexpr int commands[] = {1600, 1601, 1701, 1900, 1700, 1800, 1801};
  return operation >= 0 && operation < int(std::size(commands)) ? commands[operation] : operation;
}

// ---- Requests

// After a log-out nobody wants the answers.
static engine::Object* owner() { return CPlayerDataMgr::get().lifetime(); }

static RequestForm form(CKVNetDelegate* receiver) {
  RequestForm form(receiver, owner());
  form.add("Uid", CNetUser::get().GetUserID());
  return form;
}

// The shop itself is the receiver, and the command is what later tells the two kinds of list apart
// in onHttpRequestCompleted.
static CKVRequest* loadList(CTradeMgr* shop, int command) { return form(shop).command(command).common().background().sendToArea("/kv_r_shoplist"); }

CKVRequest* CTradeMgr::LoadShopList() { return loadList(this, GetCMD(ListAll)); }
CKVRequest* CTradeMgr::LoadShopListForConsume() { return loadList(this, GetCMD(ListGoods)); }

CKVRequest* CTradeMgr::UseConsume(int id, int operation, CKVNetDelegate* receiver) {
  return form(receiver).command(GetCMD(operation)).add("Goodsid", id).common().busy().sendToArea("/kv_w_propuse");
}

CKVRequest* CTradeMgr::Purchase(int id, int operation, CKVNetDelegate* receiver, int count) {
  RequestForm purchase = form(receiver);
  purchase.command(GetCMD(operation));
  // The name of the id depends on the Operation itself, before GetCMD translates it. A caller that
  // passes the command 1700 instead of BuyGoods would send no id at all.
  if (operation == BuyGoods) purchase.add("Goodsid", id);
  if (operation == BuyPack) purchase.add("Packageid", id);
  return purchase.add("Count", count).common().sendToArea("/kv_w_shopbuy");
}

static const char kRecruit[] = "/kv_w_recruit";

// The command is sent as given, without GetCMD, so an Operation is not accepted here.
CKVRequest* CTradeMgr::BuyPray(int type, int free, int command, int twoStars, CKVNetDelegate* receiver, int isSuperAct) {
  return RequestForm(receiver, owner()).add("IsSuperAct", isSuperAct).add("Uid", GetUID()).command(command)
      .add("Type", type).add("Free", free).add("TwoStars", twoStars).common().busy().sendToArea(kRecruit);
}

CKVRequest* CTradeMgr::BuyTenPray(CKVNetDelegate* receiver, int isSuperAct) {
  return RequestForm(receiver, owner()).add("IsSuperAct", isSuperAct).add("Uid", GetUID())
      .add("Type", 1).add("Free", 0).command(1901).common().busy().sendToArea(kRecruit);
}

// ---- The shop list

void CTradeMgr::onHttpRequestCompleted(CKVRequest* request) {
  const std::string reply = request->GetResponseData();
  if (XmlReply(reply).isDamaged()) return tryAgainLater();  // what was known stands
  // The three readers run in this order and stop at the first failure, so the status is Loaded
  // only when packs, goods and recruit data were all read. Packs that were already replaced stay
  // replaced when a later part fails.
  if (request->GetCMD() == GetCMD(ListAll))
    m_status = LoadGiftPackInfo(reply) && LoadConsumInfo(reply) && LoadNinjaRecruitInfo(reply) ? Loaded : NotLoaded;
  else if (request->GetCMD() == GetCMD(ListGoods)) LoadConsumInfo(reply);
}

// Without the first list the player seems to own nothing.
void CTradeMgr::tryAgainLater() {
  constexpr float pause = 10;
  engine::Scheduler& timers = engine::Scheduler::get();
  // A timer still running is kept, so several damaged replies lead to one new request. Once the
  // list is loaded, a damaged reply to a goods request asks for nothing more.
  if (m_status == Loaded || (m_again && timers.runs(m_again))) return;
  // The status is tested again when the timer fires, since another reply may have brought the list
  // during the pause.
  m_again = engine::TimerCallback::of(owner(), [this](float) { if (m_status != Loaded) LoadShopList(); });
  timers.once(m_again, pause);
}

bool CTradeMgr::LoadGiftPackInfo(const std::string& text) {
  using Gift = Struct_Giftinfo;
  static constexpr XmlField<Gift, std::uint32_t> numbers[] = {
    {"package_id", &Gift::m_id}, {"package_yuanbao", &Gift::m_price_gold}, {"package_yinzi", &Gift::m_price_silver},
    {"package_function", &Gift::m_gifttype}};
  static constexpr XmlField<Gift, std::string> texts[] = {
    {"package_name", &Gift::m_giftname}, {"package_icon", &Gift::m_icon}, {"package_show", &Gift::m_giftdesc}};
  static constexpr XmlField<Gift, float> values[] = {
    {"package_function_value1", &Gift::m_para1}, {"package_function_value2", &Gift::m_para2},
    {"package_function_value3", &Gift::m_para3}, {"package_function_value4", &Gift::m_para4}};
  const XmlReply reply(text);
  if (!reply.succeeded()) return false;
  // Clearing the list invalidates the pointers handed out by GetGiftByIDForLua, so their lifetime
  // ends first. Both lists share this lifetime: new packs also end the pointers to consumables,
  // and the other way round.
  m_lifetime.renew();
  m_giftPacks.clear();
  for (const XmlElement& element : reply.root().child("shoplist").children("packages")) {
    Gift& gift = m_giftPacks.emplace_back();
    readFields(element, numbers, gift);
    readFields(element, texts, gift);
    readFields(element, values, gift);
  }
  return true;
}

static ConsumeInfo readConsumable(const XmlElement& element) {
  using Item = ConsumeInfo;
  static constexpr XmlField<Item, std::uint32_t> numbers[] = {
    {"propid", &Item::m_id}, {"prop_yuanbao", &Item::m_needgold}, {"prop_yinzi", &Item::m_needsilver},
    {"prop_function", &Item::m_consumetype}};
  static constexpr XmlField<Item, std::string> texts[] = {
    {"prop_name", &Item::m_namestr}, {"prop_icon", &Item::m_icon}, {"prop_show", &Item::m_consumedesc}};
  static constexpr XmlField<Item, float> values[] = {
    {"prop_function_value1", &Item::m_para1}, {"prop_function_value2", &Item::m_para2},
    {"prop_function_value3", &Item::m_para3}, {"prop_function_value4", &Item::m_para4}};
  Item item;
  readFields(element, numbers, item);
  readFields(element, texts, item);
  readFields(element, values, item);
  // A negative count from the server is taken as none owned.
  item.m_bagnum = std::max(element.child("bagnum").number(), 0);
  item.order = element.child("prop_order").number();
  return item;
}

bool MyLess(const ConsumeInfo& a, const ConsumeInfo& b) { return a.order < b.order; }

bool CTradeMgr::LoadConsumInfo(const std::string& text) {
  const XmlReply reply(text);
  // A damaged reply keeps the old goods, while a readable refusal goes on and empties the list.
  if (reply.isDamaged()) return false;
  m_lifetime.renew();
  m_consumables.clear();  // a refusal leaves none
  if (!reply.succeeded()) return false;
  const XmlElement list = reply.root().child("shoplist");
  for (const XmlElement& element : list.children("goods")) m_consumables.push_back(readConsumable(element));
  // Goods with equal order keep the sequence of the reply. Indexes refer to the sorted list, so
  // one remembered from before a reload may point to another item; an id does not have this
  // problem.
  std::stable_sort(m_consumables.begin(), m_consumables.end(), MyLess);
  readLimits(list.child("limit"));
  return true;
}

void CTradeMgr::readLimits(const XmlElement& limits) {
  const auto read = [&](const char* name, Limit& limit) {
    // A limit that the reply does not mention keeps its former values.
    if (const XmlElement element = limits.child(name)) limit = {element.child("total").number(), element.child("rest").number()};
  };
  read("actiongoods", m_noodles);
  read("bingliangwan", m_pills);
}

bool CTradeMgr::LoadNinjaRecruitInfo(const std::string& text) {
  const XmlReply reply(text);
  if (!accept(reply)) return false;
  CPlayerNinjaRecruitMgr::get().InitPlayerNinjaRecruitFromXML(reply.root());
  return true;
}

// The error code and message are stored only when the reply has a root to read them from. They are
// not cleared by a success, so they are meaningful only after a method has returned false.
bool CTradeMgr::accept(const XmlReply& reply) {
  if (reply.succeeded()) return true;
  if (reply.root()) {
    m_errorMessage = reply.root().attribute("message").text();
    m_errorCode = reply.codeNumber();
  }
  return false;
}

// ---- Buying

static std::vector<int> readNumbers(const std::string& list) {
  std::vector<int> numbers;
  // Each step jumps behind the next bar, or past the end when there is none. "5|7|9" gives 5, 7
  // and 9; an empty text gives no numbers, and a bar at the very end adds none.
  for (size_t at = 0; at < list.size(); at = std::min(list.find('|', at), list.size()) + 1)
    numbers.push_back(TextValue(list.c_str() + at).number());
  return numbers;
}

bool CTradeMgr::LoadTradeInfo(const std::string& text) {
  const XmlReply reply(text);
  if (!accept(reply)) return false;
  const XmlElement root = reply.root(), costs = root.child("shopbuy"), bought = root.child("retobj");
  // Costs are kept from going below zero because pay() subtracts them: a negative one would give
  // the player money.
  m_purchase.m_costGold = std::max(costs.attribute("costyb").number(), 0);
  m_purchase.m_costSilver = std::max(costs.attribute("costyz").number(), 0);
  m_purchase.m_retType = bought.attribute("type").number();
  m_purchase.m_retID = bought.attribute("id").number();
  m_purchase.m_retCount = bought.attribute("count").number();
  m_purchase.ids = readNumbers(bought.attribute("id").text());
  m_purchase.bagIds = readNumbers(root.child("bagid").attribute("bagid").text());
  m_purchase.attributes = readNumbers(root.child("attr").attribute("attr").text());
  return true;
}

// Takes the costs from m_purchase, so LoadTradeInfo must have read the reply just before. Nothing
// marks a purchase as paid; applying the same reply twice charges twice.
void CTradeMgr::pay() {
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  player.dravik_AddGold(-m_purchase.m_costGold);
  player.dravik_AddSilver(-m_purchase.m_costSilver);
}

bool CTradeMgr::TakeConsumeItem(const std::string& reply, int id) {
  // Without a shopbuy element nothing is paid or added, though m_purchase already holds what was
  // read from this reply.
  if (!LoadTradeInfo(reply) || !XmlReply(reply).root().child("shopbuy")) return false;
  pay();
  if (m_purchase.m_retCount > 0) add(m_purchase.m_retID, m_purchase.m_retCount);
  else add(id, 1);
  return true;
}

bool CTradeMgr::UseGiftPackItem(const std::string& reply) {
  if (!LoadTradeInfo(reply)) return false;
  pay();
  // Type 1 is a consumable, which only raises a count. The other types go through boughtCards(),
  // which returns nothing for type 1, so no purchase is added in both ways.
  if (m_purchase.m_retType == 1) add(m_purchase.m_retID, m_purchase.m_retCount);
  for (const CardNetData& card : boughtCards()) CPlayerDataMgr::get().dravik_AddObjFromNetCardData(card);
  return true;
}

std::vector<CardNetData> CTradeMgr::boughtCards() const {
  // Indexed by m_retType: 2 is a ninja, 3 equipment, 4 a ninjutsu, and 5 and 6 are both marks.
  // Types 0 and 1 bring no card.
  constexpr int types[] = {0, 0, kRewardNinja, kRewardEquipment, kRewardNinjutsu, kRewardMark, kRewardMark};
  const int kind = m_purchase.m_retType;
  if (kind < 2 || kind >= int(std::size(types))) return {};
  const bool isNinja = types[kind] == kRewardNinja;
  // A card needs its own bag id, and a ninja an attribute as well, so the shortest list decides. A
  // count of 3 with two bag ids gives two cards; a negative count gives none.
  size_t count = std::min<size_t>(std::max(m_purchase.m_retCount, 0), m_purchase.bagIds.size());
  if (isNinja) count = std::min(count, m_purchase.attributes.size());
  std::vector<CardNetData> cards(count);
  for (size_t i = 0; i < count; ++i) {
    cards[i].m_type = types[kind];
    // When the reply names fewer ids than cards, the remaining cards take the single m_retID.
    cards[i].m_dataid = i < m_purchase.ids.size() ? m_purchase.ids[i] : m_purchase.m_retID;
    cards[i].m_guid = m_purchase.bagIds[i];
    cards[i].m_camp = isNinja ? m_purchase.attributes[i] : -1;
    cards[i].m_level = 0;
  }
  return cards;
}

// ---- Using

bool CTradeMgr::LoadUseConsumeInfo(const std::string& text, int id) {
  const XmlReply reply(text);
  if (!accept(reply)) return false;
  m_use = {};
  // The present count is the default for what remains, so a reply without propuse leaves the
  // number owned unchanged when use() writes it back.
  m_use.m_remainConsume = GetConsumItemCountByID(id);
  const XmlElement used = reply.root().child("propuse");
  if (!used) return true;
  m_use = {used.attribute("left").number(), used.attribute("yinzi").number(),
           used.attribute("ap").number(), used.attribute("sp").number()};
  const int rest = used.attribute("rest").number(-1), most = used.attribute("max").number(-1);
  const bool isPill = id == SMALL_PK_ENERGY_ITEM_ID || id == BIG_PK_ENERGY_ITEM_ID;
  // The -1 defaults mark absent attributes: a limit changes only when both numbers came. Items
  // other than the two duel pills write to the noodle limit.
  if (rest >= 0 && most >= 0) (isPill ? m_pills : m_noodles) = {most, rest};
  return true;
}

bool CTradeMgr::use(const std::string& reply, int id, ConsumeInfo* item) {
  if (!LoadUseConsumeInfo(reply, id)) return false;
  CPlayerDataMgr& player = CPlayerDataMgr::get();
  player.dravik_AddSilver(m_use.m_addSilver);
  // Silver is an amount to add, but these two are new totals that replace the old ones. Zero means
  // the reply changes nothing here.
  if (m_use.m_addAp != 0) player.dravik_GetPlayerInfoData()->m_bodyvalue = m_use.m_addAp;
  if (m_use.m_addSp != 0) player.dravik_GetPlayerInfoData()->m_fightcount = m_use.m_addSp;
  if (item) item->m_bagnum = std::max(m_use.m_remainConsume, 0);
  return true;
}

// The card is told by its kind: the names of its ids, and of a ninja's element.
static CardNetData readFoundCard(const XmlElement& opened) {
  static constexpr struct { int type; const char *id, *bagId, *camp; } kinds[] = {
    {kRewardNinjutsu, "skillid", "skillbagid", nullptr}, {kRewardNinja, "ninjaid", "ninjabagid", "ninjaattr"},
    {kRewardEquipment, "equipid", "equipbagid", nullptr}};
  CardNetData card;
  for (const auto& kind : kinds) {
    // A kind counts only with all its attributes present, and the first complete one wins. A ninja
    // without ninjaattr is therefore passed over.
    if (!opened.attribute(kind.id) || !opened.attribute(kind.bagId) || (kind.camp && !opened.attribute(kind.camp))) continue;
    card.m_type = kind.type;
    card.m_dataid = opened.attribute(kind.id).number();
    card.m_guid = opened.attribute(kind.bagId).number();
    if (kind.camp) card.m_camp = opened.attribute(kind.camp).number();
    break;
  }
  return card;
}

bool CTradeMgr::OpenConsumeItem(const std::string& text, int id, CardNetData& found) {
  const XmlReply reply(text);
  const XmlElement opened = reply.root().child("propuse");
  // accept() comes first so that a refusal is remembered even when the reply has no propuse
  // element.
  if (!accept(reply) || !opened) return false;
  SetConsumItemCountByID(id, opened.attribute("left").number());
  found = readFoundCard(opened);
  if (found.m_dataid) CPlayerDataMgr::get().dravik_AddObjFromNetCardData(found);
  return true;
}

// ---- The lists

template<class List> static auto* at(List& list, int index) {
  // The sign is tested before the cast, which would turn a negative index into a huge one.
  return index >= 0 && size_t(index) < list.size() ? &list[index] : nullptr;
}

template<class List> static auto* withId(List& list, int id) {
  const auto found = std::find_if(list.begin(), list.end(), [id](const auto& item) { return int(item.m_id) == id; });
  return found == list.end() ? nullptr : &*found;
}

template<class List> static int indexOf(const List& list, int id) {
  const auto* item = withId(list, id);
  return item ? int(item - list.data()) : 0;
}

// A null on either side does nothing; this is how the getters and setters below ignore an unknown
// index or id.
template<class Item> static void copy(const Item* from, Item* to) {
  if (from && to) *to = *from;
}

bool CTradeMgr::UseConsumeItemByIndex(const std::string& reply, int index) {
  ConsumeInfo* item = at(m_consumables, index);
  // With an unknown index the reply is still applied to the player under id 0, and only the count
  // of an item is left out.
  return use(reply, item ? int(item->m_id) : 0, item);
}
bool CTradeMgr::UseConsumeItemByID(const std::string& reply, int id) { return use(reply, id, withId(m_consumables, id)); }

void CTradeMgr::GetConsumByIndex(int index, ConsumeInfo& item) const { copy(at(m_consumables, index), &item); }
void CTradeMgr::SetConsumByIndex(int index, const ConsumeInfo& item) { copy(&item, at(m_consumables, index)); }
void CTradeMgr::GetConsumByID(int id, ConsumeInfo& item) const { copy(withId(m_consumables, id), &item); }
// The whole entry is replaced, its id and order included, and the list is not sorted again.
void CTradeMgr::SetConsumByID(int id, const ConsumeInfo& item) { copy(&item, withId(m_consumables, id)); }
ConsumeInfo* CTradeMgr::GetConsumByIDForLua(int id) { return withId(m_consumables, id); }
Struct_Giftinfo* CTradeMgr::GetGiftByIDForLua(int id) { return withId(m_giftPacks, id); }
void CTradeMgr::GetGiftByIndex(int index, Struct_Giftinfo& gift) const { copy(at(m_giftPacks, index), &gift); }
void CTradeMgr::GetGiftByID(int id, Struct_Giftinfo& gift) const { copy(withId(m_giftPacks, id), &gift); }
int CTradeMgr::GetComsumIndexFromID(int id) const { return indexOf(m_consumables, id); }
int CTradeMgr::GetGiftIndexFromID(int id) const { return indexOf(m_giftPacks, id); }

bool CTradeMgr::GetConsumableItemTypeAndIndex(E_CONSUMABLE_ITEM_TYPE type, int* list, int* index) const {
  constexpr struct { int list, id; } entries[] = {  // in the order of E_CONSUMABLE_ITEM_TYPE
    {kConsumableTypeItem, SMALL_ENERGY_ITEM_ID}, {kConsumableTypeItem, SMALL_PK_ENERGY_ITEM_ID},
    {kConsumableTypeItem, SMALL_COIN_ITEM_ID},
    {kCosnuambleTypeGiftpack, 2}, {kCosnuambleTypeGiftpack, SMALL_WEAPON_GIFTPACK_ITEM_ID},
    {kCosnuambleTypeGiftpack, SMALL_ARMOR_GIFTPACK_ITEM_ID}, {kCosnuambleTypeGiftpack, SMALL_DECORATION_GIFTPACK_ITEM_ID},
    {kCosnuambleTypeGiftpack, SMALL_SKILL_GIFTPACK_ITEM_ID}, {kCosnuambleTypeGiftpack, SMALL_STONE_GIFTPACK_ITEM_ID},
    {kCosnuambleTypeGiftpack, BIG_STONE_GIFTPACK_ITEM_ID}, {kCosnuambleTypeGiftpack, 22}};
  if (type < 0 || type >= int(std::size(entries))) return false;
  const auto& entry = entries[type];
  const bool isPack = entry.list == kCosnuambleTypeGiftpack;
  if (list) *list = entry.list;
  // Both outputs are filled even when the shop lacks the item, and the index is then 0, the same
  // as for the first entry. Only the returned value tells them apart.
  if (index) *index = isPack ? GetGiftIndexFromID(entry.id) : GetComsumIndexFromID(entry.id);
  return isPack ? bool(withId(m_giftPacks, entry.id)) : bool(withId(m_consumables, entry.id));
}

// This index counts from 0 while the count is asked by a position from 1: index 0 becomes position
// 1, which is turned back into 0 there.
bool CTradeMgr::HasConsumByIndex(int index) const { return GetConsumItemCountByIndex(saturatedSum(index, 1)) != 0; }

static int owned(const ConsumeInfo* item) { return item ? int(item->m_bagnum) : 0; }
static void setOwned(ConsumeInfo* item, int count) {
  if (item) item->m_bagnum = std::max(count, 0);
}

int CTradeMgr::GetConsumItemCountByID(int id) const { return owned(withId(m_consumables, id)); }
void CTradeMgr::SetConsumItemCountByID(int id, int count) { setOwned(withId(m_consumables, id), count); }
int CTradeMgr::GetConsumItemCountByIndex(int position) const { return owned(at(m_consumables, saturatedSum(position, -1))); }
void CTradeMgr::SetConsumItemCountByIndex(int position, int count) {
  setOwned(at(m_consumables, saturatedSum(position, -1)), count);
}
// The sum stops at the limits of int and the setter stops at zero: owning 5 and adding -8 leaves
// 0. An id that is not in the list is ignored.
void CTradeMgr::add(int id, int count) { SetConsumItemCountByID(id, saturatedSum(GetConsumItemCountByID(id), count)); }

// The icon comes from the game's table, not from the server's list, so it can be had before the
// shop is loaded. An unknown id gives the icon of an empty row.
std::string CTradeMgr::getConsumInfoIcon(unsigned id) const { return tableRow<Struct_Consumeinfo>(int(id)).m_icon; }
std::string CTradeMgr::getGiftInfoIcon(unsigned id) const { return tableRow<Struct_Giftinfo>(int(id)).m_icon; }

bool CTradeMgr::ShowBuyDialog(E_CONSUMABLE_ITEM_TYPE type, const engine::Callback<>& bought, const engine::Callback<>& cancelled) const {
  // The lookup runs first, so no dialog is requested for an item missing from the loaded lists.
  return GetConsumableItemTypeAndIndex(type, nullptr, nullptr) && features.buyItem(type, bought, cancelled);
}
