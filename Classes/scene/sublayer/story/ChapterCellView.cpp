/*
 * Draws six neighbouring chapters of the map and takes the player into the one tapped. InitUI
 * gives each slot its picture, name and touch area from the page number and the story's progress.
 * A tap on an open chapter selects it and asks the server for its contents; the answer is stored
 * in the story before the page of stages opens.
 */
#include "scene/sublayer/story/ChapterCellView.h"
#include "engine/base/Text.h"
#include "engine/scene/Actions.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/server/RequestForm.h"
#include "ui/ISubMenu.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"
#include "ui/UserPlistCache.h"

using engine::Node;
using engine::format;

static constexpr int kTextLocked = 40007;

static constexpr struct { const char *container, *picture, *name, *way; } kSlots[CChapterCellView::kChapters] = {
  {"chapter_container1", "sprite_chapter1", "label_chapter1", "node_way1"},
  {"chapter_container2", "sprite_chapter2", "label_chapter2", "node_way2"},
  {"chapter_container3", "sprite_chapter3", "label_chapter3", "node_way3"},
  {"chapter_container4", "sprite_chapter4", "label_chapter4", "node_way4"},
  {"chapter_container5", "sprite_chapter5", "label_chapter5", "node_way5"},
  {"chapter_container6", "sprite_chapter6", "label_chapter6", "node_way6"},
};

bool CChapterCellView::init() {
  addLayout("sub_ui/ChapterCellView");
  // The places are noted before anything moves, since the current chapter bobs up and down and has
  // to be put back.
  for (int slot = 0; slot < kChapters; ++slot) m_places[slot] = members.at(kSlots[slot].container).position();
  InitUI();
  return true;
}

// Slots count from 0, pages and chapters from 1: slot 2 of page 2 is chapter (2 - 1) * 6 + 2 + 1 =
// 9.
int CChapterCellView::chapterIn(int slot) const { return (m_page - 1) * kChapters + slot + 1; }

// The reverse of chapterIn. On page 2, which starts at chapter 7, chapter 9 gives slot 2, while
// chapter 6 gives -1 and so null.
Node* CChapterCellView::chapterNode(int chapter) const {
  const int slot = chapter - chapterIn(0);
  return slot >= 0 && slot < kChapters ? getNode(kSlots[slot].container) : nullptr;
}

// ---- what it shows

void CChapterCellView::InitUI() {
  // The page's pictures are loaded first, because showChapter looks up its frames by name.
  const std::string pictures = format("ccbResources/level_background/level_page%d.plist", m_page);
  engine::Frames::addSheet(pictures);
  UserPlistCache::get().AddPlist(pictures);
  if (Node* frame = getNode("sprite_frame")) frame->setZ(20);

  std::vector<TouchArea> chapters;
  for (int slot = 0; slot < kChapters; ++slot) {
    showChapter(slot);
    // The chapter is worked out at the tap, from the page that the cell has then.
    chapters.push_back({kSlots[slot].container, engine::Callback<>::of(this, [=] { openChapter(chapterIn(slot)); })});
  }
  setTouchAreas(std::move(chapters));
}

void CChapterCellView::showChapter(int slot) {
  const int chapter = chapterIn(slot), current = story().dravik_GetCurrentChapter();
  const auto* row = findRow<Struct_Storyinfo>(chapter);
  const auto& nodes = kSlots[slot];
  // The last page may have fewer than six chapters: a slot without a row is hidden together with
  // its way.
  showNode(nodes.container, row);
  showNode(nodes.way, row);
  if (!row) return;
  setFrame(nodes.picture, engine::Frames::get(format("level_chapter_%d", chapter)));
  showGrey(nodes.picture, chapter > current);
  setLabelText(nodes.name, row->m_storyname);

  Node& place = members.at(nodes.container);
  // InitUI runs again after each successful answer. Without the stop and the return to the noted
  // place, a second movement would be added to the first, starting from wherever that had got to.
  place.stopAllActions();
  place.setPosition(m_places[slot]);
  place.setZ(chapter == current ? 0 : 10);
  if (chapter != current) return;
  // Five units up in half a second and back again, without end.
  engine::Action* up = engine::act::moveBy(0.5f, {0, 5});
  place.run(engine::act::forever(engine::act::sequence({up, engine::act::reverse(up)})));
}

// ---- into a chapter

void CChapterCellView::openChapter(int chapter) {
  if (chapter > story().dravik_GetCurrentChapter()) return MainMenuPort::get().ShowTextTip(kTextLocked);
  if (ISubMenu* map = MainMenuPort::get().GetCurrentSubMenu()) map->onStepNext();
  PlayEffectBySoundId(SOUND_BUTTON);
  // LoadInfo reads the selected chapter from the story, so it is set before the call.
  story().dravik_SetSelectedChapter(chapter);
  LoadInfo();
}

void CChapterCellView::LoadInfo() {
  RequestForm(this).command(2).add("ChapID", story().dravik_GetSelectedChapter()).common().busy().sendToArea("/kv_w_pve");
}

void CChapterCellView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // After a refusal the player stays on the map, with the chapter still selected.
  if (!reply.succeeded()) return;
  story().readChapter(reply.root(), profile().m_level);
  InitUI();
  MainMenuPort::get().ChangeToSub(E_SUBCHAPTERVIEW);
}
