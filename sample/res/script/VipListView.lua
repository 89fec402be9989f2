-- The privileges of each VIP level, in the shop's place for goods.
function InitVipListView(page)
  local dialogs, level = require "dialogs", CPlayerDataMgr:instance():GetVipLevel()
  dialogs.fill(page:getNode("node_tablecontent"), dialogs.rows("Struct_Vipinfo", function(vip)
    local own = vip.m_id - 1 == level
    return {sign = "sign_vip", name = "VIP " .. vip.m_id - 1, text = vip.m_vip_fun1_info .. "\n" .. vip.m_vip_fun2_info, value = own and "当前" or nil}
  end))
end
