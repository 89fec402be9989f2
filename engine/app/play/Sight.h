#pragma once
#include <functional>
#include <string>
#include <vector>

namespace engine {

class Node;

// What a person would point at.
struct Spot {
  template<class Name> Spot(const Name& name, std::string layout = "", std::string row = "")
      : name(name), layout(std::move(layout)), row(std::move(row)) {}

  std::string name;                      // a member, or with quotes a text
  std::string layout;                    // "": any
  std::string row;                       // beside this text: in the same row of a list, entry of a dialog and the like
};

// Looks at the stage as a person does. Nodes come from the lowest to the topmost.
namespace sight {
Node* find(const Spot&);                 // the topmost visible one, or null
std::string text(Node*);                 // of a label, button or edit box
std::vector<std::string> texts();        // all that can be read
std::vector<Node*> all(const std::function<bool(Node*)>& fits);  // that are visible
}

}
