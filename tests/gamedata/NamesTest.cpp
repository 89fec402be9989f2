/*
 * Fills the shared map of message names twice and checks its size and some ids. InitSTRINGCONST
 * adds missing names but leaves present ones alone, so an id set earlier survives.
 */
#include "strings/MessageNames.h"
#include "strings/UiTextKeys.h"
#include <gtest/gtest.h>
#include <set>

TEST(MessageNames, AreFilledOnDemandAndKeepWhatIsThere) {
  m_mapval_StringConst.clear();
  m_mapval_StringConst["STRING_PURCHASE_SUCCESS"] = 7;
  InitSTRINGCONST();
  EXPECT_EQ(m_mapval_StringConst["STRING_PURCHASE_SUCCESS"], 7);
  m_mapval_StringConst.erase("STRING_PURCHASE_SUCCESS");
  InitSTRINGCONST();
  std::set<int> ids;
  for (const auto& [name, id] : m_mapval_StringConst) ids.insert(id);
  EXPECT_EQ(m_mapval_StringConst.size(), 861u);
  // There are 7 fewer ids than names, so some names share an id and an id does not lead back to
  // one name.
  EXPECT_EQ(ids.size(), 854u);
  for (const auto& [name, id] : std::map<std::string, int>{
         {"STRING_PURCHASE_SUCCESS", 1}, {"STRING_TEXT_NORMAL_SILVER", 256}, {"STRING_TEXT_NO_RE_METARIL_3", 337},
         {"STRING_KVINFO_MSG_SETREAD", 11003}, {"STRING_SPLIT_NO_INUSING", 20005}, {"STRING_SPLIT_NO_LEVEL", 289999},
         {"STRING_KVEER_GROUP_BOSS_FIGHT_CD", 640016}, {"STRING_KVERR_NEED_TO_UPDATE_NEW_VERSION", 680009}})
    EXPECT_EQ(m_mapval_StringConst[name], id) << name;
}
