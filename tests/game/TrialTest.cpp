/*
 * Tries out the small trial scenes and tools: a floating button, a grey sprite, numbered lists, an
 * animated model and a wrapping sum. Most tests put a node into the scene and then drive it with
 * touches or time. Results come from positions, log lines and pixels read back from the frame.
 * Damaged model files are written to the writable path and loaded from there.
 */
#include "GameWindow.h"
#include "engine/platform/Files.h"
#include "engine/render/Texture.h"
#include "engine/scene/ColorLayer.h"
#include "engine/ui/TableView.h"
#include "trials/GalleryLayer.h"
#include "trials/Layer3D.h"
#include "trials/TqmTest.h"
#include "ui/SuspendButton.h"
#include <GLES2/gl2.h>
#include <climits>
#include <gmock/gmock.h>
#include <random>

using namespace engine;

namespace {

struct Tapped : Object {
  int taps = 0;
  void tap() { ++taps; }
};

struct Trials : GameWindow {
  // Saves the screen in the build folder for a person to look at. The test only checks that it
  // could be saved, not what it shows.
  void picture(const char* name) {
    d.step(0.5);
    EXPECT_TRUE(d.png(BINARY_DIR "/" + std::string(name) + ".png"));
  }
  // Draws first, so that the pixel belongs to the scene as it is now. OpenGL counts y from the
  // bottom, and the four bytes go straight into the colour.
  static Color4 pixel(int x, int y) {
    Color4 color;
    Stage::get().draw();
    glReadPixels(x, y, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &color);
    return color;
  }
};

TEST_F(Trials, AFloatingButtonIsTappedOrDragged) {
  EXPECT_FALSE(SuspendButton::createWithFile("none.png"));
  const auto tapped = make<Tapped>();
  SuspendButton* button = SuspendButton::createWithFile("mytest.png");
  ASSERT_EQ(button->contentSize(), (Size{150, 200}));
  button->SetCallbackFunc(tapped.get(), &Tapped::tap);
  button->setPosition({300, 600});
  scene().addChild(button);
  const auto drag = [&](Point way) {
    const Point from = button->position();
    const int finger = d.press(from);
    d.move(finger, from + way);
    d.release(finger);
  };
  // A finger may slip by 15 and still count as a tap, which leaves the button where it was. From
  // 16 on it is a drag, which moves the button and calls nobody.
  drag({15, 0});
  EXPECT_EQ(tapped->taps, 1);
  EXPECT_EQ(button->position(), (Point{300, 600}));
  drag({0, 16});
  EXPECT_EQ(tapped->taps, 1);
  EXPECT_EQ(button->position(), (Point{300, 616}));
  const Rect screen = Stage::get().visibleRect();
  drag({2000, 2000});
  // The button stops with its edge at the screen's edge: half of 150 by 200 is 75 and 100.
  EXPECT_EQ(button->position(), (Point{screen.right() - 75, screen.top() - 100}));
  drag({-2000, -2000});
  EXPECT_EQ(button->position(), (Point{screen.origin.x + 75, screen.origin.y + 100}));
  d.tapAt({400, 800});                   // beside it
  EXPECT_EQ(tapped->taps, 1);
}

TEST_F(Trials, AGreyPictureIsOpaque) {
  scene().addChild(ColorLayer::create({255, 255, 255, 255}, Stage::get().size()));
  // Half transparent red with its colour already multiplied by alpha. The usual red weight of
  // 0.299 turns 128 into 38, and the white layer behind would make it much brighter if it still
  // shone through.
  const uint8_t halfRed[] = {128, 0, 0, 128};
  const auto sprite = make<QVGraySprite>();
  ASSERT_TRUE(sprite->initWithTexture(Textures::fromRgba(halfRed, 1, 1), {{}, {1, 1}}));
  sprite->setScale(200);
  scene().addChild(sprite.get());
  EXPECT_EQ(pixel(20, 20), (Color4{38, 38, 38, 255}));
  EXPECT_FALSE(QVGraySprite::create("none.png"));
}

TEST_F(Trials, ListsAreNumbered) {
  ListViewLayer* list = open<ListViewLayer>(scene());
  picture("list");
  // The middle of row 3: three rows of 120 down from the top at 800 and half a row more, which
  // gives y = 380.
  d.tapAt({50, 800 - 3 * 120 - 60});
  EXPECT_THAT(d.logged(), testing::Contains("cell touched at index: 3"));
  list->removeFromParent();
  open<MyTestLayer>(scene());
  picture("grid");
}

TEST_F(Trials, AModelPlaysItsAnimations) {
  CCMD2Model model;
  // A model with nothing loaded must put up with both calls.
  model.Update(1);
  model.Render();
  ASSERT_TRUE(model.Load("tris.md2", "abarlith.png"));
  EXPECT_EQ(model.GetPolygonCount(), 17);
  for (int i = 1; i <= 38; ++i) model.Update(0.5f);  // one frame each, however long it took
  EXPECT_EQ(model.currentFrame(), 38);
  // The time adds up between calls: 0.1 is too short for a new frame, but the second 0.1 completes
  // it and the animation starts over at 0.
  model.Update(0.1f);
  EXPECT_EQ(model.currentFrame(), 38);
  model.Update(0.1f);
  EXPECT_EQ(model.currentFrame(), 0);
  model.SetState(3);
  model.SetState(16);
  model.Render();
  EXPECT_EQ(model.currentFrame(), 61);
  // A failed load also drops the model that was there before, so no polygons are left.
  EXPECT_FALSE(model.Load("tris.md2", "none.png"));
  EXPECT_EQ(model.GetPolygonCount(), 0);

  open<Layer3D>(scene());
  picture("model");
}

TEST_F(Trials, DamagedModelsAreRefusedOrDrawn) {
  std::string whole;
  ASSERT_TRUE(Files::read("tris.md2", whole));
  const std::string name = Files::writablePath() + "damaged.md2";
  CCMD2Model model;
  const auto load = [&](const std::string& bytes) {
    Files::write(name, bytes);
    const bool loaded = model.Load(name.c_str(), "abarlith.png");
    // Drawn even after a refused load, and once more with frame 198, which the shortened file no
    // longer has.
    model.Render();
    model.Render(198);
    return loaded;
  };
  std::string shorter = whole;
  shorter[40] = char(198);               // frames
  model.SetState(15);
  EXPECT_TRUE(load(shorter));
  model.Update(1);
  EXPECT_EQ(model.currentFrame(), 191) << "its last frame is missing";
  // Cuts the file at many lengths, closely within the first 500 bytes and in wide steps after
  // that. Every cut must be refused.
  for (size_t length = 0; length < whole.size(); length += length < 500 ? 7 : 3001) EXPECT_FALSE(load(whole.substr(0, length))) << length;

  // A fixed seed damages the same bytes on each run, so a failure can be repeated.
  std::mt19937 random(1);
  int refused = 0;
  for (int i = 0; i < 500; ++i) {
    std::string damaged = whole;
    // Odd rounds change one of the bytes 16 to 67, which belong to the header, and even rounds any
    // of the first 400.
    const size_t at = i % 2 ? 16 + random() % 52 : random() % 400;
    damaged[at] = char(random());
    refused += !load(damaged);
  }
  // Some damage only alters the look of the model, so not every file has to be refused. The
  // accepted ones pass by being drawn without a crash.
  EXPECT_GT(refused, 100);
}

TEST(TqmTest, Wraps) { EXPECT_EQ(TqmTest(INT_MAX, 1).sum(), INT_MIN); }

}
