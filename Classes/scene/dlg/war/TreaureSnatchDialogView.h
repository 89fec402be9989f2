/*
 * Declares the dialog that offers up to four countries and passes the chosen one to the treasury's
 * page.
 */
#pragma once
#include "gameobj/Treasury.h"
#include "ui/ModalLayer.h"

class CCountryTreasure;

// The choice of the country whose treasury is to be robbed.
class CTreaureSnatchDialogView : public CModalLayer {
public:
  void SetDialogOnwer(CCountryTreasure*);
  void SetData(const std::vector<CCountrySnatchInfo>& countries) { m_countries = countries; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void showChoice();
  void onSelectCountry(engine::Object* button, unsigned);
  void onConfirmBtnClick(engine::Object*, unsigned);
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }

  // Weak, so that the dialog does not keep the page alive; it is tested before use.
  engine::Weak<CCountryTreasure> m_page;
  std::vector<CCountrySnatchInfo> m_countries;
  // The number of the country, not of its slot; -1 until one is chosen.
  int m_selectedCountry = -1;
};
