/*
 * Hub of the war's four tabs, which builds a page anew each time its tab is chosen. init opens
 * m_firstTab and then asks for the war preview; the reply goes on to the war tab if the war is
 * under way and to the country tab if not. Buttons, init and that reply all change pages through
 * ChangeTo, which deals with the old page before it puts in the new one. A second request decides
 * whether the notice is shown.
 */
#include "scene/sublayer/war/WarDefaultView.h"
#include "engine/ui/Button.h"
#include "gameobj/CountryWar.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/server/NetUser.h"
#include "network/server/RequestForm.h"
#include "scene/MainMenu.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/war/MyCountryInfo.h"
#include "scene/sublayer/war/ScoreShopView.h"
#include "scene/sublayer/war/WarInfoView.h"
#include "scene/sublayer/war/WarRankInfoView.h"
#include "strings/UiText.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include "ui/Tabs.h"

static const MenuCreator<CWarDefaultView> creator(E_COUNTRYWARDEFAULT);

static constexpr int kRewardTip = 1;     // command
static constexpr int kCountryTitles = 10, kCountries = 5;  // menu texts, one for each country

template<class Page> static ISubMenu* makePage() { return new Page; }
static constexpr Tabs kTabs{"ctrl_tab_mycountry", "ctrl_tab_countrywar", "ctrl_tab_warrank", "ctrl_tab_shop"};
// Indexed by WARINFOTAB, as are the buttons in kTabs, so both must keep the same order. The first
// sprite of a row shows while another tab is chosen, the second while this one is.
static constexpr struct { const char *others, *chosen; ISubMenu* (*make)(); } kPages[] = {
  {"sprite_country_enable", "sprite_country_disable", makePage<CMyCountryInfo>},
  {"sprite_countrywar_enable", "sprite_countrywar_disable", makePage<CWarInfoView>},
  {"sprite_rank_enable", "sprite_rank_disable", makePage<CWarRankInfoView>},
  {"sprite_countryshop_enable", "sprite_countryshop_disable", makePage<CScoreShopView>}};

// Null when the open submenu is not this hub, so callers must test it.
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
  ChangeTo(WARINFOTAB(kTabs.pressed(*this, sender, m_tab)));
}

void CWarDefaultView::onMenuCallBack(CUIMessger*) { CSoundMgr::get().changeMusic(SOUND_ZHENGUOZHAN); }

// ---- tabs

void CWarDefaultView::nameCountryTab() {
  const int country = CPlayerDataMgr::get().dravik_GetCountryType();
  // Country 2 takes text 12; a country outside 0 to 4 keeps the title from the layout.
  if (country < 0 || country >= kCountries) return;
  members.at<engine::Button>(kTabs.buttons[kMyCountryTab]).setTitle(menuText(kCountryTitles + country));
}

void CWarDefaultView::ChangeTo(WARINFOTAB tab) {
  // Choosing the open tab does nothing, so a preview reply that confirms it does not rebuild the
  // page.
  if (tab == m_tab || tab < 0 || tab >= int(std::size(kPages))) return;
  // adopt takes over the reference that comes with new, so the page is freed once nothing holds
  // it.
  const auto page = engine::Ref<ISubMenu>::adopt(kPages[tab].make());
  showTabs(tab);
  // Needs m_tab and m_page as they were, so it comes before either is changed.
  leaveFor(tab);
  m_tab = tab;
  engine::Node& place = members.at("node_content");
  // The size is set before init, so that the page can use it while it builds its layout.
  page->SetParentSize(place.contentSize());
  page->init();
  place.removeAllChildren();
  place.addChild(page.get());
  m_page = page;
}

void CWarDefaultView::showTabs(WARINFOTAB chosen) {
  kTabs.choose(*this, chosen);
  for (int tab = 0; tab < int(std::size(kPages)); ++tab) {
    showNode(kPages[tab].others, tab != chosen);
    showNode(kPages[tab].chosen, tab == chosen);
  }
}

// The battle has its own music, which the shop does not interrupt.
void CWarDefaultView::leaveFor(WARINFOTAB next) {
  const bool toWar = next == kWarTab;
  // m_page is still the country page here; it gets to show the guide's step that leads to the war
  // tab.
  if (toWar && m_tab == kMyCountryTab) m_page->onStepNext();
  if (CMainMenu* menu = GetMainMenu()) menu->SetPreSubMenuType(toWar ? E_COUNTRYINFO : E_COUNTRYWARDEFAULT);
  if (toWar && (m_tab == kMyCountryTab || m_tab == kWarRankTab)) CSoundMgr::get().changeMusic(SOUND_ZHENGUOZHAN);
  // Leaving the war tab for any other, the shop included, brings the main music back.
  if (!toWar && m_tab == kWarTab) CSoundMgr::get().changeMusic(SOUND_BEIJINGMAIN);
}

// Also called by the country page once pay has been taken.
void CWarDefaultView::refreshTip(bool show) { showNode("sprite_notify_countryinfo", show); }

// ---- requests

void CWarDefaultView::LoadWarInfo() { CNetUser::get().LoadWarPreview(this, this)->busy(); }

void CWarDefaultView::LoadWarRewardTip() {
  constexpr int offices = 17;
  // Sent in the background, unlike the preview, since only the notice waits for it.
  RequestForm(this).command(kRewardTip).add("ActID", offices).common().background().sendToArea("/kv_r_trackpoint");
}

void CWarDefaultView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  if (request->GetCMD() == kRewardTip) return refreshTip(reply.root().child("display").number() == 1);
  // Any other successful reply is taken for the preview; one without that element leaves the tab
  // alone. A war that is only declared still leads to the country tab.
  if (const XmlElement preview = reply.root().child("preview"))
    ChangeTo(WarPreview(preview).phase == kWarUnderWay ? kWarTab : kMyCountryTab);
}
