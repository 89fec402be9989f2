#pragma once
#include "ui/CellScrollView.h"
#include "ui/LayoutView.h"

// A list in a page or dialog: rows, a grid or a strip. Each cell shows a View with a layout of its own (see CellView).
//
//   CellList<CFriendCardView> m_list;
//
//   m_list.show(this, {members.at("node_tablecontent"), members.at("node_touchcontent").contentSize()},
//               [this] { return m_friends.size(); },
//               [this](CFriendCardView& card, int index) { card.SetCardData(m_friends[index]); });
//
// Only the cells in sight exist, and their views are used again and again: the second function tells a view what it is
// to show; then follows its init(), or its InitUI() when it has shown something before. Whoever changes the data calls
// reload() or refresh(). Before show(), and once the page has closed, all operations do nothing.
template<class View> class CellList {
public:
  using Fill = std::function<void(View&, int index)>;
  using Touched = std::function<void(View&, int index, const engine::Point& world)>;

  // A touch goes to the view's own touch areas, unless `touched` takes it. Another list in the holder makes way.
  void show(LayoutView* page, const ListPlace& place, std::function<unsigned()> count, Fill fill, Touched touched = nullptr) {
    CellScrollView::Cells cells{std::move(count), filler(std::move(fill), place.cell), nullptr};
    if (touched) cells.touched = [touched = std::move(touched)](engine::TableCell& cell, int index, const engine::Point& at) {
      touched(*viewIn(&cell), index, at);
    };
    m_view = CellScrollView::show(page, place, std::move(cells));
  }

  void reload() { if (m_view) m_view->reloadData(); }  // shows the first cells
  void refresh() { if (m_view) m_view->refresh(); }    // fills those in sight anew; there may also be more or fewer now
  void refresh(int index) { if (m_view) m_view->refresh(index); }
  View* at(int index) const { return m_view ? viewIn(m_view->cellAtIndex(unsigned(index))) : nullptr; }  // null when out of sight

  // How far the list has been scrolled from its beginning; a page that opens again goes back there.
  engine::Point scrolled() const { return m_view ? m_view->scrolled() : engine::Point(); }
  void setScrolled(engine::Point distance, float seconds = 0) { if (m_view) m_view->setScrolled(distance, seconds); }
  void scrollTo(int index, float seconds = 0) { if (m_view) m_view->setScrolled(m_view->corner(index), seconds); }

  CellScrollView* view() const { return m_view.get(); }  // for the guide, which lets touches through to it; may be null

private:
  static View* viewIn(const engine::TableCell* cell) { return cell ? engine::as<View>(cell->childByTag(kCellViewTag)) : nullptr; }

  static std::function<void(engine::TableCell&, int)> filler(Fill fill, engine::Size size) {
    return [fill = std::move(fill), size](engine::TableCell& cell, int index) {
      if (View* known = viewIn(&cell)) return fill(*known, index), known->InitUI();
      const auto view = engine::make<View>();
      view->SetParentSize(size);
      fill(*view, index);
      view->init();
      cell.addChild(view.get(), 0, kCellViewTag);
    };
  }

  engine::Weak<CellScrollView> m_view;
};
