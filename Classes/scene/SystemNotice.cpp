#include "scene/SystemNotice.h"
#include "engine/scene/Stage.h"
#include "network/GameHooks.h"
#include "ui/CellViews.h"
#include "utils/XmlReader.h"

using engine::TableCell;
using engine::TableView;

std::vector<NoticeData> readNotices(const XmlElement& reply) {
  std::vector<NoticeData> notices;
  for (const XmlElement& notice : reply.child("noticelist").children("notice"))
    notices.push_back({notice.child("id").number(), notice.child("display").number(), notice.child("title").text(), notice.child("content").text()});
  return notices;
}

bool NoticeCell::init() {
  addLayout("sub_ui/NoticeCell");
  InitUI();
  return true;
}

void NoticeCell::InitUI() {
  setLabelText("label_title", m_notice.title);
  setLabelText("label_content", m_notice.content);
}

bool CSystemNotice::init() {
  addCentredLayout("sub_ui/SystemNotice");
  addList<TableView>(members.at("node_content"), this);
  return true;
}

engine::Size CSystemNotice::cellSizeForTable(TableView*) { return members.at("node_cellcontent").contentSize(); }

TableCell* CSystemNotice::tableCellAtIndex(TableView* table, unsigned index) {
  return cellWithView<NoticeCell>(table, cellSizeForTable(table), [&](NoticeCell& view) { view.SetNotice(m_notices[index]); });
}

engine::ControlCallback CSystemNotice::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnEnterGame", &CSystemNotice::onBtnEnterGame}});
}

void CSystemNotice::onBtnEnterGame(engine::Object*, unsigned) { engine::Stage::get().replace(gameHooks.loginScene()); }
