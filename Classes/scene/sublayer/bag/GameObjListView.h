#pragma once
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/bag/GameObjCardView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

// The card picker: the player's cards of one kind, of which the player takes one for another page. That page opens it with
// features.cardPicker and a message:
//   viewtype     the E_OBJ_TYPE
//   viewall      1 lists also what is worn in the team
//   maxselected  how many to take
//   teamid       the team that counts for that
//   from         the page that wants to know
// All of it comes back to that page, with "from" 12 and the card's GUID as "select", or -1.
class CGameObjListView : public ISubMenu, public GuideStepDelegate {
public:
  bool isViewAll() const { return m_viewAll; }
  virtual IGameCardBase* cardAt(int row) const;  // null in the row with the tip

  bool init() override;
  void onExit() override;
  void RunOpenDoor() override {}
  void RunCloseDoor() override;
  void onStepNext() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

protected:
  virtual void InitUI();
  virtual unsigned CalcRowCount() const;  // none for a kind that cannot be chosen
  virtual void showRows() { showRowsAs<CGameObjCardView>(); }
  template<class Row> void showRowsAs();

private:
  void prepare(CGameObjCardView&, int row);
  void rowTouched(CGameObjCardView&, const engine::Point&);
  void answer(int select);
  void onBtnCancel(engine::Object*, unsigned) { answer(-1); }

  engine::Weak<CellScrollView> m_rows;
  std::vector<IGameObjBase*> m_selected;  // in the order in which they were taken
  E_TAB_TYPE m_kind = e_obj_ninja;
  bool m_viewAll = false, m_answered = false;
  int m_maxSelected = 1;
};

// For lists with rows of a class of their own.
template<class Row> void CGameObjListView::showRowsAs() {
  CellList<Row> list;
  list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()},
            [this] { return CalcRowCount(); },
            [this](Row& row, int index) { prepare(row, index); },
            [this](Row& row, int, const engine::Point& at) { rowTouched(row, at); });
  m_rows = list.view();
}
