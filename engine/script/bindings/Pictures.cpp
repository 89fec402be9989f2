#include "Bindings.h"
#include "engine/render/Frames.h"
#include "engine/render/Shader.h"
#include "engine/render/Texture.h"
#include "engine/scene/ClipNode.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ParticleSystem.h"
#include "engine/scene/ProgressBar.h"
#include "engine/scene/RenderTexture.h"
#include "engine/scene/Sprite.h"
#include "engine/script/Binder.h"

namespace engine {

void bindPictures(Binder& b) {
  b.cls<Texture, Object>("Texture").fn("size", &Texture::size).fn("setParameters", &Texture::setParameters);
  b.cls<Frame, Object>("Frame").fn("create", &Frame::create).fn("texture", &Frame::texture).fn("rect", &Frame::rect).fn("size", &Frame::size);
  b.cls<Shader, Object>("Shader").fn("create", &Shader::create).fn("bindAttribute", &Shader::bindAttribute).fn("link", &Shader::link)
    .fn("updateUniforms", &Shader::updateUniforms);

  b.cls<Sprite, Node>("Sprite").fn("create", over<Texture*, Rect>(&Sprite::create)).fn("create", over<Frame*>(&Sprite::create))
    .fn("fromFrame", &Sprite::fromFrame).fn("fromFile", &Sprite::fromFile)
    .fn("frame", &Sprite::frame).fn("setFrame", &Sprite::setFrame).fn("texture", &Sprite::texture)
    .fn("setTextureRect", &Sprite::setTextureRect).fn("setFlip", &Sprite::setFlip).fn("flipX", &Sprite::flipX).fn("flipY", &Sprite::flipY);
  b.cls<NineSlice, Node>("NineSlice").fn("create", &NineSlice::create).fn("fromFrame", &NineSlice::fromFrame)
    .fn("frame", &NineSlice::frame).fn("setFrame", &NineSlice::setFrame)
    .fn("preferredSize", &NineSlice::preferredSize).fn("setPreferredSize", &NineSlice::setPreferredSize)
    .fn("insets", &NineSlice::insets).fn("setInsets", &NineSlice::setInsets);
  b.cls<ProgressBar, Node>("ProgressBar").fn("create", &ProgressBar::create).fn("percent", &ProgressBar::percent)
    .fn("setPercent", &ProgressBar::setPercent).fn("setRadial", &ProgressBar::setRadial).fn("setMidpoint", &ProgressBar::setMidpoint)
    .fn("setRate", &ProgressBar::setRate);
  b.cls<ClipNode, Node>("ClipNode").fn("create", &ClipNode::create).fn("stencil", &ClipNode::stencil).fn("setInverted", &ClipNode::setInverted);
  b.cls<RenderTexture, Node>("RenderTexture").fn("create", &RenderTexture::create).fn("begin", &RenderTexture::begin)
    .fn("end", &RenderTexture::end).fn("paint", &RenderTexture::paint).fn("texture", &RenderTexture::texture);
  b.cls<ParticleSystem, Node>("ParticleSystem").fn("create", &ParticleSystem::create).fn("texture", &ParticleSystem::texture)
    .fn("setTexture", &ParticleSystem::setTexture).fn("setDuration", &ParticleSystem::setDuration).fn("setLife", &ParticleSystem::setLife)
    .fn("setRemoveOnFinish", &ParticleSystem::setRemoveOnFinish).fn("isAdditive", &ParticleSystem::isAdditive)
    .fn("setAdditive", &ParticleSystem::setAdditive);
}

}
