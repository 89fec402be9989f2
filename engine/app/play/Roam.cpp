/*
 * Plays random actions until their number is used up or the stage has ended. One Monkey lives for
 * the whole run and draws every choice from a single generator, so one draw more or less changes
 * all that follows for the same seed. Its counts of earlier taps steer later ones to other
 * members.
 */
#include "Roam.h"
#include "engine/app/play/Driver.h"
#include "engine/base/Log.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Control.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/SystemDialog.h"
#include <map>
#include <random>

namespace engine {

namespace {

Point middleOf(const Node* node) { return node->toWorld(node->contentSize().centre()); }

// Tests the same middle point that tap() touches later, so a node that is partly in sight but has
// its middle cut off is left out.
bool canBeTouched(Node* node) {
  const Point at = middleOf(node);
  return (as<Control>(node) || !node->memberName().empty()) && Rect{{}, Stage::get().size()}.contains(at) && !ScrollView::cutsOff(node, at);
}

class Monkey {
public:
  Monkey(Driver& driver, unsigned seed) : m_driver(driver), m_random(seed) {}

  void act() {
    if (SystemDialog* dialog = SystemDialog::newest()) return decline(*dialog);
    // Of 20 ways 0 to 14 are taps, three in four; each other action has one in twenty.
    const int way = below(20);
    if (way < 15) tap();
    else if (way == 15) touch();
    else if (way == 16) drag();
    else if (way == 17) type();
    else if (way == 18) log("roam: back"), m_driver.key(Key::Back);
    else log("roam: shake"), m_driver.shake();
    // Counting 1 to 20 frames does not settle, so the next action may come before a reply.
    if (below(2)) m_driver.wait(0.5);
    else m_driver.frame(1 + below(20));
  }

private:
  int below(size_t end) { return int(m_random() % end); }
  // Braces fix the order of the draws, x before y; as arguments of a function they would have
  // none.
  Point anywhere() { return {float(below(size_t(Stage::get().size().width))), float(below(size_t(Stage::get().size().height)))}; }

  // With the last button, which neither ends the program nor logs out.
  void decline(SystemDialog& dialog) {
    std::string last;
    for (const std::string& text : sight::texts())
      if (dialog.button(text)) last = text;
    log("roam: answer %s", last.c_str());
    // Empty when no text on the screen names a button of the dialog.
    if (last.empty()) m_driver.tapAt(anywhere());
    else m_driver.systemButton(last);
  }

  // Of a few, the one that was tapped least. Half the time they are among the last, which lie in front.
  void tap() {
    const auto nodes = sight::all(canBeTouched);
    if (nodes.empty()) return touch();
    const size_t last = below(2) ? std::min<size_t>(nodes.size(), 12) : nodes.size();
    Node* best = nullptr;
    for (int tries = 0; tries < 4; ++tries) {
      // Counts back from the topmost: of 30 nodes with last at 12 it takes one from 18 to 29.
      Node* node = nodes[nodes.size() - 1 - size_t(below(last))];
      if (!best || m_taps[node->memberName()] < m_taps[best->memberName()]) best = node;
    }
    ++m_taps[best->memberName()];
    log("roam: tap %s", best->memberName().c_str());
    m_driver.tapAt(middleOf(best));
  }

  void touch() {
    const Point at = anywhere();
    log("roam: touch %g %g", at.x, at.y);
    m_driver.tapAt(at);
  }

  void drag() {
    const Point from = anywhere(), to = anywhere();
    log("roam: drag %g %g to %g %g", from.x, from.y, to.x, to.y);
    m_driver.drag(from, to);
  }

  void type() {
    static const char* const texts[] = {"0", "-5", "12", "99999999999", "云雀", "a&b=<c>%s{d}", "' \" \\"};
    const char* text = texts[below(std::size(texts))];
    // Passed as an argument, since one of the texts holds a %s itself.
    log("roam: type %s", text);
    m_driver.type(text);
  }

  Driver& m_driver;
  std::mt19937 m_random;
  std::map<std::string, int> m_taps;     // by member
};

}

void roam(Driver& driver, unsigned seed, int actions) {
  Monkey monkey(driver, seed);
  while (actions-- > 0 && !Stage::get().hasEnded()) monkey.act();
}

}
