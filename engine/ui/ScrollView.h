#pragma once
#include "engine/scene/Layer.h"
#include <vector>

namespace engine {

class ScrollView;

struct ScrollDelegate {
  virtual void scrollViewDidScroll(ScrollView*) {}
  virtual void scrollViewDidZoom(ScrollView*) {}
  virtual void scrollAnimationEnded(ScrollView*) {}  // of scrollTo

protected:
  ~ScrollDelegate() = default;
};

enum class Direction { Off = -1, Horizontal = 0, Vertical = 1, Both = 2 };

// A window on a larger content, which the finger moves. Children lie in the moving container.
class ScrollView : public Layer {
public:
  ScrollView();
  ~ScrollView() override;
  static ScrollView* create(Size view, Node* container = nullptr);
  virtual bool initWithViewSize(Size view, Node* container);

  void addChild(Node*, int z = 0, int tag = -1) override;
  void removeChild(Node*, bool cleanup = true) override;
  void removeAllChildren(bool cleanup = true) override;
  Node* childByTag(int tag) const override;
  Node* container() const { return m_container.get(); }
  void setContainer(Node*);              // the old one leaves with its children

  Size viewSize() const { return Node::contentSize(); }
  virtual void setViewSize(Size);
  Size contentSize() const override { return m_container->contentSize(); }
  void setContentSize(Size) override;
  Direction direction() const { return m_direction; }
  virtual void setDirection(Direction direction) { m_direction = direction; }
  ScrollDelegate* delegate() const { return m_delegate.get(); }
  virtual void setDelegate(ScrollDelegate* delegate) { m_delegate = delegate; }

  // The offset is the container's position: 0 shows the lower left corner, view - content the upper right one.
  Point contentOffset() const { return m_container->position(); }
  void setContentOffset(Point);          // at once and never clamped
  void scrollTo(Point, float seconds);   // never clamped either
  Point minOffset() const;
  Point maxOffset() const { return {}; }
  float zoom() const { return m_container->scale(); }
  void setZoom(float);                   // about the middle of the view

  void setBounces(bool);
  void setClips(bool clips) { m_clips = clips; }
  void updateInsets();                   // how far the content can be pulled beyond its ends
  void setTouchEnabled(bool);            // touches handed on by others always work
  void setScrollByTouch(bool);           // off: taps go on
  static void restoreScrollByTouch();    // in every view
  bool isDragging() const { return m_dragging; }
  int touchCount() const { return int(m_fingers.size()); }

  // The scroll view above the node that hides this point of it, if any.
  static ScrollView* cutsOff(const Node*, Point world);
  static ScrollView* cutsOff(const Node*);  // its middle

  void visit(const DrawPass&) override;
  void onEnter() override;
  void onExit() override;
  bool ccTouchBegan(Touch*) override;
  void ccTouchMoved(Touch*) override;
  void ccTouchEnded(Touch*) override;
  void ccTouchCancelled(Touch*) override;
  bool dragBegan(Touch*) override;

protected:
  virtual void didScroll();              // both tell the delegate
  virtual void didZoom();
  bool holds(const Touch*) const;
  Point resting(Point offset) const;     // the nearest offset at which the content may stay

private:
  class Travel;
  bool moves(Direction axis) const;
  Point along(Point way) const;          // its part in the scrolling direction
  Point bounded(Point to) const;
  void moveTo(Point offset);
  void stopMotion();
  bool startDrag(Touch*, Point at);
  void grip();
  void lift(Touch*, bool thrown);
  void flow(float dt);

  Ref<Node> m_container;
  Ref<Action> m_travel;
  Weak<ScrollDelegate> m_delegate;
  std::vector<Ref<Touch>> m_fingers;
  Direction m_direction = Direction::Both;
  bool m_bounces = true, m_clips = true, m_dragging = false;
  bool m_unsettled = false;              // dragged, gliding or springing back
  unsigned m_lock = 0;
  Size m_reach;
  Point m_pressedAt, m_fingerAt;         // in the view's space
  Point m_moved, m_speed;                // since the last frame; units per second
};

}
