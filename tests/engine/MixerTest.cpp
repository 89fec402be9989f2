/*
 * Plays a continuous wave through the mixer and examines the samples that come out: their loudest
 * value and the largest jump between neighbours, which would be heard as a click. No sound device
 * takes part, because the tests call render themselves.
 */
#include "engine/platform/Mixer.h"
#include <gtest/gtest.h>
#include <algorithm>
#include <cmath>

using engine::Mixer;

namespace {

constexpr float kLoud = 0.4f;
constexpr int kPiece = 512;

// Begins at its loudest, as no good sound file does. A wave fills a piece, so that what sounds together adds up.
Mixer::Source hum() {
  return [at = 0](float* samples, size_t frames) mutable {
    for (size_t i = 0; i < frames; ++i, ++at)
      samples[2 * i] = samples[2 * i + 1] = kLoud * std::cos(2 * float(M_PI) * float(at % kPiece) / kPiece);
    return frames;
  };
}

struct Heard { float loudest = 0, jump = 0; };

// Keeps the last sample from one call to the next, so a jump at the seam between two pieces or two
// steps is found too.
struct Listener {
  Mixer mixer;
  float last = 0;

  Heard listen(float seconds) {
    Heard heard;
    std::vector<float> samples(2 * kPiece);
    for (int piece = 0; piece < int(seconds * Mixer::kRate / kPiece); ++piece) {
      mixer.render(samples.data(), kPiece);
      for (size_t i = 0; i < samples.size(); i += 2) {
        heard.jump = std::max(heard.jump, std::fabs(samples[i] - last));
        // Stores the sample for the next comparison, so this has to follow the jump.
        heard.loudest = std::max(heard.loudest, std::fabs(last = samples[i]));
      }
    }
    return heard;
  }
};

TEST(Mixer, NothingClicks) {
  Listener ear;
  Mixer& mixer = ear.mixer;
  // The steps build on one another, as volumes stay in force. With music at a quarter, a full
  // effect gives 5/4, a halved one 3/4, and the last step is again at a quarter.
  const struct { const char* what; std::function<void()> act; float loudest; } steps[] = {
    {"music begins", [&] { mixer.playMusic(hum()); }, kLoud},
    {"other music", [&] { mixer.playMusic(hum()); }, kLoud},
    {"pause", [&] { mixer.pauseMusic(); }, 0},
    {"resume", [&] { mixer.resumeMusic(); }, kLoud},
    {"softer", [&] { mixer.setMusicVolume(0.25f); }, kLoud / 4},
    {"an effect", [&] { mixer.playEffect(hum()); }, kLoud * 5 / 4},
    {"softer effects", [&] { mixer.setEffectsVolume(0.5f); }, kLoud * 3 / 4},
    {"effects end", [&] { mixer.stopEffects(); }, kLoud / 4},
    {"stop", [&] { mixer.stopMusic(); }, 0},
    {"paused and changed", [&] { mixer.playMusic(hum()); mixer.pauseMusic(); mixer.playMusic(hum()); }, kLoud / 4},
  };
  for (const auto& step : steps) {
    SCOPED_TRACE(step.what);
    step.act();
    // The wave itself changes by about 0.005 per sample, so 0.02 leaves room for a fade but not
    // for a cut. This half second also lets the change settle before the loudness is measured.
    EXPECT_LT(ear.listen(0.5f).jump, kLoud / 20);
    EXPECT_NEAR(ear.listen(0.1f).loudest, step.loudest, 0.001f);
  }
}

TEST(Mixer, ManyEffectsAtOnceStayWithinRange) {
  Listener ear;
  // Added up, these would reach 24, far beyond the range of 1.
  for (int i = 0; i < 60; ++i) ear.mixer.playEffect(hum());
  const Heard heard = ear.listen(0.5f);
  EXPECT_GT(heard.loudest, 0.95f);
  EXPECT_LE(heard.loudest, 1.0f);
}

TEST(Mixer, WithoutASoundCardNoMusicPilesUp) {
  Mixer mixer;
  const auto file = std::make_shared<int>();
  for (int i = 0; i < 3; ++i) mixer.playMusic([file](float*, size_t) { return 0; });
  // One for the variable here and one for the newest music. The sources it replaced are gone
  // although render was not called.
  EXPECT_EQ(file.use_count(), 2);
  EXPECT_TRUE(mixer.musicPlaying());
}

}
