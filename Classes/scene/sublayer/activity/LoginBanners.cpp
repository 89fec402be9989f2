/*
 * Builds small login pictures from a layout: init lays it out in the parent's size, then calls the
 * subclass's InitUI to fill it in.
 */
#include "scene/sublayer/activity/LoginBanners.h"
#include "Features.h"
#include "Saturate.h"
#include "engine/render/Texture.h"
#include "gameobj/PlayerDataMgr.h"

static const Offer banner(features.banner, [](engine::Size size) {
  const auto advertisement = engine::make<CNextDayAd>();
  advertisement->SetParentsSize(size);
  advertisement->init();
  return engine::autoreleased(advertisement);
});

bool LoginBanner::init() {
  addLayout(m_layout, m_parentSize)->setIgnoreAnchor(false);
  InitUI();
  return true;
}

void CNextDayAd::InitUI() { setLabelByID("lable_nexttips", 287); }

void CDaysAd::InitUI() {
  // After 5 logins 2 days are left; from the seventh on the picture hides itself. The 7.0 makes
  // this a floating-point subtraction, which can't wrap round.
  const int left = saturate(7.0 - CPlayerDataMgr::get().dravik_GetTotalLoginDay());
  if (left <= 0) return setVisible(false);
  setLabelText("label_lastdays", left);
  engine::Texture* picture = engine::Textures::load("ccbResources/activity_icon_1.png");
  if (picture) setFrame("sprite_icon", engine::Frame::create(picture, {{}, picture->size()}));
}
