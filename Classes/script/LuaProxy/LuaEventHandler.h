/*
 * Declares the objects through which the engine talks to script functions: a handler for input,
 * animation, network, table and purchase events, and an action that reports its progress. Each
 * holds one function id and releases it when destroyed. A handler gets its function through
 * handle(), which may also tie it to an animator or a request; events then arrive through the
 * engine's delegate interfaces or direct calls.
 */
#pragma once
#include "engine/scene/Action.h"
#include "engine/scene/Animator.h"
#include "engine/scene/Layer.h"
#include "engine/ui/TableView.h"

namespace engine { class Array; class Control; class Dictionary; class HttpRequest; class HttpResponse; }

// Scripts receive these as plain numbers, so changing a value breaks the scripts that compare with
// it.
enum LuaEvents : int {
  kLuaEventKeyBack = 0,
  kLuaEventKeyMenu = 1,
  kLuaEventAppEnterBackground = 2,
  kLuaEventAppEnterForeground = 3,
};

// Hands events of the engine on to one script function, which it keeps. Tables ask the function for their cells.
class LuaEventHandler : public engine::Layer, public engine::AnimatorDelegate, public engine::TableDataSource,
                        public engine::TableDelegate, public engine::KeyReceiver {
public:
  ~LuaEventHandler() override;
  // Until handle() gives it a function, it passes no events on.
  static LuaEventHandler* create() { return engine::created<LuaEventHandler>(); }  // of no function
  static LuaEventHandler* createAppHandler(int refid);  // the application's only one

  LuaEventHandler* handle(int refid);    // takes over the function; 0 is an error in the script
  // An id of 0 or less keeps the function that is already set, here and in the overload for
  // requests.
  LuaEventHandler* handle(engine::Animator*, int refid);
  LuaEventHandler* handle(engine::HttpRequest*, int refid);  // sends it
  void unhandle();
  int getHandler() const { return m_function; }
  // Null or "" brings back the usual name, "Control" or "Object" depending on the event.
  LuaEventHandler* setTypename(const char* type) { return m_senderType = type ? type : "", this; }  // of senders

  void controlAction(engine::Object* sender, unsigned event);
  void action(engine::Object* sender);
  void onHttpRequestCompleted(engine::Object* client, engine::HttpResponse*);
  void keyBack() override;
  void keyMenu() override;
  void completedAnimationSequenceNamed(const char*) override;

  engine::Size cellSizeForTable(engine::TableView*) override;
  engine::Size cellSizeForIndex(engine::TableView*, unsigned) override;
  engine::TableCell* tableCellAtIndex(engine::TableView*, unsigned) override;
  unsigned numberOfCellsInTableView(engine::TableView*) override;
  void tableCellTouched(engine::TableView*, engine::TableCell*, const engine::Point&) override;
  void tableCellHighlight(engine::TableView*, engine::TableCell*, const engine::Point&) override;
  void tableCellUnhighlight(engine::TableView*, engine::TableCell*, const engine::Point&) override;
  void tableCellWillRecycle(engine::TableView*, engine::TableCell*) override;
  void cellTouchBegan(engine::TableView*, engine::TableCell*, engine::Touch*);
  void cellTouchEnded(engine::TableView*, engine::TableCell*, engine::Touch*);
  void scrollViewDidScroll(engine::ScrollView*) override;
  void scrollViewDidZoom(engine::ScrollView*) override;

  // What the application reports.
  void applicationStateChange(LuaEvents);
  void onIAPProductList(engine::Dictionary*);
  void onIAPBuy(bool success, const char* product, const char* receipt, int quantity);
  void onIAPRestore(engine::Array*);

  // For callers who push the arguments themselves.
  static void pushInt(int);
  static void pushFloat(float);
  static void pushBoolean(bool);
  static void pushString(const char*);
  static void pushNil();
  static void pushObject(engine::Object*, const char* type);
  // The number must match what was pushed: after pushInt(3) and pushString("x") it is 2. A wrong
  // count would shift the function to the wrong place on the stack.
  void executeHandler(unsigned arguments);
  // Returns what runLuaFunction() returns, but leaves no result on the stack; it works on the
  // given id and needs no handler.
  static int runFunctionHandler(int refid, unsigned arguments, bool wantResult);
  static bool runString(const char* script);
  void call(const char* text) { tell(text); }

private:
  // For events without an answer; does nothing while there is no function.
  template<class... A> void tell(const A&... arguments);
  // `none` is returned when there is no function or the call fails; `read` has to cope with a
  // result of any type.
  template<class Result, class Read, class... A> Result ask(Result none, Read read, const A&... arguments);
  void cellEvent(const char* name, engine::TableView*, engine::TableCell*, engine::Point at = {}, engine::Touch* = nullptr);
  const char* senderType(const char* usual) const { return m_senderType.empty() ? usual : m_senderType.c_str(); }

  // The id this handler owns, 0 for none. It should change only through handle() and unhandle(),
  // which release the old one.
  int m_function = 0;
  std::string m_senderType;
  // Weak, so the handler does not keep the animator alive that reports to it.
  engine::Weak<engine::Animator> m_animator;
};

// Calls a script function with ("start", node), then at each step with (progress, node).
class LuaCallFuncInterval : public engine::IntervalAction {
public:
  ~LuaCallFuncInterval() override;
  static LuaCallFuncInterval* create(float duration, int refid);  // takes over the function
  void start(engine::Node*) override;
  void step(float progress) override;

private:
  template<class What> void call(const What&);
  // Owned from create() until the destructor releases it; with 0 the action runs its time without
  // calling anything.
  int m_function = 0;
};
