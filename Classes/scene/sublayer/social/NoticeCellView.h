#pragma once
#include "ui/CellView.h"
#include <memory>

class CNoticeView;

// A message in the message box.
template<class Info> class CNoticeCellViewBase : public CellView {
public:
  void SetInfoData(std::shared_ptr<Info> message) { m_message = std::move(message); }
  void SetCellOwner(CNoticeView* page) { m_page = page; }

  bool init() override {
    addLayout(layout());
    InitUI();
    return true;
  }
  virtual void InitUI() = 0;             // shows the message that was set last

protected:
  virtual const char* layout() const = 0;

  std::shared_ptr<Info> m_message = std::make_shared<Info>();
  engine::Weak<CNoticeView> m_page;
};
