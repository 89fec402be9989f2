#pragma once
#include "gameobj/FightReward.h"
#include "gameobj/ProfileData.h"
#include "network/server/KVRequest.h"
#include "scene/dlg/adventure/DlgDelegates.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

class CAnimLayer;
class CModalAnimLayer;
class XmlElement;
struct Struct_Roundinfo;

// The hard run through a chapter: the player walks on step by step, finds things and meets opponents.
class CRunLevelView : public ISubMenu, public CKVNetDelegate, public CDlgDelegate, public DlgModalDelegate,
                      public GuideStepDelegate {
public:
  CRunLevelView() { m_openAtEnter = false; }
  void SetStoryID(int chapter, int round, int subRound, int hardLevel);  // where the player stands

  bool init() override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void update(float dt) override;
  void InitNormalHeader() override;
  void onMenuCallBack(CUIMessger*) override;
  void onStepNext() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void completedAnimationSequenceNamed(const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void OnDlgBtnClick(CDlgConfirm*, int button) override;
  void OnClose() override { m_state = Closed; }

  void onGetAwardForChapterComplete() { request(kStep, 0); }  // for the dialog at a chapter's end

private:
  enum State { Running, Done, Idle, Boxes, Readout, Closed };
  enum Command { kStep, kRollBack };

  void request(Command, int type = -1);
  void readRun(const XmlElement& reply);
  void letGoOn();
  void leaveAtTheEnd();

  void RoundReward();
  bool HasEnoghBodyVal() const;
  void RefillEnergyCallback();
  void showReadout();
  void showBoxes();
  void showLevelUp();

  void showPlace();
  void playProgressAnimation(int subRound);
  void initPowerAndExp();
  void InitBossInfo(const Struct_Roundinfo&);
  void announceBoss();

  void onBtnNext(engine::Object*, unsigned);
  void onBtnBack(engine::Object*, unsigned);
  void onBtnRollBack(engine::Object*, unsigned);
  void onBtnGotoRollBack() { request(kRollBack); }

  CChapterList m_place;
  State m_state = Idle;
  float m_runTime = 0;                   // since the step began; then, until the next one can begin
  bool m_hasResult = false;              // of the step that is being run
  FightReward m_found;
  bool m_hasOpponent = false;
  bool m_isOver = false;                 // the highest difficulty has been passed
  bool m_isWaiting = false;              // for a step: the next one cannot begin
  engine::Weak<engine::Node> m_levelUp;  // the one that is being told
  engine::Weak<engine::ProgressBar> m_energy, m_exp, m_progress;
  engine::Weak<CAnimLayer> m_runner;
  engine::Weak<CModalAnimLayer> m_bossSign;
};
