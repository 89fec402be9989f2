#pragma once
#include "gameobj/MoneyTree.h"
#include "network/server/KVRequest.h"
#include "scene/sublayer/tree/MoneyTreeItemView.h"
#include "ui/CellList.h"
#include "ui/ISubMenu.h"

class CAnimLayer;
class CCommonDialogView;

// The money tree, from which silver falls when the player swings it or shakes the device.
class CMoneyTreeView : public ISubMenu, public CKVNetDelegate {
public:
  enum REQUEST_TYPE { Read = 0, Swing = 1, Recount = 2 };

  CMoneyTreeView() { m_openAtEnter = false; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;
  void completedAnimationSequenceNamed(const char* name) override;
  void onAcceleration(float x, float y, float z) override;
  void onNewVipLevel() override { StartRequest(Read)->background(); }  // which brings more swings
  void onExit() override;

private:
  void InitAnimation();
  void LoadConfigInfo() { StartRequest(Read); }
  CKVRequest* StartRequest(REQUEST_TYPE);
  void readHistory();

  void InitUI();
  void showFreePhase();
  void showPaidPhase();
  void showText(const char* label, const char* width, const std::string&);
  void showHistory();

  void onBtnSwing(engine::Object*, unsigned) { swing(); }
  void onBtnBack(engine::Object*, unsigned);
  void swing();
  bool hasSwingLeft() const { return m_info.usedTimes < m_config.timesPerDay; }
  void onSureToSwing();
  void RunSwingTreeAnim();
  void finishSwing();                    // the player gets what has fallen

  MoneyTreeConfig m_config;
  MoneyTreePlayerInfo m_info;
  MoneyTreeHistory m_history;
  CellList<CMoneyTreeItemView> m_list;
  engine::Weak<CAnimLayer> m_tree;
  engine::Weak<CCommonDialogView> m_question;  // whether to pay for a swing
  bool m_isRequested = false;            // no shake counts until the answer
  bool m_isSwinging = false;
};
