-- Activities fill the content of the page that shows them.
local dialogs, player = require "dialogs", CPlayerDataMgr:instance()
local days = player:GetContinueLoginDays()
dialogs.fill(GetActivityView():GetNodeContent(), {
  {name = "连续登录", text = "每天都来檐雨镇走走。", value = days .. "天"},
  {name = "累计登录", text = "风铃记得你每一次到来。", value = player:GetTotalLoginDay() .. "天"},
})
