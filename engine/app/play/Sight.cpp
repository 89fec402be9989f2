/*
 * Searches the trees of scene and overlay for visible nodes that pass a test. A parent is
 * collected before its children and the scene before the overlay, which is why find() prefers the
 * last match. With a row it starts from the text instead and climbs outward until the wanted node
 * turns up beside it.
 */
#include "Sight.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/EditBox.h"
#include "engine/ui/ScrollView.h"

namespace engine {

using Test = std::function<bool(Node*)>;

// An invisible node hides everything below it as well; a null root yields nothing.
static void collect(Node* node, const Test& fits, std::vector<Node*>& found) {
  if (!node || !node->isVisible()) return;
  if (fits(node)) found.push_back(node);
  for (auto& child : node->children()) collect(child.get(), fits, found);
}

// Without buttons: their titles are labels.
static std::string written(Node* node) {
  if (auto* label = as<BitmapLabel>(node)) return label->text();
  if (auto* field = as<TextField>(node)) return field->readable();
  if (auto* label = as<TtfLabel>(node)) return label->text();
  if (auto* box = as<EditBox>(node)) return box->readable();
  return "";
}

// Entries hang in a container within the ScrollView, hence the grandparent.
static bool isEntryOfList(const Node* node) { return node->parent() && as<ScrollView>(node->parent()->parent()); }

// The nearest surroundings of the text that have one; never those of another entry.
static Node* beside(Node* text, const Test& fits) {
  for (Node* around = text; around; around = around->parent()) {
    std::vector<Node*> found;
    collect(around, fits, found);
    // Two matches at the same level are ambiguous and give null. For "Tom" the label itself holds
    // no sprite_move, so its parent is searched next, and so on up to the entry.
    if (!found.empty() || isEntryOfList(around)) return found.size() == 1 ? found.front() : nullptr;
  }
  return nullptr;
}

// The nearest layout name, from the node itself upward; empty if not even the root has one.
static const std::string& layoutOf(const Node* node) {
  while (node->layoutName().empty() && node->parent()) node = node->parent();
  return node->layoutName();
}

// The test keeps a reference to the spot, so it must not outlive it.
static Test testFor(const Spot& spot) {
  const bool byText = spot.name[0] == '"';
  return [&spot, byText](Node* node) {
    return (byText ? '"' + written(node) + '"' : node->memberName()) == spot.name && (spot.layout.empty() || layoutOf(node) == spot.layout);
  };
}

std::vector<Node*> sight::all(const Test& fits) {
  std::vector<Node*> found;
  collect(Stage::get().scene(), fits, found);
  collect(Stage::get().overlay(), fits, found);
  return found;
}

Node* sight::find(const Spot& spot) {
  if (spot.name.empty()) return nullptr;
  const Test fits = testFor(spot);
  if (spot.row.empty()) {
    const auto found = all(fits);
    return found.empty() ? nullptr : found.back();
  }
  const auto rows = all([&](Node* node) { return written(node) == spot.row; });
  // Topmost text first; where one has no single match beside it, the next is tried.
  for (auto row = rows.rbegin(); row != rows.rend(); ++row)
    if (Node* found = beside(*row, fits)) return found;
  return nullptr;
}

std::string sight::text(Node* node) {
  const auto* button = as<Button>(node);
  return written(button ? button->currentTitle() : node);
}

std::vector<std::string> sight::texts() {
  std::vector<std::string> texts;
  for (Node* node : all([](Node* node) { return !written(node).empty(); })) texts.push_back(written(node));
  return texts;
}

}
