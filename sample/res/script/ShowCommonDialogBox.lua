function showDialogBoxForActiveTeam()
  require("dialogs").message("队伍说明", "进攻队伍用于闯关和挑战他人，\n防守队伍在别人挑战你时出战。")
end
