#pragma once
#include "Singleton.h"
#include "engine/base/Callback.h"
#include "engine/base/Geometry.h"
#include "engine/render/Frames.h"
#include "scene/dlg/guide/GuideSteps.h"
#include "ui/GuidePort.h"
#include "utils/Lifetime.h"
#include <map>

class CDialogShowGuideTips;
class CMaskModalLayer;
namespace engine { class Node; class ScrollView; struct TouchReceiver; }

// A page that takes part in the guide. It hears of each step that begins right after the one before.
class GuideStepDelegate {
public:
  virtual void onStepNext() = 0;

protected:
  ~GuideStepDelegate() = default;
};

// Leads a new player through the game: for each player level a list of steps, shown once to each role. One that was
// broken off begins anew with the next game, also on a later level, until that has a list of its own.
// A page asks for the step at its opening and after each action of the player, and shows those that it knows: see
// GuidedStep.h. Dialogs that only mask something of their own ask the GuidePort.
class CUserGuideManager : public Singleton<CUserGuideManager>, public GuidePort {
public:
  using Singleton<CUserGuideManager>::get;
  CUserGuideManager();
  ~CUserGuideManager() override;

  GuideStep* CheckUserGuide();           // the one to show now, or null
  void SetDelegate(GuideStepDelegate* page) { m_page = page; }  // held weakly
  bool CheckInGuideMode() const { return m_on; }

  // Nothing happens for a step that is null or done, nor while another mask or tip is shown.
  void ShowMask(GuideStep*, engine::Node* target, engine::TouchReceiver* button);  // the button may be null
  void ShowMask(GuideStep*, engine::Point, engine::Point anchor, engine::Size, engine::TouchReceiver* button);
  void CloseMask(GuideStep*);            // and goes on to the next step
  void ShowOrCloseMask(GuideStep*, const engine::Members&);  // around a member; without it the guide is given up
  void ShowOrCloseMask(GuideStep*, engine::Node* target, engine::ScrollView* list);  // in a list, which then doesn't scroll
  void ShowTips(GuideStep*, const engine::Callback<>& dismissed = {});
  void ShowHighTips(GuideStep*, engine::Node* target);
  void ClearTipsDialog() { m_tip = {}; }

  void dravik_NextStep();
  void MoveCurrentStep();                // without showing it
  void skipTo(int stepNo);               // a later step of the running list, past what the player has already done
  void ExecNextStep();                   // shows the current one
  void StepFinish();                     // of the running list
  void CancelUserGuide();                // the running list, or that of the player's level
  static void InitLevelStep(GuideLevelStep*);  // none of its steps was shown

  void ReadConfig();                     // begins anew for the player
  void LoadNeededResource();
  void ReadProgress();
  void CreateProgressFile();
  void WriteProgress();
  void Cleanup();
  engine::Object* lifetime() const { return m_lifetime.get(); }  // of the steps

  bool isLeading() const override;
  void prepare() override;
  void putOff() override;
  void closeMask(bool (*completes)(int level, int step)) override;
  void onStepNext(const engine::Members&, int level, int step) override;

private:
  engine::Ref<CMaskModalLayer> newMask(GuideStep*);
  void showMask(GuideStep*, CMaskModalLayer&, engine::TouchReceiver* button);
  void removeMask();
  GuideLevelStep* dueList() const;
  void begin(GuideLevelStep*);

  Lifetime m_lifetime;
  std::map<int, std::unique_ptr<GuideLevelStep>> m_levels;
  GuideLevelStep* m_running = nullptr;
  int m_index = 1;                       // of the running list's current step, from 1
  int m_pageNumber = 0, m_highestLevel = 1;
  bool m_on = false;
  engine::SheetSet m_pictures;
  engine::Weak<GuideStepDelegate> m_page;
  engine::Weak<CMaskModalLayer> m_mask;
  engine::Weak<CDialogShowGuideTips> m_tip;
};
