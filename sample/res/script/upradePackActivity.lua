-- What each level brings. Whoever opens the page may ask for the list to begin at one of them.
local dialogs, level = require "dialogs", CPlayerDataMgr:instance():GetPlayerInfoData().m_level
local signs = {
  "tower", "plunder", [4] = "war", [5] = "arena", [6] = "noodles", [7] = "tree", [10] = "strength", [12] = "sevenday",
}
local others = {[8] = true, [11] = true, [13] = true, [22] = true}  -- a second way into the noodle house, the quiet border, hints

local features = dialogs.rows("Struct_Functionconfig", function(feature)
  if others[feature.m_id] then return end
  local isOpen = feature.m_needlevel <= level
  return {sign = "sign_" .. (signs[feature.m_id] or "upgrade"), name = feature.m_funcname, text = feature.m_tipinfo, value = isOpen and "已开放" or feature.m_needlevel .. "级", level = feature.m_needlevel}
end)
table.sort(features, function(a, b) return a.level < b.level end)

local view, list = GetActivityView()
list = dialogs.fill(view:GetNodeContent(), features, function() view:onStepNextForLua(list) end)
local first, top = GetActivityItemOffset(), list:minContainerOffset()
if first > 0 then list:setContentOffset(Point(0, math.min(top.y + (first - 1) * 132, 0))) end
view:onStepNextForLua(list)
