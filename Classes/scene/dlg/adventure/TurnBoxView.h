#pragma once
#include "ui/ModalLayer.h"

struct BoxData {
  int exp = 0, coin = 0;
  int box = 0;                           // on the disc, of five
};

// A disc of boxes that turns to the one that the player has won. Nothing opens it now.
class TurnBoxView : public CModalClickOnceLayer {
public:
  void dravik_SetData(const BoxData& data) { m_data = data; }  // before init
  void ShowRound();

  bool init() override;

private:
  BoxData m_data;
};
