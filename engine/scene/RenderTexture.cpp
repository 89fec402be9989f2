/*
 * Lets nodes draw into a texture through a framebuffer of its own, and shows that texture as a
 * node. begin() and end() push and pop the renderer's target, so every begin() needs its end().
 */
#include "RenderTexture.h"
#include "engine/base/Log.h"
#include "engine/render/Renderer.h"
#include "engine/render/Texture.h"
#define GL_GLEXT_PROTOTYPES
#include <GLES2/gl2.h>
#include <GLES2/gl2ext.h>

namespace engine {

RenderTexture* RenderTexture::create(int width, int height) { return created<RenderTexture>(width, height); }

bool RenderTexture::init(int width, int height) {
  m_texture = make<Texture>(width, height);
  if (!m_texture->name()) return false;
  glGenFramebuffers(1, &m_framebuffer);
  glGenRenderbuffers(1, &m_depthAndStencil);
  glBindRenderbuffer(GL_RENDERBUFFER, m_depthAndStencil);
  glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8_OES, width, height);
  // Comes before the attachments, which GL applies to the framebuffer bound at that moment.
  begin();
  glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, m_texture->name(), 0);
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_ATTACHMENT, GL_RENDERBUFFER, m_depthAndStencil);
  // The same buffer as for depth: its packed format holds both.
  glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_STENCIL_ATTACHMENT, GL_RENDERBUFFER, m_depthAndStencil);
  const bool complete = check(glCheckFramebufferStatus(GL_FRAMEBUFFER) == GL_FRAMEBUFFER_COMPLETE, "render texture");
  // New storage has undefined contents until it is cleared.
  if (complete) glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
  end();
  return complete && init();
}

// Also fine after an early failure in init(): the names are then 0, which GL ignores.
RenderTexture::~RenderTexture() {
  glDeleteFramebuffers(1, &m_framebuffer);
  glDeleteRenderbuffers(1, &m_depthAndStencil);
}

void RenderTexture::begin() { Renderer::get().pushTarget(m_framebuffer, m_texture->size()); }
void RenderTexture::end() { Renderer::get().popTarget(); }

void RenderTexture::paint(Node* node) {
  if (!node) return;
  begin();
  node->drawAlone();
  end();
}

void RenderTexture::draw() {
  const Size size = m_texture->size();
  // Rows of a GL target start at the bottom, so the source runs backwards: for a height of 50 from
  // 50 up to 0.
  Renderer::get().quad(m_texture.get(), {{0, size.height}, {size.width, -size.height}}, {{-size.width / 2, -size.height / 2}, size},
                       drawMatrix(), drawColor(), blend(), shader());
}

}
