-- The player's gold does not suffice.
require("dialogs").ask("元宝不足", "要去充值吗？", function() GetMainMenu():ShowPurchasList() end)
