/*
 * Wraps OpenGL textures and keeps those loaded from files in a cache by name. Before a texture is
 * changed or deleted, the renderer is told to finish with it. A file is decoded, converted to
 * RGBA, premultiplied and uploaded on its first load; later loads answer the cached texture.
 * Unused textures go only in endFrame, and only if removeUnused or trimUnused was called since the
 * last one.
 */
#include "Texture.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/render/Renderer.h"
#include <GLES2/gl2.h>
#include <SDL_image.h>
#include <algorithm>
#include <memory>
#include <unordered_map>
#include <vector>

namespace engine {

// Asked once, so the first texture needs a current GL context. If the query leaves 0, the limit
// becomes 2048.
static int largestSide() {
  static const int side = [] {
    GLint value = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &value);
    return std::clamp(int(value), 2048, 16384);
  }();
  return side;
}

Texture::Texture(int width, int height, const void* rgba) {
  // On failure the name stays 0, which load and fromRgba test; glDeleteTextures ignores it.
  if (!check(width > 0 && height > 0 && width <= largestSide() && height <= largestSide(), "texture size")) return;
  m_size = {float(width), float(height)};
  m_texel = {1.0f / width, 1.0f / height};
  glGenTextures(1, &m_name);
  // Also binds the new texture, which glTexImage2D below depends on.
  setParameters(GL_LINEAR, GL_LINEAR, GL_CLAMP_TO_EDGE, GL_CLAMP_TO_EDGE);
  // Given a null pointer, glTexImage2D would leave the texels undefined, hence the zeros.
  std::vector<uint8_t> transparent(rgba ? 0 : size_t(width) * height * 4);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, rgba ? rgba : transparent.data());
}

Texture::~Texture() {
  Renderer::get().finishWith(this);
  glDeleteTextures(1, &m_name);
}

// The bytes must be the rows of just this part, without gaps, 4 for each texel.
void Texture::update(const Rect& texels, const void* rgba) {
  const Rect whole{{}, m_size};
  if (!rgba || texels.size.width < 1 || texels.size.height < 1) return;
  if (!check(whole.contains(texels.origin) && whole.contains({texels.right(), texels.top()}), "part of a texture")) return;
  Renderer::get().finishWith(this);
  glBindTexture(GL_TEXTURE_2D, m_name);
  glTexSubImage2D(GL_TEXTURE_2D, 0, int(texels.origin.x), int(texels.origin.y), int(texels.size.width), int(texels.size.height),
                  GL_RGBA, GL_UNSIGNED_BYTE, rgba);
}

void Texture::setParameters(int min, int mag, int wrapS, int wrapT) {
  Renderer::get().finishWith(this);
  glBindTexture(GL_TEXTURE_2D, m_name);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, min);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, mag);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrapS);
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrapT);
}

namespace Textures {

// Never destroyed: at exit OpenGL may be gone before it.
struct Entry { Ref<Texture> texture; int unusedSince = 0; };  // in sweeps; 0 after each use
static auto& cache = *new std::unordered_map<std::string, Entry>;
static constexpr size_t kReserve = 64 << 20, kEverything = SIZE_MAX;
static size_t spared = kEverything;      // bytes of unused textures that may stay at the frame's end

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

static Surface decode(const std::string& file) {
  std::string bytes;
  Surface picture(nullptr, SDL_FreeSurface);
  if (!Files::read(file, bytes)) return picture;
  // The stream reads from bytes without copying, so bytes has to outlive this call; the 1 closes
  // the stream.
  picture.reset(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1));
  if (picture && picture->format->format != SDL_PIXELFORMAT_RGBA32)
    picture.reset(SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_RGBA32, 0));
  if (!picture) warn("no picture in %s: %s", file.c_str(), SDL_GetError());
  return picture;
}

// In place: with pages come pictures of many megabytes.
static void premultiply(SDL_Surface& rgba) {
  auto* pixel = static_cast<uint8_t*>(rgba.pixels);  // the rows follow each other without gaps
  for (const uint8_t* end = pixel + size_t(rgba.pitch) * rgba.h; pixel != end; pixel += 4) {
    const unsigned alpha = pixel[3];
    if (alpha == 255) continue;
    // 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255 = 100.
    for (int i = 0; i < 3; ++i) pixel[i] = uint8_t((pixel[i] * alpha + 127) / 255);
  }
}

Texture* find(const std::string& file) {
  const auto found = cache.find(file);
  return found == cache.end() ? nullptr : found->second.texture.get();
}

Texture* load(const std::string& file) {
  if (const auto known = cache.find(file); known != cache.end()) {
    known->second.unusedSince = 0;       // it may be let go again before the next sweep
    return known->second.texture.get();
  }
  const Surface surface = decode(file);
  if (!surface) return nullptr;
  premultiply(*surface);
  Ref<Texture> texture = make<Texture>(surface->w, surface->h, surface->pixels);
  // A failed upload is not cached, so the next load tries again.
  if (!texture->name()) return nullptr;
  // The cache owns it: a caller who wants it beyond the frame's end must hold a reference.
  return (cache[file].texture = texture).get();
}

Texture* fromRgba(const void* rgba, int width, int height) {
  Ref<Texture> texture = make<Texture>(width, height, rgba);
  return texture->name() ? autoreleased(texture) : nullptr;
}

Texture* white() {
  static Texture* const texture = [] {
    const std::vector<uint8_t> pixels(4 * 4 * 4, 255);
    return new Texture(4, 4, pixels.data());
  }();
  return texture;
}

void removeUnused() { spared = 0; }
// The smaller wish wins: after removeUnused in the same frame, the reserve stays 0.
void trimUnused() { spared = std::min(spared, kReserve); }
// Textures that others still hold live on with their old picture.
void filesChanged() { cache.clear(); }
void setKey(uint32_t, uint32_t, uint32_t, uint32_t) {}

void endFrame() {
  static int sweep;
  size_t room = std::exchange(spared, kEverything);
  if (room == kEverything) return;
  // Counts from 1, since 0 marks an entry in use.
  ++sweep;
  std::vector<decltype(cache.begin())> unused;
  for (auto entry = cache.begin(); entry != cache.end(); ++entry) {
    int& since = entry->second.unusedSince;
    // One reference is the cache's own. An entry keeps the number of the sweep that first found it
    // unused.
    if (entry->second.texture->refCount() > 1) since = 0;
    else unused.push_back(entry), since = since ? since : sweep;
  }
  // Latest use first, so the oldest find no room left. Four textures of 2048 x 2048 at 16 MB each
  // fill the reserve; a smaller one may still fit after a larger one was dropped.
  std::sort(unused.begin(), unused.end(), [](auto& a, auto& b) { return a->second.unusedSince > b->second.unusedSince; });
  for (const auto& entry : unused) {
    const Size size = entry->second.texture->size();
    const size_t bytes = size_t(size.width) * size_t(size.height) * 4;
    if (bytes <= room) room -= bytes;
    else cache.erase(entry);
  }
}

}

}
