/*
 * Checks that the XML and JSON readers turn damaged, missing or oversized input into a fallback or
 * the nearest value in range, so that callers can follow a path through a reply without testing
 * every step. A reply counts as succeeded when it is complete and carries the code 0; otherwise
 * its code number is the server's, or -1 when none can be read.
 */
#include "utils/JsonReader.h"
#include "utils/XmlReader.h"
#include <climits>
#include <gtest/gtest.h>

TEST(XmlReader, ReadsMissingAndDamagedValuesAsTheFallback) {
  const XmlReply reply("<KOVARIS code='0'><gold> 70 left</gold><exp>99999999999</exp><soul/><nick>火&amp;影</nick><rate>0.25</rate>"
                       "<list><svr id='3'/><other/><svr id='-99999999999999999999'/><svr/></list></KOVARIS>");
  ASSERT_TRUE(reply.succeeded());
  const XmlElement root = reply.root();
  // Leading blanks and trailing words don't matter: " 70 left" reads as 70.
  EXPECT_EQ(root.child("gold").number(), 70);
  // 99999999999 doesn't fit an int and is held at the largest one instead of wrapping round; the
  // next line reads it whole as 64 bits.
  EXPECT_EQ(root.child("exp").number(), INT_MAX);
  EXPECT_EQ(root.child("exp").number<int64_t>(), 99999999999);
  EXPECT_EQ(root.child("soul").number(5), 5);
  EXPECT_EQ(root.child("nick").text(), "火&影");
  EXPECT_EQ(root.child("nick").number(4), 4);
  EXPECT_EQ(root.child("rate").number<float>(), 0.25f);
  EXPECT_EQ(root.child("no").child("such").attribute("thing").text("none"), "none");
  EXPECT_TRUE(root.child("no").children().empty());
  std::vector<int> ids;
  // The element <other/> is skipped. The three that remain show a plain id, one far below the
  // range, held at INT_MIN, and a missing one, which takes the fallback 9.
  for (auto& svr : root.child("list").children("svr")) ids.push_back(svr.attribute("id").number(9));
  EXPECT_EQ(ids, (std::vector<int>{3, INT_MIN, 9}));
}

TEST(XmlReader, DamagedRepliesSucceedNever) {
  std::string deep;
  // The "/>" stands inside the attribute value and closes nothing, so the elements nest a million
  // deep. A reader that recurses without a limit would run out of stack here.
  for (int i = 0; i < 1000000; ++i) deep += "<a b='/>'>";
  // A root without a code belongs to the failures too, although it is well formed.
  for (const std::string& text : {std::string(), std::string("502 Bad Gateway"), std::string("{}"), std::string("<KOVARIS code='0'><gold>7"),
                                  std::string("<KOVARIS/>"), std::string("<KOVARIS code="), std::string("<"), std::string("<!--"), deep}) {
    const XmlReply reply(text);
    EXPECT_FALSE(reply.succeeded()) << text.substr(0, 30);
    EXPECT_EQ(reply.codeNumber(), -1) << text.substr(0, 30);
  }
  EXPECT_EQ(XmlReply("<KOVARIS code='40004'/>").codeNumber(), 40004);
}

TEST(JsonReader, ReadsOtherKindsAsTheFallback) {
  const JsonDocument document(R"({"n": 3, "big": 1e300, "long": 9007199254740993, "text": "x", "yes": true, "list": [1, "2", null]})");
  const JsonValue root = document.root();
  EXPECT_EQ(root["n"].number(), 3);
  EXPECT_EQ(root["n"].text("none"), "none");
  EXPECT_EQ(root["big"].number(), INT_MAX);
  // 9007199254740993 is 2^53 + 1, which a double can't represent; the digits must not pass through
  // one on their way to int64_t.
  EXPECT_EQ(root["long"].number<int64_t>(), 9007199254740993);
  EXPECT_EQ(root["text"].number(8), 8);
  EXPECT_TRUE(root["yes"].boolean());
  EXPECT_EQ(root["text"]["deeper"]["still"].text("none"), "none");
  ASSERT_EQ(root["list"].items().size(), 3u);
  EXPECT_EQ(root["list"].items()[1].text(), "2");
  EXPECT_TRUE(root["n"].items().empty());
  // The last text opens a million arrays, which tests the depth limit as the nested elements do
  // for XML.
  for (const std::string& text : {std::string(), std::string("<KOVARIS/>"), std::string("{\"n\": "), std::string(1000000, '[')})
    EXPECT_FALSE(JsonDocument(text).root()) << text.substr(0, 30);
}
