/*
 * Fills the nodes of a ninja card again and again with different states of one ninja, and checks
 * that nothing is left over from the state before. CardView builds the nodes in code and registers
 * them under the member names by which the filling function finds them. The fixture puts this view
 * on a running stage and changes the ninja between the calls.
 */
#include "../engine/TestApp.h"
#include "SampleData.h"
#include "engine/layout/Layout.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Layer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/GameObjElement.h"
#include "gameobj/PlayerNinja.h"
#include "ui/LayoutView.h"
using engine::Node;
using engine::Sprite;

namespace {

// The nodes that a layout with a ninja card has.
struct CardView : LayoutView {
  CardView() {
    for (int star = 1; star <= 5; ++star) add<Sprite>("sprite_star0" + std::to_string(star), {40.f * star, 20});
    // The first letter chooses the type: names with "sprite" become sprites, while those with
    // "node" and "layer" become plain nodes.
    for (const char* name : {"node_shadow_back", "sprite_ninjaicon", "layer_icon", "node_shadow_front", "sprite_ninjaexp"})
      name[0] == 's' ? add<Sprite>(name, {106, 126}) : add<Node>(name, {6, 6});
    for (const char* name : {"sprite_frame_corner1", "sprite_frame_corner2", "sprite_dragon_icon"}) add<Sprite>(name, {30, 230});
    add<engine::TtfLabel>("label_ninja_level", {106, -20});
    add<Node>("node_inlay_frame", {});
  }
  template<class T> void add(const std::string& name, engine::Point at) {
    const auto node = engine::make<T>();
    node->setPosition(at);
    node->setContentSize({200, 240});
    // The tree keeps the node from here on, as the local reference ends with this function.
    addChild(node.get());
    members.add(name, node.get());
  }
  Node& node(const char* name) { return members.at(name); }
};

struct CardNodes : SampleData {
  CardNodes() {
    engine::Stage::get().run(engine::Scene::create(view.get()));
    app.frames(1);
    CardNetData data;
    data.m_dataid = 55;
    data.m_strengthLevel = 2;
    data.m_reincarnationLevel = 3;
    ninja.dravik_InitFromNetData(data);
  }
  // Counts behind and in front of the card together, since a strength may put shadows into either
  // node.
  size_t shadows(int strength) {
    ninja.dravik_SetStrengthLevel(strength);
    CGameObjElement::dravik_NinjaCardCommonInit(view.get(), &ninja);
    return view->node("node_shadow_back").children().size() + view->node("node_shadow_front").children().size();
  }

  TestApp app{SOURCE_DIR "/sample/res/"};
  // Declared after the app, so it is gone before the app ends.
  engine::Ref<CardView> view = engine::make<CardView>();
  CPlayerNinja ninja;
};

TEST_F(CardNodes, ShowOneNinjaAfterAnother) {
  EXPECT_EQ(shadows(2), 0u);
  EXPECT_EQ(shadows(20), 2u);
  // Still two: the shadows of the call before are replaced and not added to.
  EXPECT_EQ(shadows(3), 2u);
  EXPECT_TRUE(view->node("sprite_star03").isVisible());
  EXPECT_FALSE(view->node("sprite_star04").isVisible());
  EXPECT_NE(view->members.at<Sprite>("sprite_ninjaicon").frame(), nullptr);
  EXPECT_EQ(view->members.at<engine::TtfLabel>("label_ninja_level").text(), "1");
  EXPECT_EQ(view->node("sprite_ninjaexp").scaleX(), 0);

  ninja.dravik_SetLevel(ninja.dravik_GetMaxLevel());
  // Filled twice on purpose, as a second "Max" would appear only then.
  shadows(0);
  shadows(0);
  EXPECT_EQ(view->node("sprite_ninjaexp").children().size(), 1u) << "one \"Max\"";
  EXPECT_EQ(view->node("sprite_ninjaexp").scaleX(), 1);
  ninja.dravik_SetLevel(1);
  shadows(0);
  EXPECT_EQ(view->node("sprite_ninjaexp").children().size(), 0u);

  // No ninja hides the picture; a view without members and no view at all must simply do nothing.
  CGameObjElement::dravik_NinjaCardCommonInit(view.get(), nullptr);
  EXPECT_FALSE(view->node("sprite_ninjaicon").isVisible());
  LayoutView empty;
  CGameObjElement::dravik_NinjaCardCommonInit(&empty, &ninja);
  CGameObjElement::dravik_NinjaCardCommonInit(nullptr, &ninja);
}

}
