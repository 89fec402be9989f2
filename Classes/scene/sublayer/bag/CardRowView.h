#pragma once
#include "FeatureEntry.h"
#include "gameobj/ObjTypes.h"
#include "ui/CardDetailDelegates.h"
#include "ui/CellView.h"

class CPlayerNinja;
class IGameCardBase;
class IGameObjBase;
struct NinjaBonus;

// A row of a list of the player's things of one kind: a card or, in the last row, a tip where to get more of them.
class CardRowView : public CellView, public NinjaDetailDelegate, public EquipDetailDelegate, public MarkDetailDelegate {
public:
  void SetIndex(int index) { m_index = index; }
  int GetIndex() const { return m_index; }
  void SetViewType(E_TAB_TYPE kind) { m_kind = kind; }
  E_TAB_TYPE viewType() const { return m_kind; }
  IGameObjBase* GetGameObj() const;      // null in the row with the tip
  static IGameCardBase* playersCard(int kind, int index);  // null behind the last one

  bool init() override;
  void InitUI();

  void onBtnChange(CNinjaDetailView* dialog) override;
  void onBtnUpgrade(CNinjaDetailView* dialog) override;
  void onBtnStrength(CNinjaDetailView* dialog) override;
  void onEquipBtnUpgrade(CEquipDetailView* dialog) override;
  void onMarkBtnUpgrade(CMarkDetailView* dialog) override;

protected:
  virtual const char* layoutOf(E_TAB_TYPE) const = 0;
  virtual IGameCardBase* findCard() const = 0;  // of this row
  virtual void showCard(IGameCardBase&) = 0;
  using GrowthPage = PageEntry<void(IGameCardBase*, SUBMENUTYPE back)>;
  virtual void grow(IGameCardBase*, const GrowthPage&) = 0;  // opens that page for a card

  // Parts of what rows show.
  void showNinja(const CPlayerNinja&, const NinjaBonus&, const char* icon = "node_icon");
  void showGear(const IGameCardBase&, float iconScale = 1);  // also a mark or a ninjutsu
  void showRange(const char* label, const char* format, int low, int high);

  void ViewDetail();                     // opens the card's dialog

  // What the buttons of the tip do.
  void GotoPage();
  void GotoStore();
  void GotoMysticalStore();

private:
  void showNames(const IGameCardBase&);
  void showTip();
  void upgradeFrom(engine::Node* dialog, IGameCardBase*);

  int m_index = 0;
  E_TAB_TYPE m_kind = e_obj_ninja, m_shownKind = e_obj_none;  // the latter is that of the layout
  IGameCardBase* m_card = nullptr;
};
