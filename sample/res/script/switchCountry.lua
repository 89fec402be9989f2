function ShowSwitchCountryDialog() require("dialogs").message("迁国", "五国的关口都还闭着，尚不能迁国。\n关门一开，哪里都去得。") end
