#include "scene/sublayer/bag/GameBookListView.h"
#include "engine/ui/Control.h"
#include "gameobj/CardBook.h"
#include "scene/MenuCreator.h"

static const MenuCreator<CGameBookListView> creator(E_GAMEBOOKLISTVIEW);

static constexpr struct { const char* button; E_TAB_TYPE kind; } kTabs[] = {
  {"ctrl_ninja", e_obj_ninja}, {"ctrl_weapon", e_obj_weapon}, {"ctrl_ninjutsu", e_obj_ninjutsu}};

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
  showTab();
  return true;
}

void CGameBookListView::showTab() {
  for (const auto& tab : kTabs)
    if (auto* button = members.find<engine::Control>(tab.button)) button->setEnabled(tab.kind != m_kind);
}

engine::ControlCallback CGameBookListView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CGameBookListView;
  return engine::pick<View>(this, target, name, {
    {"BtnNinja", &View::onBtnClick}, {"BtnWeapon", &View::onBtnClick}, {"BtnNinjustu", &View::onBtnClick}});
}

void CGameBookListView::onBtnClick(engine::Object* sender, unsigned) {
  for (const auto& tab : kTabs)
    if (getNode(tab.button) == sender) m_kind = tab.kind;
  showTab();
  m_list.reload();
}
