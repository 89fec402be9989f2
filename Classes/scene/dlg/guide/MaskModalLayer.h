#pragma once
#include "ui/GuideKinds.h"
#include "ui/ModalLayer.h"

struct MaskInfo {
  engine::Point position, anchor;
  engine::Size size;
};

// Darkens the screen but for a few places, each with rings and an arrow; touches there reach the delegates alone.
class CMaskModalLayer : public CModalLayer {
public:
  CMaskModalLayer() : CModalLayer(-131) {}

  void AddMaskTarget(engine::Node*, MASK_MODAL_TYPE);
  void AddMaskRect(engine::Point position, engine::Point anchor, engine::Size);
  void SetArrowHide(bool hide) { m_arrowHidden = hide; }  // from the next InitMask on
  void InitMask();

  void onExit() override;
  bool ccTouchBegan(engine::Touch*) override;
  void ccTouchMoved(engine::Touch*) override;
  void ccTouchEnded(engine::Touch*) override;

private:
  bool isOpen(const engine::Touch*) const;
  bool targetLeft() const;
  void decorate(const MaskInfo&, engine::Point centre);

  std::vector<engine::Weak<engine::Node>> m_targets;
  std::vector<MaskInfo> m_places;
  std::vector<engine::Rect> m_touchAreas;
  bool m_claimed = false, m_arrowHidden = false;
};

// Shows something in the same way; a tap anywhere leads on.
class CHighlightTipsLayer : public CMaskModalLayer {
public:
  void OnClicked();
  bool ccTouchBegan(engine::Touch* touch) override { return CModalLayer::ccTouchBegan(touch); }
  void ccTouchMoved(engine::Touch* touch) override { CModalLayer::ccTouchMoved(touch); }
  void ccTouchEnded(engine::Touch*) override;
};
