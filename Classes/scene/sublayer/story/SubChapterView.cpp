/*
 * Builds the page of a chapter from two lists, the stages and the contents of the selected stage,
 * and moves it on when a content has been played. Both lists take what they show from the
 * selection in story(), so MoveOn changes the selection before it reloads them or opens another
 * chapter. The page holds the lists weakly and checks them before use. A timer of one second
 * counts the bonus down and passes the change to the contents.
 */
#include "scene/sublayer/story/SubChapterView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/CardPictures.h"
#include "gameobj/ChapterMgr.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/story/SectionBtnListView.h"
#include "scene/sublayer/story/SectionListView.h"
#include "ui/MainMenuPort.h"

static const MenuCreator<CSubChapterView> creator(E_SUBCHAPTERVIEW);

bool CSubChapterView::init() {
  addLayout("sub_ui/SubChapterListView");
  m_expRate = story().dravik_getRateExp();
  m_bonus = story().bonus();
  InitUI();
  return true;
}

// Each list stands in a holder and knows the size of its cells from a node of the layout.
template<class List> static engine::Weak<List> addList(CSubChapterView* page, const char* holder, const char* cell) {
  engine::Node& place = page->members.at(holder);
  const auto list = engine::make<List>();
  // The owner has to be set before init, because the list hands it to its cells while it is being
  // filled.
  list->SetOwner(page);
  place.addChild(list.get());
  list->init(place, page->members.at(cell).contentSize());
  return list.get();
}

void CSubChapterView::InitUI() {
  InitNormalHeader();
  const std::string scene = engine::format("chapter_%d", story().dravik_GetSelectedChapter());
  setFrame("sprite_scene", Picture{"level_bg/" + scene + ".plist", scene}.load());
  schedule(&CSubChapterView::TimerUpdate, 1);
  m_stages = addList<CSectionBtnListView>(this, "node_btnlist_container", "node_btnlist_cell");
  m_contents = addList<CSectionListView>(this, "node_section_container", "node_cardcontent");
}

void CSubChapterView::MoveOn(const StoryAdvance& advance, bool behindDoor) {
  if (!m_stages || !m_contents) return;
  // Another content of the same stage needs a scroll, a new stage reloads both lists, and what is
  // left is a new chapter, whose map replaces this page.
  if (advance.reached == StoryAdvance::Content) return m_contents->MoveToNextContent(advance.from, advance.to);
  if (advance.reached == StoryAdvance::Stage) {
    story().dravik_SetSelectedSection(story().dravik_GetCurrentSection());
    m_stages->ReloadTable();
    return m_contents->ReloadTable();
  }
  story().dravik_SetSelectedChapter(story().dravik_GetCurrentChapter());
  ISubMenu* map = features.chapters.make(story().dravik_GetSelectedChapter());
  map->SetRunDoor(behindDoor);
  MainMenuPort::get().ChangeToSub(map, E_GAMEROUND);
}

void CSubChapterView::TimerUpdate(float) {
  // At 0 the cells are left alone. The tick from 1 to 0 still reaches them, so they get to show
  // the end of the bonus.
  if (!m_bonus.left()) return;
  m_bonus.tick();
  if (m_contents) m_contents->showTimeLeft();
}

void CSubChapterView::onStepNext() {
  if (m_contents) m_contents->onStepNext();
}

engine::ControlCallback CSubChapterView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"clickBack", &CSubChapterView::onClickBack}});
}

void CSubChapterView::onClickBack(engine::Object*, unsigned) { features.chapters(story().dravik_GetSelectedChapter()); }
