#pragma once
#include "gameobj/FightReward.h"
#include "scene/dlg/reward/RewardEntry.h"
#include "ui/ModalLayer.h"
#include "ui/RollingLight.h"

class CAnimLayer;
struct Struct_Ninjiasoulconfig;

// Shows what the player has just received, one thing in each dialog: a tap closes it and opens the next.
// The reward must be in the player's data before.
//   box->SetRewardData(reward); box->CheckFirstShow(); box->open(6);
class CDialogShowBox : public CModalClickOnceLayer {
public:
  ~CDialogShowBox() override;
  static void show(const FightReward&, int category, int z = 6);  // only what is of this kind

  void SetForJieYin(bool on) { setMode(Mode::Seal, on); }  // hand seals come first
  void SetForRunLevel(bool on) { setMode(Mode::RunLevel, on); }  // a small sign over an adventure run
  void SetRewardData(const FightReward& reward) { m_reward = reward; }
  // Which RewardCategory comes first; which may follow, as a mask; and the place in the category's list.
  void CheckFirstShow();
  void SetCurrShowType(int category) { m_category = category; }
  void SetShowType(int mask) { m_mask = mask; }
  void showOnly(int category) { m_category = m_mask = category; }
  void SetShowIndex(int index) { m_index = index; }
  void open(int z);                      // over the main menu

  // Called once, when this dialog closes; the next ones may still be to come.
  template<class T, class M> void SetConfirmCallbackFunc(T* target, M member) { m_confirmed = {target, member}; }
  void setConfirmCallbackScriptFun(int handler) { m_scriptHandler = handler; }  // kept for this call; -1: none

  // For a single prize of the soul lamp: the first tap draws it among its like. After SetRewardData.
  void SetShowRandomProp(bool);

  bool init() override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void OnClicked() override;
  engine::NodeCallback onResolveCCBCCCallFuncSelector(engine::Object* target, const char* name) override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  enum class Mode { Ordinary, Seal, RunLevel };
  enum class Roll { Waiting, Rolling, Done };

  void setMode(Mode, bool on);
  void InitUI();
  void showSmall(const RewardEntry&);
  void startSeal();
  void setCanHit(engine::Node*) { m_canHit = true; }
  void showPage(bool);

  void ShowEnd();
  void ShowNext();
  void openNext(int category, int index);
  void CopyFrom(const CDialogShowBox* other);

  // The draw.
  const Struct_Ninjiasoulconfig* prize() const;
  int findPrize() const;
  void clickDuringRoll();
  void InitRandomPropsUI();
  void showSlots();
  void showPrize();
  void showPrizeTip();
  void ResultStep();

  FightReward m_reward;
  Mode m_mode = Mode::Ordinary;
  int m_mask = kRewardsAll, m_category = kRewardsFragment, m_index = 0;
  bool m_canHit = false;
  engine::Weak<CAnimLayer> m_seal;
  engine::Callback<> m_confirmed;
  int m_scriptHandler = -1;

  bool m_draws = false;
  Roll m_roll = Roll::Waiting;
  std::vector<int> m_prizes;             // of the slots
  int m_target = 0;                      // the slot that was won, from 1; 0: none
  RollingLight m_light{*this, 0.15f};
};
