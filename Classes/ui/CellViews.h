#pragma once
#include "engine/ui/TableView.h"
#include <type_traits>

// Lists that fill a node of a layout, with a view from a layout of its own in each cell.

// A list from the top down; the page makes its cells, and hears their taps if it wants to. List: TableView or CCMyTableView.
template<class List, class Page>
List* addList(engine::Node& holder, Page* page, engine::Direction direction = engine::Direction::Vertical) {
  List* list = List::create(page, holder.contentSize());
  list->setDirection(direction);
  list->setVerticalFillOrder(0);
  if constexpr (std::is_convertible_v<Page*, engine::ScrollDelegate*>) list->setDelegate(page);
  holder.addChild(list);
  return list;
}

inline constexpr int kCellViewTag = 100;

template<class View> View* viewIn(const engine::TableCell* cell) {  // null in a cell of another kind
  return cell ? engine::as<View>(cell->childByTag(kCellViewTag)) : nullptr;
}

// The answer to tableCellAtIndex. `tell(view)` says what the view is to show; then follows its init(), or InitUI() when
// the list has a cell to use again.
template<class View, class Tell>
engine::TableCell* cellWithView(engine::CellScroller* list, engine::Size size, const Tell& tell) {
  engine::TableCell* cell = list->dequeueCell();
  if (View* known = viewIn<View>(cell)) {
    tell(*known);
    known->InitUI();
    return cell;
  }
  cell = engine::TableCell::create();
  const auto view = engine::make<View>();
  view->SetParentSize(size);
  tell(*view);
  view->init();
  cell->addChild(view.get(), 0, kCellViewTag);
  return cell;
}
