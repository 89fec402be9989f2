-- What the next levels bring.
local dialogs, level = require "dialogs", CPlayerDataMgr:instance():GetPlayerInfoData().m_level
dialogs.fill(GetActivityView():GetNodeContent(), dialogs.rows("Struct_Functionconfig", function(feature)
  if feature.m_needlevel <= level then return end
  return {name = feature.m_funcname, text = feature.m_tipinfo, value = feature.m_needlevel .. "级"}
end))
