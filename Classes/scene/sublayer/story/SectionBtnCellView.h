#pragma once
#include "ui/CellView.h"

class CAnimLayer;
class CSubChapterView;

// A stage of a chapter: tapped, it shows its contents below.
class CSectionBtnCellView : public CellView {
public:
  CSectionBtnCellView();
  static CSectionBtnCellView* create() { return engine::created<CSectionBtnCellView>(); }
  void SetIndex(int stage) { m_stage = stage; }  // from 1
  void SetOwner(CSubChapterView* page) { m_page = page; }

  bool init() override;
  void InitUI();

private:
  void select();

  int m_stage = 1;
  engine::Weak<CSubChapterView> m_page;
  engine::Weak<CAnimLayer> m_gleam;      // of the selected one
};
