-- What can be done each day, as rows of a list.
local signs = {"round", "fight", "plunder", "arena", "tower", "tree", "noodles"}  -- by type
return require("dialogs").rows("Struct_Dailytask_Info", function(task)
  if task.m_dailytask_onoff == 0 then return end
  return {sign = "sign_" .. (signs[task.m_dailytask_type] or "task"), name = task.m_dailytask_name, text = task.m_dailytask_title .. "×" .. task.m_dailytask_value1}
end)
