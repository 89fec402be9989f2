/*
 * Counts the frames drawn and, once at least half a second has passed, writes the average rate and
 * the renderer's draw calls into a label; 30 frames in 0.5 seconds give 60.0 fps.
 */
#include "Stats.h"
#include "engine/base/Text.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Stage.h"
#include "engine/scene/TtfLabel.h"

namespace engine {

Stats::Stats() : m_label(TtfLabel::create("-", "Arial", 20)) { m_label->setAnchor({0, 0}); }
Stats::~Stats() = default;

void Stats::draw() {
  ++m_frames;
  const double seconds = std::chrono::duration<double>(Clock::now() - m_since).count();
  if (seconds >= 0.5) {
    m_label->setText(format("%.1f fps, %d draws", m_frames / seconds, Renderer::get().drawCalls()));
    m_since = Clock::now();
    m_frames = 0;
  }
  m_label->setPosition(Stage::get().visibleRect().origin);
  m_label->drawAlone();
}

}
