#pragma once
#include "engine/scene/Node.h"
#include <random>

namespace engine {

class Texture;

// How particles are born and move. Every value varies by chance within its variance, up and down.
struct Emitter {
  struct Spread { float value = 0, variance = 0; };
  enum class Mode { Gravity, Radius };   // thrown and pulled, or circling the source
  enum class Space { Free, Relative, Grouped };  // the living ones stay in the world, in the parent, or follow the node

  Mode mode = Mode::Gravity;
  Space space = Space::Free;
  float duration = -1;                   // seconds; -1: for ever
  float rate = 0;                        // births in a second
  int total = 0;                         // alive at once
  Point source, sourceVariance;
  Spread life, angle, startSize, endSize, startSpin, endSpin;
  Color4 startColor{255, 255, 255, 255}, endColor{255, 255, 255, 255}, startColorVariance, endColorVariance;
  Point gravity;
  Spread speed, radialAcceleration, tangentialAcceleration;
  Spread startRadius, endRadius, turnPerSecond;
  bool opacityModifiesColor = true;
  bool removeOnFinish = false;
};

class ParticleSystem : public Node {
public:
  ParticleSystem();
  ~ParticleSystem() override;
  static ParticleSystem* create(const std::string& file);  // null when missing or broken
  using Node::init;                      // an empty one, to be set up in code
  bool init(const std::string& file);

  Emitter& emitter() { return m_emitter; }
  Texture* texture() const { return m_texture.get(); }
  void setTexture(Texture*);
  void setDuration(float seconds) { m_emitter.duration = seconds; }
  void setLife(float seconds) { m_emitter.life.value = seconds; }
  void setRemoveOnFinish(bool remove) { m_emitter.removeOnFinish = remove; }
  bool isAdditive() const;
  void setAdditive(bool);
  unsigned alive() const { return unsigned(m_particles.size()); }

  void onEnter() override;
  void update(float dt) override;
  void draw() override;

private:
  struct Tint { float r, g, b, a; };
  struct Particle {
    Point birth, position, velocity;     // birth: the node's place then; position: from there
    float left, radial, tangential, angle, turn, radius, radiusStep, size, sizeStep, spin, spinStep;
    Tint color, colorStep;
  };
  Mat4 space() const;                    // from the node to where its living particles stay
  float chance();
  float pick(Emitter::Spread spread) { return spread.value + spread.variance * chance(); }
  Tint pick(Color4 value, Color4 variance);
  Particle born();
  void move(Particle&, float dt) const;

  Emitter m_emitter;
  Ref<Texture> m_texture;
  std::vector<Particle> m_particles;
  std::minstd_rand m_random;             // its own: the game's sequence does not depend on the picture
  float m_age = 0, m_due = 0;
};

}
