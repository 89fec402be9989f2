local signs = {["面馆"] = "sign_noodles", ["印记"] = "sign_plunder", ["国战"] = "sign_war", ["转生"] = "sign_reincarnation"}

-- Called while the home page is still opening. Whom the guide leads on has no time for news.
function showInGameNoticeView()
  local guide = CUserGuideManager:instance()
  if guide and guide:CheckUserGuide() then return end
  local dialogs = require "dialogs"
  dialogs.list("公告", dialogs.rows("Struct_Sysnotice", function(notice)
    local title, text = notice.m_noticecontent:match("^(.-)：(.*)$")
    return {sign = signs[title] or "sign_notice", name = title or "檐雨镇", text = text or notice.m_noticecontent}
  end), nil, GetMainMenu():GetModelLayer())
end
