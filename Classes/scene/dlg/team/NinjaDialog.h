#pragma once
#include "Rows.h"
#include "scene/dlg/team/CardDialog.h"
#include <vector>

class CPlayerNinja;

// A dialog that shows a ninja, of the player or of the table.
class NinjaDialog : public CardDialog {
protected:
  void showNinja(const CPlayerNinja&, const std::vector<int>& activeCombins = {});
  void showPromises(const Struct_Ninjainfo&);  // what strengthening and further lives will bring
  void showCombins(const std::vector<Struct_Ninjamatch>&, const std::vector<int>& active = {});

private:
  void showValues(const CPlayerNinja&);
  void showReached(const char* pattern, int steps);
  void showBadges(const CPlayerNinja&);
  void endListBelow(const std::string& label);
};
