#pragma once
#include "engine/base/Geometry.h"

class LayoutView;
namespace engine { class Frame; class Node; }

// The nodes of a view that show a card's picture, as far as it has them.
struct CardFaceNodes {
  const char* frame = "sprite_ninjaicon";
  const char* icon = "node_icon";
  const char* gleamBack = "node_shadow_back";
  const char* gleamFront = "node_shadow_front";
  const char* topCorner = "sprite_frame_corner1";
  const char* lowCorner = "sprite_frame_corner2";
};

// The picture of a card: frame, icon, gleam and corners.
struct CardFace {
  engine::Frame* frame = nullptr;        // null leaves the one shown
  engine::Frame* icon = nullptr;
  int strength = 0, reincarnation = 0;
  int size = 0;                          // an E_FRAMETYPE, for the corners

  static CardFace ofNinja(int id, int strength, int reincarnation);  // somebody's; an unknown one has an empty frame
  void show(LayoutView&, const CardFaceNodes& = {}) const;

  // The gleam alone, for cards of another shape.
  using Gleam = void (*)(const engine::Size&, engine::Node*, int strength, int level);
  static void showGleam(LayoutView&, const char* holder, Gleam, int strength);
};
