/*
 * Loads a message and its flag from the settings, saves them when the flag is set, and moves the
 * text leftwards across a strip. scrollIn hangs this node into the strip and schedules scroll(),
 * which shifts the label by one unit a call and cuts it to the visible part. A text from setText
 * is saved by the next setFlag and appears with the next scrollIn.
 */
#include "scene/menu/MenuHorn.h"
#include "engine/platform/Xml.h"
#include "engine/scene/TtfLabel.h"
#include "network/files/CommonFileManager.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <tinyxml.h>

static constexpr const char* kHorn = "horn";
static constexpr const char* kInfo = "horninfo";

MenuHorn::MenuHorn() {
  CCommonFileManager& settings = CCommonFileManager::get();
  const XmlElement saved = XmlElement(settings.ReadConfig(kHorn)).child(kInfo);
  m_text = saved.attribute("info").text();
  m_flag = saved.attribute("flag").text();
  settings.CloseFile();
}

void MenuHorn::setFlag(const std::string& flag) {
  m_flag = flag;
  CCommonFileManager& settings = CCommonFileManager::get();
  TiXmlElement* horn = settings.WriteConfig(kHorn);
  if (!horn) return;
  TiXmlElement* info = horn->FirstChildElement(kInfo);
  if (!info) info = engine::addElement(*horn, kInfo);
  info->SetAttribute("info", m_text.c_str());
  info->SetAttribute("flag", m_flag.c_str());
  settings.SaveFile();
  settings.CloseFile();
}

static std::string spaced(const std::string& text) {
  std::string result;
  // Each bar becomes a gap of 14 spaces, so "a|b" grows to 16 characters.
  for (const char c : text) c == '|' ? result.append(14, ' ') : result += c;
  return result;
}

void MenuHorn::scrollIn(engine::Node* strip) {
  // The old parent may hold the last reference, so this one keeps the node alive until it has been
  // added to the new strip.
  const engine::Ref<MenuHorn> self(this);
  removeFromParent();
  removeAllChildren();
  if (!strip) return;
  setContentSize(strip->contentSize());
  m_x = contentSize().width;
  engine::TtfLabel* label = engine::TtfLabel::create(spaced(m_text), "Arial", 24);
  label->setColor({210, 160, 110});
  label->setAnchor({0, 0});
  label->setPosition({m_x, 0});
  addChild(label);
  m_label = label;
  strip->addChild(this);
  schedule(&MenuHorn::scroll, 0.01f);
}

// Only what lies within the strip is drawn.
void MenuHorn::scroll(float) {
  if (!m_label) return;
  const engine::Size room = contentSize(), text = m_label->textureSize();
  if (--m_x < -text.width) m_x = room.width;
  // In a strip of 400 a text of 600 at m_x = -50 shows its part from 50 to 450, drawn at 0. At m_x
  // = 300 it shows 0 to 100, drawn at 300. The inner max keeps the upper bound from falling below
  // the lower one, as std::clamp requires.
  const float from = std::max(0.f, -m_x), to = std::clamp(room.width - m_x, from, std::max(from, text.width));
  m_label->setTextureRect({{from, 0}, {to - from, std::min(room.height, text.height)}});
  m_label->setPosition({std::max(0.f, m_x), 0});
}
