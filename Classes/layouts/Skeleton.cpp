/*
 * Writes the XML of a first layout from the keys of the text tables. keysOf() picks the keys that
 * belong to the layout, and layoutSkeleton() makes a label or button of each and stacks them from
 * the top down.
 */
#include "layouts/Skeleton.h"
#include "engine/base/Text.h"
#include "engine/layout/LayoutFile.h"
#include "strings/UiText.h"
#include "strings/UiTextKeys.h"
#include <algorithm>
#include <vector>

namespace {

struct Key {
  int id;
  std::string names;                     // without what all keys begin with and without the layout at the end
};

std::vector<Key> keysOf(const std::string& beginning, const std::string& layout) {
  // An unfilled table would yield no keys at all.
  if (m_mapval_StringUIConst.empty()) InitSTRINGUICONST();
  const std::string end = "_" + layout;
  std::vector<Key> keys;
  for (auto& [key, id] : m_mapval_StringUIConst) {
    const size_t size = beginning.size() + end.size();
    // The size check keeps beginning and end from overlapping and leaves at least one character
    // between them. For the layout SHOP, "STRING_UI_TEXT_NAME_SHOP" has 24 characters, 20 of them
    // fixed, so "NAME" remains.
    if (key.size() > size && key.compare(0, beginning.size(), beginning) == 0 && key.compare(key.size() - end.size(), end.size(), end) == 0)
      keys.push_back({id, key.substr(beginning.size(), key.size() - size)});
  }
  std::sort(keys.begin(), keys.end(), [](auto& a, auto& b) { return a.id < b.id; });
  return keys;
}

std::string lowercase(std::string text) {
  for (char& c : text)
    if (c >= 'A' && c <= 'Z') c += 'a' - 'A';
  return text;
}

// Goes character by character, so the ampersand of an inserted entity isn't escaped again. A line
// break becomes a backslash and an n.
std::string attribute(const char* name, const std::string& value) {
  std::string text = std::string(" ") + name + "=\"";
  for (const char c : value) {
    if (c == '"') text += "&quot;";
    else if (c == '&') text += "&amp;";
    else if (c == '<') text += "&lt;";
    else if (c == '\n') text += "\\n";
    else text += c;
  }
  return text + '"';
}

}

std::string layoutSkeleton(const std::string& file) {
  const std::string layout = engine::LayoutFile::baseName(file);
  std::string nodes;
  // Distance from the top of the next node: two labels stand at 100 and 140, the first button
  // after them at 180.
  int below = 100;
  const auto add = [&](const std::string& node, int height) {
    nodes += "    <" + node + attribute("pos", engine::format("50%%,100%%-%d", below)) + "/>\n";
    below += height;
  };
  // Label keys hold the layout's name in capitals, button keys hold it as written.
  for (auto& [id, name] : keysOf("STRING_UI_TEXT_", uppercase(layout)))
    add("ttf" + attribute("name", lowercase(name)) + attribute("text", GetStringFromMemberName((name + "_" + layout).c_str())), 40);
  // "click_Layoutname", or only one of the two.
  for (auto& [id, names] : keysOf("STRING_UI_BTN_TEXT_", layout)) {
    // For the layout Shop, "onBuy_Shopbuy" gives the click "onBuy" and the name "buy". Without the
    // layout in the middle, all of it is the click and no name is written.
    const size_t middle = names.find("_" + layout);
    const std::string name = middle == std::string::npos ? "" : names.substr(middle + 1 + layout.size());
    add("button" + (name.empty() ? "" : attribute("name", name)) + attribute("click", names.substr(0, middle)) +
        attribute("title", GetBtnStringFromMemberName((names + "_" + layout).c_str())) + " size=\"180,68\" frame=\"com_btn_wood_01\"", 80);
  }
  return "<layout sheets=\"com_res/Resident.plist com_res/Resident_2.plist\" color=\"#5a3d2b\">\n  <layer>\n" + nodes + "  </layer>\n</layout>\n";
}
