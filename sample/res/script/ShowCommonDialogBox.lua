function showDialogBoxForActiveTeam()
  require("dialogs").message("队伍说明", "第一队伍和第二队伍中，打勾的出战：\n进攻和防守都由它上场。")
end
