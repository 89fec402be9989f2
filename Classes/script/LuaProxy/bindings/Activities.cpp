/*
 * Binds the activity pages, their cards, the top bar and the roulette result dialog.
 * bindActivities() declares ISubView and ISubMenu first, since the page and the bar name them as
 * bases; bindActivityViews() runs later and builds on the same ISubMenu. The dialog takes awards
 * from scripts through KeptItem, which carries an item from the Lua stack to PushAward() together
 * with a reference to its Lua value.
 */
#include "engine/base/Containers.h"
#include "engine/ui/TableView.h"
#include "gameobj/GameObjElement.h"
#include "scene/dlg/activity/RouletteTurnResultDialogView.h"
#include "scene/sublayer/activity/ActivityCommonCardView.h"
#include "scene/sublayer/activity/ActivityDefaultView.h"
#include "scene/sublayer/activity/ActivityList.h"
#include "scene/sublayer/activity/ActivitySubMenuView.h"
#include "scene/sublayer/activity/ActivityTopBarView.h"
#include "script/LuaProxy/CCBProxy.h"
#include "script/LuaProxy/LuaEventHandler.h"
#include "script/LuaProxy/bindings/Bindings.h"

// Comes before the classes of pages, as scripts have always known it: here a page counts as itself and as ISubMenu, the
// bar as itself and as ISubView, and neither as a node until a function answers it as an ISubMenu or ISubView.
void bindActivities(engine::Binder& b) {
  b.declare<ISubView>("ISubView"), b.declare<ISubMenu>("ISubMenu");
  using P = CActivityDefaultView;
  asReader(b.cls<P, ISubMenu>("CActivityDefaultView")).iface<GuideStepDelegate>("__GuideStepDelegate__")
    .fn("SwitchToActivity", &P::SwitchToActivity).fn("SetCurrentActName", &P::SetCurrentActName).fn("GetNodeContent", &P::GetNodeContent)
    .fn("GetFromNan", &P::GetFromNan).fn("GetFromVondel", &P::GetFromVondel)
    .fn("onStepNextForLua", &P::onStepNextForLua).fn("onStepNext", &P::onStepNext);
  using C = CActivityCommonCardView;
  b.cls<C, engine::Layer>("CActivityCommonCardView").make<>().fn("GetProxy", &C::GetProxy).fn("SetProxy", &C::SetProxy)
    .fn("GetIndex", &C::GetIndex).fn("SetIndex", &C::SetIndex).fn("GetNode", &C::GetNode)
    .fn("AssignCCBMemberVariable", &C::AssignCCBMemberVariable).fn("create", &C::create);
  b.cls<CActivityTopBarView, ISubView>("CActivityTopBarView").fn("Refresh", &CActivityTopBarView::Refresh);

  b.module(nullptr).fn("ClearActivityName", ClearActivityName).fn("PushActivityName", PushActivityName)
    .fn("GetActivityView", GetActivityView).fn("GetActTopBarView", GetActTopBarView)
    .fn("GetActivityItemOffset", GetActivityItemOffset).fn("SetActivityItemOffset", SetActivityItemOffset);
}

// An item of a script, with what keeps it from being collected.
struct KeptItem {
  ItemDataInfo* item;
  engine::Ref<engine::Object> keeper;
};

// Reuses the conversion of a plain ItemDataInfo pointer and adds the place on the Lua stack,
// because get() needs the Lua value itself to make the reference, not just the pointer inside it.
template<> struct engine::Arg<KeptItem> : engine::Arg<ItemDataInfo*> {
  lua_State* L = nullptr;
  int index = 0;
  bool take(lua_State* state, int i, tolua_Error* error) { return L = state, index = i, Arg<ItemDataInfo*>::take(state, i, error); }
  KeptItem get() {
    // With no item there is nothing to hold, so both members stay null and no reference is made.
    if (!value) return {};
    return {value, make<Arg<Callback<>>::Kept>(keepFunction(L, index))};
  }
};

void bindActivityViews(engine::Binder& b) {
  b.cls<CActivitySubMenuView, ISubMenu>("CActivitySubMenuView");
  b.declare<std::vector<ItemDataInfo*>>("vector<ItemDataInfo*>");
  using R = CRouletteTurnResultDialogView;
  // The KeptItem lasts for the call alone, so PushAward() is given the keeper beside the item and
  // can hold it for as long as it needs the item.
  asReader(b.cls<R, CModalLayer>("CRouletteTurnResultDialogView")).make<>().fn("create", &R::create).fn("init", &R::init)
    .fn("startRun", &R::startRun).fn("SetAwardList", &R::SetAwardList).fn("ClearAwardList", &R::ClearAwardList)
    .fn("PushAward", [](R* me, KeptItem award) { me->PushAward(award.item, award.keeper.get()); });
}
