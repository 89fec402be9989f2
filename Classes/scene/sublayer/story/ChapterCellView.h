#pragma once
#include "network/server/KVRequest.h"
#include "ui/CellView.h"

// Six chapters of the story on their part of the map.
class CChapterCellView : public CellView, public CKVNetDelegate {
public:
  static constexpr int kChapters = 6;

  void SetPage(int page) { m_page = page; }  // from 1
  engine::Node* chapterNode(int chapter) const;  // null when it lies on another page

  bool init() override;
  void InitUI();                         // as far as the player is now
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  int chapterIn(int slot) const;
  void showChapter(int slot);
  void openChapter(int chapter);
  void LoadInfo();

  int m_page = 1;
  engine::Point m_places[kChapters];     // of the chapters in the layout
};
