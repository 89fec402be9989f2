#include "Bindings.h"
#include "engine/layout/LayoutReader.h"
#include "engine/render/Shader.h"
#include "engine/scene/Action.h"
#include "engine/scene/Animator.h"
#include "engine/scene/ColorLayer.h"
#include "engine/script/Binder.h"

namespace engine {

void bindNodes(Binder& b) {
  b.cls<Node, Object>("Node")
    .fn("create", +[] { return created<Node>(); })
    .fn("addChild", &Node::addChild, 0, -1).fn("removeChild", &Node::removeChild, true)
    .fn("removeAllChildren", &Node::removeAllChildren, true).fn("removeFromParent", &Node::removeFromParent, true)
    .fn("removeChildByTag", &Node::removeChildByTag, true).fn("childByTag", &Node::childByTag)
    .fn("parent", &Node::parent).fn("children", &Node::children).fn("childCount", &Node::childCount)
    .fn("cleanup", &Node::cleanup).fn("isRunning", &Node::isRunning)

    .fn("position", &Node::position).fn("setPosition", &Node::setPosition).fn("anchor", &Node::anchor).fn("setAnchor", &Node::setAnchor)
    .fn("ignoreAnchor", &Node::ignoreAnchor).fn("setIgnoreAnchor", &Node::setIgnoreAnchor)
    .fn("contentSize", &Node::contentSize).fn("setContentSize", &Node::setContentSize)
    .fn("scale", &Node::scale).fn("setScale", &Node::setScale).fn("scaleX", &Node::scaleX).fn("setScaleX", &Node::setScaleX)
    .fn("scaleY", &Node::scaleY).fn("setScaleY", &Node::setScaleY).fn("rotation", &Node::rotation).fn("setRotation", &Node::setRotation)
    .fn("skew", &Node::skew).fn("setSkew", &Node::setSkew).fn("vertexZ", &Node::vertexZ).fn("setVertexZ", &Node::setVertexZ)
    .fn("isVisible", &Node::isVisible).fn("setVisible", &Node::setVisible).fn("z", &Node::z).fn("setZ", &Node::setZ)
    .fn("tag", &Node::tag).fn("setTag", &Node::setTag).fn("arrival", &Node::arrival).fn("setArrival", &Node::setArrival)
    .fn("color", &Node::color).fn("setColor", &Node::setColor).fn("opacity", &Node::opacity).fn("setOpacity", &Node::setOpacity)
    .fn("cascade", &Node::cascade).fn("setCascade", &Node::setCascade).fn("blend", &Node::blend).fn("setBlend", &Node::setBlend)
    .fn("shader", &Node::shader).fn("setShader", &Node::setShader)
    .fn("userObject", &Node::userObject).fn("setUserObject", &Node::setUserObject)

    .fn("visibleOnStage", &Node::visibleOnStage).fn("bounds", &Node::bounds).fn("containsWorld", &Node::containsWorld)
    .fn("toWorld", &Node::toWorld).fn("toLocal", &Node::toLocal)
    .fn("animator", &Node::animator).fn("memberName", &Node::memberName).fn("layoutName", &Node::layoutName)
    .fn("run", &Node::run).fn("stopAction", &Node::stopAction).fn("stopActionByTag", &Node::stopActionByTag)
    .fn("stopAllActions", &Node::stopAllActions).fn("actionByTag", &Node::actionByTag).fn("unscheduleAll", &Node::unscheduleAll);

  b.cls<Layer, Node>("Layer").fn("create", &Layer::create).fn("setTouch", &Layer::setTouch, 0, true)
    .fn("setTouchPriority", &Layer::setTouchPriority).fn("setAccelerometer", &Layer::setAccelerometer);
  b.cls<ColorLayer, Layer>("ColorLayer").fn("create", &ColorLayer::create);
  b.cls<GradientLayer, ColorLayer>("GradientLayer").fn("create", &GradientLayer::create);
  b.cls<Scene, Node>("Scene").fn("create", &Scene::create, nullptr);
  b.cls<LayoutNode, Layer>("LayoutNode");
  b.module("TouchMode").constant("Off", TouchMode::Off).constant("Single", TouchMode::Single).constant("All", TouchMode::All);
}

}
