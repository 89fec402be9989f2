#include "scene/SystemNotice.h"
#include "engine/scene/Stage.h"
#include "network/GameHooks.h"
#include "utils/XmlReader.h"

using engine::TableCell;
using engine::TableView;

static constexpr int kCellView = 110;

std::vector<NoticeData> readNotices(const XmlElement& reply) {
  std::vector<NoticeData> notices;
  for (const XmlElement& notice : reply.child("noticelist").children("notice"))
    notices.push_back({notice.child("id").number(), notice.child("display").number(), notice.child("title").text(), notice.child("content").text()});
  return notices;
}

bool NoticeCell::init() {
  addLayout("sub_ui/NoticeCell");
  return true;
}

void NoticeCell::show(const NoticeData& notice) {
  setLabelText("label_title", notice.title);
  setLabelText("label_content", notice.content);
}

bool CSystemNotice::init() {
  addCentredLayout("sub_ui/SystemNotice");
  engine::Node& place = members.at("node_content");
  TableView* table = TableView::create(this, place.contentSize());
  table->setVerticalFillOrder(0);
  place.addChild(table);
  return true;
}

engine::Size CSystemNotice::cellSizeForTable(TableView*) { return members.at("node_cellcontent").contentSize(); }

TableCell* CSystemNotice::tableCellAtIndex(TableView* table, unsigned index) {
  TableCell* cell = table->dequeueCell();
  if (!cell) {
    cell = engine::created<TableCell>();
    const auto view = engine::make<NoticeCell>();
    view->SetParentSize(cellSizeForTable(table));
    view->init();
    cell->addChild(view.get(), 0, kCellView);
  }
  engine::as<NoticeCell>(cell->childByTag(kCellView))->show(m_notices[index]);
  return cell;
}

engine::ControlCallback CSystemNotice::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnEnterGame", &CSystemNotice::onBtnEnterGame}});
}

void CSystemNotice::onBtnEnterGame(engine::Object*, unsigned) { engine::Stage::get().replace(gameHooks.loginScene()); }
