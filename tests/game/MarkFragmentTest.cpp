/*
 * Checks how the mark fragments follow a server reply, single rewards and a reply without any. A
 * reply replaces the whole list, rewards add one to it, and a missing root changes nothing.
 */
#include "SampleData.h"
#include "gameobj/MarkFragments.h"
#include "utils/XmlReader.h"

namespace {

struct MarkFragments : SampleData {
  CPlayerMarkFragmentsMgr fragments;
};

TEST_F(MarkFragments, FollowTheServerAndRewards) {
  // Id 12 comes twice and the later count of 3 holds, so one reward makes it 4. Id 14 is already
  // at the largest int and must stay there instead of wrapping.
  fragments.dravik_InitPlayerMarksFromXMl(XmlReply(R"(<r><chiplist><chip><id>11</id><count>1</count></chip>
    <chip><id>12</id><count>9</count></chip><chip><id>12</id><count>3</count></chip>
    <chip><id>14</id><count>2147483647</count></chip></chiplist>
    <markmerge><mark><id>2</id><resttime>1</resttime></mark></markmerge></r>)").root());
  fragments.dravik_AddFragment(12);
  fragments.dravik_AddFragment(13);
  fragments.dravik_AddFragment(14);
  CPlayerMarkFragment* held = fragments.dravik_GetFragment(12);
  EXPECT_EQ(held->dravik_GetCount(), 4);
  EXPECT_EQ(fragments.dravik_GetFragment(13)->dravik_GetCount(), 1);
  EXPECT_EQ(fragments.dravik_GetFragment(14)->dravik_GetCount(), 2147483647);
  EXPECT_EQ(fragments.dravik_GetMergeMark(2)->dravik_DecRestTime(), 0);
  // The rest time went from 1 to 0 and must not fall below.
  EXPECT_EQ(fragments.dravik_GetMergeMark(2)->dravik_DecRestTime(), 0);

  fragments.dravik_InitPlayerMarksFromXMl(nullptr);
  EXPECT_EQ(fragments.dravik_GetFragment(12), held);
  fragments.dravik_InitPlayerMarksFromXMl(XmlReply("<r/>").root());
  EXPECT_EQ(fragments.dravik_GetFragment(12), nullptr);
  EXPECT_EQ(held->dravik_GetMark()->dravik_GetName(), tableRow<Struct_Markinfo>(12).m_markname) << "views may still show it";
}

}
