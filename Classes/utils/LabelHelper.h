#pragma once

namespace engine { class Node; }

// Sets the text of a label of either kind; does nothing with other nodes or none.
struct LabelHelper {
  static void setLabelText(engine::Node*, const char* text);
  static void setLabelText(engine::Node*, int value);
  static void setLabelByID(engine::Node*, int id);  // of a menu text
  static void setIntegerVal(engine::Node*, int value);  // with its sign
};
