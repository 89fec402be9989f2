#pragma once
#include "ui/LayoutView.h"

class CUIMessger;

// A view made from a layout: pages, the cards and cells inside them, the scenes before the main menu.
// Its init needs little more than addLayout("sub_ui/SomeView").
class ISubView : public LayoutView {
public:
  ~ISubView() override;

  engine::Members& GetSubMenuNodes() { return members; }
  virtual void onMenuCallBack(CUIMessger*) {}
  virtual void SetParentSize(const engine::Size& size) { m_parentSize = size; }  // in which the layout is read
  const engine::Size& parentSize() const { return m_parentSize; }

protected:
  using LayoutView::addLayout;
  engine::Node* addLayout(const std::string& file, int z = 0) { return addLayout(file, m_parentSize, z); }

private:
  engine::Size m_parentSize;
};
