/*
 * Maps the tags and attribute names of layout files to node classes and their setters. A NodeType
 * holds a function that makes the node, its attributes in a chosen order, and default values; an
 * attribute pairs a reader with the function that applies the value read. An attribute without
 * such a function is fetched by a neighbour through builder.other(). Keyframes have a table of
 * their own, keyed, whose functions take values already worked out as numbers or objects.
 */
#include "NodeTypes.h"
#include "engine/layout/LayoutBuilder.h"
#include "engine/layout/LayoutReader.h"
#include "engine/render/Shader.h"
#include "engine/scene/BitmapLabel.h"
#include "engine/scene/ColorLayer.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/ParticleSystem.h"
#include "engine/scene/TtfLabel.h"
#include "engine/ui/Button.h"
#include "engine/ui/Menu.h"
#include "engine/ui/ScrollView.h"
#include <algorithm>
#include <cmath>

namespace engine {

namespace {

using Value = LayoutValue;
using Builder = LayoutBuilder;
using Attributes = std::vector<Attribute>;

template<class T> Ref<Node> fresh() { return make<T>(); }
// Unchecked: an attribute list may only stand in types() beside a maker of a class that its
// functions cast to.
template<class T> T& the(Node& node) { return static_cast<T&>(node); }

Size size(Point p) { return {p.x, p.y}; }
// Drops the fourth number, which outline fills with the width instead of an opacity.
Color plain(const Value& v) { return {v.color().r, v.color().g, v.color().b}; }
// Clamped first, because a whole number beyond 255 would wrap in uint8_t: 300 would turn into 44.
uint8_t opacity(float number) { return uint8_t(std::lround(std::clamp(number, 0.0f, 255.0f))); }

// ---- what every node has

const Attributes everyNode = {
  {"color", read::color, [](Node& n, const Value& v, Builder&) { n.setColor(plain(v)), n.setOpacity(v.color().a); }},
  {"opacity", read::number, [](Node& n, const Value& v, Builder&) { n.setOpacity(opacity(v.number[0])); }},
  {"cascade", read::flag, [](Node& n, const Value& v, Builder&) { n.setCascade(v.flag()); }},
  {"visible", read::flag, [](Node& n, const Value& v, Builder&) { n.setVisible(v.flag()); }},
  {"size", read::place, [](Node& n, const Value& v, Builder& b) { n.setContentSize(size(v.within(b.parent()))); }},
  {"anchor", read::pair, [](Node& n, const Value& v, Builder&) { n.setAnchor({v.number[0], v.number[1]}), n.setIgnoreAnchor(false); }},
  {"ignoreAnchor", read::flag, [](Node& n, const Value& v, Builder&) { n.setIgnoreAnchor(v.flag()); }},
  {"pos", read::place, [](Node& n, const Value& v, Builder& b) { n.setPosition(v.within(b.parent())); }},
  {"scale", read::pair, [](Node& n, const Value& v, Builder&) { n.setScaleX(v.number[0]), n.setScaleY(v.number[1]); }},
  {"rotation", read::number, [](Node& n, const Value& v, Builder&) { n.setRotation(v.number[0]); }},
  {"skew", read::pair, [](Node& n, const Value& v, Builder&) { n.setSkew({v.number[0], v.number[1]}); }},
  {"z", read::number, [](Node& n, const Value& v, Builder&) { n.setZ(v.integer()); }},
  {"tag", read::number, [](Node& n, const Value& v, Builder&) { n.setTag(v.integer()); }},
  {"blend", read::blend, [](Node& n, const Value& v, Builder&) { n.setBlend({unsigned(v.number[0]), unsigned(v.number[1])}); }},
  {"shader", read::text, [](Node& n, const Value& v, Builder&) { n.setShader(Shaders::get(v.text)); }},
};

// A type's own attributes before and after those of every node; one of the same name takes its place.
Attributes with(const Attributes& before, const Attributes& after = {}) {
  // The result runs from before through the common ones to after. everyNode has to stay above the
  // lists that call this, since globals of one file are initialised from top to bottom.
  Attributes all = before;
  for (const Attribute& common : everyNode) {
    const auto same = [&](const Attribute& own) { return std::string_view(own.name) == common.name; };
    // For ttf this drops the common size, so only setDimensions gets the value and setContentSize
    // is not called as well.
    if (std::none_of(before.begin(), before.end(), same) && std::none_of(after.begin(), after.end(), same)) all.push_back(common);
  }
  all.insert(all.end(), after.begin(), after.end());
  return all;
}

// ---- pictures and labels

const Attribute sizeWithoutPicture = {"size", read::place, [](Node& n, const Value& v, Builder& b) {
  // Both lists that use this put it behind their frame, so the picture is already set when it is
  // looked for. item is one of them, which requires MenuItem to be a Sprite.
  if (!the<Sprite>(n).frame()) n.setContentSize(size(v.within(b.parent())));
}};

void loadImage(Node& node, const Value& value, Builder&) {
  // The sprite is only a means to load the picture, and its frame is handed over. If loading gives
  // null, the node keeps the frame it had.
  const Ref<Sprite> picture(Sprite::fromFile(value.text));
  if (picture) the<Sprite>(node).setFrame(picture->frame());
}

// image follows frame and so wins when both are written and the image loads. The flips come as
// bits, 1 for x and 2 for y.
const Attributes sprite = with({
  {"frame", read::text, [](Node& n, const Value& v, Builder& b) { the<Sprite>(n).setFrame(b.frame(&v)); }},
  {"image", read::text, loadImage},
  {"flip", read::flips, [](Node& n, const Value& v, Builder&) { the<Sprite>(n).setFlip(v.integer() & 1, v.integer() & 2); }},
  sizeWithoutPicture,
});

Rect insets(const Value& v) { return {{v.number[0], v.number[1]}, {v.number[2], v.number[3]}}; }

const Attributes nine = with({
  {"frame", read::text, [](Node& n, const Value& v, Builder& b) { the<NineSlice>(n).setFrame(b.frame(&v)); }},
  {"insets", read::margins, [](Node& n, const Value& v, Builder&) { the<NineSlice>(n).setInsets(insets(v)); }},
});

TextAlign side(float number) { return TextAlign(int(number)); }

// Here size is the box of the text, not the content size. The text comes last of these, when font,
// box and alignment are set.
const Attributes ttf = with({
  {"font", read::font, [](Node& n, const Value& v, Builder&) { the<TtfLabel>(n).setFont(v.text), the<TtfLabel>(n).setFontSize(v.number[0]); }},
  {"size", read::place, [](Node& n, const Value& v, Builder& b) { the<TtfLabel>(n).setDimensions(size(v.within(b.parent()))); }},
  {"align", read::align, [](Node& n, const Value& v, Builder&) { the<TtfLabel>(n).setAlign(side(v.number[0]), side(v.number[1])); }},
  {"outline", read::outline, [](Node& n, const Value& v, Builder&) { the<TtfLabel>(n).setOutline(plain(v), v.number[3]); }},
  {"text", read::text, [](Node& n, const Value& v, Builder&) { the<TtfLabel>(n).setText(v.text); }},
});

// font is a name without a size, unlike that of ttf. align may name two sides, but only the one
// across is used.
const Attributes bmf = with({
  {"font", read::text, [](Node& n, const Value& v, Builder&) { the<BitmapLabel>(n).setFont(v.text); }},
  {"width", read::number, [](Node& n, const Value& v, Builder&) { the<BitmapLabel>(n).setWidth(v.number[0]); }},
  {"align", read::align, [](Node& n, const Value& v, Builder&) { the<BitmapLabel>(n).setAlign(side(v.number[0])); }},
  {"breakAnywhere", read::flag, [](Node& n, const Value& v, Builder&) { the<BitmapLabel>(n).setBreakAnywhere(v.flag()); }},
  {"text", read::text, [](Node& n, const Value& v, Builder&) { the<BitmapLabel>(n).setText(v.text); }},
});

// ---- what can be pressed

template<ButtonState S> void background(Node& n, const Value& v, Builder& b) { the<Button>(n).setBackground(S, b.frame(&v)); }
template<ButtonState S> void title(Node& n, const Value& v, Builder&) { the<Button>(n).setTitle(S, v.text); }
template<ButtonState S> void titleColor(Node& n, const Value& v, Builder&) { the<Button>(n).setTitleColor(S, plain(v)); }

// The name counts for the titles, resolved or not.
void click(Node& node, const Value& value, Builder& builder) {
  if (value.text.empty()) return;
  // Null when the layout writes no events; the handler is then added for UpInside alone.
  const Value* events = builder.other("events");
  the<Button>(node).PushCacheKey(builder.key(value.text).c_str());
  the<Button>(node).addHandler(builder.control(value.text), events ? unsigned(events->integer()) : unsigned(ControlEvent::UpInside));
}

void buttonInsets(Node& node, const Value& value, Builder&) {
  // Listed behind the frames, because without a background there is nothing to give the insets to.
  if (NineSlice* picture = the<Button>(node).background()) picture->setInsets(insets(value));
}

// The frames come ahead of the common attributes, the titles behind them: titlePos takes its
// shares from the button's own size, which must be set by then. For a button of 200 by 80,
// "50%,50%" is 100, 40. events has no function because click() reads it.
const Attributes button = with({
  {"frame", read::text, background<ButtonState::Normal>},
  {"frameDown", read::text, background<ButtonState::Highlighted>},
  {"frameOff", read::text, background<ButtonState::Disabled>},
  {"frameSelected", read::text, background<ButtonState::Selected>},
  {"insets", read::margins, buttonInsets},
}, {
  {"titleFont", read::font, [](Node& n, const Value& v, Builder&) { the<Button>(n).setTitleFont(v.text, v.number[0]); }},
  {"titleColor", read::color, titleColor<ButtonState::Normal>},
  {"titleColorDown", read::color, titleColor<ButtonState::Highlighted>},
  {"titleColorOff", read::color, titleColor<ButtonState::Disabled>},
  {"titleColorSelected", read::color, titleColor<ButtonState::Selected>},
  {"title", read::text, title<ButtonState::Normal>},
  {"titleDown", read::text, title<ButtonState::Highlighted>},
  {"titleOff", read::text, title<ButtonState::Disabled>},
  {"titleSelected", read::text, title<ButtonState::Selected>},
  {"titlePos", read::place, [](Node& n, const Value& v, Builder&) { the<Button>(n).setTitlePosition(v.within(n.contentSize())); }},
  {"click", read::text, click},
  {"events", read::events, nullptr},
  {"enabled", read::flag, [](Node& n, const Value& v, Builder&) { the<Button>(n).setEnabled(v.flag()); }},
  {"selected", read::flag, [](Node& n, const Value& v, Builder&) { the<Button>(n).setSelected(v.flag()); }},
  {"longClick", read::number, [](Node& n, const Value& v, Builder&) { the<Button>(n).setLongClick(v.number[0]); }},
});

void itemFrames(Node& node, const Value& value, Builder& b) {
  // Sets the three frames in one call, which is why framePressed and frameOff have no function of
  // their own; they count only beside a frame.
  the<MenuItem>(node).setFrames(b.frame(&value), b.frame(b.other("framePressed")), b.frame(b.other("frameOff")));
}

const Attributes item = with({
  {"frame", read::text, itemFrames},
  {"framePressed", read::text, nullptr},
  {"frameOff", read::text, nullptr},
  sizeWithoutPicture,
}, {
  {"click", read::text, [](Node& n, const Value& v, Builder& b) { the<MenuItem>(n).setHandler(b.item(v.text)); }},
  {"enabled", read::flag, [](Node& n, const Value& v, Builder&) { the<MenuItem>(n).setEnabled(v.flag()); }},
});

// ---- layers and the rest

void gradientColors(Node& node, const Value& value, Builder& builder) {
  // Both are used without a test for null, so the defaults of to and direction in types() must
  // stay.
  const Value *to = builder.other("to"), *direction = builder.other("direction");
  the<GradientLayer>(node).init(value.color(), to->color(), {direction->number[0], direction->number[1]});
}

const Attributes gradient = with({
  {"from", read::color, gradientColors},
  {"to", read::color, nullptr},
  {"direction", read::pair, nullptr},
});

// size must stay ahead of content, whose shares are of the view and not of the parent: with a view
// of 300 by 200, "100%,150%" makes a content of 300 by 300.
const Attributes scroll = with({
  {"size", read::place, [](Node& n, const Value& v, Builder& b) { the<ScrollView>(n).setViewSize(size(v.within(b.parent()))); }},
  {"content", read::place, [](Node& n, const Value& v, Builder&) { n.setContentSize(size(v.within(the<ScrollView>(n).viewSize()))); }},
  {"direction", read::direction, [](Node& n, const Value& v, Builder&) { the<ScrollView>(n).setDirection(Direction(v.integer())); }},
  {"bounce", read::flag, [](Node& n, const Value& v, Builder&) { the<ScrollView>(n).setBounces(v.flag()); }},
  {"clip", read::flag, [](Node& n, const Value& v, Builder&) { the<ScrollView>(n).setClips(v.flag()); }},
});

// file comes ahead of the common attributes, so those are applied to a system that is already
// initialised.
const Attributes particles = with({
  {"file", read::text, [](Node& n, const Value& v, Builder&) { the<ParticleSystem>(n).init(v.text); }},
  {"autoRemove", read::flag, [](Node& n, const Value& v, Builder&) { the<ParticleSystem>(n).setRemoveOnFinish(v.flag()); }},
});

void includeFile(Node& node, const Value& value, Builder& builder) {
  const Value* run = builder.other("run");
  builder.include(node, value.text, run ? run->text : "");
}

// file stands behind the common attributes, so the node has its size before the other layout is
// built into it.
const Attributes include = with({}, {{"file", read::text, includeFile}, {"run", read::text, nullptr}});

const std::vector<NodeType>& types() {
  static const std::pair<const char*, const char*> whole{"size", "100%,100%"};
  // Made at the first call by copying the lists above, so nothing may call this before they are
  // initialised. The pairs are defaults, spelled as a layout would write them; whole fills the
  // parent.
  static const std::vector<NodeType> all = {
    {"node", fresh<Node>, with({}), {}},
    {"layer", fresh<Layer>, with({}), {whole}},
    {"fill", fresh<ColorLayer>, with({}), {whole, {"color", "#ffffff"}}},
    {"gradient", fresh<GradientLayer>, gradient, {whole, {"from", "#ffffff"}, {"to", "#ffffff"}, {"direction", "0,-1"}}},
    {"sprite", fresh<Sprite>, sprite, {}},
    {"nine", fresh<NineSlice>, nine, {}},
    {"ttf", fresh<TtfLabel>, ttf, {{"font", "Arial 24"}}},
    {"bmf", fresh<BitmapLabel>, bmf, {{"font", "characters/text_24_03.fnt"}}},
    {"button", fresh<Button>, button, {{"titleFont", "Arial-BoldMT 30"}}},
    {"menu", fresh<Menu>, with({}), {whole}},
    {"item", fresh<MenuItem>, item, {}},
    {"scroll", fresh<ScrollView>, scroll, {whole, {"content", "100%,100%"}, {"direction", "vertical"}}},
    {"particles", fresh<ParticleSystem>, particles, {}},
    {"include", fresh<LayoutNode>, include, {whole}},
  };
  return all;
}

template<class List> auto* named(const List& list, std::string_view name) {
  // The result points into the list itself, so the list must outlive it and not change; the tables
  // searched here are constant.
  const auto found = std::find_if(list.begin(), list.end(), [&](auto& entry) { return entry.name == name; });
  return found == list.end() ? nullptr : &*found;
}

// ---- what keys move

void showFrame(Node& node, const Keyframe& key) {
  Frame* frame = as<Frame>(key.object.get());
  if (Sprite* sprite = as<Sprite>(&node)) sprite->setFrame(frame);
  if (NineSlice* nine = as<NineSlice>(&node)) {
    // Kept over the change, so that a new frame does not alter the size the node is shown in.
    const Size size = nine->preferredSize();
    nine->setFrame(frame);
    nine->setPreferredSize(size);
  }
}

// Unlike the color attribute, the keyed color leaves the opacity alone, so both can be keyed side
// by side. opacity() also bounds the parts of the colour to 0 to 255. The flag is true for visible
// and frame, which have no values in between.
const std::vector<KeyedValue> keyed = {
  {"pos", read::place, false, [](Node& n, const Keyframe& k) { n.setPosition({k.value[0], k.value[1]}); }},
  {"scale", read::pair, false, [](Node& n, const Keyframe& k) { n.setScaleX(k.value[0]), n.setScaleY(k.value[1]); }},
  {"rotation", read::number, false, [](Node& n, const Keyframe& k) { n.setRotation(k.value[0]); }},
  {"skew", read::pair, false, [](Node& n, const Keyframe& k) { n.setSkew({k.value[0], k.value[1]}); }},
  {"opacity", read::number, false, [](Node& n, const Keyframe& k) { n.setOpacity(opacity(k.value[0])); }},
  {"color", read::color, false, [](Node& n, const Keyframe& k) { n.setColor({opacity(k.value[0]), opacity(k.value[1]), opacity(k.value[2])}); }},
  {"visible", read::flag, true, [](Node& n, const Keyframe& k) { n.setVisible(k.value[0] != 0); }},
  {"frame", read::text, true, showFrame},
};

}

const NodeType* NodeType::find(std::string_view tag) {
  for (const NodeType& type : types())
    if (type.tag == tag) return &type;
  return nullptr;
}

// Finds the common attributes too, as with() has already put them into the list of each type.
const Attribute* NodeType::attribute(std::string_view name) const { return named(attributes, name); }
const KeyedValue* KeyedValue::find(std::string_view name) { return named(keyed, name); }

}
