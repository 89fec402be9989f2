/*
 * Drives a form with a name box and a password box and checks where typed, pasted and tabbed input
 * goes. A tap opens a box, the driver's input then goes to it, and Enter or a tap on the other box
 * ends the editing, which the form counts in ended. The last test uses a bare TextField whose
 * delegate removes the page in the middle of the input.
 */
#include "engine/app/play/Driver.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/ui/EditBox.h"
#include <SDL.h>
#include <gtest/gtest.h>
using namespace engine;

namespace {

struct Form : Application {
  bool launched() override {
    page = make<Layer>();
    for (auto* box : {&name, &password}) {
      *box = EditBox::create({300, 50}, nullptr);
      (*box)->setPosition({270, box == &name ? 600.0f : 400.0f});
      (*box)->addHandler(ControlCallback::of(page.get(), [this](Object*, unsigned) { ++ended; }), ControlEvent::UpInside);
      page->addChild(box->get());
    }
    name->setPlaceholder("忍者名");
    name->setMaxLength(4);
    password->setPassword(true);
    Stage::get().run(Scene::create(page.get()));
    return true;
  }
  Ref<Layer> page;
  Ref<EditBox> name, password;
  int ended = 0;
};

TEST(EditBox, TypesIntoTheTappedLineUntilEnterOrATapElsewhere) {
  Form form;
  Driver d(form, {"form", "", "", 540, 960, true});
  d.frame();
  d.type("nobody listens");
  d.tapAt({270, 600});
  // Five characters are typed and the limit of 4 keeps the first four, so it counts characters and
  // not their UTF-8 bytes.
  d.type("小雨五个字");
  EXPECT_EQ(form.name->text(), "小雨五个");
  d.key(Key::Erase);
  EXPECT_EQ(form.name->text(), "小雨五");
  d.tapAt({270, 400});
  EXPECT_EQ(form.ended, 1);
  d.type("secret");
  d.png(std::string(BINARY_DIR) + "/form.png");
  d.key(Key::Enter);
  EXPECT_EQ(form.ended, 2);
  // Enter has closed the box, so this letter must go nowhere.
  d.type("x");
  EXPECT_EQ(form.password->text(), "secret");
  d.tapAt({270, 400});
  form.page->removeAllChildren();        // an open box may go
  d.type("y");
}

// Puts a key event into SDL's queue and makes a frame so that it is handled. with holds the
// modifier keys.
void pressKey(Driver& d, SDL_Keycode key, Uint16 with = 0) {
  SDL_Event event{};
  event.type = SDL_KEYDOWN;
  event.key.keysym.sym = key;
  event.key.keysym.mod = with;
  SDL_PushEvent(&event);
  d.frame();
}

TEST(EditBox, TakesWhatIsPasted) {
  Form form;
  Driver d(form, {"form", "", "", 540, 960, true});
  d.frame();
  d.tapAt({270, 400});
  SDL_SetClipboardText("secret\n");
  // V without Ctrl must not paste, or the text would stand there twice.
  pressKey(d, SDLK_v);
  pressKey(d, SDLK_v, KMOD_CTRL);
  EXPECT_EQ(form.password->text(), "secret");
  // The line break at the end of the clipboard is dropped and does not act as Enter.
  EXPECT_EQ(form.ended, 0);
}

TEST(EditBox, NoPasswordLandsReadablyInTheFieldBefore) {
  Form form;
  Driver d(form, {"form", "", "", 540, 960, true});
  d.frame();
  d.tapAt({270, 600});
  d.type("me");
  pressKey(d, SDLK_TAB);
  d.type("secret");
  EXPECT_EQ(form.name->text(), "me");
  form.password->setText("secret");
  for (const std::string& text : sight::texts()) EXPECT_EQ(text.find("secret"), std::string::npos) << "a played run prints it";
}

TEST(TextField, ItsPageMayCloseAtTheFirstLetter) {
  struct Page : Layer, TextFieldDelegate {
    int letters = 0;
    bool inserting(TextField*, const char*, int) override { return removeFromParent(), ++letters; }
  };
  Form form;
  Driver d(form, {"form", "", "", 540, 960, true});
  d.frame();
  TextField* field = TextField::create("", "Arial", 24);
  {
    // After this block only the form's page still holds the new page, and that one holds the
    // field, so removing it frees both.
    auto page = make<Page>();
    page->addChild(field);
    field->setDelegate(page.get());
    form.page->addChild(page.get());
  }
  field->attach();
  // Turns empty when the field is destroyed, which shows that nothing kept it after the letter.
  const Weak<TextField> alive(field);
  d.frame();
  d.type("a");
  EXPECT_FALSE(alive);
}

}
