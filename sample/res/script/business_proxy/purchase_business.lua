-- Where players buy gold.
local dialogs = require "dialogs"
local function buy(pack)
  PayHelperForLua:goldPay(string.format("%.2f", pack.m_needmoney), tostring(CNetUser:instance():GetPayID()), pack.m_itemdesc,
                          tostring(pack.m_id), "0", "", function() end)
end
dialogs.list("充值", dialogs.rows("Struct_Iapiteminfo", function(pack)
  return {layout = "store/PurchaseItemView", buy = function() buy(pack) end,
          labels = {label_getgold = pack.m_goldnum, label_extragold = pack.m_freegoldnum, label_rmb = pack.m_needmoney}}
end), function(row) row.buy() end)
