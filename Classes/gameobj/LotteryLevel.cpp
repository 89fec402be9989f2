#include "gameobj/LotteryLevel.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"

LotteryLevel LotteryLevel::next() {
  const int count = rowCount<Struct_Wealthactivity>(), progress = CPlayerDataMgr::get().dravik_GetLotteryProgress();
  const int id = progress > 0 ? progress : count + 1;  // -1 after the last one, 0 until a script has told it
  const auto row = tableRow<Struct_Wealthactivity>(id);
  return {id, count - id + 1, int(row.m_needgold), int(row.m_minget)};
}
