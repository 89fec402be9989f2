/*
 * Draws one layout offscreen and saves the picture. The driver runs the viewer, whose launched()
 * builds the page, reads the layout into it and starts the sequence if one is named. After the
 * given seconds, or 0.1, the log is printed and the frame written as PNG; the exit status is 1 if
 * that fails.
 */
#include "engine/app/Driver.h"
#include "engine/layout/LayoutReader.h"
#include "engine/render/Frames.h"
#include "engine/scene/Animator.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/Stage.h"
#include <cstdio>
#include <cstdlib>

using namespace engine;

// Shows one layout as the game opens it: 768 wide, of which most windows show less.
struct Viewer : Application {
  const char* file;
  const char* sequence;
  SheetSet sheets;

  bool launched() override {
    const Size size{768, Stage::get().size().height};
    Node* page = ColorLayer::create({111, 145, 138, 255}, size);
    // On a stage 686 wide the page starts at (686 - 768) / 2 = -41, so both sides are cut equally.
    page->setPosition({(Stage::get().size().width - size.width) / 2, 0});
    LayoutReader reader;
    Node* root = reader.read(file, nullptr, size);
    sheets.add(reader.sheets());
    if (!root->ignoreAnchor()) root->setPosition(size.centre());
    page->addChild(root);
    Stage::get().run(Scene::create(page));
    if (sequence) reader.animator()->runSequence(sequence);
    return true;
  }
};

int main(int count, char** words) {
  if (count < 4) return std::fprintf(stderr, "usage: %s RESOURCES LAYOUT PICTURE [SEQUENCE [SECONDS]]\n", words[0]), 2;
  Viewer viewer;
  // Set before the driver is made, since launched() reads both names.
  viewer.file = words[2];
  viewer.sequence = count > 4 ? words[4] : nullptr;
  Config config;
  config.resources = words[1];
  config.width = 686;
  config.height = 1220;
  config.offscreen = true;
  Driver driver(viewer, config);
  driver.step(count > 5 ? std::atof(words[5]) : 0.1);
  for (const std::string& line : driver.logged()) std::puts(line.c_str());
  return driver.png(words[3]) ? 0 : 1;
}
