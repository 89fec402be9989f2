-- Called while the home page is still opening. Whom the guide leads on has no time for news.
function showInGameNoticeView()
  local guide = CUserGuideManager:instance()
  if guide and guide:CheckUserGuide() then return end
  local dialogs = require "dialogs"
  dialogs.list("公告", dialogs.rows("Struct_Sysnotice", function(notice)
    local title, text = notice.m_noticecontent:match("^(.-)：(.*)$")
    return {name = title or "檐雨镇", text = text or notice.m_noticecontent}
  end), nil, GetMainMenu():GetModelLayer())
end
