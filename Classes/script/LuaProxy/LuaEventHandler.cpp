/*
 * Carries engine events into a script function and brings answers back. Plain events go through
 * tell(), which drops the result; questions from table views go through ask() or, for the cell
 * count, straight through runLuaFunction(). All of them use the one id in m_function, and without
 * a function events are dropped and questions get a default. LuaCallFuncInterval at the end does
 * the same for the steps of a timed action.
 */
#include "script/LuaProxy/LuaEventHandler.h"
#include "engine/base/Containers.h"
#include "engine/net/HttpClient.h"
#include "engine/script/Binder.h"
#include "engine/ui/Control.h"
#include "script/LuaProxy/LuaCalls.h"
#include <algorithm>

using engine::TableCell;
using engine::TableView;
using engine::typed;

LuaEventHandler::~LuaEventHandler() { unhandle(); }

LuaEventHandler* LuaEventHandler::createAppHandler(int refid) {
  // Made once; later calls only give the same handler another function.
  static LuaEventHandler* const handler = new LuaEventHandler;
  return handler->handle(refid);
}

// ---- the function

LuaEventHandler* LuaEventHandler::handle(int refid) {
  if (refid == 0) throw engine::ScriptError("unlocked references are obsolete");
  // The same id must not be released here, or the handler would go on with a function that it has
  // just given up.
  if (refid != m_function) unhandle();
  m_function = refid;
  return this;
}

LuaEventHandler* LuaEventHandler::handle(engine::Animator* animator, int refid) {
  // With an id of 0 or less the present function stays and only the animator changes.
  if (refid > 0) handle(refid);
  m_animator = animator;
  if (animator) animator->setDelegate(this);
  return this;
}

LuaEventHandler* LuaEventHandler::handle(engine::HttpRequest* request, int refid) {
  if (!request) return this;
  if (refid > 0) handle(refid);
  // The reply is set before sending, so that the request knows its receiver when it leaves. A null
  // request has returned above, leaving the function as it was.
  request->setReply(this, &LuaEventHandler::onHttpRequestCompleted);
  engine::HttpClient::get().send(request);
  return this;
}

// m_function is already 0 when the release runs, so nothing can reach the old id through this
// handler.
void LuaEventHandler::unhandle() { engine::ScriptHost::releaseFunction(std::exchange(m_function, 0)); }

template<class... A> void LuaEventHandler::tell(const A&... arguments) {
  // The script may drop its last reference to this handler during the call; this one keeps it
  // alive until the call is over.
  const engine::Ref<LuaEventHandler> self(this);
  if (m_function && sharedEngine()) sharedEngine()->callFunction(m_function, arguments...);
}

// The function's result as `read` finds it on top of the stack.
template<class Result, class Read, class... A> Result LuaEventHandler::ask(Result none, Read read, const A&... arguments) {
  const engine::Ref<LuaEventHandler> self(this);
  engine::ScriptHost* scripts = sharedEngine();
  if (!m_function || !scripts) return none;
  (scripts->push(arguments), ...);
  if (!runLuaFunction(m_function, sizeof...(A), false)) return none;
  // Read before finishRunLuaFunction() takes the result off the stack; after a failed call there
  // is nothing to read or pop.
  const Result result = read(*scripts);
  finishRunLuaFunction(scripts->state());
  return result;
}

// ---- events

void LuaEventHandler::controlAction(engine::Object* sender, unsigned event) { tell(typed(sender, senderType("Control")), event); }
void LuaEventHandler::action(engine::Object* sender) { tell(typed(sender, senderType("Object"))); }
void LuaEventHandler::keyBack() { tell(int(kLuaEventKeyBack)); }
void LuaEventHandler::keyMenu() { tell(int(kLuaEventKeyMenu)); }

void LuaEventHandler::completedAnimationSequenceNamed(const char* name) {
  tell(typed(m_animator.get(), "Animator"), name, typed(this, "LuaEventHandler"));
}

void LuaEventHandler::onHttpRequestCompleted(engine::Object*, engine::HttpResponse* response) {
  tell(typed(response, "HttpResponse"), typed(this, "LuaEventHandler"));
}

void LuaEventHandler::applicationStateChange(LuaEvents event) { tell(int(event)); }
void LuaEventHandler::onIAPProductList(engine::Dictionary* products) { tell(typed(products, "Dictionary")); }
void LuaEventHandler::onIAPBuy(bool success, const char* product, const char* receipt, int quantity) {
  // A missing receipt reaches the script as an empty string.
  tell(success, product, receipt ? receipt : "", quantity);
}
void LuaEventHandler::onIAPRestore(engine::Array* products) { tell(typed(products, "Array")); }

// ---- arguments by hand

void LuaEventHandler::pushInt(int value) { sharedEngine()->push(value); }
void LuaEventHandler::pushFloat(float value) { sharedEngine()->push(value); }
void LuaEventHandler::pushBoolean(bool value) { sharedEngine()->push(value); }
void LuaEventHandler::pushString(const char* text) { sharedEngine()->push(text); }
void LuaEventHandler::pushNil() { sharedEngine()->pushNil(); }
void LuaEventHandler::pushObject(engine::Object* object, const char* type) { sharedEngine()->push(object, type); }

void LuaEventHandler::executeHandler(unsigned arguments) {
  // The result is dropped, but it still has to be popped after a successful call.
  if (runLuaFunction(m_function, int(arguments), false)) finishRunLuaFunction(luaStateForEngine(sharedEngine()));
}

int LuaEventHandler::runFunctionHandler(int refid, unsigned arguments, bool wantResult) {
  const int result = runLuaFunction(refid, int(arguments), wantResult);
  // With wantResult the value has already been popped by runLuaFunction(), and after an error
  // nothing is left, so only the remaining case needs clearing.
  if (result && !wantResult) finishRunLuaFunction(luaStateForEngine(sharedEngine()));
  return result;
}

bool LuaEventHandler::runString(const char* script) { return sharedEngine()->runText(script); }

// ---- tables

engine::Size LuaEventHandler::cellSizeForTable(TableView* table) { return cellSizeForIndex(table, TableCell::kNone); }

engine::Size LuaEventHandler::cellSizeForIndex(TableView* table, unsigned index) {
  const auto size = [](engine::ScriptHost& scripts) {
    const auto* found = scripts.to<engine::Size>(-1);
    // Any answer that is not a size counts as an empty size.
    return found ? *found : engine::Size();
  };
  return ask(engine::Size(), size, "cellSize", typed(table, "TableView"), index);
}

TableCell* LuaEventHandler::tableCellAtIndex(TableView* table, unsigned index) {
  TableCell* free = table->dequeueCell();
  const auto cell = [free](engine::ScriptHost& scripts) {
    TableCell* made = scripts.to<TableCell>(-1);
    // If the script returns no cell, the recycled one is used; when there was none either, the
    // table gets null.
    return made ? made : free;
  };
  const engine::Typed view = typed(table, "TableView");
  // The script gets a fourth argument only when a recycled cell exists; otherwise it sees nil
  // there and has to make a cell.
  return free ? ask(free, cell, "cellAtIndex", view, index, typed(free, "TableCell")) : ask(free, cell, "cellAtIndex", view, index);
}

unsigned LuaEventHandler::numberOfCellsInTableView(TableView* table) {
  // Checked before the pushes, so that no arguments are left on the stack when there is nothing to
  // call.
  if (!m_function || !sharedEngine()) return 0;
  const engine::Ref<LuaEventHandler> self(this);
  pushString("numberOfCells");
  pushObject(table, "TableView");
  // A negative count becomes 0; converted directly, -1 would turn into 4294967295 cells. A
  // function that returns no number counts as 1 cell.
  return unsigned(std::max(0, runLuaFunction(m_function, 2, true)));
}

void LuaEventHandler::cellEvent(const char* name, TableView* table, TableCell* cell, engine::Point at, engine::Touch* touch) {
  // The order is fixed for all cell events: name, table, cell, touch, x, y. Coordinates lose their
  // fraction, so 12.7 arrives as 12.
  tell(name, typed(table, "TableView"), typed(cell, "TableCell"), typed(touch, "Touch"), int(at.x), int(at.y));
}

void LuaEventHandler::tableCellTouched(TableView* table, TableCell* cell, const engine::Point& at) { cellEvent("cellTouched", table, cell, at); }
void LuaEventHandler::tableCellHighlight(TableView* table, TableCell* cell, const engine::Point& at) { cellEvent("cellHighlight", table, cell, at); }
void LuaEventHandler::tableCellUnhighlight(TableView* table, TableCell* cell, const engine::Point& at) { cellEvent("cellUnhighlight", table, cell, at); }
void LuaEventHandler::tableCellWillRecycle(TableView* table, TableCell* cell) { cellEvent("cellWillRecycle", table, cell); }
void LuaEventHandler::cellTouchBegan(TableView* table, TableCell* cell, engine::Touch* touch) { cellEvent("cellTouchBegan", table, cell, {}, touch); }
void LuaEventHandler::cellTouchEnded(TableView* table, TableCell* cell, engine::Touch* touch) { cellEvent("cellTouchEnded", table, cell, {}, touch); }
void LuaEventHandler::scrollViewDidScroll(engine::ScrollView* view) { tell("scroll", typed(view, "ScrollView")); }
void LuaEventHandler::scrollViewDidZoom(engine::ScrollView* view) { tell("zoom", typed(view, "ScrollView")); }

// ---- actions

LuaCallFuncInterval::~LuaCallFuncInterval() { engine::ScriptHost::releaseFunction(m_function); }

LuaCallFuncInterval* LuaCallFuncInterval::create(float duration, int refid) {
  const auto action = engine::make<LuaCallFuncInterval>();
  action->initWithDuration(duration);
  action->m_function = refid;
  return engine::autoreleased(action);
}

template<class What> void LuaCallFuncInterval::call(const What& what) {
  // Serves both the word "start" and the progress number, so the script has to check which of the
  // two its first argument is.
  if (m_function && sharedEngine()) sharedEngine()->callFunction(m_function, what, typed(target(), "Node"));
}

void LuaCallFuncInterval::start(engine::Node* node) {
  // The base class goes first, because call() passes target() to the script.
  IntervalAction::start(node);
  call("start");
}

void LuaCallFuncInterval::step(float progress) {
  call(progress);
}
