/*
 * Births, moves and draws the particles of one node, as its Emitter tells, which is read from XML
 * or filled in by code. In each update() the living ones age and move, the dead are dropped, and
 * then births follow as far as rate and room allow; draw() makes one quad of each particle. The
 * two are tied together by space(): update() stores where the node stood at a birth, and draw()
 * takes that place back through the inverse matrix.
 */
#include "ParticleSystem.h"
#include "engine/base/Log.h"
#include "engine/base/Values.h"
#include "engine/platform/Xml.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#include <algorithm>
#include <cmath>
#include <cstring>
#include <tinyxml.h>

namespace engine {

static constexpr Blend kAdditive{1, 1};  // of premultiplied pictures
static constexpr int kMost = 10000;

ParticleSystem::ParticleSystem() { setAnchor({0.5f, 0.5f}); }
ParticleSystem::~ParticleSystem() = default;
ParticleSystem* ParticleSystem::create(const std::string& file) { return created<ParticleSystem>(file); }
void ParticleSystem::setTexture(Texture* texture) { m_texture = texture; }
bool ParticleSystem::isAdditive() const { return blend() == kAdditive; }
void ParticleSystem::setAdditive(bool additive) { setBlend(additive ? kAdditive : Blend()); }

// ---- reading: <particles name="value variance"/>

template<class T> struct Property { const char* name; T Emitter::* member; };
static constexpr Property<float> kNumbers[] = {{"duration", &Emitter::duration}, {"rate", &Emitter::rate}};
static constexpr Property<Emitter::Spread> kSpreads[] = {
  {"life", &Emitter::life}, {"angle", &Emitter::angle}, {"speed", &Emitter::speed},
  {"startSize", &Emitter::startSize}, {"endSize", &Emitter::endSize}, {"startSpin", &Emitter::startSpin}, {"endSpin", &Emitter::endSpin},
  {"radialAcceleration", &Emitter::radialAcceleration}, {"tangentialAcceleration", &Emitter::tangentialAcceleration},
  {"startRadius", &Emitter::startRadius}, {"endRadius", &Emitter::endRadius}, {"turnPerSecond", &Emitter::turnPerSecond}};
static constexpr Property<Point> kPoints[] = {
  {"source", &Emitter::source}, {"sourceVariance", &Emitter::sourceVariance}, {"gravity", &Emitter::gravity}};
static constexpr Property<Color4> kColors[] = {
  {"startColor", &Emitter::startColor}, {"startColorVariance", &Emitter::startColorVariance},
  {"endColor", &Emitter::endColor}, {"endColorVariance", &Emitter::endColorVariance}};
static constexpr Property<bool> kFlags[] = {
  {"opacityModifiesColor", &Emitter::opacityModifiesColor}, {"removeOnFinish", &Emitter::removeOnFinish}};

static bool is(const char* text, const char* value) { return text && !std::strcmp(text, value); }

static Emitter readEmitter(const TiXmlElement& element) {
  Emitter emitter;
  // Always two numbers: a lone "30" is padded to 30 with variance 0, and what follows the second
  // is cut off.
  const auto numbers = [&](const char* name) {
    auto values = readNumbers(element.Attribute(name));
    values.resize(2);
    return values;
  };
  // An absent attribute is skipped here, so that a file without a duration keeps -1 and runs for
  // ever.
  for (auto& p : kNumbers)
    if (element.Attribute(p.name)) emitter.*p.member = numbers(p.name)[0];
  for (auto& p : kSpreads) {
    const auto values = numbers(p.name);
    emitter.*p.member = {values[0], values[1]};
  }
  for (auto& p : kPoints) {
    const auto values = numbers(p.name);
    emitter.*p.member = {values[0], values[1]};
  }
  for (auto& p : kColors) readColor(element.Attribute(p.name), emitter.*p.member);
  for (auto& p : kFlags)
    if (const char* flag = element.Attribute(p.name)) emitter.*p.member = is(flag, "yes");
  // The spread is copied, not the drawn size: born() picks from it twice, so with a variance a
  // particle may still grow or shrink.
  if (!element.Attribute("endSize")) emitter.endSize = emitter.startSize;
  if (is(element.Attribute("mode"), "radius")) emitter.mode = Emitter::Mode::Radius;
  if (is(element.Attribute("space"), "relative")) emitter.space = Emitter::Space::Relative;
  if (is(element.Attribute("space"), "grouped")) emitter.space = Emitter::Space::Grouped;
  // Clamped while still a float, because converting one beyond the range of int is undefined.
  emitter.total = int(std::clamp(numbers("total")[0], 0.0f, float(kMost)));
  return emitter;
}

bool ParticleSystem::init(const std::string& file) {
  XmlDocument document;
  if (!readXml(file, "particles", document)) return false;
  const TiXmlElement& element = *document.RootElement();
  m_emitter = readEmitter(element);
  setAdditive(is(element.Attribute("blend"), "add"));
  const char* texture = element.Attribute("texture");
  setTexture(texture ? Textures::load(texture) : Textures::white());
  return true;
}

// ---- moving

void ParticleSystem::onEnter() {
  Node::onEnter();
  scheduleUpdate();
}

float ParticleSystem::chance() { return std::uniform_real_distribution<float>(-1, 1)(m_random); }

// Bytes become fractions from 0 to 1, each channel by its own chance. 200 with variance 100 and a
// chance of 0.8 gives 280 / 255, which is cut to 1.
ParticleSystem::Tint ParticleSystem::pick(Color4 value, Color4 variance) {
  const auto one = [this](uint8_t v, uint8_t by) { return std::clamp((v + by * chance()) / 255, 0.0f, 1.0f); };
  return {one(value.r, variance.r), one(value.g, variance.g), one(value.b, variance.b), one(value.a, variance.a)};
}

// Free measures births in the world and Relative in the parent, so particles stay behind when the
// node moves there. Grouped measures them in the node itself: every birth is at its origin and
// goes along with it.
Mat4 ParticleSystem::space() const {
  if (m_emitter.space == Emitter::Space::Free) return worldMatrix();
  return m_emitter.space == Emitter::Space::Relative ? localMatrix() : Mat4();
}

ParticleSystem::Particle ParticleSystem::born() {
  const Emitter& e = m_emitter;
  Particle p{};
  // Never zero, since the steps below divide by it.
  p.left = std::max(pick(e.life), 0.001f);
  p.position = e.source + Point{e.sourceVariance.x * chance(), e.sourceVariance.y * chance()};
  p.angle = pick(e.angle) * kRadians;
  const float speed = pick(e.speed);
  p.velocity = Point{std::cos(p.angle), std::sin(p.angle)} * speed;
  p.radial = pick(e.radialAcceleration);
  p.tangential = pick(e.tangentialAcceleration);
  p.turn = pick(e.turnPerSecond) * kRadians;
  // The step brings the value to its target just as life ends: from size 10 to 30 in 2 seconds is
  // 10 per second.
  const auto fade = [&](float& value, float& step, Emitter::Spread from, Emitter::Spread to) {
    value = pick(from);
    step = (pick(to) - value) / p.left;
  };
  fade(p.radius, p.radiusStep, e.startRadius, e.endRadius);
  fade(p.size, p.sizeStep, e.startSize, e.endSize);
  fade(p.spin, p.spinStep, e.startSpin, e.endSpin);
  const Tint end = pick(e.endColor, e.endColorVariance);
  p.color = pick(e.startColor, e.startColorVariance);
  p.colorStep = {(end.r - p.color.r) / p.left, (end.g - p.color.g) / p.left, (end.b - p.color.b) / p.left, (end.a - p.color.a) / p.left};
  move(p, 0);                            // onto its circle
  return p;
}

// Radius mode computes the position anew from angle and radius, gravity mode adds to what is
// there. At the source itself there is no outward direction, so only gravity pulls and nothing is
// divided by 0. The tangential pull is the outward one turned a quarter counterclockwise: (1, 0)
// becomes (0, 1).
void ParticleSystem::move(Particle& p, float dt) const {
  if (m_emitter.mode == Emitter::Mode::Radius) {
    p.angle += p.turn * dt;
    p.radius += p.radiusStep * dt;
    p.position = m_emitter.source + Point{std::cos(p.angle), std::sin(p.angle)} * p.radius;
  } else {
    const Point away = p.position - m_emitter.source;
    const float distance = std::hypot(away.x, away.y);
    const Point out = distance > 0 ? away * (1 / distance) : Point{};
    p.velocity = p.velocity + (m_emitter.gravity + out * p.radial + Point{-out.y, out.x} * p.tangential) * dt;
    p.position = p.position + p.velocity * dt;
  }
  p.size += p.sizeStep * dt;
  p.spin += p.spinStep * dt;
  p.color = {p.color.r + p.colorStep.r * dt, p.color.g + p.colorStep.g * dt, p.color.b + p.colorStep.b * dt, p.color.a + p.colorStep.a * dt};
}

void ParticleSystem::update(float dt) {
  for (Particle& p : m_particles) {
    p.left -= dt;
    if (p.left > 0) move(p, dt);
  }
  // Before the births, so that the places of the dead can be filled in the same frame.
  m_particles.erase(std::remove_if(m_particles.begin(), m_particles.end(), [](auto& p) { return p.left <= 0; }), m_particles.end());
  const bool active = m_emitter.duration < 0 || m_age < m_emitter.duration;
  if (active) {
    const Point here = space().apply({});
    // Code can write any total through emitter(); a negative one would become a huge size_t.
    const size_t most = size_t(std::clamp(m_emitter.total, 0, kMost));
    // Fractions of a birth are carried over: a rate of 30 over 0.05 seconds makes 1.5, one is born
    // now and 0.5 waits for the next frame.
    for (m_due = std::min(m_due + m_emitter.rate * dt, float(kMost)); m_due >= 1 && m_particles.size() < most; m_due -= 1) {
      m_particles.push_back(born());
      m_particles.back().birth = here;
    }
    m_due = std::min(m_due, 1.0f);       // births that found no room do not come later
    m_age += dt;
  } else if (m_particles.empty() && m_emitter.removeOnFinish) {
    // Must stay the last step, as the parent may have held the last reference to this node.
    removeFromParent();
  }
}

// ---- drawing

void ParticleSystem::draw() {
  if (!m_texture || m_particles.empty()) return;
  const Size size = m_texture->size();
  // If a Free node has moved 10 to the right, an old birth lies at -10 in its present space and so
  // stays put on screen. Only the birth is taken back; the way travelled since then still turns
  // and scales with the node.
  const Mat4 back = space().inverse();
  // Only the alpha is used: the node's own colour does not tint the particles.
  const float fade = drawColor().a / 255.0f;
  const auto byte = [](float value) { return uint8_t(value > 0 ? std::min(value, 1.0f) * 255 + 0.5f : 0); };
  for (const Particle& p : m_particles) {
    const Point at = back.apply(p.birth) + p.position;
    // Read from the right: the quad spins about its own centre, goes to its place in the node,
    // then to where the node is drawn.
    const Mat4 world = drawMatrix() * Mat4::translation({at.x, at.y, 0}) * Mat4::rotation(0, 0, -p.spin);
    // With opacityModifiesColor the colour is multiplied by the particle's alpha, as premultiplied
    // blending expects; otherwise only the node's opacity dims it. The quad is square whatever the
    // shape of the texture.
    const float width = std::max(p.size, 0.0f), tint = m_emitter.opacityModifiesColor ? p.color.a * fade : fade;
    Renderer::get().quad(m_texture.get(), {{}, size}, {{-width / 2, -width / 2}, {width, width}}, world,
                         {byte(p.color.r * tint), byte(p.color.g * tint), byte(p.color.b * tint), byte(p.color.a * fade)}, blend(), shader());
  }
}

}
