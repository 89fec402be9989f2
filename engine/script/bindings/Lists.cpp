#include "Bindings.h"
#include "engine/script/Binder.h"
#include "engine/ui/TableView.h"

namespace engine {

void bindLists(Binder& b) {
  b.cls<ScrollView, Layer>("ScrollView").fn("create", &ScrollView::create, nullptr)
    .fn("container", &ScrollView::container).fn("setContainer", &ScrollView::setContainer)
    .fn("viewSize", &ScrollView::viewSize).fn("setViewSize", &ScrollView::setViewSize)
    .fn("direction", &ScrollView::direction).fn("setDirection", &ScrollView::setDirection).fn("setDelegate", &ScrollView::setDelegate)
    .fn("contentOffset", &ScrollView::contentOffset).fn("setContentOffset", &ScrollView::setContentOffset).fn("scrollTo", &ScrollView::scrollTo)
    .fn("minOffset", &ScrollView::minOffset).fn("maxOffset", &ScrollView::maxOffset).fn("zoom", &ScrollView::zoom).fn("setZoom", &ScrollView::setZoom)
    .fn("setBounces", &ScrollView::setBounces).fn("setClips", &ScrollView::setClips).fn("updateInsets", &ScrollView::updateInsets)
    .fn("setTouchEnabled", &ScrollView::setTouchEnabled).fn("setScrollByTouch", &ScrollView::setScrollByTouch)
    .fn("isDragging", &ScrollView::isDragging);
  b.cls<CellScroller, ScrollView>("CellScroller").fn("reloadData", &CellScroller::reloadData)
    .fn("reloadKeepingOffset", &CellScroller::reloadKeepingOffset).fn("dequeueCell", &CellScroller::dequeueCell)
    .fn("cellAtIndex", &CellScroller::cellAtIndex).fn("updateCellAtIndex", &CellScroller::updateCellAtIndex)
    .fn("indexAt", &CellScroller::indexAt)
    .fn("getVerticalFillOrder", &CellScroller::getVerticalFillOrder).fn("setVerticalFillOrder", &CellScroller::setVerticalFillOrder);
  b.cls<TableView, CellScroller>("TableView").fn("create", &TableView::create, nullptr).fn("setDataSource", &TableView::setDataSource);
  b.cls<TableCell, Node>("TableCell").fn("create", &TableCell::create).fn("index", &TableCell::index);
  b.module("Direction").constant("Off", Direction::Off).constant("Horizontal", Direction::Horizontal)
    .constant("Vertical", Direction::Vertical).constant("Both", Direction::Both);
}

}
