#include "MenuWindow.h"
#include "scene/GameSettingView.h"

namespace {

struct MainMenuTest : MenuWindow {};

TEST_F(MainMenuTest, Setting) {
  menu().AddDialog(CGameSettingView::create());
  d.step(0.2);
  expectPicture("setting");
}

TEST_F(MainMenuTest, Look) {
  menu().setHornInfo("恭喜听檐击败了云海之主|今晚八点国战开启");
  menu().InitAnnounceMsg();
  d.step(4);
  expectPicture("menu");
}

}
