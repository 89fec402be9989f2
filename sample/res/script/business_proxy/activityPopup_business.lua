-- All activities; a tap opens one.
function initactivityPopupLayer()
  local player, rows = CPlayerDataMgr:instance(), {}
  for i, activity in ipairs(require "activities") do
    rows[i] = {name = activity.name, text = activity.text, new = player:GetActivityNews(activity.icon) > 0, open = activity.open}
  end
  require("dialogs").list("活动", rows, function(row) row.open() end)
end
