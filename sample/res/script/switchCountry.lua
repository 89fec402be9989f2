function ShowSwitchCountryDialog() require("dialogs").coming("迁国") end
