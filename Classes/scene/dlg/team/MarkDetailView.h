#pragma once
#include "scene/dlg/team/GearDialog.h"
#include "ui/CardDetailDelegates.h"
#include <memory>

class CPlayerMark;
struct Struct_Markinfo;

// A mark, with what it gives to ninjas of each element. Pages open it with features.markDetail, or a mark that the
// player need not own with features.markCard.
class CMarkDetailView : public GearDialog {
public:
  CMarkDetailView();
  ~CMarkDetailView() override;
  static CMarkDetailView* create();
  static engine::Scene* scene();
  void SetCamp(int row) { m_camp = row; }  // before SetEquip: the line of the wearer's element, from 0
  void MarkData(const Struct_Markinfo&);  // in place of SetEquip: a new mark of that row
  void ViewData(bool only);              // after IsGroupView(false): without any button but to close
  void SetDelegate(MarkDetailDelegate* delegate, engine::Node* owner) { m_opener.set(delegate, owner); }

  bool init() override;
  void InitUI() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

private:
  void showEffects(const CPlayerMark&);
  void onBtnClose(engine::Object*, unsigned);
  void onBtnChange(engine::Object*, unsigned) { m_opener.tell(&MarkDetailDelegate::onMarkBtnChange, this); }
  void onBtnUpgrade(engine::Object*, unsigned) { m_opener.tell(&MarkDetailDelegate::onMarkBtnUpgrade, this); }
  void onBtnRemove(engine::Object*, unsigned);

  std::unique_ptr<CPlayerMark> m_made;
  DialogOpener<MarkDetailDelegate> m_opener;
  int m_camp = -1;
};
