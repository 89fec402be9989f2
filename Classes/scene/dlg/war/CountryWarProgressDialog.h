/*
 * Declares the dialog for a war's state or result, which adds a headline and a chest to the two
 * rankings of its base class.
 */
#pragma once
#include "scene/dlg/war/WarSidesDialog.h"

class CAnimLayer;

// The order matters: the value is added to the number of the first headline.
enum COUNTRY_WAR_RESULT_STATE { kCountryWon, kCountryLost, kCountryFights };

// How the war stands or how it ended, with the chest that it brings.
class CCountryWarProgressDialog : public WarSidesDialog {
public:
  CCountryWarProgressDialog() : WarSidesDialog(4203) {}
  void SetCountryWarResultState(COUNTRY_WAR_RESULT_STATE state) { m_state = state; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void readChest(const XmlElement& reply);
  void showSilver(int silver);
  void onChestClick(engine::Object*, unsigned);

  COUNTRY_WAR_RESULT_STATE m_state = kCountryWon;
};
