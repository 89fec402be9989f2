#pragma once
#include "ui/ModalLayer.h"

class CPlayerNinja;
class CReincarnationView;

// Shows a ninja that has begun a new life beside what it was before.
class CDialogReincarnationView : public CModalLayer {
public:
  void SetSelectedCard(const CPlayerNinja* ninja) { m_ninja = ninja; }  // before init
  void SetReincarnationView(CReincarnationView* page) { m_page = page; }  // shown anew when the dialog closes

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void InitUI();
  void remove();
  void onBtnClose(engine::Object*, unsigned) { remove(); }

  const CPlayerNinja* m_ninja = nullptr;
  engine::Weak<CReincarnationView> m_page;
};
