#pragma once
#include "ui/CellList.h"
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

// The notices before the login, in a list. Nothing opens it now.
class CSystemNotice : public ISubView {
public:
  bool init() override;
  void AddData(const NoticeData& notice) { m_notices.push_back(notice); }  // before the view is initialised
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnEnterGame(engine::Object*, unsigned);
  std::vector<NoticeData> m_notices;
  CellList<NoticeCell> m_list;
};
