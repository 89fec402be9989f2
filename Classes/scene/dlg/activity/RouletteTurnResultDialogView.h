#pragma once
#include "scene/dlg/reward/TenCardsDialog.h"
#include <vector>

struct ItemDataInfo;

// What a script has drawn, as a row of cards. Whoever fills the list keeps its items alive, or hands over something
// that does so.
class CRouletteTurnResultDialogView : public TenCardsDialog {
public:
  static CRouletteTurnResultDialogView* create();
  bool init() override;

  void SetAwardList(const std::vector<ItemDataInfo*>&);
  void PushAward(const ItemDataInfo*, engine::Object* keeper = nullptr);
  void ClearAwardList() { m_awards.clear(); }
  void startRun();                       // shows the first ten; again after the list has changed
  void doClickCard(int card) override;

private:
  struct Award { const ItemDataInfo* item; engine::Ref<engine::Object> keeper; };
  void showCard(int card, const ItemDataInfo&);

  std::vector<Award> m_awards;
};
