/*
 * Gives scripts the module "xml", which turns XML into nested Lua tables and escapes text for XML.
 * Text from a string or a file goes to pushDocument, which parses it and lets pushElement walk the
 * tree. The tree may end with that call, because Lua copies the strings. A failed read or parse
 * answers nil and a message and raises no error.
 */
#include "XmlModule.h"
#include "engine/base/Text.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include <lua.hpp>
#include <tinyxml.h>

namespace engine {

// An element is {name = "...", attributes = {...}, child, ...}; a child is an element or a text.
static bool pushElement(lua_State* L, const TiXmlElement* element) {
  // A level has up to three values on the stack: its table, the attributes and a string. Parents'
  // tables stay below, so deep nesting can reach Lua's limit.
  if (!lua_checkstack(L, 4)) return false;
  lua_newtable(L);
  lua_pushstring(L, element->Value());
  lua_setfield(L, -2, "name");
  lua_newtable(L);
  for (auto* attribute = element->FirstAttribute(); attribute; attribute = attribute->Next()) {
    lua_pushstring(L, attribute->Value());
    lua_setfield(L, -2, attribute->Name());
  }
  lua_setfield(L, -2, "attributes");
  // Skipped nodes take no index: a text, a comment and an element become 1 and 2.
  int count = 0;
  for (auto* child = element->FirstChild(); child; child = child->NextSibling()) {
    if (child->ToText()) lua_pushstring(L, child->Value());
    else if (!child->ToElement()) continue;
    else if (!pushElement(L, child->ToElement())) return false;
    lua_rawseti(L, -2, ++count);
  }
  return true;
}

static int pushFailure(lua_State* L, int top, const char* message) {
  // Also drops the tables that a failed pushElement left half built.
  lua_settop(L, top);
  lua_pushnil(L);
  lua_pushstring(L, message);
  return 2;
}

static int pushDocument(lua_State* L, const std::string& text) {
  const int top = lua_gettop(L);
  XmlDocument document;
  if (!parseXml(text, document)) return pushFailure(L, top, document.ErrorDesc());
  if (!document.RootElement()) return pushFailure(L, top, "no element");
  return pushElement(L, document.RootElement()) ? 1 : pushFailure(L, top, "nested too deeply");
}

static int parse(lua_State* L) { return pushDocument(L, luaL_checkstring(L, 1)); }

static int load(lua_State* L) {
  // Checked before the std::string exists: a Lua error may jump past its destructor.
  const char* name = luaL_checkstring(L, 1);
  std::string text;
  return Files::read(name, text) ? pushDocument(L, text) : pushFailure(L, lua_gettop(L), "cannot read the file");
}

static int encode(lua_State* L) {
  size_t length;
  const char* text = luaL_checklstring(L, 1, &length);
  const std::string out = escapeXml({text, length});
  lua_pushlstring(L, out.data(), out.size());
  return 1;
}

void openXmlModule(lua_State* L) {
  static const luaL_Reg functions[] = {{"load", load}, {"parse", parse}, {"eval", parse}, {"encode", encode}, {nullptr, nullptr}};
  luaL_register(L, "xml", functions);
  lua_pop(L, 1);
}

}
