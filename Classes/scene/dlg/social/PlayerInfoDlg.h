#pragma once
#include "Rows.h"
#include "ui/CellList.h"
#include "ui/ISubView.h"
#include "ui/ModalLayer.h"

// A merit rank: what it needs and gives.
class PlayerInfoCell : public ISubView {
public:
  void setMeritInfo(const Struct_Playemedal& rank) { m_rank = rank; }
  bool init() override;
  void InitUI();

private:
  Struct_Playemedal m_rank;
};

// All about the player, with the merit ranks. What regenerates counts down.
class PlayerInfoDlg : public CModalLayer {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void refreshRestTime(float) { InitUI(); }
  void InitUI();
  void showValues();
  void showTimes();
  void showBar(const char* label, const char* bar, int value, int maximum, float longest);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }

  CellList<PlayerInfoCell> m_ranks;
};
