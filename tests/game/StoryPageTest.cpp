#include "HomeWindow.h"
#include "gameobj/ChapterMgr.h"
#include "gameobj/LockForSection.h"
#include "scene/sublayer/story/ChapterView.h"
#include "scene/sublayer/story/SectionListView.h"
#include "scene/sublayer/story/SubChapterView.h"
#include "engine/render/Shader.h"
#include "ui/GreyShader.h"

using namespace engine;

namespace {

struct StoryPages : HomeWindow {
  StoryPages() {
    story().dravik_InitRoundInfo();
    story().dravik_SetCurrentChapter(1);
    story().dravik_SetCurrentSection(1);
    Shaders::add("greysprite", makeGreyShader());
    enterAsNewPlayer();
    CUserGuideManager::instance()->CancelUserGuide();
    d.tap("btn_continue");
  }
  ~StoryPages() override {
    closeMenu();
    CLockForSection::deleteInstance();
    CChapterMgr::deleteInstance();
  }
  static CChapterMgr& story() { return *CChapterMgr::newInstance(); }
  void pass() {                          // the door closes, and opens
    settle();
    d.step(1);
    settle();
    d.step(1);
  }
  void openMap() {
    d.tap("btn_mainround");
    pass();
  }
  void openChapter() {
    openMap();
    d.tap("chapter_container1");
    pass();
  }
};

TEST_F(StoryPages, Look) {
  openMap();
  expectPicture("story-map");
  d.tap("chapter_container1");
  pass();
  expectPicture("story-stage");
  d.tap({"sprite_move", "", "出门送信"});
  settle();
  d.step(0.5);
  expectPicture("story-wheel");
  d.step(1.2);
  expectPicture("story-found");
  d.tapAt({300, 300});
  d.step(1);
  expectPicture("story-after");
  menu().addChild(features.levelUp(9, 10), 6);
  settle();
  d.step(1);
  expectPicture("story-level");
}

}
