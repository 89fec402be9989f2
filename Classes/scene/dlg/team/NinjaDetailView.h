/*
 * Declares the dialog for one of the player's ninjas, whose state is the ninja, its active
 * combinations and the opener. SetNinja draws with the combinations held at that moment, and the
 * buttons later use the ninja and the opener again.
 */
#pragma once
#include "scene/dlg/team/NinjaDialog.h"
#include "ui/CardDetailDelegates.h"

// A ninja of the player. Pages open it with features.ninjaDetail.
class CNinjaDetailView : public NinjaDialog {
public:
  static CNinjaDetailView* create();
  static engine::Scene* scene();
  void SetCombin(const std::vector<int>& active) { m_combins = active; }  // before SetNinja
  void SetNinja(CPlayerNinja*);
  CPlayerNinja* GetNinja() const { return m_ninja; }
  void SetDelegate(NinjaDetailDelegate* delegate, engine::Node* owner) { m_opener.set(delegate, owner); }
  void IsGroupView(bool) {}
  void Show() {}
  static int GetZhuanshengAdd(int value, int life);

  bool init() override;
  void InitUI();
  void onStepNext();                     // its part in the new-player guide
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void onBtnClose(engine::Object*, unsigned);
  void onBtnChange(engine::Object*, unsigned);
  void onBtnUpgrade(engine::Object*, unsigned);
  void onBtnStrength(engine::Object*, unsigned);
  void onBtnReincarnation(engine::Object*, unsigned);
  void onBtnPotential(engine::Object*, unsigned);

  std::vector<int> m_combins;
  // Not owned: the button handlers still read it after drawing, so it has to stay alive as long as
  // the dialog.
  CPlayerNinja* m_ninja = nullptr;
  DialogOpener<NinjaDetailDelegate> m_opener;
};
