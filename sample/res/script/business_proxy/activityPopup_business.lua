-- All activities; a tap opens one. The guide points to the first of them.
function initactivityPopupLayer()
  local player, home, rows = CPlayerDataMgr:instance(), GetMainMenu():GetCurrentSubMenu(), {}
  for i, activity in ipairs(require "activities") do
    rows[i] = {sign = activity.sign, name = activity.name, text = activity.text, new = player:GetActivityNews(activity.icon) > 0, open = activity.open}
  end
  local isHome = GetMainMenu():GetCurrentSubMenuType() == E_DEFAULTMENU and home.onStepNextForLua
  local list = require("dialogs").list("活动", rows, function(row)
    if isHome then home:onStepNext() end
    row.open()
  end)
  if isHome then home:onStepNextForLua(list, list:cellAtIndex(0):childByTag(100):getNode("sprite_row")) end
end
