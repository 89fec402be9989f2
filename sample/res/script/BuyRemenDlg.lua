require "CommonBuyItemDialog"

function ShowBuyRemenDlg() ShowCommonBuyItemDialog(0, SMALL_ENERGY_ITEM_ID) end
