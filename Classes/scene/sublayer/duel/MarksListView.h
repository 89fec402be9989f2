#pragma once
#include "scene/sublayer/duel/DuelPage.h"
#include "scene/sublayer/duel/MarkCardView.h"
#include "ui/CellList.h"

class XmlReply;

// The marks that can be made of fragments.
class CMarksListView : public DuelPage {
public:
  void merge(int mark, bool useCash);    // for gold it is done at once
  void offerToFinish(int mark);          // for gold, if the player agrees
  void fetch(int mark);                  // which is finished
  void plunder(int fragment);            // shows who may have it

  bool init() override;
  void onStepNext() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void LoadMarkList();
  void listed(const XmlReply&);
  void merged(const XmlReply&, int mark);
  void fetched(const XmlReply&, int mark);
  void countDown(float);
  void onBtnBack(engine::Object*, unsigned);

  CellList<CMarkCardView> m_list;
  int m_price = 0;                       // of a merge that is done at once, in gold
};
