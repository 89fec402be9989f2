#pragma once
#include "engine/ui/TableView.h"
#include "ui/ISubView.h"

class XmlElement;

struct NoticeData {
  int id = 0, display = 0;
  std::string title, content;
};
std::vector<NoticeData> readNotices(const XmlElement& reply);

class NoticeCell : public ISubView {
public:
  bool init() override;
  void InitUI();
  void SetNotice(const NoticeData& notice) { m_notice = notice; }

private:
  NoticeData m_notice;
};

// The notices before the login, in a list.
class CSystemNotice : public ISubView, public engine::TableDataSource {
public:
  bool init() override;
  void AddData(const NoticeData& notice) { m_notices.push_back(notice); }  // before the view is initialised

  engine::Size cellSizeForTable(engine::TableView*) override;
  engine::TableCell* tableCellAtIndex(engine::TableView*, unsigned index) override;
  unsigned numberOfCellsInTableView(engine::TableView*) override { return unsigned(m_notices.size()); }
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnEnterGame(engine::Object*, unsigned);
  std::vector<NoticeData> m_notices;
};
