#include "MenuWindow.h"
#include "scene/dlg/shop/CommonPrayDialogView.h"

using namespace engine;

namespace {

struct Recruits : MenuWindow {
  void expectPicture(const std::string& name) { EXPECT_TRUE(d.png(BINARY_DIR "/look/" + name + ".png")); }
};

TEST_F(Recruits, Look) {
  const auto dialog = make<CCommonPrayDialogView>();
  dialog->SetPrayoneCost(200);
  dialog->init();
  dialog->initView();
  menu().AddDialog(dialog.get());
  settle();
  d.step(0.5);
  expectPicture("pray");
  d.tap("btn_pray_one");
  settle();
  for (int i = 0; i < 32; ++i) d.step(0.1), expectPicture("one" + std::to_string(100 + i));
  d.tapAt({270, 480});
  d.step(0.2);
  d.tap("btn_pray_ten");
  settle();
  for (int i = 0; i < 32; ++i) d.step(0.12), expectPicture("ten" + std::to_string(100 + i));
}

}
