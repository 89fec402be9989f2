require("dialogs").fill(GetActivityView():GetNodeContent(), require "dailyTasks")
