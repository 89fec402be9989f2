-- Activities fill the content of the page that shows them.
local dialogs, player = require "dialogs", CPlayerDataMgr:instance()
local content = GetActivityView():GetNodeContent()
dialogs.guest(content, "ninja_55")
dialogs.fill(content, {
  {sign = "sign_login", name = "连续登录", text = "每天都来檐雨镇走走。", value = player:GetContinueLoginDays() + 1 .. "天"},
  {sign = "sign_sevenday", name = "累计登录", text = "风铃记得你每一次到来。", value = player:GetTotalLoginDay() .. "天"},
})
