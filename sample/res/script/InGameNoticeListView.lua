-- Called while the home page is still opening.
function showInGameNoticeView()
  local dialogs = require "dialogs"
  dialogs.list("公告", dialogs.rows("Struct_Sysnotice", function(notice)
    return {name = "檐雨镇", text = notice.m_noticecontent}
  end), nil, GetMainMenu():GetModelLayer())
end
