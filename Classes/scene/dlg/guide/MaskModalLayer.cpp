/*
 * Darkens the screen except for holes around chosen places, and lets touches through only there.
 * Targets are added first, then InitMask paints the holes, their decoration and the areas that
 * take touches. Touches inside those areas go on to the delegates; a target that has disappeared
 * cancels the guide. The highlight layer at the end has no such areas: any tap on it leads to the
 * next step.
 */
#include "scene/dlg/guide/MaskModalLayer.h"
#include "engine/scene/Actions.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/RenderTexture.h"
#include "engine/scene/Sprite.h"
#include "engine/scene/Stage.h"
#include "engine/ui/ScrollView.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/MainMenuPort.h"
#include <GLES2/gl2.h>
#include <algorithm>

using engine::Node;
using engine::Point;
using engine::Size;
using engine::Sprite;

// ---- places

static Point placeOnScreen(const Node& target, MASK_MODAL_TYPE type) {
  const bool known = type == kMaskInPage || type == kMaskOnScreen;
  // A node's position is relative to its parent, so it is the parent that converts it. For other
  // types, or without a parent, the position is used as it is.
  const Point place = known && target.parent() ? target.parent()->toWorld(target.position()) : target.position();
  return type == kMaskInPage && !target.isRunning() ? MainMenuPort::get().ConvertToMainMenuSpace(place) : place;
}

void CMaskModalLayer::AddMaskTarget(Node* target, MASK_MODAL_TYPE type) {
  if (!target) return;
  // Remembered so that targetLeft can watch it. A place added through AddMaskRect alone has no
  // node to watch.
  m_targets.push_back(target);
  AddMaskRect(placeOnScreen(*target, type), target->anchor(), target->contentSize());
}

void CMaskModalLayer::AddMaskRect(Point position, Point anchor, Size size) { m_places.push_back({position, anchor, size}); }

// ---- the picture

void CMaskModalLayer::InitMask() {
  const Size window = engine::Stage::get().pixelSize();
  auto* darkness = engine::RenderTexture::create(int(window.width), int(window.height));
  if (!darkness) return;
  auto* shade = engine::ColorLayer::create({0, 0, 0, 150}, window);
  // Replaces what is in the texture, alpha included, instead of blending with it.
  shade->setBlend({GL_ONE, GL_ZERO});
  darkness->begin();
  darkness->paint(shade);
  // The places are read once, here, so those added later get neither a hole nor a touch area.
  for (const MaskInfo& place : m_places) {
    // Leads from the anchored position to the centre, with 6 added to the size. A place 94 wide
    // with its anchor at 0 has its centre 50 to the right; an anchor of 0.5 needs no shift.
    const Point off = {(place.size.width + 6) * (0.5f - place.anchor.x), (place.size.height + 6) * (0.5f - place.anchor.y)};
    const Point centre = place.position + off;
    if (Sprite* hole = Sprite::fromFrame("ug_mask")) {
      // Multiplies the darkness by the frame's pixels: where they are 0 it vanishes, where they
      // are full it stays.
      hole->setBlend({GL_DST_COLOR, GL_ZERO});
      hole->setPosition(centre);
      darkness->paint(hole);
    }
    decorate(place, centre);
    // A little larger than the place, about the same centre: 100 by 50 takes touches within 120 by
    // 60.
    const Size area = place.size * 1.2f;
    m_touchAreas.push_back({centre - area.centre(), area});
  }
  darkness->end();
  Sprite* picture = Sprite::create(darkness->texture(), {{}, window});
  // The rendered texture is upside down compared with a loaded picture, so it is flipped
  // vertically.
  picture->setFlip(false, true);
  picture->setAnchor({0, 0});
  addChild(picture);
}

void CMaskModalLayer::decorate(const MaskInfo& place, Point centre) {
  namespace act = engine::act;
  const auto add = [this](const char* frame, Point at, int z, engine::Action* movement) {
    Sprite* sprite = Sprite::fromFrame(frame);
    // A missing frame costs only its own decoration. The caller must check the result before using
    // it, as is done for the arrow.
    if (!sprite) return static_cast<Sprite*>(nullptr);
    sprite->setPosition(at);
    addChild(sprite, z);
    sprite->run(act::forever(movement));
    return sprite;
  };
  add("ug_novice_4", centre, 11, act::sequence({act::scaleTo(0.5f, 1.2f), act::scaleTo(0.5f, 1)}));
  add("ug_novice_3", centre, 10, act::rotateBy(1.5f, 360));
  if (m_arrowHidden) return;
  engine::Action* up = act::moveBy(0.3f, {0, 10});
  if (Sprite* arrow = add("ug_arrow", place.position + Point{0, 80}, 12, act::sequence({up, act::reverse(up)})))
    arrow->setAnchor(place.anchor);
}

// ---- touches

void CMaskModalLayer::onExit() {
  CModalLayer::onExit();
  m_delegates.clear();
}

bool CMaskModalLayer::isOpen(const engine::Touch* touch) const {
  return std::any_of(m_touchAreas.begin(), m_touchAreas.end(), [&](const engine::Rect& area) { return area.contains(touch->location()); });
}

bool CMaskModalLayer::targetLeft() const {
  // True as soon as one target is gone, off the stage or scrolled out of sight. With no targets it
  // is false.
  return std::any_of(m_targets.begin(), m_targets.end(), [](const auto& target) {
    return !target || !target->isRunning() || engine::ScrollView::cutsOff(target.get());
  });
}

// Without what it points at, nothing could ever close the mask.
bool CMaskModalLayer::ccTouchBegan(engine::Touch* touch) {
  if (targetLeft()) CUserGuideManager::get().CancelUserGuide();
  else if (isOpen(touch)) m_claimed = m_delegates.began(touch);
  // Every touch is accepted, even outside the holes, so that it stays with the mask and its later
  // events arrive here too.
  return true;
}

void CMaskModalLayer::ccTouchMoved(engine::Touch* touch) {
  // Once the finger leaves the areas the claim is lost for good; sliding back in doesn't restore
  // it.
  if (isOpen(touch)) m_delegates.moved(touch);
  else m_claimed = false;
}

void CMaskModalLayer::ccTouchEnded(engine::Touch* touch) {
  // The claim is cleared whatever the outcome, ready for the next touch. A press counts only if a
  // delegate took it, the finger never moved outside and it was lifted inside; otherwise the
  // delegates are told to cancel.
  const bool pressed = std::exchange(m_claimed, false) && isOpen(touch);
  if (pressed) m_delegates.ended(touch);
  else m_delegates.cancelled(touch);
}

void CHighlightTipsLayer::ccTouchEnded(engine::Touch* touch) {
  // The base class finishes with the touch first, because OnClicked removes the layer.
  CModalLayer::ccTouchEnded(touch);
  OnClicked();
}

void CHighlightTipsLayer::OnClicked() {
  removeFromParent();
  CUserGuideManager::get().dravik_NextStep();
}
