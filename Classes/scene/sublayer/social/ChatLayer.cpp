/*
 * Builds the floating sign from its picture and opens the chat page on a tap.
 */
#include "scene/sublayer/social/ChatLayer.h"
#include "engine/scene/Sprite.h"
#include "network/platform/ChatView.h"

bool ChatLayer::init() {
  setTapDistance(0);
  setTapped(engine::Callback<>::of(nullptr, [] { openChatPage(false); }));
  return initWithPicture(engine::Sprite::fromFrame("com_sub_speakmsg_no"));
}
