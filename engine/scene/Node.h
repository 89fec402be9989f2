#pragma once
#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include "engine/render/Blend.h"
#include <memory>
#include <string>
#include <vector>

namespace engine {

class Action;
class Animator;
class Node;
class Shader;

// The eye that looks at a node and its subtree; untouched, it changes nothing.
class Camera {
public:
  explicit Camera(Node& node) : m_node(node) {}
  Vec3 eye() const { return m_eye; }
  void setEye(Vec3);

private:
  Node& m_node;
  Vec3 m_eye{0, 0, 1};
};

// What a node hands to its children while the tree is drawn.
struct DrawPass {
  const Mat4& parent;
  bool moved;                            // the parent's matrix has changed
  float fade;                            // opacity that ancestors pass on, 0 to 1
};

// A place in the scene: position, children, time. y upwards, degrees clockwise.
class Node : public Object {
public:
  Node();
  ~Node() override;

  virtual bool init() { return true; }
  // Overrides call the base.
  virtual void onEnter();
  virtual void onEnterTransitionDidFinish();
  virtual void onExit();
  virtual void update(float) {}
  virtual void draw() {}                 // its own picture only

  virtual void addChild(Node*, int z = 0, int tag = -1);
  virtual void removeChild(Node*, bool cleanup = true);
  virtual void removeAllChildren(bool cleanup = true);
  void removeFromParent(bool cleanup = true);
  void removeChildByTag(int tag, bool cleanup = true);
  virtual Node* childByTag(int tag) const;
  Node* parent() const { return m_parent; }
  std::vector<Ref<Node>> children() const;  // a copy in drawing order: change the tree while walking it
  unsigned childCount() const { return unsigned(m_children.size()); }
  void cleanup();                        // stops actions, timers and timelines of the subtree
  bool isRunning() const { return m_running; }

  Point position() const { return m_position; }
  void setPosition(Point);
  Point anchor() const { return m_anchor; }
  void setAnchor(Point);
  bool ignoreAnchor() const { return m_ignoreAnchor; }
  void setIgnoreAnchor(bool);            // the position is then the lower left corner
  virtual Size contentSize() const { return m_size; }  // a scroll view answers its content's, but is hit and bounded by its own
  virtual void setContentSize(Size);
  float scale() const { return m_scaleX; }
  void setScale(float scale) { setScaleX(scale), setScaleY(scale); }
  float scaleX() const { return m_scaleX; }
  void setScaleX(float);
  float scaleY() const { return m_scaleY; }
  void setScaleY(float);
  float rotation() const { return m_rotation; }
  void setRotation(float);
  Point skew() const { return m_skew; }
  void setSkew(Point);
  float vertexZ() const { return m_vertexZ; }
  void setVertexZ(float);
  bool isVisible() const { return m_visible; }
  virtual void setVisible(bool);
  int z() const { return m_z; }
  void setZ(int);                        // on top of what has that z already
  int tag() const { return m_tag; }
  void setTag(int tag) { m_tag = tag; }
  int arrival() const { return m_arrival; }
  void setArrival(int);                  // order among siblings of equal z
  Color color() const { return m_color; }
  virtual void setColor(Color color) { m_color = color; }
  uint8_t opacity() const { return m_opacity; }
  virtual void setOpacity(uint8_t opacity) { m_opacity = opacity; }
  bool cascade() const { return m_cascade; }
  void setCascade(bool cascade) { m_cascade = cascade; }  // multiplies the opacity into the subtree
  Blend blend() const { return m_blend; }
  void setBlend(Blend blend) { m_blend = blend; }
  Shader* shader() const { return m_shader.get(); }
  virtual void setShader(Shader*);       // null: the standard one
  Object* userObject() const { return m_userObject.get(); }
  void setUserObject(Object* object) { m_userObject = object; }
  int glState() const { return m_glState; }
  void setGlState(int state) { m_glState = state; }

  bool visibleOnStage() const;           // itself and all ancestors
  virtual Rect bounds() const;           // in the parent's space, also when hidden
  Point toWorld(Point) const;
  Point toLocal(Point) const;
  virtual bool containsWorld(Point) const;
  Camera& camera();

  Animator* animator() const { return m_animator.get(); }  // on layout roots
  void setAnimator(Animator*);
  const std::string& memberName() const { return m_memberName; }
  const std::string& layoutName() const { return m_layoutName; }
  void setLayoutNames(std::string member, std::string layout) { m_memberName = std::move(member), m_layoutName = std::move(layout); }

  // Time stands still while the node is off stage.
  template<class T> void schedule(void (T::*member)(float), float interval) { every(timer(member), interval); }
  template<class T> void scheduleOnce(void (T::*member)(float), float delay) { once(timer(member), delay); }
  template<class T> void unschedule(void (T::*member)(float)) { stop(timer(member)); }
  template<class T> bool isScheduled(void (T::*member)(float)) const { return runs(const_cast<Node*>(this)->timer(member)); }
  void scheduleUpdate(int priority = 0);
  void unscheduleUpdate();
  void unscheduleAll();
  Action* run(Action*);
  void stopAction(Action*);
  void stopActionByTag(int tag);
  void stopAllActions();                 // of this node only
  Action* actionByTag(int tag) const;
  unsigned runningActions() const;

  virtual void visit(const DrawPass&);   // draws the subtree; for clips and the stage
  void drawAlone();                      // the same at once, without its ancestors; for render targets
  const Mat4& localMatrix() const;
  Mat4 worldMatrix() const;

protected:
  const Mat4& drawMatrix() const { return m_world; }  // valid inside draw()
  Color4 drawColor() const;              // premultiplied, with what ancestors pass on
  DrawPass beginVisit(const DrawPass&);  // what the children get
  void visitChildren(const DrawPass&, bool withOwnPicture = true);
  void markMoved() { m_localDirty = m_moved = true; }
  const std::vector<Ref<Node>>& sortedChildren() const;

private:
  friend class ActionRunner;
  friend class Camera;
  friend class Stage;
  struct RunningAction { Ref<Action> action; uint64_t born; bool started; };

  template<class T> TimerCallback timer(void (T::*member)(float)) { return TimerCallback(as<T>(this), member); }
  void every(TimerCallback, float interval);
  void once(TimerCallback, float delay);
  void stop(const TimerCallback&);
  bool runs(const TimerCallback&) const;
  void enter();
  void enterChild(Node&);
  void finishEntering();
  void leave();
  Point anchorPoint() const { return {m_size.width * m_anchor.x, m_size.height * m_anchor.y}; }

  Node* m_parent = nullptr;
  mutable std::vector<Ref<Node>> m_children;
  mutable bool m_unsorted = false;
  bool m_running = false, m_finished = false, m_leaving = false, m_visible = true, m_ignoreAnchor = false, m_cascade = false;
  bool m_timers = false, m_listed = false;  // may have timers, actions: spares most nodes a search
  mutable bool m_localDirty = true;
  bool m_moved = true;                   // since it was last drawn
  int m_z = 0, m_tag = -1, m_arrival = 0, m_glState = 0;
  Point m_position, m_anchor, m_skew;
  Size m_size;
  float m_scaleX = 1, m_scaleY = 1, m_rotation = 0, m_vertexZ = 0, m_fade = 1;
  Color m_color{255, 255, 255};
  uint8_t m_opacity = 255;
  Blend m_blend;
  mutable Mat4 m_local;
  Mat4 m_world;
  Ref<Shader> m_shader;
  Ref<Object> m_userObject;
  Ref<Animator> m_animator;
  std::unique_ptr<Camera> m_camera;
  std::vector<RunningAction> m_actions;
  std::string m_memberName, m_layoutName;
};

}
