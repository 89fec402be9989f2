/*
 * Declares a list cell and the dialog that fills it. The dialog gives a cell its server and its
 * selected flag, and the cell shows both in InitUI(). Every pick, by button or in the list, leaves
 * through report().
 */
#pragma once
#include "network/server/ServerListMgr.h"
#include "scene/LoginDelegates.h"
#include "ui/CellList.h"
#include "ui/CellView.h"
#include "ui/ModalLayer.h"

// One game area in the list.
class CServerInfoCell : public CellView {
public:
  bool init() override;
  void InitUI();
  void dravik_SetData(const ServerInfoData& server) { m_server = server; }
  ServerInfoData dravik_GetData() const { return m_server; }
  // Only stores the flag; the mark on screen follows with the next InitUI() or ClickCancel().
  void SetSelected(bool selected) { m_selected = selected; }
  void HighLight();
  void UnHighLight();
  bool IsHightLight() const;
  // Lights the cell for the time of the press without touching m_selected, which is why
  // ClickCancel() can restore the former state.
  void ClickBegin(const engine::Point&) override { HighLight(); }
  void ClickCancel() override;

private:
  ServerInfoData m_server;
  bool m_selected = false;
};

// Lets the player pick a game area: one of the two used last, or any of the list.
class CServerSelector : public CModalLayer {
public:
  static CServerSelector* create();
  static engine::Scene* scene();
  void SetCallBack(SelectCallBack* receiver) { m_receiver = receiver; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void showRecent(size_t place);
  void pickRecent(size_t place);
  void pickFromList(int index);
  void report(const ServerInfoData&);
  void onBtnSelect1(engine::Object*, unsigned) { pickRecent(0); }
  void onBtnSelect2(engine::Object*, unsigned) { pickRecent(1); }
  void onBtnBack(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnEnterGame(engine::Object*, unsigned) {}  // the pick itself leads back

  engine::Weak<SelectCallBack> m_receiver;
  // Copies made in init(). m_recent may hold fewer or more than two, but only places 0 and 1 are
  // shown.
  std::vector<ServerInfoData> m_servers, m_recent;
  CellList<CServerInfoCell> m_list;
  // -1 while no cell is selected: at the start and after a recent server was picked.
  int m_selected = -1;                   // cell
};
