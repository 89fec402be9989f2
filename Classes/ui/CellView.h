#pragma once
#include "ui/ISubView.h"
#include <vector>

// What a list tells the view in a cell. The points are in world coordinates.
class CTouchCellDelegate {
public:
  virtual void ClickBegin(const engine::Point&) = 0;
  virtual void ClickCancel() = 0;        // also before each ClickEnd
  virtual void ClickEnd(const engine::Point&) = 0;

protected:
  ~CTouchCellDelegate() = default;
};

// A node of a cell's layout that acts when it is touched.
struct TouchArea {
  const char* member;
  engine::Callback<> touched;
  const char* cover = nullptr;           // the frame that lies over it while it is pressed; without one it grows a little

  static constexpr const char* kPlain = "";  // as a cover: it looks as ever
};

// The view in a cell of a list.
class CellView : public ISubView, public CTouchCellDelegate {
public:
  void ClickBegin(const engine::Point&) override;
  void ClickCancel() override;
  void ClickEnd(const engine::Point&) override;

protected:
  // Where areas overlap, the first one counts; a hidden one is none. Set once, they hold for all that the view shows.
  void setTouchAreas(std::vector<TouchArea> areas) { m_areas = std::move(areas); }

private:
  const TouchArea* areaAt(const engine::Point&) const;

  std::vector<TouchArea> m_areas;
  engine::Weak<engine::Node> m_pressed;
  float m_scale = 1;                     // of the pressed node otherwise
};
