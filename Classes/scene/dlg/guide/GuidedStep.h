#pragma once
#include <initializer_list>

class CellScrollView;
namespace engine { class Members; }

// A step of the new-player guide in which a page takes part, and what it shows then.
struct GuidedStep {
  enum Kind {
    Tip,
    // A mask around something, which the player's next action closes.
    Bar,                                 // in the main menu's bar
    Page,                                // on the page itself
    Row,                                 // in a row of its list, which then doesn't scroll
    PlainRow,                            // the same without a mask: it is only pointed at
  };
  int level, step;
  Kind kind;
  bool possible = true;
  int row = 0;
  int otherwise = 0;                     // the later step to go on with when it is not possible; 0 gives the guide up
};

// Shows the guide's current step, or closes its mask, if it is one of these. A page calls this in its onStepNext:
//   showGuidedStep({{1, 14, GuidedStep::Tip}, {1, 15, GuidedStep::Row}}, members, m_list.view());
void showGuidedStep(std::initializer_list<GuidedStep>, const engine::Members& page, CellScrollView* list = nullptr);
