#pragma once
#include "engine/ui/TableView.h"

class LuaEventHandler;
namespace engine { class NineSlice; }

// A table whose cells a script function makes, with a scroll bar if the script gives it one.
class LuaTableView : public engine::TableView {
public:
  LuaTableView() = default;
  ~LuaTableView() override;
  static LuaTableView* createWithHandler(LuaEventHandler*, const engine::Size& view, engine::Node* container = nullptr);

  // The bar moves along the track; the scroll node stays with the view. Each takes the place of the one before.
  void setScrollNode(engine::Node*);
  void setScrollBar(engine::NineSlice*);
  void setScrollTrack(engine::NineSlice*);
  void setScrollOffset(float offset) { m_scrollOffset = offset; }  // of bar and track, beyond the view's edge

  void reloadData() override;
  bool ccTouchBegan(engine::Touch*) override;
  void ccTouchEnded(engine::Touch*) override;

protected:
  void didScroll() override;

private:
  struct Extent { float along, across; };  // the scrolling direction and the other one
  bool sideways() const { return direction() != engine::Direction::Vertical; }
  Extent of(engine::Size) const;
  Extent of(engine::Point p) const { return of(engine::Size{p.x, p.y}); }
  engine::Point point(Extent) const;
  template<class T> void exchange(engine::Ref<T>& old, T* node, int z);
  void moveAlong(engine::Node*, float along) const;
  void resetScroll();
  void updateScroll();
  engine::TableCell* cellForTouch(engine::Touch*);

  engine::Ref<LuaEventHandler> m_handler;
  engine::Ref<engine::Node> m_scrollNode;
  engine::Ref<engine::NineSlice> m_scrollBar, m_scrollTrack;
  engine::Size m_barSize, m_trackSize;     // as the script made them
  float m_scrollOffset = 0;
  float m_barMargin = 0;                   // between the ends of bar and track
};
