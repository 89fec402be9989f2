/*
 * Checks the xml module in a bare Lua state, without an application. One script loads a file,
 * parses broken and very deep documents and encodes text; a failed assert ends it with a message
 * that the test prints.
 */
#include "TestFolder.h"
#include "engine/base/Log.h"
#include "engine/script/XmlModule.h"
#include <gtest/gtest.h>
#include <lua.hpp>

TEST(XmlModule, ReadsAndEncodes) {
  TestFolder folder;
  // The text and the two b elements make three children, as the comment is not counted. &#24525;
  // is the character 忍.
  folder.write("list.xml", "<?xml version='1.0'?><list id='7'>hi <b n='&amp;&#24525;'/><!-- no --><b/></list>");
  lua_State* L = luaL_newstate();
  luaL_openlibs(L);
  engine::openXmlModule(L);
  EXPECT_EQ(lua_gettop(L), 0);
  engine::setLogSink([](auto&) {});
  // After 100000 closing tags come 200000 opening ones, so subtracting the closers would still
  // leave 100000 levels. A depth of 200 must parse.
  const char* script = R"(
    local list = assert(xml.load("list.xml"))
    assert(list.name == "list" and list.attributes.id == "7" and #list == 3)
    assert(list[1]:match("hi") and list[2].name == "b" and list[2].attributes.n == "&忍" and next(list[3].attributes) == nil)
    for _, broken in ipairs{"", "<a", "<a></b>", "text"} do
      local element, message = xml.parse(broken)
      assert(element == nil and type(message) == "string", broken)
    end
    local depth = 100000                 -- none of these may exhaust the parser's stack
    for _, before in ipairs{"", ("</a>"):rep(depth), "<?xml version='><!--'?>", "<?xml version><!--\"?>", "<!-- > --><a b='>\"'>"} do
      for _, level in ipairs{"<a>", "<a b='/>'>", "<a>'<!-- </a> --><![CDATA[</a>]]>"} do
        assert(xml.parse(before .. level:rep(2 * depth)) == nil)
      end
    end
    assert(xml.parse(("<a>"):rep(200) .. ("</a>"):rep(200)).name == "a")
    assert(xml.load("missing.xml") == nil and not pcall(xml.load))
    local text = [[<a href="x">&#x41;'</a>]]
    assert(xml.eval("<t v='" .. xml.encode(text) .. "'/>").attributes.v == text)
  )";
  EXPECT_EQ(luaL_dostring(L, script), 0) << lua_tostring(L, -1);
  engine::setLogSink(nullptr);
  lua_close(L);
}
