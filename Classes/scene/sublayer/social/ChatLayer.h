#pragma once
#include "ui/SuspendButton.h"

// A sign that floats over the screen; a tap opens the chat page.
class ChatLayer : public SuspendButton {
public:
  bool init() override;                  // false without its picture
};
