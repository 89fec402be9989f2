/*
 * Shows the card book as a grid of four columns with tabs for three kinds. The list asks BookEntry
 * for the number of entries and has each cell set to m_kind and its index. A tab button changes
 * m_kind and reloads the list.
 */
#include "scene/sublayer/bag/GameBookListView.h"
#include "gameobj/CardBook.h"
#include "scene/MenuCreator.h"
#include "ui/Tabs.h"

static const MenuCreator<CGameBookListView> creator(E_GAMEBOOKLISTVIEW);

// The position is the kind, so ctrl_ninjutsu has to stay at index 4.
static constexpr Tabs kTabs{"ctrl_ninja", "ctrl_weapon", "", "", "ctrl_ninjutsu"};  // by E_TAB_TYPE

bool CGameBookListView::init() {
  addLayout("sub_ui/GameObjBookList");
  const auto size = [this](const char* member) { return members.at(member).contentSize(); };
  constexpr int columns = 4;
  m_list.show(this, {members.at("node_tablecontent"), size("node_cardcontent"), columns, size("node_touchcontent")},
              [this] { return unsigned(BookEntry::count(m_kind)); },
              [this](CGameBookCardView& card, int index) {
                card.SetViewType(m_kind);
                card.SetIndex(index);
              });
  InitNormalHeader();
  kTabs.choose(*this, m_kind);
  return true;
}

engine::ControlCallback CGameBookListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CGameBookListView;
  return engine::pick<View>(this, target, name, {
    {"BtnNinja", &View::onBtnClick}, {"BtnWeapon", &View::onBtnClick}, {"BtnNinjustu", &View::onBtnClick}});
}

void CGameBookListView::onBtnClick(engine::Object* sender, unsigned) {
  // m_kind has to change before the reload, because the list's callbacks read it anew. The old
  // kind goes along as the answer for a sender that is none of the tabs.
  m_kind = E_TAB_TYPE(kTabs.pressed(*this, sender, m_kind));
  kTabs.choose(*this, m_kind);
  m_list.reload();
}
