#pragma once
#include "gameobj/MarkMerge.h"
#include "ui/CellView.h"

class CMarksListView;

// A mark with the fragments that it is made of.
class CMarkCardView : public CellView {
public:
  CMarkCardView();
  void SetCellOwner(CMarksListView* page) { m_page = page; }
  void SetIndex(int row) { m_merge = MarkMerge(row); }  // of the table of merges
  void UpdateTimeLabel();                // a second has passed

  bool init() override;
  void InitUI();

  // Put a picture in place of what a member holds, for looks that no mark has yet.
  void SetBtnSprite(const std::string& member, const char* frame);  // as large as the member
  void SetLabelSprite(const std::string& member, const char* frame);

private:
  void showTile(size_t);
  void showState();
  void mergeOrFetch();
  void finishNow();
  void ClickDetail();
  void FragmentClick(size_t tile);

  engine::Weak<CMarksListView> m_page;
  MarkMerge m_merge;
};
