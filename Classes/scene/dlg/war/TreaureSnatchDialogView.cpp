/*
 * Lets the player choose which country's treasury to rob. The countries are set before init, which
 * fills one slot for each with its icon, treasures and snatches. A tap stores the country's number
 * and moves the mark; confirming hands that number to the treasury's page and starts the fight
 * there.
 */
#include "scene/dlg/war/TreaureSnatchDialogView.h"
#include "engine/base/Text.h"
#include "gameobj/ProfileData.h"
#include "scene/sublayer/war/CountryTreasure.h"
#include "ui/MainMenuPort.h"

using engine::format;

static constexpr int kChooseFirst = 112;  // menu text
static constexpr size_t kSlots = 4;

void CTreaureSnatchDialogView::SetDialogOnwer(CCountryTreasure* page) { m_page = page; }

bool CTreaureSnatchDialogView::init() {
  openDialog("countrywar/SnatchDialogView");
  // The layout has four slots, so further countries are dropped before anything is drawn.
  if (m_countries.size() > kSlots) m_countries.resize(kSlots);
  InitUI();
  return true;
}

engine::ControlCallback CTreaureSnatchDialogView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CTreaureSnatchDialogView;
  return pick(this, target, name, {
    {"clickClose", &V::onBtnClose}, {"clickFight", &V::onConfirmBtnClick}, {"clickCountry1", &V::onSelectCountry},
    {"clickCountry2", &V::onSelectCountry}, {"clickCountry3", &V::onSelectCountry}, {"clickCountry4", &V::onSelectCountry}});
}

void CTreaureSnatchDialogView::InitUI() {
  int slot = 0;
  for (const CCountrySnatchInfo& each : m_countries) {
    ++slot;
    setFrame(format("sprite_icon%d", slot), engine::Frames::get(CProfileData::dravik_GetCountryIcon(each.country)));
    setLabelText(format("label_treasure%d", slot), each.treasureCount);
    setLabelText(format("label_count%d", slot), each.snatchCount);
  }
  showChoice();
}

void CTreaureSnatchDialogView::showChoice() {
  // With countries 3 and 7 listed and 7 chosen, only sprite_bg2 is shown. While the choice is -1
  // no slot is marked.
  for (size_t i = 0; i < kSlots; ++i)
    showNode(format("sprite_bg%d", int(i) + 1), m_selectedCountry != -1 && i < m_countries.size() && m_countries[i].country == m_selectedCountry);
}

void CTreaureSnatchDialogView::onSelectCountry(engine::Object* button, unsigned) {
  // The four buttons share this handler, so the sender is compared with each slot's button. A
  // button of an empty slot matches none, and the choice stays.
  for (size_t i = 0; i < m_countries.size(); ++i)
    if (getNode(format("btn_country%d", int(i) + 1)) == button) m_selectedCountry = m_countries[i].country;
  showChoice();
}

void CTreaureSnatchDialogView::onConfirmBtnClick(engine::Object*, unsigned) {
  if (m_selectedCountry == -1) return MainMenuPort::get().ShowErrorTip(kChooseFirst);
  if (m_page) {
    // The page needs the country before FightCountry is called.
    m_page->SetSelectedCountry(m_selectedCountry);
    m_page->FightCountry();
  }
  removeFromParent();
}
