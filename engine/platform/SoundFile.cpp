/*
 * Decodes an MP3 with mpg123 and passes it through an SDL audio stream, which turns the file's
 * rate and channels into the mixer's stereo floats. read() takes what is converted and calls
 * feed() for more whenever the stream runs dry; rest() repeats read() up to the end.
 */
#include "SoundFile.h"
#include "Mixer.h"
#include <SDL.h>
#include <mpg123.h>

namespace engine {

static constexpr size_t kFrame = 2 * sizeof(float);

// Each early return destroys the half-made object, whose destructor accepts pointers that are
// still null.
std::unique_ptr<SoundFile> SoundFile::open(const std::string& path, bool loop) {
  std::unique_ptr<SoundFile> sound(new SoundFile);
  sound->m_loop = loop;
  mpg123_handle* file = sound->m_file = mpg123_new(nullptr, nullptr);
  if (!file) return nullptr;
  mpg123_param(file, MPG123_ADD_FLAGS, MPG123_QUIET | MPG123_FORCE_FLOAT, 0);
  long rate = 0;
  int channels = 0, encoding = 0;
  if (mpg123_open(file, path.c_str()) != MPG123_OK || mpg123_getformat(file, &rate, &channels, &encoding) != MPG123_OK) return nullptr;
  mpg123_format_none(file);              // should the file change its format on the way, it is still read in this one
  mpg123_format(file, rate, channels, encoding);
  sound->m_converted = SDL_NewAudioStream(AUDIO_F32SYS, Uint8(channels), int(rate), AUDIO_F32SYS, 2, Mixer::kRate);
  return sound->m_converted ? std::move(sound) : nullptr;
}

SoundFile::~SoundFile() {
  SDL_FreeAudioStream(m_converted);
  mpg123_delete(m_file);
}

bool SoundFile::feed() {
  unsigned char piece[8192];
  size_t size = 0;
  mpg123_read(m_file, piece, sizeof piece, &size);
  // If the read after rewinding is empty too, feed() fails, so a looped file without samples ends
  // instead of spinning.
  if (size == 0 && m_loop && mpg123_seek(m_file, 0, SEEK_SET) >= 0) mpg123_read(m_file, piece, sizeof piece, &size);
  return size > 0 && SDL_AudioStreamPut(m_converted, piece, int(size)) == 0;
}

size_t SoundFile::read(float* samples, size_t frames) {
  size_t done = 0;
  while (done < frames) {
    const int bytes = SDL_AudioStreamGet(m_converted, samples + 2 * done, int((frames - done) * kFrame));
    if (bytes > 0) done += size_t(bytes) / kFrame;
    else if (m_ended) break;
    else if (!feed()) {
      m_ended = true;
      // The converter may hold back a few samples while it waits for more input; flushing releases
      // them to the next round.
      SDL_AudioStreamFlush(m_converted);
    }
  }
  return done;
}

std::vector<float> SoundFile::rest() {
  std::vector<float> all;
  constexpr size_t piece = 4096;
  // A short read marks the end: 10000 frames come as 4096, 4096 and 1808, and leave 20000 floats.
  for (size_t got = piece; got == piece;) {
    const size_t at = all.size();
    all.resize(at + 2 * piece);
    got = read(&all[at], piece);
    all.resize(at + 2 * got);
  }
  return all;
}

}
