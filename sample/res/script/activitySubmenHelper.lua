-- Features that pages open by the names of these functions.
local dialogs = require "dialogs"

function showBase()
  local player = CPlayerDataMgr:instance()
  local energy, most = player:GetPlayerInfoData().m_bodyvalue, player:GetMaxBodyValue()
  local more = energy < most and "距离下一点 " .. player:GetEnergyRestTimeText() or "精神饱满，喝碗茶再出发吧！"
  dialogs.message("茶寮", "体力 " .. energy .. "/" .. most .. "\n" .. more)
end

function ShowOrgView() dialogs.coming("帮会") end
function ShowAwardCenter() dialogs.coming("领奖中心") end

-- Sets of a team: 1 by the stars of its ninjas, 2 by their levels. The one that it has is marked.
local function showSets(title, kind)
  local player = CPlayerDataMgr:instance()
  local own = player:GetTeamByIndex(player:GetPlayerInfoData().m_selectTeamId):GetSuitInfo(kind)
  dialogs.list(title, dialogs.rows("Struct_Suit_Info", function(set)
    if set.m_suit_type ~= kind then return end
    local bonus = ("攻击+%d  防御+%d  灵力+%d"):format(set.m_suit_attack_num, set.m_suit_defense_num, set.m_suit_chacra_num)
    return {name = set.m_suit_desc, text = bonus, value = set.m_id == own and "已激活" or nil}
  end))
end

function ShowColorSuitView() showSets("星级组合", 1) end
function ShowLevelSuitView() showSets("等级组合", 2) end

-- These fill a page of their own. Its button leads back to where the player came from, when that needs no more than
-- its number.
local numbered = {[E_BACKPACKVIEW] = true, [E_STOREITEMSVIEW] = true, [E_GAMEGROUPVIEW] = true}

local function page(title)
  return function()
    local menu, proxy = GetMainMenu(), CCBProxy:create()
    menu:GetActivitySubMenuView():addChild(proxy:readCCBFromFileBySize("activity/ScriptPage", menu:GetSubContentNode():contentSize()))
    proxy:getNode("label_title"):setText(title)
    local from = menu:GetCurrentSubMenuType()
    proxy:handleSelector(function() menu:ChangeToSub(numbered[from] and from or E_DEFAULTMENU) end)
  end
end

ShowBorderWarView, ShowSecretShopView, ShowMultiBattleView = page "边境战", page "神秘商店", page "组队讨伐"
ShowAttributeDanView, ShowAdvanceEquipView = page "改换属性", page "装备进阶"
ShowTrainSoulView, ShowNinjaInheritView = page "炼魂", page "忍者传承"
