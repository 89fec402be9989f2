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

static int largestSide() {
  static const int side = [] {
    GLint value = 0;
    glGetIntegerv(GL_MAX_TEXTURE_SIZE, &value);
    return std::clamp(int(value), 2048, 16384);
  }();
  return side;
}

Texture::Texture(int width, int height, const void* rgba) {
  if (!check(width > 0 && height > 0 && width <= largestSide() && height <= largestSide(), "texture size")) return;
  m_size = {float(width), float(height)};
  m_texel = {1.0f / width, 1.0f / height};
  glGenTextures(1, &m_name);
  setParameters(GL_LINEAR, GL_LINEAR, GL_CLAMP_TO_EDGE, GL_CLAMP_TO_EDGE);
  std::vector<uint8_t> transparent(rgba ? 0 : size_t(width) * height * 4);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, rgba ? rgba : transparent.data());
}

Texture::~Texture() {
  Renderer::get().finishWith(this);
  glDeleteTextures(1, &m_name);
}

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
static auto& cache = *new std::unordered_map<std::string, Ref<Texture>>;
static bool unusedWanted;

using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;

static Surface decode(const std::string& file) {
  std::string bytes;
  Surface none(nullptr, SDL_FreeSurface);
  if (!Files::read(file, bytes)) return none;
  const Surface picture(IMG_Load_RW(SDL_RWFromConstMem(bytes.data(), int(bytes.size())), 1), SDL_FreeSurface);
  Surface rgba(picture ? SDL_ConvertSurfaceFormat(picture.get(), SDL_PIXELFORMAT_RGBA32, 0) : nullptr, SDL_FreeSurface);
  if (!rgba) log("no picture in %s: %s", file.c_str(), SDL_GetError());
  return rgba;
}

static std::vector<uint8_t> premultiplied(const SDL_Surface& surface) {
  std::vector<uint8_t> out(size_t(surface.w) * surface.h * 4);
  uint8_t* to = out.data();
  for (int y = 0; y < surface.h; ++y) {
    const uint8_t* from = static_cast<const uint8_t*>(surface.pixels) + size_t(y) * surface.pitch;
    for (int x = 0; x < surface.w; ++x, from += 4, to += 4) {
      for (int i = 0; i < 3; ++i) to[i] = uint8_t((from[i] * from[3] + 127) / 255);
      to[3] = from[3];
    }
  }
  return out;
}

Texture* find(const std::string& file) {
  const auto found = cache.find(file);
  return found == cache.end() ? nullptr : found->second.get();
}

Texture* load(const std::string& file) {
  if (Texture* known = find(file)) return known;
  const Surface surface = decode(file);
  if (!surface) return nullptr;
  Ref<Texture> texture = make<Texture>(surface->w, surface->h, premultiplied(*surface).data());
  if (!texture->name()) return nullptr;
  return (cache[file] = texture).get();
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

void removeUnused() { unusedWanted = true; }
void filesChanged() { cache.clear(); }
void setKey(uint32_t, uint32_t, uint32_t, uint32_t) {}

void endFrame() {
  if (!std::exchange(unusedWanted, false)) return;
  for (auto entry = cache.begin(); entry != cache.end();) {
    if (entry->second->refCount() == 1) entry = cache.erase(entry);
    else ++entry;
  }
}

}

}
