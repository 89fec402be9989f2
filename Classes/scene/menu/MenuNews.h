#pragma once
#include "engine/base/Object.h"

class CAnimLayer;
namespace engine { class Node; }

// What the main menu tells by itself: the news after login, and later one of the server's bulletins.
class MenuNews {
public:
  MenuNews();
  ~MenuNews();
  void showActivities();
  bool activitiesShown() const { return m_activitiesShown; }
  void showBulletin(engine::Node& menu);

private:
  bool m_activitiesShown = false;
  engine::Weak<CAnimLayer> m_bulletin;
};
