-- Something has run short: offers the goods that bring it back. The small one tells which.
local goods = {
  [SMALL_COIN_ITEM_ID] = kConsumableCoin,
  [SMALL_ENERGY_ITEM_ID] = kConsumableEnergy,
  [SMALL_PK_ENERGY_ITEM_ID] = kConsumablePkEnergy,
}

function ShowCommonBuyItemDialog(_, small)
  local function nothing() end
  if not CTradeMgr:instance():ShowBuyDialogForLua(goods[small], nothing, nothing) then
    require("dialogs").message("商店", "货架还空着，请稍后再来。")
  end
end
