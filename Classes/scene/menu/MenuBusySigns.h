#pragma once
#include "engine/base/Object.h"

class CModalLoadingLayer;
namespace engine { class Node; }

// What covers the main menu while the player has to wait.
class MenuBusySigns {
public:
  MenuBusySigns(engine::Node& menu, const bool& inFight);
  ~MenuBusySigns();

  void wait();                           // for something else than a request
  void block();                          // unseen; each needs a close() of its own
  void close();
  void update();                         // the number of busy requests has changed, or whether there is a fight
  void showSpecial();
  void closeSpecial();

private:
  void show(CModalLoadingLayer&);

  engine::Node& m_menu;
  const bool& m_inFight;
  engine::Ref<CModalLoadingLayer> m_sign, m_special;
  bool m_waits = false;
};
