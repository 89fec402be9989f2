function useItemHandler() require("dialogs").message("道具", "这件道具会在需要的地方自动使用。") end
