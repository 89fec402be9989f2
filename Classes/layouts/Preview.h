#pragma once
#include "AppDelegate.h"
#include <string>

// Shows one layout in place of the game, as a view of the game would: with its texts, and on any tap nothing.
class Preview : public AppDelegate {
public:
  explicit Preview(std::string layout) : m_layout(std::move(layout)) {}
  int savePicture(const engine::Config&, const std::string& file);  // in place of run()

protected:
  engine::Scene* firstScene() override;

private:
  const std::string m_layout;
};
