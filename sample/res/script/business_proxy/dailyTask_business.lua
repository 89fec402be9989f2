require("dialogs").list("每日任务", require "dailyTasks")
