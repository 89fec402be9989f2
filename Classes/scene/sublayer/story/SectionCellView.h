#pragma once
#include "Rows.h"
#include "network/server/KVRequest.h"
#include "ui/CellView.h"

class CSubChapterView;
class XmlElement;

// A content of a stage: a step of the way or a fight, with its costs and rewards and a way in.
class CSectionCellView : public CellView, public CKVNetDelegate {
public:
  CSectionCellView();
  ~CSectionCellView() override;
  static CSectionCellView* create() { return engine::created<CSectionCellView>(); }
  void SetIndex(int content) { m_index = content; }  // from 1
  void SetOwner(CSubChapterView* page) { m_page = page; }
  const Struct_Roundinfo& GetRoundInfo() const { return m_row; }
  bool HasEnoghBodyVal() const;          // the energy that it costs

  bool init() override;
  void InitUI();
  void showTimeLeft();                   // of the bonus
  void StartTurn();                      // plays it, or offers energy
  void StartRequest();
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  bool isFight() const { return m_row.m_round_boss != 0; }
  bool isOpen() const;
  void showFight();
  void showStep();
  void showWayIn();
  void showAward();

  // Playing it: SectionFight.cpp.
  void play();
  void offerPaidFight();

  void played(const XmlElement& reply);
  void fight(const XmlElement& reply, const Struct_Roundinfo&);

  int m_index = 1;
  engine::Weak<CSubChapterView> m_page;
  Struct_Roundinfo m_row;
  bool m_isPaid = false;                 // with gold, when no free fights are left
};
