/*
 * Measures text, breaks it into lines and paints it into an RGBA picture with SDL_ttf. Measuring
 * and painting share the same steps: printable() cleans the text, fontFor() picks one font for all
 * of it, and the rim is added on both sides, so that sizes agree. paintText() first limits the
 * text to what the picture could hold, then breaks, shortens and aligns the lines and stamps each
 * one, rim before fill. Font lists and opened fonts are kept in static tables that are never
 * freed.
 */
#include "Fonts.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include <SDL_ttf.h>
#include <algorithm>
#include <cmath>
#include <map>
#include <memory>
#include <tinyxml.h>

namespace engine {

static constexpr float kLargestSide = 4096;  // of a text's picture
static const char* const kSystemFont = "/usr/share/fonts/truetype/wqy/wqy-microhei.ttc";

struct FontFile { std::string file; bool bold; };
using Chain = std::vector<FontFile>;

static std::map<std::string, Chain> readChains() {
  std::map<std::string, Chain> chains;
  XmlDocument document;
  if (Files::exists("fonts.xml") && readXml("fonts.xml", "fonts", document)) {
    for (auto* font = document.RootElement()->FirstChildElement("font"); font; font = font->NextSiblingElement("font")) {
      const char *name = font->Attribute("name"), *file = font->Attribute("file"), *bold = font->Attribute("bold");
      // Entries with the same name form one chain, tried in the order of the file.
      if (name && file) chains[name].push_back({file, bold && std::string(bold) == "yes"});
    }
  }
  // Guarantees that "*" exists, on which chainOf() relies for unknown names, and puts the system
  // font after those listed there.
  chains["*"].push_back({kSystemFont, false});
  return chains;
}

static const Chain& chainOf(const std::string& name) {
  static const auto& chains = *new std::map<std::string, Chain>(readChains());
  const auto found = chains.find(name);
  return found != chains.end() ? found->second : chains.at("*");
}

// Kept open for the whole run. One for each outline: changing it would forget all glyphs.
static TTF_Font* openFont(const FontFile& font, int size, int outline) {
  static auto& fonts = *new std::map<std::tuple<std::string, bool, int, int>, TTF_Font*>;
  static const bool ready = TTF_Init() == 0;
  const auto [entry, isNew] = fonts.try_emplace({font.file, font.bold, size, outline}, nullptr);
  // A font that failed stays in the table as null, so it is tried and reported once for each size
  // and outline.
  if (!isNew || !ready) return entry->second;
  const std::string path = Files::fullPath(font.file);
  // A name that Files does not find is taken as a path of its own, as the system font is.
  entry->second = TTF_OpenFont((path.empty() ? font.file : path).c_str(), size);
  if (!entry->second) {
    warn("no font %s: %s", font.file.c_str(), TTF_GetError());
    return nullptr;
  }
  if (font.bold) TTF_SetFontStyle(entry->second, TTF_STYLE_BOLD);
  if (outline) TTF_SetFontOutline(entry->second, outline);
  return entry->second;
}

static bool hasAll(TTF_Font* font, const std::string& text) {
  for (const uint32_t c : decodeUtf8(text))
    if (c > ' ' && !TTF_GlyphIsProvided32(font, c)) return false;
  return true;
}

static int fontSize(const TextStyle& style) { return std::clamp(int(std::lround(style.size)), 4, 200); }
static int rimWidth(const TextStyle& style) { return std::clamp(style.outlineWidth, 0, 32); }

// The whole text gets a single font: the first that has all its characters, from the style's chain
// and then from "*". If none has, the first that opened serves; null means that none did.
static TTF_Font* fontFor(const std::string& text, const TextStyle& style, int outline = 0) {
  const int size = fontSize(style);
  TTF_Font* first = nullptr;
  for (const Chain* chain : {&chainOf(style.font), &chainOf("*")}) {
    for (const FontFile& file : *chain) {
      TTF_Font* font = openFont(file, size, outline);
      if (font && hasAll(font, text)) return font;
      if (!first) first = font;
    }
  }
  return first;
}

// A broken tail is dropped, as is what no font can show.
static std::string printable(const std::string& text) {
  std::string out;
  for (const uint32_t c : decodeUtf8(text))
    if (c != 0xfffd && (c >= ' ' || c == '\n')) appendUtf8(out, c);
  return out;
}

static float widthOf(TTF_Font* font, const std::string& line) {
  int width = 0;
  if (font && !line.empty()) TTF_SizeUTF8(font, line.c_str(), &width, nullptr);
  return float(width);
}

float textWidth(const std::string& line, const TextStyle& style) {
  const std::string text = printable(line);
  return widthOf(fontFor(text, style), text) + 2 * rimWidth(style);
}

float lineHeight(const TextStyle& style) {
  TTF_Font* font = fontFor("", style);
  return font ? float(TTF_FontHeight(font) + 2 * rimWidth(style)) : style.size;
}

// Latin words stay whole; between other characters a line may end, but none begins with a closing mark.
static size_t breakPoint(const std::string& line, size_t fits) {
  static const std::string closing = "，。！？、；：）》」』”’…,.!?;:)";
  const auto wordAt = [&](size_t i) { return i < line.size() && line[i] > ' ' && !(line[i] & 0x80); };
  // Goes back from the last byte that fits to the nearest allowed place. In "hello world" with 8
  // bytes fitting, 8 and 7 lie inside a word; 6 does not, so the line is "hello " and "world"
  // follows. Before a closing mark it steps back too, so the mark takes its preceding character
  // along.
  size_t end = fits;
  while (end > 0) {
    size_t next = end;
    const uint32_t c = nextUtf8(line, next);
    const bool closes = closing.find(line.substr(end, next - end)) != std::string::npos && c != ' ';
    const bool insideWord = wordAt(end) && wordAt(end - 1);
    if (!closes && !insideWord) return end;
    end = cutUtf8(line, end - 1).size();
  }
  // A word longer than the line has no such place and is cut where the room ends.
  return fits;
}

// The part of a text that may fit a line: a character is at least one pixel wide. A server may send megabytes.
static size_t mostBytes(float width) { return 4 * size_t(width) + 4; }
static std::string within(const std::string& line, size_t at, float width) {
  return cutUtf8(line.substr(at, mostBytes(width) + 1), mostBytes(width));
}

static size_t fitting(TTF_Font* font, const std::string& line, float width) {  // at least one character
  int extent = 0, count = 0;
  TTF_MeasureUTF8(font, line.c_str(), int(width), &extent, &count);
  size_t fits = 0;
  // SDL_ttf counts characters, the callers need bytes. Taking at least one, even where none fits,
  // keeps wrap() moving forward.
  for (int i = 0; i < std::max(count, 1) && fits < line.size(); ++i) nextUtf8(line, fits);
  return fits;
}

// The limit counts all lines gathered so far, not just those of this call, so a long text stops
// early.
static void wrap(const std::string& line, float width, TTF_Font* font, size_t most, std::vector<std::string>& lines) {
  for (size_t at = 0; lines.size() < most;) {
    const std::string head = within(line, at, width);
    const bool isLast = at + head.size() == line.size();
    // Only the end of the text may be taken whole; a head that was cut off always needs a break.
    const size_t fits = isLast && widthOf(font, head) <= width ? head.size() : fitting(font, head, width);
    if (isLast && fits == head.size()) return lines.push_back(head);
    const size_t end = breakPoint(head, fits);
    lines.push_back(head.substr(0, end));
    // Blanks at the break are dropped, so the next line doesn't begin with them.
    at = std::min(line.find_first_not_of(' ', at + end), line.size());
  }
}

static std::vector<std::string> breakLines(const std::string& clean, const TextStyle& style, TTF_Font* font, size_t most) {
  std::vector<std::string> lines;
  const float width = std::min(style.box.width, kLargestSide) - 2 * rimWidth(style);
  // The "<=" gives an empty text one empty line, and "a\n" the lines "a" and "". paintText() needs
  // at least one line to find the widest.
  for (size_t start = 0; start <= clean.size() && lines.size() < most;) {
    const size_t end = std::min(clean.find('\n', start), clean.size());
    const std::string line = clean.substr(start, end - start);
    if (font && width > 0) wrap(line, width, font, most, lines);
    else lines.push_back(within(line, 0, kLargestSide));
    start = end + 1;
  }
  return lines;
}

std::vector<std::string> breakLines(const std::string& text, const TextStyle& style) {
  const std::string clean = printable(text);
  // In effect no limit: each break uses up at least one byte, so n bytes give at most n + 1 lines.
  return breakLines(clean, style, fontFor(clean, style), clean.size() + 1);
}

// Lays a colour under the mask's shape, over what is there.
static void stamp(TextPicture& picture, TTF_Font* font, const std::string& line, Color color, int x, int y) {
  using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
  const Surface mask(TTF_RenderUTF8_Blended(font, line.c_str(), {255, 255, 255, 255}), SDL_FreeSurface);
  if (!mask) return;
  const uint8_t channels[] = {color.r, color.g, color.b, 255};
  // Rows and columns that fall outside the picture are skipped, so x and y may be negative.
  for (int row = std::max(0, -y); row < mask->h && y + row < picture.height; ++row) {
    const auto* from = reinterpret_cast<const uint32_t*>(static_cast<const uint8_t*>(mask->pixels) + size_t(row) * mask->pitch);
    for (int column = std::max(0, -x); column < mask->w && x + column < picture.width; ++column) {
      const unsigned alpha = from[column] >> 24;
      if (!alpha) continue;
      uint8_t* to = &picture.rgba[(size_t(y + row) * picture.width + x + column) * 4];
      // The fourth channel is blended like the colours, which yields premultiplied pixels: red 200
      // at alpha 128 on an empty pixel becomes 100, with alpha 128. The 127 rounds to nearest.
      for (int i = 0; i < 4; ++i) to[i] = uint8_t((channels[i] * alpha + to[i] * (255 - alpha) + 127) / 255);
    }
  }
}

static int aligned(TextAlign align, float room) {
  // The room is negative when the text is larger than its box: -20 gives -10 in the middle, so
  // both sides are cut alike.
  return align == TextAlign::Start ? 0 : int(align == TextAlign::Middle ? room / 2 : room);
}

// Tells that the text goes on.
static void endWithDots(std::string& line, float width, TTF_Font* font) {
  static const std::string dots = "…";
  while (!line.empty() && widthOf(font, line + dots) > width) line = cutUtf8(line, line.size() - 1);
  line += dots;
}

TextPicture paintText(const std::string& text, const TextStyle& style) {
  TextPicture picture;
  const float tallest = style.box.height > 0 ? std::min(style.box.height, kLargestSide) : kLargestSide;
  const float widest = style.box.width > 0 ? std::min(style.box.width, kLargestSide) : kLargestSide;
  // Bounds the work before any decoding. A box of 200 x 100 at size 20 keeps (5 + 2) lines of 804
  // bytes, 5628 in all.
  const std::string clean = printable(cutUtf8(text, size_t(tallest / fontSize(style) + 2) * mostBytes(widest)));
  TTF_Font* font = fontFor(clean, style);
  TTF_Font* rim = rimWidth(style) > 0 ? fontFor(clean, style, rimWidth(style)) : nullptr;
  if (!font) return picture;
  const float line = float(TTF_FontHeight(font) + 2 * rimWidth(style));
  // What has no room is left out, so that the first lines stay readable.
  const size_t room = size_t(std::max(std::lround(tallest / line), 1L));
  // One line more than there is room for shows whether the text goes on.
  std::vector<std::string> lines = breakLines(clean, style, font, room + 1);
  if (lines.size() > room) {
    // An empty extra line, as after a final newline, brings no dots.
    const bool goesOn = !lines.back().empty();
    lines.pop_back();
    if (goesOn) endWithDots(lines.back(), widest - 2 * rimWidth(style), font);
  }
  std::vector<float> widths;
  for (const std::string& each : lines) widths.push_back(widthOf(font, each) + 2 * rimWidth(style));
  const float width = style.box.width > 0 ? style.box.width : *std::max_element(widths.begin(), widths.end());
  const float height = style.box.height > 0 ? style.box.height : line * lines.size();
  picture.width = int(std::clamp(std::ceil(width), 1.0f, kLargestSide));
  picture.height = int(std::clamp(std::ceil(height), 1.0f, kLargestSide));
  // The new bytes are zero, so the picture starts out transparent.
  picture.rgba.resize(size_t(picture.width) * picture.height * 4);
  int y = aligned(style.down, picture.height - line * lines.size());
  for (size_t i = 0; i < lines.size() && y < picture.height; ++i, y += int(line)) {
    if (lines[i].empty()) continue;
    const int x = aligned(style.across, picture.width - widths[i]);
    if (rim) stamp(picture, rim, lines[i], style.outline, x, y);
    // The rim's glyphs reach out by its width on each side, so the fill is shifted by as much to
    // lie in their middle, and painted last to stay on top.
    stamp(picture, font, lines[i], style.fill, x + rimWidth(style), y + rimWidth(style));
  }
  return picture;
}

}
