/*
 * Declares the detail dialog for gear the player owns. Its handlers for change, upgrade and remove
 * only report through m_opener and leave closing to whoever listens. The first report also lets go
 * of the opener's node, so later ones arrive only if something else keeps the delegate alive.
 */
#pragma once
#include "scene/dlg/team/GearDialog.h"
#include "ui/CardDetailDelegates.h"

// A weapon, armour, accessory or ninjutsu of the player. Pages open it with features.equipDetail.
class CEquipDetailView : public GearDialog {
public:
  static CEquipDetailView* create();
  static engine::Scene* scene();
  void SetDelegate(EquipDetailDelegate* delegate, engine::Node* owner) { m_opener.set(delegate, owner); }

  bool init() override;
  void InitUI() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void showValues();
  void onBtnClose(engine::Object*, unsigned);
  void onBtnChange(engine::Object*, unsigned) { m_opener.tell(&EquipDetailDelegate::onEquipBtnChange, this); }
  void onBtnUpgrade(engine::Object*, unsigned) { m_opener.tell(&EquipDetailDelegate::onEquipBtnUpgrade, this); }
  void onBtnRemove(engine::Object*, unsigned) { m_opener.tell(&EquipDetailDelegate::onEquipBtnRemove, this); }
  void onBtnAdvance(engine::Object*, unsigned);

  DialogOpener<EquipDetailDelegate> m_opener;
};
