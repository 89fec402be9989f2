-- What players can take part in besides the story. news(player) says how much waits for them there.
return {
  {
    sign = "sign_upgrade", name = "升级", text = "看看各个去处从几级起开放。", icon = "activity_gift",
    open = function() GetMainMenu():ChangeToActivity("upradePackActivity") end,
  },
  {
    sign = "sign_task", name = "每日任务", text = "今天可以做的事，都记在这里。", icon = "activity_daily",
    open = function() dofile(Files.fullPath("business_proxy/dailyTask_business.lua")) end,
  },
  {
    sign = "sign_round", name = "重走旧路", text = "走过的章节，换了更难的对手。", icon = "activity_hard",
    open = function() GetMainMenu():ChangeToSub(E_GAMELEVELLIST) end,
  },
  {
    sign = "sign_mora", name = "渡口猜拳", text = "和摆渡的船夫来一局。", icon = "activity_mora",
    news = function(player) return player:GetMoraOpen() end,
    open = function() require "moraView" ShowMoraView() end,
  },
  {
    sign = "sign_roulette", name = "幸运转盘", text = "转动转盘，赢取奖品和积分。", icon = "activity_wheel",
    news = function() return 0 end,
    open = function() GetMainMenu():ChangeToSub(E_ROULETTEVIEW) end,
  },
  {
    sign = "sign_treasury", name = "国库夺宝", text = "守护本国国库，去别国夺取宝物。", icon = "activity_treasury",
    open = function() GetMainMenu():ChangeToSub(E_COUNTRYTREASURE) end,
  },
  {
    sign = "sign_notice", name = "公告", text = "檐雨镇的新鲜事。", icon = "activity_notice",
    open = function() require "InGameNoticeListView" showInGameNoticeView() end,
  },
}
