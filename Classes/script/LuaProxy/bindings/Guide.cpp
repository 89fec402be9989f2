/*
 * Opens the user guide to scripts: the steps with their conditions and actions, and the manager
 * that shows tips and masks and moves from step to step. Steps are tied through stepLifetime() to
 * the lifetime that the manager hands out, so a script's hold on them ends with it. Conditions and
 * actions are reached as fields of a step.
 */
#include "engine/scene/Node.h"
#include "engine/scene/Touch.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "script/LuaProxy/bindings/Bindings.h"

using engine::over;

// Null while there is no guide manager; the classes can be bound before one exists.
static engine::Object* stepLifetime() {
  const CUserGuideManager* guide = CUserGuideManager::instance();
  return guide ? guide->lifetime() : nullptr;
}

static void bindSteps(engine::Binder& b) {
  // GuideLevelStep gets its name here and its class only after GuideStep, whose levelStep field is
  // bound in between.
  b.declare<MASK_MODAL_TYPE>("MASK_MODAL_TYPE"), b.declare<GuideLevelStep>("GuideLevelStep");
  using C = GuideCondition;
  b.cls<C>("GuideCondition").var("type", &C::type).var("stepNo", &C::stepNo).var("menu", &C::menu);
  using A = GuideAction;
  b.cls<A>("GuideAction").var("actionType", &A::actionType).var("hintText", &A::hintText).var("borderNodeName", &A::borderNodeName)
    .var("maskButtonName", &A::maskButtonName).var("modalType", &A::modalType).var("closeMask", &A::closeMask);
  b.cls<GuideStep>("GuideStep").endsWith(stepLifetime).var("condition", &GuideStep::condition).var("action", &GuideStep::action)
    .var("levelStep", &GuideStep::levelStep);
  b.cls<GuideLevelStep>("GuideLevelStep").endsWith(stepLifetime).fn("GetLevel", &GuideLevelStep::dravik_GetLevel);
}

void bindGuide(engine::Binder& b) {
  bindSteps(b);
  b.declare<GuideStepDelegate>("GuideStepDelegate");
  using G = CUserGuideManager;
  // There is no make<>() here, so scripts get the manager through instance(). ShowMask has two
  // forms, one that takes a node and one that takes two points and a size. InitLevelStep is called
  // on the class in C++; its lambda accepts the manager and ignores it, so scripts can call it
  // like the other methods.
  bindManager<G>(b, "CUserGuideManager", "Singleton<CUserGuideManager>")
    .fn("CheckUserGuide", &G::CheckUserGuide).fn("CheckInGuideMode", &G::CheckInGuideMode).fn("SetDelegate", &G::SetDelegate)
    .fn("ShowTips", [](G* me, GuideStep* step) { me->ShowTips(step); })
    .fn("ShowMask", over<GuideStep*, engine::Node*, engine::TouchReceiver*>(&G::ShowMask))
    .fn("ShowMask", over<GuideStep*, engine::Point, engine::Point, engine::Size, engine::TouchReceiver*>(&G::ShowMask))
    .fn("CloseMask", &G::CloseMask).fn("CancelUserGuide", &G::CancelUserGuide)

    .fn("NextStep", &G::dravik_NextStep).fn("MoveCurrentStep", &G::MoveCurrentStep).fn("ExecNextStep", &G::ExecNextStep)
    .fn("StepFinish", &G::StepFinish).fn("InitLevelStep", [](G*, GuideLevelStep* steps) { G::InitLevelStep(steps); })
    .fn("ReadConfig", &G::ReadConfig).fn("ReadProgress", &G::ReadProgress).fn("CreateProgressFile", &G::CreateProgressFile)
    .fn("WriteProgress", &G::WriteProgress).fn("LoadNeededResource", &G::LoadNeededResource).fn("Cleanup", &G::Cleanup);
}
