#include "scene/sublayer/war/WarDefaultView.h"
#include "FeatureEntry.h"
#include "engine/ui/Button.h"
#include "gameobj/CountryWar.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/RequestForm.h"
#include "scene/MainMenu.h"
#include "scene/MenuCreator.h"
#include "strings/UiText.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"

using engine::ButtonState;

static const MenuCreator<CWarDefaultView> creator(E_COUNTRYWARDEFAULT);

enum { kPreview = 7200, kRewardTip = 1 };  // commands
static constexpr int kCountryTitles = 10, kCountries = 5;  // menu texts, one for each country

static constexpr struct { const char *button, *others, *chosen; } kTabs[] = {
  {"ctrl_tab_mycountry", "sprite_country_enable", "sprite_country_disable"},
  {"ctrl_tab_countrywar", "sprite_countrywar_enable", "sprite_countrywar_disable"},
  {"ctrl_tab_warrank", "sprite_rank_enable", "sprite_rank_disable"},
  {"ctrl_tab_shop", "sprite_countryshop_enable", "sprite_countryshop_disable"}};

void changeMusic(SoundNumber music) {
  CSoundMgr& sounds = CSoundMgr::get();
  sounds.StopAllEffect();
  sounds.StopBackgroundSound();
  sounds.PlayBackgroundSound(music, true);
}

CWarDefaultView* CWarDefaultView::current() { return engine::as<CWarDefaultView>(MainMenuPort::get().GetCurrentSubMenu()); }

bool CWarDefaultView::init() {
  addLayout("countrywar/MyCountryView");
  InitNormalHeader();
  nameCountryTab();
  ChangeTo(m_firstTab);
  LoadWarInfo();
  LoadWarRewardTip();
  return true;
}

engine::ControlCallback CWarDefaultView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CWarDefaultView;
  return engine::pick(this, target, name, {{"BtnMyCountryInfo", &V::onBtnTabs}, {"BtnCountryWar", &V::onBtnTabs},
                                           {"BtnWarRank", &V::onBtnTabs}, {"BtnCountryShop", &V::onBtnTabs}});
}

void CWarDefaultView::onBtnTabs(engine::Object* sender, unsigned) {
  for (int tab = 0; tab < int(std::size(kTabs)); ++tab)
    if (getNode(kTabs[tab].button) == sender) return ChangeTo(WARINFOTAB(tab));
}

void CWarDefaultView::onMenuCallBack(CUIMessger*) { changeMusic(SOUND_ZHENGUOZHAN); }

// ---- tabs

void CWarDefaultView::nameCountryTab() {
  const int country = CPlayerDataMgr::get().dravik_GetCountryType();
  if (country < 0 || country >= kCountries) return;
  const std::string title = menuText(kCountryTitles + country);
  auto& button = members.at<engine::Button>(kTabs[kMyCountryTab].button);
  for (const auto state : {ButtonState::Normal, ButtonState::Highlighted, ButtonState::Disabled, ButtonState::Selected})
    button.setTitle(state, title);
}

void CWarDefaultView::ChangeTo(WARINFOTAB tab) {
  if (tab == m_tab || tab < 0 || tab >= int(std::size(kTabs))) return;
  const auto page = engine::Ref<ISubMenu>::adopt(WarTabCreatorBase::createPage(tab));
  if (!page) return tellComing();
  showTabs(tab);
  leaveFor(tab);
  m_tab = tab;
  engine::Node& place = members.at("node_content");
  page->SetParentSize(place.contentSize());
  page->init();
  place.removeAllChildren();
  place.addChild(page.get());
  m_page = page;
}

void CWarDefaultView::showTabs(WARINFOTAB chosen) {
  for (int tab = 0; tab < int(std::size(kTabs)); ++tab) {
    members.at<engine::Control>(kTabs[tab].button).setEnabled(tab != chosen);
    showNode(kTabs[tab].others, tab != chosen);
    showNode(kTabs[tab].chosen, tab == chosen);
  }
}

// The battle has its own music, which the shop does not interrupt.
void CWarDefaultView::leaveFor(WARINFOTAB next) {
  const bool toWar = next == kWarTab;
  if (toWar && m_tab == kMyCountryTab) m_page->onStepNext();
  if (CMainMenu* menu = CMainMenu::GetMainMenu()) menu->SetPreSubMenuType(toWar ? E_COUNTRYINFO : E_COUNTRYWARDEFAULT);
  if (toWar && (m_tab == kMyCountryTab || m_tab == kWarRankTab)) changeMusic(SOUND_ZHENGUOZHAN);
  if (!toWar && m_tab == kWarTab) changeMusic(SOUND_BEIJINGMAIN);
}

void CWarDefaultView::refreshTip(bool show) { showNode("sprite_notify_countryinfo", show); }

// ---- requests

void CWarDefaultView::LoadWarInfo() { RequestForm(this, this).command(kPreview).common().type(kPreview).busy().sendToArea("/kv_r_warnew"); }

void CWarDefaultView::LoadWarRewardTip() {
  constexpr int offices = 17;
  RequestForm(this, this).command(kRewardTip).add("ActID", offices).common().sendToArea("/kv_r_trackpoint");
}

void CWarDefaultView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  if (request->GetCMD() == kRewardTip) return refreshTip(reply.root().child("display").number() == 1);
  if (const XmlElement preview = reply.root().child("preview"))
    ChangeTo(WarPreview(preview).phase == kWarUnderWay ? kWarTab : kMyCountryTab);
}

// ---- the pages of the tabs

static WarTabCreatorBase::Make& makerOf(WARINFOTAB tab) {
  static WarTabCreatorBase::Make makers[std::size(kTabs)];
  return makers[tab];
}

WarTabCreatorBase::WarTabCreatorBase(WARINFOTAB tab, Make make) { makerOf(tab) = make; }
ISubMenu* WarTabCreatorBase::createPage(WARINFOTAB tab) { return makerOf(tab) ? makerOf(tab)() : nullptr; }
