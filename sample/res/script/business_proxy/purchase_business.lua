-- Where players buy gold.
local dialogs = require "dialogs"
dialogs.list("充值", dialogs.rows("Struct_Iapiteminfo", function(pack)
  return {name = pack.m_goldnum .. "元宝", text = pack.m_itemdesc, value = "¥" .. pack.m_needmoney}
end), function() dialogs.message("充值", "账房先生今天不在，\n请改日再来。") end)
