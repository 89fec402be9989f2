-- Where players buy gold.
local dialogs = require "dialogs"
dialogs.list("充值", dialogs.rows("Struct_Iapiteminfo", function(pack)
  return {name = pack.m_goldnum .. "元宝", text = pack.m_itemdesc, value = "¥" .. pack.m_needmoney, pack = pack}
end), function(row)
  local pack = row.pack
  PayHelperForLua:goldPay(string.format("%.2f", pack.m_needmoney), tostring(CNetUser:instance():GetPayID()), pack.m_itemdesc,
                          tostring(pack.m_id), "0", "", function() end)
end)
