-- Runs whenever the activities may have changed.
local activities = require "activities"

function readActivityNewsData()
  local player, news = CPlayerDataMgr:instance(), 0
  for _, activity in ipairs(activities) do
    local count = activity.news and activity.news(player) or 0
    player:SetActivityNews(activity.icon, count)
    news = news + count
  end
  player:SetActivityNewsNum(news)
end

-- After the player has gained a level that brings a gift.
function createStageGiftLayer()
  local level = CPlayerDataMgr:instance():GetPlayerInfoData().m_level
  require("dialogs").message("升级礼包", "恭喜升到" .. level .. "级！\n礼包已放入领奖中心。")
end

readActivityNewsData()
