#pragma once
#include "engine/ui/EditBox.h"

namespace engine { class Members; }

// A box to type in, which takes the place of the picture that marks it in a layout and has it as its background.
engine::Ref<engine::EditBox> addInputBox(const engine::Members&, const char* mark, const char* holder, int maxLength);
