-- The tasks of the first seven days; today's are marked.
local dialogs, today = require "dialogs", CPlayerDataMgr:instance():GetTotalLoginDay()
dialogs.fill(GetActivityView():GetNodeContent(), dialogs.rows("Struct_Sevendays_Info", function(day)
  local tasks = {}
  for i = 1, 3 do tasks[i] = DataMgr.GetDataByID("Struct_Sevendays_Quest", day["m_sevendays_quest_id" .. i]).m_spec end
  return {sign = "sign_day_" .. day.m_sevendays_num, name = "第" .. day.m_sevendays_num .. "天", text = table.concat(tasks, "，"), value = day.m_sevendays_num == today and "今天"}
end))
