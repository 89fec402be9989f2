#pragma once
#include "scene/dlg/war/WarSidesDialog.h"

enum COUNTRY_WAR_ATTACK_TYPE { kWarAttacks, kWarDefences };

// Who has beaten most attacking or defending, and what the player has done.
class CWarAttackProgressDialog : public WarSidesDialog {
public:
  CWarAttackProgressDialog() : WarSidesDialog(0) {}
  void SetAttackType(COUNTRY_WAR_ATTACK_TYPE type) { m_type = type; }

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void readOwnRank(const XmlElement& ranking) override;
  void UpdateUI() override;

  COUNTRY_WAR_ATTACK_TYPE m_type = kWarAttacks;
  int m_kills = 0, m_rank = 0, m_merit = 0;
};
