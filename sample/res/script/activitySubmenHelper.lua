-- Features that pages open by the names of these functions.
local dialogs = require "dialogs"

function showBase()
  local player = CPlayerDataMgr:instance()
  local energy, most = player:GetPlayerInfoData().m_bodyvalue, player:GetMaxBodyValue()
  local more = energy < most and "距离下一点 " .. player:GetEnergyRestTimeText() or "精神饱满，喝碗茶再出发吧！"
  dialogs.message("茶寮", "体力 " .. energy .. "/" .. most .. "\n" .. more)
end

function ShowOrgView() dialogs.message("帮会", "帮会的大堂还没有挂匾，尚未开放。\n挂匾那天，请你来喝茶！") end
function ShowAwardCenter() dialogs.message("领奖中心", "送奖的信使还在路上，尚未开放。\n你的奖励会直接放进行囊。") end

-- Sets of a team: 1 by the stars of its ninjas, 2 by their levels. The one that it has is marked.
local function showSets(title, kind)
  local player = CPlayerDataMgr:instance()
  local own = player:GetTeamByIndex(player:GetPlayerInfoData().m_selectTeamId):GetSuitInfo(kind)
  dialogs.list(title, dialogs.rows("Struct_Suit_Info", function(set)
    if set.m_suit_type ~= kind then return end
    local bonus = ("攻击+%d  防御+%d  灵力+%d"):format(set.m_suit_attack_num, set.m_suit_defense_num, set.m_suit_chacra_num)
    return {sign = kind == 1 and "sign_star" or "sign_upgrade", name = set.m_suit_desc, text = bonus, value = set.m_id == own and "已激活" or nil}
  end))
end

function ShowColorSuitView() showSets("星级组合", 1) end
function ShowLevelSuitView() showSets("等级组合", 2) end

-- Features that have not opened yet fill a page of their own, on which somebody tells why. Its button leads back to
-- where the player came from, when that needs no more than its number.
local numbered = {[E_BACKPACKVIEW] = true, [E_STOREITEMSVIEW] = true, [E_GAMEGROUPVIEW] = true}

local function closed(title, guest, text)
  return function()
    local menu, proxy = GetMainMenu(), CCBProxy:create()
    menu:GetActivitySubMenuView():addChild(proxy:readCCBFromFileBySize("activity/ScriptPage", menu:GetSubContentNode():contentSize()))
    proxy:getNode("label_title"):setText(title)
    proxy:getNode("label_text"):setText(text)
    dialogs.guest(proxy:getNode("node_guest"), guest)
    local from = menu:GetCurrentSubMenuType()
    proxy:handleSelector(function() menu:ChangeToSub(numbered[from] and from or E_DEFAULTMENU) end)
  end
end

ShowBorderWarView = closed("边境战", "ninja_27", "边境眼下风平浪静，尚未开战。\n等烽火点起来，我第一个来喊你！")
ShowSecretShopView = closed("神秘商店", "ninja_10", "货还在路上，小店尚未开张。\n下一趟驿车，我给你捎些稀罕的来！")
ShowMultiBattleView = closed("演武场", "ninja_25", "组队讨伐的告示尚未贴出来。\n先把队伍练好，到时候一同出发。")
ShowAttributeDanView = closed("改换属性", "ninja_21", "水镜上的雾还没有散，尚不能改换属性。\n等它清亮了，你再来照一照。")
ShowAdvanceEquipView = closed("装备进阶", "ninja_22", "炉子刚生起火，铁还没有烧红。\n作坊开张那天，带上你最好的兵器来！")
ShowTrainSoulView = closed("炼魂", "ninja_38", "魂灯要养足一个月才肯亮。\n灯亮之前，这里尚不开门。")
ShowNinjaInheritView = closed("忍者传承", "ninja_41", "传承的卷轴墨迹未干，尚不能翻看。\n年轻人，急什么。")
