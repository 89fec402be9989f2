-- What the activities page offers, in this order: the script that fills it, its button, and how much waits there.
return {
  {name = "loginPackActivity", icon = "activity_login"},
  {name = "upradePackActivity", icon = "activity_gift"},
  {name = "business_proxy/sevenDay_business", icon = "activity_flower"},
  {name = "business_proxy/growthfund_b", icon = "activity_pay"},
  {
    name = "lotteryActivity", icon = "activity_lottery",  -- the game has it built in
    news = function(player) return player:GetLotteryProgress() > 0 and 1 or 0 end,
  },
  {name = "prizesActivity", icon = "activity_box"},
  {name = "taskActivity", icon = "activity_letter"},
}
