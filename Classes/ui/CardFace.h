#pragma once

class LayoutView;
namespace engine { class Frame; }

// The small picture of a card: frame, icon, gleam and corners. A view shows it in its nodes sprite_ninjaicon (the frame),
// node_icon, node_shadow_back, node_shadow_front, sprite_frame_corner1 and sprite_frame_corner2, as far as it has them.
struct CardFace {
  engine::Frame* frame = nullptr;        // null leaves the one shown
  engine::Frame* icon = nullptr;
  int strength = 0, reincarnation = 0;

  static CardFace ofNinja(int id, int strength, int reincarnation);  // somebody's; an unknown one has an empty frame
  void show(LayoutView&) const;
};
