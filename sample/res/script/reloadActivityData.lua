-- Runs whenever the activities may have changed.
local popup, pages = require "activities", require "activityPages"

ClearActivityName()
for _, page in ipairs(pages) do PushActivityName(page.name, page.icon) end

function readActivityNewsData()
  local player, news = CPlayerDataMgr:instance(), 0
  for _, activities in ipairs {popup, pages} do
    for _, activity in ipairs(activities) do
      local count = activity.news and activity.news(player) or 0
      player:SetActivityNews(activity.icon, count)
      if activities == popup then news = news + count end
    end
  end
  player:SetActivityNewsNum(news)
end

-- What only the server knows: the days of play, and how far the player is in the gold lottery.
local function askServer(tries)
  local user = CNetUser:instance()
  local asked = user:GetUserID()
  local request = HttpRequest:create(GetAeraURL() .. "/kv_r_activity", true)
  request:setBody(("Cmd=9100&Uid=%s&Session=%s&ServerID=%s"):format(user:GetUserID(), user:GetSessionID(), user:GetAreaID()))
  request:setReply(function(_, response)
    local lottery, days, row = response:body():match('lottery="(%-?%d+)" days="(%d+)" row="(%d+)"')
    if user:GetUserID() ~= asked then return end         -- somebody else has logged in
    if lottery then
      local player = CPlayerDataMgr:instance()
      player:SetLotteryProgress(tonumber(lottery))
      player:SetTotalLoginDay(tonumber(days))
      player:SetContinueLoginDays(tonumber(row))
      readActivityNewsData()
    elseif tries > 1 then
      askServer(tries - 1)
    end
  end)
  HttpClient:get():send(request)
end

-- After the player has gained a level that brings a gift.
function createStageGiftLayer()
  local level = CPlayerDataMgr:instance():GetPlayerInfoData().m_level
  require("dialogs").message("升级礼包", "恭喜升到" .. level .. "级！\n礼包已放入领奖中心。")
end

readActivityNewsData()
askServer(3)
