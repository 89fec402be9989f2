// The part of CItemView that shows a recruit and draws its cards.
#include "Saturate.h"
#include "engine/base/Text.h"
#include "gameobj/NinjaRecruit.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "gameobj/TakenAward.h"
#include "gameobj/TradeMgr.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/shop/CommonPrayDialogView.h"
#include "scene/dlg/shop/DrawnCards.h"
#include "scene/dlg/shop/PrayTenDialogView.h"
#include "scene/dlg/shop/ShopMessages.h"
#include "scene/sublayer/shop/ItemView.h"
#include "scene/sublayer/shop/StoreItemsView.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include "utils/XmlReader.h"

using engine::format;

static constexpr int kDraw = 1900, kAskProtection = 2900;
static constexpr int kTooLittleGold = 8, kNoTickets = 297;  // menu texts

static CTradeMgr& shop() { return CTradeMgr::get(); }
static CPlayerNinjaRecruitMgr& recruits() { return CPlayerNinjaRecruitMgr::get(); }
// Despite its name, m_needgold is used here as a number of tickets: buyPray compares it with the
// CONSUM_PRAY_CARD_ID count, and initPray shows it in the ticket price.
static int ticketsFor(int recruit) { return int(tableRow<Struct_Recruitinfo>(recruit).m_needgold); }

// ---- what the row shows

// How often cards of so many stars come; what a recruit does not have is left out.
static std::vector<std::string> chances(int recruit) {
  using Row = Struct_Recruitinfo;
  static constexpr std::string Row::*stars[] = {&Row::m_sixstart, &Row::m_fivestar, &Row::m_fourstar, &Row::m_threestar, &Row::m_twostar};
  const Row row = tableRow<Row>(recruit);
  std::vector<std::string> texts;
  // The position in stars[] also picks the caption, from menu text 66 for m_sixstart to 70 for
  // m_twostar, so the two orders must stay alike. An empty column adds nothing, and the texts
  // after it move up without a gap.
  for (size_t i = 0; i < std::size(stars); ++i)
    if (!(row.*stars[i]).empty()) texts.push_back(menuText(66 + int(i)) + row.*stars[i]);
  return texts;
}

void CItemView::initPray() {
  static constexpr const char* names[] = {"Shop_02", "Shop_03", "Shop_04"};
  std::vector<std::string> texts = chances(m_index);
  // Padding to five makes the loop write label_cardview1 to label_cardview5 each time. A recruit
  // with three chances thus gets two empty labels instead of leaving old text in them.
  texts.resize(5);
  for (size_t i = 0; i < texts.size(); ++i) setLabelText(format("label_cardview%d", i + 1), texts[i]);

  const auto recruit = recruits().GetNinjaRecruitByID(m_index);
  const bool usesTickets = m_index == kRecruitTickets;
  // The clamp keeps the array index within 0 to 2: an m_index of 0 takes the first name, and 7
  // takes the last.
  setFrame("sprite_ninjatype", engine::Frames::get(names[std::clamp(m_index, 1, 3) - 1]));
  for (const char* gold : {"sprite_goldicon", "label_goldval"}) showNode(gold, recruit && !usesTickets);
  showNode("label_newsprice", recruit && usesTickets);
  setLabelText("label_goldval", recruit ? recruit->state().price : 0);
  setLabelText("label_newsprice", format(menuText(298), ticketsFor(m_index)));
  setTouchAreas({{"sprite_btn_getit", {this, &CItemView::buyPray}}});
  schedule(&CItemView::UpdateTimeLabel, 1);
  // The timer first fires after a second, so the labels are filled once by hand.
  UpdateTimeLabel(0);
}

static std::string countdown(int seconds) {
  // Each unit is cut from what the larger ones leave. 93784 seconds give 1 day, 2 hours and 3
  // minutes, and the 4 seconds are dropped; 184 seconds have neither days nor hours and are shown
  // as 3 minutes and 4 seconds.
  const int days = seconds / 86400, hours = seconds % 86400 / 3600, minutes = seconds % 3600 / 60;
  return days || hours ? format(menuText(15), days, hours, minutes) : format(menuText(16), minutes, seconds % 60);
}

void CItemView::UpdateTimeLabel(float) {
  const auto recruit = recruits().GetNinjaRecruitByID(m_index);
  if (!recruit) return showNode("sprite_notify_cell", false);
  const int tickets = shop().GetConsumItemCountByID(CONSUM_PRAY_CARD_ID);
  const bool usesTickets = m_index == kRecruitTickets;
  const std::string whenFree = recruit->isFree() ? menuText(65) : countdown(recruit->dravik_GetRestTime());
  // The subtraction is done in double, and a count above the limit shows as 0: with 5 allowed and
  // 7 drawn, nothing is left rather than -2.
  const int left = std::max(saturate(double(recruit->state().dailyLimit) - recruit->state().drawCount), 0);
  showNode("sprite_notify_cell", usesTickets ? tickets > 0 : recruit->isFree());
  setLabelText("label_remind", usesTickets ? format(menuText(296), tickets) : whenFree);
  setLabelText("label_left", !usesTickets ? "" : recruit->isFree() ? format(menuText(17), left) : countdown(recruit->dravik_GetRestTime()));
}

// ---- drawing

void CItemView::buyPray() {
  PlayEffectBySoundId(SOUND_BUTTON);
  const auto recruit = recruits().GetNinjaRecruitByID(m_index);
  if (!recruit) return;
  if (m_index == kRecruitMain) {
    if (m_page) m_page->onStepNext();    // the guide may have waited for this tap
    // -1 means that no protection was asked for. openRecruit then leaves out the callbacks for
    // drawing one and ten, which it sets only from 0 upwards.
    openRecruit(-1);
  } else if (m_index == kRecruitTickets) {
    // Having exactly the needed number is enough: 10 tickets pass a price of 10, and 9 bring the
    // tip.
    if (shop().GetConsumItemCountByID(CONSUM_PRAY_CARD_ID) < ticketsFor(m_index)) MainMenuPort::get().ShowErrorTip(kNoTickets);
    else draw(true);
  } else if (recruit->isFree()) {
    draw(true);
  } else {
    // Nothing is sent yet. The price is only shown here, and onBtnContinueRecruit looks the
    // recruit up again once the player agrees.
    CCommonDialogView::show(format(menuText(73), recruit->state().price), {this, &CItemView::onBtnContinueRecruit});
  }
}

void CItemView::draw(bool free) {
  // The recruit's number goes along as the request type, so the request itself can tell which
  // recruit was drawn. Draws with tickets also pass free as true, since their price is not in
  // gold.
  shop().BuyPray(m_index, free, kDraw, m_index == kRecruitTickets, this, 0)->SetRequestType(m_index);
}

void CItemView::onBtnContinueRecruit() {
  const auto recruit = recruits().GetNinjaRecruitByID(m_index);
  if (!recruit) return;
  // The gold is compared only now, because it can change while the question is open. An amount
  // equal to the price suffices.
  if (CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_gold >= recruit->state().price) return draw(false);
  tellNoGold(kTooLittleGold);
}

// Tickets bring several cards at once, and "propleft" tells how many of them are left.
void CItemView::drawn(const XmlReply& reply, int recruit) {
  if (!reply.succeeded()) {
    shop().LoadShopList();               // which tells when the next one is free
    return tellRefusal(reply);
  }
  // Two kinds of answer arrive here. With "propleft" the ticket count is replaced by the number
  // told, so nothing may be subtracted as well; otherwise payDraw books the cost and a single
  // award follows.
  if (const TextValue left = reply.root().child("propuse").attribute("propleft")) {
    shop().SetConsumItemCountByID(CONSUM_PRAY_CARD_ID, left.number());
    shop().LoadShopList();               // which tells how many are left today
    if (const std::vector<FightReward> rewards = takeDraws(reply.root()); !rewards.empty()) CPrayTenDialogView::show(rewards);
  } else {
    payDraw(reply.root().child("recruit"), recruit);
    const FightReward reward = takeAward(reply.root().child("award"));
    if (m_page) m_page->onStepNext();
    showDraw(reward);
  }
  // Both kinds of answer end here, after the counts have been booked, so that the row shows the
  // new ones.
  refresh();
}

void CItemView::payDraw(const XmlElement& told, int recruit) {
  if (!told) return;
  const int gold = told.attribute("cost").number(), tickets = told.attribute("costprop").number();
  const int owned = shop().GetConsumItemCountByID(CONSUM_PRAY_CARD_ID);
  // Only one kind of payment is booked, and gold goes first. A cost of 0 with a costprop of 10
  // turns 12 owned tickets into 2; if neither is above 0, the draw counts as the recruit's free
  // one.
  if (gold > 0) CPlayerDataMgr::get().dravik_AddGold(-gold);
  else if (tickets > 0) shop().SetConsumItemCountByID(CONSUM_PRAY_CARD_ID, owned - tickets);
  else recruits().bookFreeDraw(recruit);
}

// ---- the dialog of the main recruit

void CItemView::openRecruit(int protection) {
  const auto recruit = recruits().GetNinjaRecruitByID(m_index);
  if (!recruit) return;
  const bool isAsked = protection >= 0;
  const auto dialog = engine::make<CCommonPrayDialogView>();
  dialog->SetIsCostPray(recruit->state().hasPaidDraw);
  dialog->SetPrayFree(recruit->isFree());
  dialog->SetPrayoneCost(recruit->state().price);
  dialog->SetProtectComing(protection);
  if (isAsked) dialog->SetDoPrayOneCallbackFunc(this, &CItemView::onAdvancedPray);
  if (isAsked) dialog->SetDoPrayTenCallbackFunc(this, &CItemView::onTenPray);
  dialog->SetPrayOneDoneCallbackFunc(this, &CItemView::onPrayOneDone);
  dialog->SetPrayTenDoneCallbackFunc(this, &CItemView::onPrayTenDone);
  dialog->openInMenu();
  dialog->initView();
}

void CItemView::onPrayOneDone() { refresh(); }
void CItemView::onPrayTenDone() { refresh(); }

// ---- a recruit that asks the server first, and then draws by itself

void CItemView::StartRequestForRecruitProtect() {
  RequestForm(this).command(kAskProtection).add("Type", kRecruitMain).common().busy().sendToArea("/kv_r_recruit");
}

void CItemView::protectionTold(const XmlReply& reply) {
  // A negative number is raised to 0, because openRecruit would take it for "not asked" and leave
  // out the callbacks for drawing. A failed answer opens no dialog.
  if (reply.succeeded()) openRecruit(std::max(reply.root().child("recruit").attribute("protect_comming").number(), 0));
}

void CItemView::onAdvancedPray() {
  const auto recruit = recruits().GetNinjaRecruitByID(m_index);
  // The && binds before the ?, so an unknown recruit goes to onBtnContinueRecruit, which returns
  // without drawing.
  recruit && recruit->isFree() ? draw(true) : onBtnContinueRecruit();
}

void CItemView::onTenPray() { shop().BuyTenPray(this, 0); }

void CItemView::drawnTen(const XmlReply& reply) {
  if (!reply.succeeded()) return tellRefusal(reply);
  // An answer without a list of recruits changes nothing, neither the player's data nor the row.
  if (!reply.root().child("recruit_list")) return;
  takeTenDraws(reply.root());
  refresh();
}
