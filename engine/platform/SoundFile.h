#pragma once
#include <cstddef>
#include <memory>
#include <string>
#include <vector>

struct mpg123_handle_struct;
struct _SDL_AudioStream;

namespace engine {

// An MP3 file, read piece by piece as the mixer wants it.
class SoundFile {
public:
  static std::unique_ptr<SoundFile> open(const std::string& path, bool loop = false);  // null for what is none
  ~SoundFile();

  size_t read(float* samples, size_t frames);  // fewer than asked for at the end
  std::vector<float> rest();

private:
  SoundFile() = default;
  bool feed();

  mpg123_handle_struct* m_file = nullptr;
  _SDL_AudioStream* m_converted = nullptr;
  bool m_loop = false, m_ended = false;
};

}
