/*
 * Draws small scenes into a 100 by 100 picture and reads single pixels back to check sprites,
 * batching, clips, shapes, shaders, depth and the texture and frame caches. The fixture is itself
 * the application: it opens a test folder, runs an empty scene and hands nodes to it through add.
 * look saves the scene as a PNG file and loads that into picture, which at reads, so a test must
 * look again after a change before it asks for a colour.
 */
#include "TestFolder.h"
#include "engine/app/Application.h"
#include "engine/render/Frames.h"
#include "engine/render/Renderer.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/DrawNode.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/RenderTexture.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include <SDL_image.h>
#include <gtest/gtest.h>
using namespace engine;

namespace engine {
// GoogleTest finds this through the namespace of Color4. Without the casts the channels would
// print as characters.
static void PrintTo(const Color4& c, std::ostream* out) { *out << int(c.r) << ',' << int(c.g) << ',' << int(c.b) << ',' << int(c.a); }
}

namespace {

constexpr Color4 red{255, 0, 0, 255}, green{0, 255, 0, 255}, blue{0, 0, 255, 255}, white{255, 255, 255, 255}, black{0, 0, 0, 255}, none{};

struct Drawing : testing::Test, Application {
  Drawing() {
    open({"test", folder.path, folder.path, 100, 100, true});
    scene = Scene::create();
    Stage::get().run(scene.get());
    // run takes effect at the next frame, so one is stepped to get the scene on stage.
    frame(0);
  }
  ~Drawing() override {
    SDL_FreeSurface(picture);
    if (HasFailure()) Stage::get().savePng(std::string(BINARY_DIR "/failed-") + testing::UnitTest::GetInstance()->current_test_info()->name() + ".png");
  }
  bool launched() override { return true; }

  void look() {
    const std::string file = folder.path + "picture.png";
    ASSERT_TRUE(Stage::get().savePng(file));
    SDL_FreeSurface(picture);
    SDL_Surface* loaded = IMG_Load(file.c_str());
    // RGBA32 puts the bytes in the order r, g, b, a on every machine, which at relies on.
    picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
    SDL_FreeSurface(loaded);
  }
  Color4 at(int x, int y) const {        // y upwards
    // Rows run downwards in the surface, so y = 13 is row 86 of 100. They may be padded, hence
    // pitch instead of the width.
    const uint8_t* pixel = static_cast<uint8_t*>(picture->pixels) + (picture->h - 1 - y) * picture->pitch + x * 4;
    return {pixel[0], pixel[1], pixel[2], pixel[3]};
  }
  template<class T> T* add(T* node, Point position = {}) {
    node->setPosition(position);
    scene->addChild(node);
    return node;
  }

  TestFolder folder;
  Ref<Scene> scene;
  SDL_Surface* picture = nullptr;
};

Texture* texture(const std::vector<Color4>& pixels, int width) {
  return Textures::fromRgba(pixels.data(), width, int(pixels.size()) / width);
}
// Each texel as a square of that size.
Texture* blocks(const std::vector<Color4>& colors, int width, int side) {
  std::vector<Color4> pixels;
  // i counts the finished pixels row by row. With 2 by 2 colours and side 5 a row has 10 pixels,
  // so i = 57 is row 5, column 7, and takes colors[3].
  for (size_t i = 0; i < colors.size() * side * side; ++i) {
    const size_t x = i % (width * side) / side, y = i / (width * side) / side;
    pixels.push_back(colors[y * width + x]);
  }
  return texture(pixels, width * side);
}
Sprite* whole(Texture* texture) { return Sprite::create(texture, {{}, texture->size()}); }

TEST_F(Drawing, SpritesStandUprightAndMayBeMirrored) {
  // The first row of data is the top of the picture, so red stands at the upper left. Centred on
  // (10, 10), the sprite covers 5 to 15.
  Texture* four = blocks({red, green, blue, white}, 2, 5);
  add(whole(four), {10, 10});
  add(whole(four), {30, 10})->setFlip(true, false);
  add(whole(four), {50, 10})->setFlip(false, true);
  Sprite* tinted = add(whole(four), {70, 10});
  tinted->setColor({255, 0, 0}), tinted->setOpacity(128);
  add(Sprite::create(four, {{5, 0}, {5, 5}}), {90, 10})->setRotation(45);
  look();
  EXPECT_EQ(at(7, 13), red) << "upper left";
  EXPECT_EQ(at(13, 13), green);
  EXPECT_EQ(at(7, 7), blue);
  EXPECT_EQ(at(4, 7), black);
  EXPECT_EQ(at(27, 13), green);
  EXPECT_EQ(at(47, 13), blue);
  EXPECT_EQ(at(73, 7), (Color4{128, 0, 0, 255}));
  EXPECT_EQ(at(90, 12), green);
  EXPECT_EQ(Renderer::get().drawCalls(), 1);
}

TEST_F(Drawing, EightTexturesShareOneCall) {
  for (int i = 0; i < 2000; ++i) {
    static Ref<Texture> sheets[8];
    if (i < 8) sheets[i] = blocks({{uint8_t(i * 30 + 30), 0, 0, 255}}, 1, 4);
    // Places repeat after 25 * 25 = 625 sprites, so the last 625, from 1375 on, lie on top and are
    // the ones compared.
    add(whole(sheets[i % 8].get()), {float(i % 25) * 4 + 2, float(i / 25 % 25) * 4 + 2});
  }
  look();
  EXPECT_EQ(Renderer::get().drawCalls(), 1);
  for (int i = 1375; i < 2000; ++i) ASSERT_EQ(at(i % 25 * 4 + 2, i / 25 % 25 * 4 + 2), (Color4{uint8_t(i % 8 * 30 + 30), 0, 0, 255})) << i;
  // A ninth texture no longer fits the first call. The tenth, in spite of its other blend, adds no
  // third one.
  add(whole(blocks({green}, 1, 4)), {50, 50});
  add(whole(blocks({blue}, 1, 4)), {60, 50})->setBlend({1, 1});
  look();
  EXPECT_EQ(Renderer::get().drawCalls(), 2);
  EXPECT_EQ(at(50, 50), green);
}

TEST_F(Drawing, ManyTexturesKeepTheirOrder) {
  const auto side = [](int i) { return i % 3 ? 10 : 40; };
  int top[100] = {};
  for (int i = 0; i < 40; ++i) {
    // The reds run from 5 to 239 in steps of 6: distinct, within a byte and apart from the
    // background. top keeps the red of the last sprite over each column, as plain drawing order
    // would leave it.
    const int middle = i * 37 % 100, red = i * 6 + 5;
    add(whole(blocks({{uint8_t(red), 0, 0, 255}}, 1, side(i))), {float(middle), 50});
    for (int x = std::max(0, middle - side(i) / 2); x < std::min(100, middle + side(i) / 2); ++x) top[x] = red;
  }
  look();
  for (int x = 0; x < 100; ++x) ASSERT_EQ(at(x, 50).r, top[x]) << x;
}

TEST_F(Drawing, NineSlicesKeepTheirCornersAndTrimmedFramesTheirPlace) {
  Texture* nine = blocks({red, green, red, blue, white, blue, red, green, red}, 3, 4);
  NineSlice* box = add(NineSlice::create(Frame::create(nine, {{}, {12, 12}})), {30, 30});
  box->setPreferredSize({60, 40});
  // The same picture without its left column.
  Ref<Frame> trimmed = make<Frame>(nine, Rect{{4, 0}, {8, 12}}, Point{4, 0}, Size{12, 12});
  // trimmed lacks 4 of 12 columns but knows its full size and offset, so the box still takes 60 by
  // 40 and its left border stays empty.
  add(NineSlice::create(trimmed.get()), {30, 80})->setPreferredSize({60, 40});
  add(Sprite::create(trimmed.get()), {80, 80})->setFlip(true, false);
  look();
  for (const int y : {11, 61}) {
    const Color4 left = y == 11 ? red : black;
    EXPECT_EQ(at(2, y), left);
    EXPECT_EQ(at(12, y), green);
    EXPECT_EQ(at(48, y), green);
    EXPECT_EQ(at(57, y), red);
    EXPECT_EQ(at(30, y + 17), white);
    EXPECT_EQ(at(58, y + 17), blue);
  }
  EXPECT_EQ(at(75, 75), red) << "mirrored with its border";
  EXPECT_EQ(at(85, 75), black);
  // Two corners of 4 do not fit into 4 and have to shrink: the box covers 28 to 32, and nothing
  // may spill out to 33.
  box->setPreferredSize({4, 4});         // too small for its corners
  look();
  EXPECT_EQ(at(28, 31), red);
  EXPECT_EQ(at(33, 31), black);
}

TEST_F(Drawing, ClipsNestAndInvert) {
  const auto square = [](float side, Color4 color = white) {
    DrawNode* node = DrawNode::create();
    node->polygon({{0, 0}, {side, 0}, {side, side}, {0, side}}, color);
    return node;
  };
  // Positions add up: outer shows 10 to 70, hole hides 20 to 40 and inner shows 20 to 50. Red is
  // left where the three agree, as at (45, 45), but not at (30, 30) or (55, 55).
  ClipNode* outer = add(ClipNode::create(square(60)), {10, 10});
  ClipNode* hole = ClipNode::create(square(20));
  hole->setInverted(true);
  hole->setPosition({10, 10});
  outer->addChild(hole);
  ClipNode* inner = ClipNode::create(square(30));
  hole->addChild(inner);
  inner->addChild(ColorLayer::create(red, {100, 100}));
  outer->addChild(square(5, green));
  add(square(5, blue), {90, 90});
  look();
  EXPECT_EQ(at(12, 12), green) << "after the inner clips";
  EXPECT_EQ(at(30, 30), black) << "in the hole";
  EXPECT_EQ(at(45, 45), red) << "beside the hole";
  EXPECT_EQ(at(55, 55), black) << "outside the innermost";
  EXPECT_EQ(at(92, 92), blue);
  // The shape moves to 50 to 110 across while the content stays. Black at (52, 12), inside the
  // shape, shows that the white stencil itself is not painted.
  outer->stencil()->setPosition({40, 0});
  look();
  EXPECT_EQ(at(45, 45), black);
  EXPECT_EQ(at(52, 12), black);
  outer->stencil()->setVisible(false);
  look();
  EXPECT_EQ(at(45, 45), black);
}

TEST_F(Drawing, PolygonsHaveFillAndBorder) {
  // The outline repeats its first point and runs clockwise, and must fill all the same. Half of
  // the border lies on either side of the edge at 20, so blue covers 18 to 22.
  add(DrawNode::create(), {20, 20})->polygon({{0, 0}, {0, 20}, {20, 20}, {20, 0}, {0, 0}}, red, 4, blue);
  DrawNode* soft = add(DrawNode::create(), {70, 50});
  std::vector<Point> circle;
  // 200 steps make a full circle. At half opacity a pixel covered twice would be brighter than
  // 128, so the points below show that the pieces do not overlap.
  for (int i = 0; i < 200; ++i) circle.push_back({std::cos(i * 0.03141593f) * 20, std::sin(i * 0.03141593f) * 20});
  soft->polygon(circle, {255, 0, 0, 128});
  look();
  EXPECT_EQ(at(30, 30), red);
  EXPECT_EQ(at(19, 19), blue);
  EXPECT_EQ(at(21, 30), blue);
  EXPECT_EQ(at(16, 30), black);
  for (const Point p : {Point{52, 50}, Point{87, 50}, Point{70, 67}, Point{70, 32}, Point{70, 50}}) EXPECT_EQ(at(int(p.x), int(p.y)), (Color4{128, 0, 0, 255}));
  EXPECT_EQ(at(52, 67), black);
}

TEST_F(Drawing, LayersFillAndShade) {
  add(ColorLayer::create({0, 0, 255, 128}, {50, 10}), {0, 0});
  // Runs downwards from white to transparent red. Halfway green is 128, as premultiplied colours
  // give; mixing first and applying alpha afterwards would give about 64.
  GradientLayer* shade = add(GradientLayer::create(white, {255, 0, 0, 0}, {0, -1}), {50, 0});
  shade->setContentSize({50, 100});
  look();
  EXPECT_EQ(at(5, 5), (Color4{0, 0, 128, 255}));
  EXPECT_GT(at(60, 99).g, 250);
  EXPECT_NEAR(at(60, 50).g, 128, 3);
  EXPECT_LT(at(60, 0).r, 5);
}

TEST_F(Drawing, StatsStandInTheCorner) {
  Stage::get().showStats(true);
  look();
  int lit = 0;
  for (int i = 0; i < 30 * 30; ++i) lit += at(i % 30, i / 30) != black;
  EXPECT_GT(lit, 0);
}

TEST_F(Drawing, ProgressShowsItsPart) {
  const auto bar = [&](Point at) { return add(ProgressBar::create(whole(blocks({red, green, blue, white}, 2, 10))), at); };
  ProgressBar* left = bar({20, 20});
  // Grows from the left edge at full height: 25 percent of 20 units is 5, so 10 to 15 is shown.
  left->setMidpoint({0, 0.5f}), left->setRate({1, 0}), left->setPercent(25);
  ProgressBar* middle = bar({50, 20});
  middle->setPercent(50);
  ProgressBar* clock = bar({80, 20});
  // 30 percent is 108 degrees, clockwise from twelve. (88, 18) lies at about 104 and is shown;
  // (84, 12), at about 153, is not.
  clock->setRadial(true), clock->setPercent(30);
  ProgressBar* late = bar({20, 60});
  late->setRadial(true), late->setPercent(80);
  bar({50, 60})->setPercent(-5);
  bar({80, 60})->setPercent(1000);
  look();
  EXPECT_EQ(at(12, 28), red);
  EXPECT_EQ(at(12, 12), blue);
  EXPECT_EQ(at(16, 28), black);
  EXPECT_EQ(at(42, 20), black);
  EXPECT_EQ(at(47, 23), red);
  EXPECT_EQ(at(84, 28), green);
  EXPECT_EQ(at(88, 18), white) << "past three o'clock";
  EXPECT_EQ(at(84, 12), black);
  EXPECT_EQ(at(74, 28), black);
  EXPECT_EQ(at(12, 52), blue);
  EXPECT_EQ(at(18, 68), black);
  EXPECT_EQ(at(50, 60), black);
  EXPECT_EQ(at(72, 68), red);
  EXPECT_EQ(at(88, 52), white);
}

TEST_F(Drawing, RenderTexturesShowWhatWasPaintedAndCutHoles) {
  Sprite* four = add(whole(blocks({red, green, blue, white}, 2, 10)), {30, 30});
  // Far outside the picture, to show that paint goes by a node's own position and not its
  // parent's: the hole lands at (5, 5) of the target.
  Node* holder = add(created<Node>(), {1000, 1000});
  Sprite* hole = whole(blocks({none}, 1, 8));
  holder->addChild(hole);
  hole->setPosition({5, 5});
  hole->setBlend({0x0306, 0});           // DST_COLOR, ZERO: multiplies
  RenderTexture* target = add(RenderTexture::create(40, 40), {70, 70});
  // paint works between begin and end as well as by itself, and later calls add to the picture
  // instead of clearing it.
  target->begin();
  ColorLayer* dark = ColorLayer::create({0, 0, 0, 255}, {40, 40});
  dark->setColor({255, 255, 0});
  target->paint(dark);
  target->end();
  target->paint(four);
  target->paint(hole);
  Sprite* shown = add(whole(target->texture()), {20, 80});
  // The target's rows are stored the other way up than those of a loaded picture, so a plain
  // sprite has to be mirrored.
  shown->setFlip(false, true);
  look();
  const Color4 yellow{255, 255, 0, 255};
  for (const Point corner : {Point{50, 50}, Point{0, 60}}) {
    const auto seen = [&](int x, int y) { return at(int(corner.x) + x, int(corner.y) + y); };
    EXPECT_EQ(seen(15, 15), yellow);
    EXPECT_EQ(seen(5, 5), black) << "the hole";
    EXPECT_EQ(seen(25, 35), red);
    EXPECT_EQ(seen(25, 25), blue);
    EXPECT_EQ(seen(35, 35), green);
  }
  EXPECT_EQ(at(25, 35), red) << "the painted node stands where it stood";
  EXPECT_EQ(RenderTexture::create(0, 10), nullptr);
}

TEST_F(Drawing, ShadersReplaceTheStandardOne) {
  const char* grey = R"(
    precision lowp float;
    varying vec2 v_texCoord;
    uniform sampler2D u_texture;
    void main() { vec4 c = texture2D(u_texture, v_texCoord); gl_FragColor = vec4(vec3(dot(c.rgb, vec3(0.299, 0.587, 0.114))), c.a); })";
  EXPECT_EQ(Shaders::get("grey"), nullptr);
  EXPECT_EQ(Shader::create("nonsense", grey), nullptr);
  Shader* shader = Shader::create(Shaders::standardVertex(), grey);
  Shaders::add("grey", shader);
  // OpenGL applies these bindings when the program is linked, so they must come before link. Until
  // then the sprite is drawn in the standard way.
  shader->bindAttribute("a_position", 0), shader->bindAttribute("a_color", 1), shader->bindAttribute("a_texCoord", 2);
  Texture* square = blocks({red}, 1, 10);
  add(whole(square), {10, 10});
  Sprite* dull = add(whole(square), {30, 10});
  dull->setShader(Shaders::get("grey"));
  look();
  EXPECT_EQ(at(30, 10), red) << "not linked yet";
  EXPECT_TRUE(shader->link());
  shader->updateUniforms();
  add(whole(square), {50, 10})->setShader(Shaders::get("ShaderPositionTextureColor"));
  look();
  EXPECT_EQ(at(10, 10), red);
  // Red weighs 0.299, and 0.299 * 255 is about 76.
  EXPECT_NEAR(at(30, 10).g, 76, 1);
  EXPECT_EQ(at(50, 10), red);
  EXPECT_EQ(Renderer::get().drawCalls(), 3);
}

TEST_F(Drawing, DepthComesFromVertexZAndCamera) {
  Stage::get().setDesign({200, 200});    // half size
  Texture* square = blocks({red}, 1, 20);
  Sprite* near = add(whole(square), {50, 50});
  look();
  EXPECT_EQ(at(20, 20), red);
  EXPECT_EQ(at(29, 29), red);
  EXPECT_EQ(at(30, 30), black);
  // The middle of the sprite goes from 25 pixels beside the centre to 50, which is the corner, and
  // its side from 10 to 20, so it now reaches up to 10.
  near->setVertexZ(86.60254f);           // half way to the eye: twice as large and as far from the middle
  look();
  EXPECT_EQ(at(5, 5), red);
  EXPECT_EQ(at(22, 22), black);
  near->setVertexZ(0);
  // At 45 degrees the width shrinks to about 0.7 of itself while the height stays, so the left
  // edge is empty and the lower one still red.
  near->camera().setEye({1, 0, 1});      // seen from the side: narrower
  look();
  EXPECT_EQ(at(25, 20), red);
  EXPECT_EQ(at(20, 25), black);

  struct Deep : Sprite {
    void draw() override {
      Renderer::get().setDepthTest(true);
      Sprite::draw();
      Renderer::get().setDepthTest(false);
    }
  };
  for (const float z : {-10.0f, -50.0f}) {
    auto sprite = make<Deep>();
    sprite->initWithTexture(z < -20 ? blocks({green}, 1, 40) : square, {{}, {20, 20}});
    sprite->setVertexZ(z);
    add(sprite.get(), {100, 100});
  }
  look();
  EXPECT_EQ(at(50, 50), red) << "the nearer one, though drawn first";
}

TEST_F(Drawing, TexturesAreCachedUntilUnused) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 2, 1, 32, SDL_PIXELFORMAT_RGBA32);
  const Color4 half{255, 255, 255, 128};
  for (int i = 0; i < 2; ++i) std::memcpy(static_cast<uint8_t*>(surface->pixels) + i * 4, &half, 4);
  IMG_SavePNG(surface, (folder.path + "a.png").c_str());
  SDL_FreeSurface(surface);
  folder.write("broken.png", "no picture");
  EXPECT_EQ(Textures::load("broken.png"), nullptr);
  EXPECT_EQ(Sprite::fromFile("absent.png"), nullptr);
  Sprite* sprite = add(Sprite::fromFile("a.png"), {50, 50});
  sprite->setScale(10);
  EXPECT_EQ(Textures::load("a.png"), sprite->texture());
  look();
  EXPECT_EQ(at(50, 50), (Color4{128, 128, 128, 255}));
  sprite->texture()->update({{1, 0}, {1, 1}}, &red);
  sprite->texture()->update({{1, 0}, {2, 1}}, &red);
  look();
  EXPECT_EQ(at(58, 50), red);
  Textures::removeUnused();
  // Unused textures go at the frame, not at the call. In the second round the sprite leaves after
  // removeUnused but before the frame, and its texture goes with it.
  frame(0);
  EXPECT_NE(Textures::find("a.png"), nullptr);
  Textures::removeUnused();
  sprite->removeFromParent();
  frame(0);
  EXPECT_EQ(Textures::find("a.png"), nullptr);
}

TEST_F(Drawing, AReserveOfUnusedTexturesStays) {
  SDL_Surface* surface = SDL_CreateRGBSurfaceWithFormat(0, 2600, 2600, 8, SDL_PIXELFORMAT_INDEX8);
  IMG_SavePNG(surface, (folder.path + "a.png").c_str());  // 26 MB each, when loaded
  SDL_FreeSurface(surface);
  for (const char* copy : {"b.png", "c.png"}) std::filesystem::copy(folder.path + "a.png", folder.path + copy);
  for (const char* name : {"a.png", "b.png", "c.png"}) {
    ASSERT_TRUE(Textures::load(name));
    // Two of these fit the reserve and three do not; the one whose last use is longest ago has to
    // go. Loading b.png again counts as a use, so the second loop drops c.png.
    Textures::trimUnused();
    frame(0);
  }
  EXPECT_FALSE(Textures::find("a.png"));
  EXPECT_TRUE(Textures::find("b.png") && Textures::find("c.png"));
  for (const char* name : {"b.png", "a.png"}) {
    ASSERT_TRUE(Textures::load(name));
    Textures::trimUnused();
    frame(0);
  }
  EXPECT_TRUE(Textures::find("b.png")) << "it was used after c.png";
  EXPECT_FALSE(Textures::find("c.png"));
  Textures::removeUnused();
  frame(0);
  EXPECT_FALSE(Textures::find("a.png"));
}

TEST_F(Drawing, SheetsNameFramesAndPaintMissingArt) {
  folder.write("a.plist", R"(<sheet>
    <frame name="gold" size="40,30" fill="#ffff00" border="#0000ff" round="10"/>
    <frame name="shared" size="20,20" fill="#ff0000"/>
    <frame name="named" size="90,40" fill="#2f6db5" border="#ffffff" round="12" text="?"/>
    <frame name="nothing" rect="0,0,5,5"/></sheet>)");
  folder.write("b.plist", "<sheet><frame name='shared' size='4000,0' fill='#00ff00'/></sheet>");
  folder.write("broken.plist", "<sheet><frame name=");
  EXPECT_FALSE(Frames::addSheet("absent.plist") || Frames::addSheet("broken.plist"));
  EXPECT_EQ(Sprite::fromFrame("gold"), nullptr);
  SheetSet view;
  view.add("a.plist");
  view.add("absent.plist");
  EXPECT_EQ(view.size(), 1u);
  EXPECT_EQ(Frames::get("nothing"), nullptr);
  Sprite* gold = add(Sprite::fromFrame("gold"), {30, 70});
  add(Sprite::fromFrame("named"), {50, 25});
  look();
  EXPECT_EQ(gold->contentSize(), (Size{40, 30}));
  EXPECT_EQ(at(30, 70), (Color4{255, 255, 0, 255}));
  EXPECT_EQ(at(10, 70), blue);
  EXPECT_EQ(at(11, 84), black) << "rounded off";
  int letters = 0;
  // Columns 30 to 69 stay clear of the white border near 5 and 95, so white here comes from the
  // text.
  for (int x = 30; x < 70; ++x) letters += at(x, 25) == white;
  EXPECT_GT(letters, 0);

  {
    // The copy counts as a user of its own. unload takes the sheets to keep: view keeps none, yet
    // a.plist stays until other unloads it too.
    SheetSet other = view;
    view.unload({});
    EXPECT_TRUE(Frames::hasSheet("a.plist")) << "another view shows it";
    other.add("b.plist");
    other.unload({"b.plist"});
  }
  EXPECT_FALSE(Frames::hasSheet("a.plist"));
  // Both sheets have a "shared" frame; with a.plist gone the name leads to the one in b.plist,
  // whose size of 4000 by 0 was brought to 2048 by 1.
  ASSERT_NE(Frames::get("shared"), nullptr) << "the other sheet's";
  EXPECT_EQ(Frames::get("shared")->size(), (Size{2048, 1}));
  look();
  EXPECT_EQ(at(10, 70), blue) << "sprites keep their picture";
  Frames::removeSheet("b.plist");
  EXPECT_EQ(Frames::get("shared"), nullptr);
}

}
