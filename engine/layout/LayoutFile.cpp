/*
 * Parses the XML of a layout into a LayoutFile: sheets, sequences and a tree of elements with
 * their values already read. Parser::parse() takes the sequences first and the root last, because
 * motions look up sequences by name. Each node merges its own attributes with those of the node it
 * is "like" and with defaults, while a <repeat> is unrolled on the spot into its siblings.
 * Mistakes are reported with file and line, and parsing goes on without the faulty piece, so the
 * result may be partial or empty but is still a LayoutFile.
 */
#include "LayoutFile.h"
#include "engine/base/Log.h"
#include "engine/layout/NameCheck.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include <algorithm>
#include <map>
#include <sstream>
#include <tinyxml.h>

namespace engine {

namespace {

constexpr int kMostNodes = 10000;        // of one file, repeated ones included

using Texts = std::vector<std::pair<std::string, std::string>>;  // attributes by name

const std::string* find(const Texts& texts, std::string_view name) {
  const auto found = std::find_if(texts.begin(), texts.end(), [&](auto& text) { return text.first == name; });
  return found == texts.end() ? nullptr : &found->second;
}

// Parts made only of spaces are dropped, so a double space or a trailing semicolon adds nothing.
// Kept parts are not trimmed.
std::vector<std::string> split(const std::string& text, char separator) {
  std::vector<std::string> parts;
  std::istringstream list(text);
  for (std::string part; std::getline(list, part, separator);)
    if (part.find_first_not_of(' ') != std::string::npos) parts.push_back(part);
  return parts;
}

// Adds `way` several times to the first two numbers and to their shares alike, so a step given as
// a share grows with the round too. A step of 10,5 taken 3 times moves by 30,15.
static void move(LayoutValue& place, const LayoutValue& way, float times = 1) {
  for (int i : {0, 1}) place.number[i] += way.number[i] * times, place.share[i] += way.share[i] * times;
}

class Parser {
public:
  Parser(const std::string& file, LayoutFile& out) : m_file(file), m_out(out) {}
  void parse(const TiXmlElement& layout);

private:
  using Element = LayoutFile::Element;
  struct Round { std::string number; LayoutValue shift; };  // of the <repeat> around, if any

  void report(const TiXmlElement& at, const char* problem, const std::string& what) const {
    mistake("%s:%d: %s \"%s\" of <%s>", m_file.c_str(), at.Row(), problem, what.c_str(), at.Value());
  }
  bool full(const TiXmlElement& at);     // counts one more
  bool read(const TiXmlElement& at, const char* name, read::Reader, const std::string& text, LayoutValue&) const;
  static bool readDefault(const Texts& defaults, const Attribute&, LayoutValue&);
  float number(const TiXmlElement& at, const Texts&, const char* name, float otherwise) const;
  Texts texts(const TiXmlElement&, const Round&) const;
  void inherit(const TiXmlElement&, Texts&) const;
  void only(const TiXmlElement&, const Texts&, std::initializer_list<std::string_view> known) const;

  void sequence(const TiXmlElement&);
  void cue(const TiXmlElement&, LayoutFile::Sequence&);
  void element(const TiXmlElement&, const Round&, std::vector<Element>& siblings);
  void attributes(const TiXmlElement&, const Round&, Element&);
  void inside(const TiXmlElement&, const Round&, Element&);
  void repeat(const TiXmlElement&, const Round&, std::vector<Element>& siblings);
  void motion(const TiXmlElement&, const Round&, Element&);
  LayoutFile::Course course(const TiXmlElement&, const KeyedValue&, const std::string& keys, const LayoutValue& shift) const;

  // Both are borrowed from the caller and have to outlive the parser.
  const std::string& m_file;
  LayoutFile& m_out;
  Texts m_defaults;                      // of the whole file, by "tag attribute"
  std::map<std::string, Texts> m_named;  // for "like"
  std::vector<bool> m_openEnd;           // sequences that last until their last key
  int m_nodes = 0;
};

bool Parser::read(const TiXmlElement& at, const char* name, read::Reader reader, const std::string& text, LayoutValue& value) const {
  if (reader(text.c_str(), value)) return true;
  report(at, "cannot read", std::string(name) + "=" + text);
  return false;
}

// Tries the defaults of that name in their order and stops at the first one that can be read, so
// the file's own default goes before that of the node type.
bool Parser::readDefault(const Texts& defaults, const Attribute& attribute, LayoutValue& value) {
  return std::any_of(defaults.begin(), defaults.end(), [&](auto& usual) {
    value = {};                          // an unreadable text may have been read in part
    return usual.first == attribute.name && attribute.read(usual.second.c_str(), value);
  });
}

// A missing attribute gives `otherwise` silently, an unreadable one gives it after a report.
float Parser::number(const TiXmlElement& at, const Texts& texts, const char* name, float otherwise) const {
  const std::string* text = find(texts, name);
  LayoutValue value;
  return text && read(at, name, read::number, *text, value) ? value.number[0] : otherwise;
}

bool Parser::full(const TiXmlElement& at) {
  // The test for equality reports once, at number 10001; the count goes on, and each later call
  // answers true without another message.
  if (++m_nodes == kMostNodes + 1) mistake("%s:%d: too many nodes", m_file.c_str(), at.Row());
  return m_nodes > kMostNodes;
}

Texts Parser::texts(const TiXmlElement& element, const Round& round) const {
  Texts texts;
  for (auto* attribute = element.FirstAttribute(); attribute; attribute = attribute->Next()) {
    std::string text = attribute->ValueStr();
    // Goes on behind the inserted number, so that is not searched again. In round 3, "star{i}"
    // becomes "star3"; outside a <repeat> the number is empty and "{i}" stays as written.
    for (size_t at = 0; !round.number.empty() && (at = text.find("{i}", at)) != std::string::npos; at += round.number.size())
      text.replace(at, 3, round.number);
    texts.emplace_back(attribute->Name(), std::move(text));
  }
  return texts;
}

void Parser::only(const TiXmlElement& element, const Texts& texts, std::initializer_list<std::string_view> known) const {
  for (auto& text : texts)
    if (std::find(known.begin(), known.end(), text.first) == known.end()) report(element, "unknown attribute", text.first);
}

// ---- the file and its sequences

void Parser::parse(const TiXmlElement& layout) {
  const Texts own = texts(layout, {});
  only(layout, own, {"sheets", "script", "ttf", "bmf", "color"});
  if (const std::string* sheets = find(own, "sheets")) m_out.sheets = split(*sheets, ' ');
  const std::string* script = find(own, "script");
  m_out.scripted = script && *script == "yes";
  // These become defaults under "tag attribute"; one "ttf" on the layout serves both labels and
  // button titles.
  static constexpr struct { const char *name, *use; } defaults[] = {
    {"ttf", "ttf font"}, {"ttf", "button titleFont"}, {"bmf", "bmf font"}, {"color", "ttf color"}};
  for (auto& [name, use] : defaults)
    if (const std::string* text = find(own, name)) m_defaults.emplace_back(use, *text);

  // The root is only remembered here and read after the loop, so a sequence may stand behind it in
  // the file and still be found by its motions.
  const TiXmlElement* root = nullptr;
  for (auto* child = layout.FirstChildElement(); child; child = child->NextSiblingElement()) {
    if (child->ValueStr() == "sequence") sequence(*child);
    else if (!root) root = child;
    else report(*child, "second root", child->ValueStr());
  }
  std::vector<Element> roots;
  if (root) element(*root, {}, roots);
  // A <repeat> as root can yield several nodes, of which the first is kept. An unknown tag yields
  // none and leaves the layout without a root.
  if (!roots.empty()) m_out.root = std::make_unique<Element>(std::move(roots.front()));
}

void Parser::sequence(const TiXmlElement& from) {
  const Texts own = texts(from, {});
  only(from, own, {"name", "length", "next", "auto"});
  const auto text = [&](const char* name) { return find(own, name) ? *find(own, name) : ""; };
  LayoutFile::Sequence sequence{text("name"), text("next"), std::max(number(from, own, "length", 0), 0.0f), {}};
  // When several sequences are marked, the last one is started.
  if (text("auto") == "yes") m_out.first = sequence.name;
  // Pushed once for each sequence, so the index matches that in m_out.sequences; motion() relies
  // on this.
  m_openEnd.push_back(!find(own, "length"));
  for (auto* child = from.FirstChildElement(); child; child = child->NextSiblingElement()) cue(*child, sequence);
  // Stable, so cues of the same time keep the order in which they are written.
  std::stable_sort(sequence.cues.begin(), sequence.cues.end(), [](auto& a, auto& b) { return a.time < b.time; });
  // With no written length the last cue sets it for now; motion() extends it when a key comes
  // later.
  if (m_openEnd.back() && !sequence.cues.empty()) sequence.length = std::max(sequence.cues.back().time, 0.0f);
  m_out.sequences.push_back(std::move(sequence));
}

void Parser::cue(const TiXmlElement& from, LayoutFile::Sequence& sequence) {
  const Texts own = texts(from, {});
  const bool call = from.ValueStr() == "call";
  if (!call && from.ValueStr() != "sound") return report(from, "unknown key", from.ValueStr());
  only(from, own, {"at", call ? "name" : "id"});
  const std::string* name = call ? find(own, "name") : nullptr;
  sequence.cues.push_back({number(from, own, "at", 0), name ? *name : "", int(number(from, own, "id", 0))});
}

// ---- nodes

void Parser::inherit(const TiXmlElement& from, Texts& texts) const {
  const std::string* like = find(texts, "like");
  if (!like) return;
  const auto model = m_named.find(*like);
  if (model == m_named.end()) return report(from, "no earlier node", *like);
  // Growing `texts` may move its contents, so `like` must not be used from here on.
  for (auto& text : Texts(model->second))
    if (!find(texts, text.first)) texts.push_back(text);
}

void Parser::element(const TiXmlElement& from, const Round& round, std::vector<Element>& siblings) {
  // A <repeat> makes no node of its own; its children land directly among these siblings.
  if (from.ValueStr() == "repeat") return repeat(from, round, siblings);
  Element element;
  element.type = NodeType::find(from.ValueStr());
  if (!element.type) return mistake("%s:%d: unknown tag <%s>", m_file.c_str(), from.Row(), from.Value());
  // Once the limit is reached, the node is left out together with its children.
  if (full(from)) return;
  element.line = from.Row();
  attributes(from, round, element);
  inside(from, round, element);
  siblings.push_back(std::move(element));
}

void Parser::attributes(const TiXmlElement& from, const Round& round, Element& element) {
  Texts all = texts(from, round);
  // Texts before this index were written on the node itself. Later ones are inherited or defaults
  // and may not suit this tag, so they are skipped without a report.
  const size_t own = all.size();
  inherit(from, all);
  if (const std::string* name = find(all, "name")) {
    element.named = true;
    element.name = *name;
    nameCheck::written(m_file, *name, from.Row());
    // Stored after inheriting but before the defaults are added, so a node of another type that is
    // "like" this one gets its own defaults. A later node of the same name replaces the model.
    Texts& model = m_named[*name] = all;
    model.erase(std::remove_if(model.begin(), model.end(), [](auto& text) { return text.first == "name" || text.first == "like"; }), model.end());
  }
  const std::string* target = find(all, "target");
  element.forRoot = target && *target == "root";

  Texts defaults;                        // the file's own come first
  // The space ends the tag, so a default for one tag does not match a longer tag that starts the
  // same way. With "ttf font", a <ttf> gets a default for "font".
  const std::string tag = from.ValueStr() + " ";
  for (auto& [use, text] : m_defaults)
    if (use.compare(0, tag.size(), tag) == 0) defaults.emplace_back(use.substr(tag.size()), text);
  defaults.insert(defaults.end(), element.type->defaults.begin(), element.type->defaults.end());
  // Inside a <repeat> a node needs some position for the shift to act on, or nodes without "pos"
  // would stay where they are.
  if (!round.number.empty()) defaults.emplace_back("pos", "0,0");
  for (auto& each : defaults)
    if (!find(all, each.first)) all.push_back(each);

  for (size_t i = 0; i < all.size(); ++i) {
    auto& [name, text] = all[i];
    if (name == "name" || name == "like" || name == "target") continue;
    const Attribute* attribute = element.type->attribute(name);
    LayoutValue value;
    if (!attribute && i < own) report(from, "unknown attribute", name);
    if (!attribute) continue;
    // An unreadable text is reported and replaced by a default; without a readable default the
    // attribute is left out.
    if (!read(from, attribute->name, attribute->read, text, value) && !readDefault(defaults, *attribute, value)) continue;
    if (name == "pos") move(value, round.shift);
    element.values.emplace_back(attribute, std::move(value));
  }
  // Orders by the address of the attribute, not by the order in the XML. Attributes that lie in
  // one array are therefore applied in the order of that array.
  std::sort(element.values.begin(), element.values.end(), [](auto& a, auto& b) { return a.first < b.first; });
}

// Children keep the number of the round but start with no shift, because their parent has already
// been moved. Motions belong to the node itself and get the whole round.
void Parser::inside(const TiXmlElement& from, const Round& round, Element& element) {
  for (auto* child = from.FirstChildElement(); child; child = child->NextSiblingElement()) {
    if (child->ValueStr() == "anim") motion(*child, round, element);
    else this->element(*child, {round.number, {}}, element.children);
  }
}

// Rounds can be nested: the shift adds to that of the outer round, while "{i}" in the children
// means the inner number. With from 1, n 3 and step 10,0 the numbers are 1, 2, 3 and the shifts 0,
// 10, 20.
void Parser::repeat(const TiXmlElement& from, const Round& around, std::vector<Element>& siblings) {
  const Texts own = texts(from, around);
  only(from, own, {"n", "from", "step"});
  LayoutValue step;
  if (const std::string* text = find(own, "step")) read(from, "step", read::place, *text, step);
  // The upper limit is applied before the conversion, so a huge count still fits an int. A
  // negative count gives no rounds.
  const int count = int(std::min(number(from, own, "n", 0), float(kMostNodes))), first = int(number(from, own, "from", 0));
  // Each round counts as a node itself, so a <repeat> without children runs into the limit as
  // well.
  for (int i = 0; i < count && !full(from); ++i) {
    Round round{std::to_string(first + i), around.shift};
    move(round.shift, step, float(i));
    for (auto* child = from.FirstChildElement(); child; child = child->NextSiblingElement()) element(*child, round, siblings);
  }
}

// ---- keys

void Parser::motion(const TiXmlElement& from, const Round& round, Element& element) {
  const Texts own = texts(from, round);
  const std::string* in = find(own, "in");
  auto& sequences = m_out.sequences;
  const auto found = std::find_if(sequences.begin(), sequences.end(), [&](auto& sequence) { return in && sequence.name == *in; });
  if (found == sequences.end()) return report(from, "unknown sequence", in ? *in : "");
  // Stored as an index, which LayoutBuilder uses to find its own sequence in the same place.
  LayoutFile::Motion motion{size_t(found - sequences.begin()), {}};
  for (auto& [name, text] : own) {
    if (name == "in") continue;
    const KeyedValue* what = KeyedValue::find(name);
    if (!what) {
      report(from, "unknown attribute", name);
      continue;
    }
    // Keys of "pos" move with the round like the position itself; other values are taken as
    // written.
    auto course = this->course(from, *what, text, name == "pos" ? round.shift : LayoutValue());
    if (course.keys.empty()) continue;
    // The keys are sorted by time, so the last one is the latest.
    if (m_openEnd[motion.sequence]) found->length = std::max(found->length, course.keys.back().time);
    motion.courses.push_back(std::move(course));
  }
  if (!motion.courses.empty()) element.motions.push_back(std::move(motion));
}

// "0 10,20 out; 0.5 10,80": time, value and the way to the next key.
LayoutFile::Course Parser::course(const TiXmlElement& from, const KeyedValue& what, const std::string& text, const LayoutValue& shift) const {
  static const std::map<std::string, Ease> eases = {
    {"in", Ease::In}, {"out", Ease::Out}, {"inout", Ease::InOut}, {"sineIn", Ease::SineIn}, {"sineOut", Ease::SineOut},
    {"back", Ease::BackOut}, {"bounce", Ease::Bounce}, {"elastic", Ease::Elastic}};
  LayoutFile::Course course{&what, {}};
  for (const std::string& part : split(text, ';')) {
    LayoutFile::Key key{};
    std::istringstream words(part);
    std::string value, way, rest;
    const bool timed = bool(words >> key.time);
    words >> value >> way >> rest;
    const auto ease = eases.find(way);
    // A key is refused as a whole for a missing or negative time, an unknown way, a fourth word or
    // an unreadable value; the other keys of the course stay.
    if (!timed || key.time < 0 || !rest.empty() || (ease == eases.end() && !way.empty() && way != "hold") || !what.read(value.c_str(), key.value)) {
      report(from, "cannot read key", part);
      continue;
    }
    // A value that can only hold does so whatever way is written. For others no word means linear,
    // and a word from the table above means eased.
    key.way = what.holds || way == "hold" ? Keyframe::Way::Hold : way.empty() ? Keyframe::Way::Linear : Keyframe::Way::Eased;
    if (ease != eases.end()) key.ease = ease->second;
    move(key.value, shift);
    course.keys.push_back(std::move(key));
  }
  // Keys may be written in any order; those of the same time keep theirs.
  std::stable_sort(course.keys.begin(), course.keys.end(), [](auto& a, auto& b) { return a.time < b.time; });
  return course;
}

}

std::string LayoutFile::fileName(const std::string& name) {
  static const std::string extension = ".ccbi";
  // The size is checked first, as the subtraction would wrap around for a name shorter than the
  // extension.
  const bool complete = name.size() >= extension.size() && name.compare(name.size() - extension.size(), extension.size(), extension) == 0;
  return complete ? name : name + extension;
}

// "ui/menu.ccbi" gives "menu". Without a slash rfind() returns npos, and adding 1 makes it 0, so
// the whole path is used.
std::string LayoutFile::baseName(const std::string& path) {
  const std::string file = path.substr(path.rfind('/') + 1);
  return file.substr(0, file.rfind('.'));
}

Ref<LayoutFile> LayoutFile::load(const std::string& file) {
  const Ref<Data> data = Files::read(file);
  // A missing file gives an empty layout instead of null, from which LayoutBuilder makes a plain
  // layer.
  return data ? parse(file, *data) : make<LayoutFile>();
}

Ref<LayoutFile> LayoutFile::parse(const std::string& file, const Data& data) {
  const Ref<LayoutFile> layout = make<LayoutFile>();
  layout->file = file;
  XmlDocument document;
  // The text is built with its size, so it does not depend on a closing zero byte. If the XML
  // cannot be parsed, the layout has only its file name.
  if (parseXml(file, std::string(data.bytes(), data.size()), "layout", document)) Parser(file, *layout).parse(*document.RootElement());
  return layout;
}

}
