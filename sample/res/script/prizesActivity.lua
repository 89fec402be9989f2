-- What the wheel holds; a tap shows all of it as cards.
local dialogs = require "dialogs"
local prizes = dialogs.rows("Struct_Wheelconfig", function(prize)
  return {name = prize.m_wheel_name, text = "转动轮盘就有机会获得，点击查看全部奖品。", value = prize.m_wheel_percent .. "%",
          sign = prize.m_wheel_icon, sheet = "props/" .. prize.m_wheel_icon .. ".plist", icon = prize.m_wheel_icon, drop = prize.m_wheel_drop}
end)

dialogs.fill(GetActivityView():GetNodeContent(), prizes, function()
  local dialog = CRouletteTurnResultDialogView:create()
  for _, prize in ipairs(prizes) do
    local item = ItemDataInfo()
    CGameObjElement:GetItemInfoByDropid(prize.drop, item)
    item.name, item.icon, item.dropid = prize.name, prize.icon, prize.drop
    dialog:PushAward(item)
  end
  GetMainMenu():AddDialog(dialog)
  dialog:startRun()
end)
