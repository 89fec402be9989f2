#pragma once
#include "engine/ui/Control.h"
#include "ui/LayoutView.h"

// The buttons with which the player chooses what a view shows, by member:
//   static constexpr Tabs kTabs{"ctrl_arena", "ctrl_rank", "ctrl_exchange"};
template<size_t n> struct Tabs {
  const char* buttons[n];

  void choose(const LayoutView& view, int chosen) const {  // that one cannot be pressed
    for (int tab = 0; tab < int(n); ++tab)
      if (auto* button = view.members.find<engine::Control>(buttons[tab])) button->setEnabled(tab != chosen);
  }
  int pressed(const LayoutView& view, const engine::Object* button, int otherwise) const {
    for (int tab = 0; tab < int(n); ++tab)
      if (view.getNode(buttons[tab]) == button) return tab;
    return otherwise;
  }
};
template<class... Names> Tabs(Names...) -> Tabs<sizeof...(Names)>;
