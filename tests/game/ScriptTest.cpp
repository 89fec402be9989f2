/*
 * Checks what the game offers to Lua by running short scripts in a game window. Much of the
 * checking is done by asserts inside the scripts, while C++ supplies the taps, drags, typing and
 * passing time between them. Globals such as view, list or field carry values from one run to the
 * next; locals end with their script. A recurring rule is that a Lua value may outlive the object
 * it refers to, and using it then must raise an error.
 */
#include "ScriptWindow.h"
#include "engine/scene/TtfLabel.h"
#include "gameobj/TradeMgr.h"
#include "script/LuaProxy/LuaHelper.h"
#include <gmock/gmock.h>

using testing::Contains;
using testing::HasSubstr;

namespace {

struct Scripts : ScriptWindow<GameWindow> {};

TEST_F(Scripts, ShowALayoutAndHearItsButtons) {
  // The button's handler captures death, whose __gc sets collected, and also the proxy that it is
  // registered with. Seeing collected set later proves that the handler was let go despite that
  // circle of references.
  run(R"(
    local proxy = CCBProxy:create()
    local root = proxy:readCCBFromFile("dlg_ui/GreetingView")
    root:setPosition(stage():size():centre())
    proxy:getNode("label_text"):setText("from a script")
    proxy:handleSelector(function(sender, event) pressed = proxy:getMemberName(sender) .. event end)
    proxy:handleAnimationComplate(root:userObject(), function(animator, name) ended = name end)
    root:userObject():runSequence("showbox")
    page:addChild(root)
    view = root

    local death = newproxy(true)                         -- goes with the function that knows it
    getmetatable(death).__gc = function() collected = true end
    proxy:handleButtonEvent(proxy:getNode("ctrl_ok"), function() local _ = death, proxy twice = true end, 0)
  )");
  // Lets the showbox sequence reach its end, so that the completion handler has set ended before
  // the next script checks it.
  d.step(1);
  EXPECT_EQ(d.text("label_text"), "from a script");
  d.tap("ctrl_ok");
  // The selector handler joined the member name ctrl_ok to the event number 32. Garbage is
  // collected twice because Lua runs a finalizer in one cycle and frees the memory in a later one.
  run(R"(
    assert(pressed == 'ctrl_ok32' and ended == 'showbox' and twice)
    view:removeFromParent()
    collectgarbage() collectgarbage()
    assert(collected)
    local proxy = CCBProxy:create()
    fails("error in function 'CCBProxy.handleKeypad'", proxy.handleKeypad, proxy)
  )");
}

TEST_F(Scripts, PlaceAProxyWhereTheyLike) {
  // deliverChildren moves the proxy's children over to the page, so the next script finds the
  // proxy with none.
  run(R"(
    proxy = CCBProxy:create()
    page:addChild(proxy, 0, 100)
    local box = Node:create()
    box:addChild(proxy:readCCBFromFile("dlg_ui/GreetingView"))
    proxy:addChild(box)
    other = CCBProxy:create()
    other:addChild(other:readCCBFromFile("dlg_ui/GreetingView"))
    page:addChild(other)
    CCBProxy:deliverChildren(proxy, page)
  )");
  d.frame();
  // The global still holds other after it has left the page, but the object behind it is gone, so
  // getNode must report an invalid self.
  run(R"(
    assert(other:getNode("node_box") and box == nil and proxy:childCount() == 0)
    other:removeFromParent()
    fails("invalid 'self'", other.getNode, other, "node_box")
  )");
}

TEST_F(Scripts, FillATable) {
  // One function receives the events by name and looks them up in answers; an unknown name gets no
  // answer. Cells count from 0 but data ids from 1, hence index + 1, and a reused cell is emptied
  // before it is filled. The bar's length is the view's share of the content: with a content
  // height of 8000, 400 * 400 / 8000 gives 20.
  run(R"(
    taps, began = {}, 0
    local answers = {
      numberOfCells = function() return DataMgr.GetDataCount("Struct_Playerlevel") end,
      cellSize = function() return Size(300, 80) end,
      cellAtIndex = function(table, index, free)
        local cell = free or TableCell:create()
        cell:removeAllChildren()
        local label = TtfLabel:create("level " .. DataMgr.GetDataByID("Struct_Playerlevel", index + 1).m_id, "Arial", 30)
        label:setPosition(Point(150, 40))
        cell:addChild(label)
        return cell
      end,
      cellTouchBegan = function(table, cell, touch) began = touch:location().x end,
      cellTouched = function(table, cell, touch, x, y)
        taps[#taps + 1] = cell:index() .. " " .. x
        if cell:index() == 1 then error("broken handler") end
      end,
    }
    list = LuaTableView:createWithHandler(LuaEventHandler:create(function(what, ...)
      if answers[what] then return answers[what](...) end
    end), Size(300, 400))
    bar = NineSlice:fromFrame("com_slot")
    bar:setPreferredSize(Size(10, 30))
    list:setDirection(Direction.Vertical)
    list:setVerticalFillOrder(0)
    list:setScrollBar(bar)
    list:setScrollNode(Node:create())
    list:setPosition(Point(100, 200))
    list:reloadData()
    page:addChild(list)
    length = 400 * 400 / list:contentSize().height
    assert(math.abs(bar:preferredSize().height - length) < 0.1)
  )");
  // The list reaches from y 200 to 600 and fills from the top in rows of 80. Cell 0 covers 520 to
  // 600, cell 1 440 to 520 and cell 2 360 to 440, so these taps hit their middles.
  d.tapAt({200, 560});
  d.tapAt({200, 480});
  d.tapAt({200, 400});
  // The handler for cell 1 raises an error after noting its tap. The third tap must still arrive,
  // and x is reported as 200, in the stage's coordinates, although the list starts at 100.
  run("assert(table.concat(taps, ',') == '0 200,1 200,2 200' and began == 200, table.concat(taps, ','))");
  EXPECT_THAT(d.logged(), Contains(HasSubstr("broken handler")));
  // Dragging up by 260 scrolls towards later rows, so the bar has to move down. A reload with the
  // same number of rows must keep its length.
  d.drag({200, 300}, {200, 560});
  d.step(2);
  run(R"(
    assert(bar:position().y < list:contentSize().height - length - 100)
    list:reloadData()
    assert(math.abs(bar:preferredSize().height - length) < 0.1)
    assert(LuaTableView:createWithHandler(LuaEventHandler:create()):viewSize() == Size())
  )");
}

TEST_F(Scripts, AskForATextAndMoveTheCamera) {
  // The field takes at most 4 characters. The camera action starts at z 5 and moves by 10 within
  // one second.
  run(R"(
    field = CursorTextField:createWithPlaceHolder("your name", "Arial", 30)
    field:setPosition(Point(300, 500))
    field:setDesignedSize(Size(200, 40))
    field:setMaxLength(4)
    page:addChild(field)
    page:run(CCCameraEyeAction:create(1, true, 0, 0, 10):setStart(0, 0, 5))
    steps = {}
    page:run(LuaCallFuncInterval:create(1, function(step, node) steps[#steps + 1] = step end))
  )");
  d.tapAt({380, 510});                   // in the right half
  d.type("abc");
  // This character is not accepted and uses up none of the four places, so the d after it still
  // fits.
  d.type("é");
  d.type("d");
  run("assert(field:text() == 'abcd')");
  d.tapAt({100, 900});
  d.type("e");
  run("assert(field:text() == 'abcd')");
  // Completes both one-second actions: the eye ends at 5 + 10 = 15, and the last step passed to
  // the function is 1, after a first call with 'start'.
  d.step(1);
  EXPECT_FLOAT_EQ(scene().camera().eye().z, 15);
  run("assert(steps[1] == 'start' and steps[#steps] == 1)");
}

TEST_F(Scripts, WorkOnNodes) {
  // A stroke of 2 adds 2 on both sides, so a label 130.6 wide gives a texture of 130 + 4 = 134. A
  // label also counts as a Sprite when a touch is searched by type. For a target outside the data
  // folder, copyAssetFileToData returns the name as it was given; after a copy it returns a longer
  // path, which the script can read from.
  run(R"(
    local label = TtfLabel:create("outline", "Arial", 40)
    label:setPosition(Point(100, 50))
    label:addChild(Node:create())
    page:addChild(label)
    assert(UIUtil:createStroke(label, 0, Color(0, 0, 0)) == nil)
    local stroke = UIUtil:createStroke(label, 2, Color(255, 0, 0))
    assert(stroke:position() == Point(100, 50) and stroke:texture():size().width == math.floor(label:contentSize().width) + 4)
    assert(UIUtil:copyNode(label):childCount() == 0 and UIUtil:copyNode(label, true):childCount() == 1)
    local box = Node:create()
    page:addChild(box)
    assert(UIUtil:changeParent(label, box, 1, 0) == label and label:parent() == box and UIUtil:changeParent(label, page):parent() == page)
    assert(UIUtil:positionRelative(label, nil) == Point() and UIUtil:positionRelative(label, label) ~= Point(100, 50))
    assert(touchedNodesChild(page, 100, 50) == label and touchedNodesChild(page, 100, 50, "Sprite") == label)
    assert(touchedNodesChild(page, 100, 50, "Button") == nil and touchedNodesChild(page, 600, 900) == nil)
    assert(copyAssetFileToData("baseconfig.json", "../out.json") == "../out.json")
    local path = copyAssetFileToData("baseconfig.json", "copy.json")
    assert(#path > #"copy.json" and fileContentsForPath(path) == fileContentsForPath("baseconfig.json"))
  )");
}

TEST_F(Scripts, ReadTheGameTables) {
  // Both rows are held at once, so fetching the second must not overwrite the first. The select
  // check shows that a missing row comes back as a real nil and not as an empty result, which
  // matters when the call is passed on as an argument.
  run(R"(
    local row = DataMgr.GetDataByID("Struct_Ninjainfo", 55)
    local other = DataMgr.GetDataByID("Struct_Ninjainfo", 56)
    assert(row.m_id == 55 and other.m_id == 56 and #row.m_ninjaname > 0)
    assert(DataMgr.GetDataCount("Struct_Ninjainfo") > 50)
    assert(DataMgr.GetDataByID("Struct_Ninjainfo", 999999) == nil and DataMgr.GetDataByID("Struct_Nothing", 1) == nil)
    assert(select("#", DataMgr.GetDataByID("Struct_Ninjainfo", 999999)) == 1)
    assert(DataMgr.GetDataCount("Struct_String_UI") == 0)
    fails("string expected", DataMgr.GetDataCount)
  )");
}

TEST_F(Scripts, ChangeThePlayersData) {
  // Fractions are dropped, so 70.9 becomes 70 and adding 5 gives 75. pushCard copies its card: the
  // level set to 9 afterwards does not reach the reward, a nil card adds nothing, and an index out
  // of range yields a card with id 0. The list in ninjas stays live, so the ninja added at the end
  // appears as ninjas[1]; its name is empty, and the two lengths add up to the first.
  run(R"(
    player = CPlayerDataMgr:instance()
    local profile = player:GetPlayerInfoData()
    profile.m_gold = 70.9
    player:AddGold(5)
    assert(profile.m_gold == 75 and CProfileData:GetCountryName(2.9) == "WATER")

    local reward = FightReward()
    local card = CardNetData()
    card.m_dataid, card.m_type, card.m_guid = 55, 1, 700
    reward:pushCard(card)
    reward:pushCard(nil)
    card.m_level = 9
    assert(reward:cardCount() == 1 and reward:getCardData(0).m_level == 1 and reward:getCardData(5).m_dataid == 0)
    player:AddDataFromReward(reward)

    ninjas = player:GetObjectList(e_obj_ninja)
    ninja = ninjas[0]
    assert(ninjas:size() == 1 and ninja == player:GetObjectByID(700) and ninja:GetTupoLevel() == 0 and ninjas[1] == nil)
    assert(CPlayerNinja.GetName(ninja) == ninja:GetName())  -- class tables answer no inherited members
    assert(player:GetObjectList(12) == nil and select("#", player:GetHardCompleteProcess(3, 4, 5)) == 3)
    fails("error in function 'AddDataFromReward'.", player.AddDataFromReward, player, nil)

    player:AddObj(CPlayerNinja())                        -- the player keeps it, whatever becomes of this value
    collectgarbage() collectgarbage()
    assert(#ninjas[0]:GetName() + #ninjas[1]:GetName() == #ninja:GetName())
  )");
  // Replaces the player, which ends the objects behind player, ninja and ninjas. The globals
  // survive in Lua, and using them must raise an error instead of reaching freed memory.
  renewPlayer();
  run(R"(
    fails("invalid 'self'", player.AddGold, player, 5)
    fails("invalid 'self'", ninja.GetName, ninja)
    fails("invalid 'self'", ninjas.size, ninjas)
    assert(CPlayerDataMgr:instance():GetObjCount(e_obj_ninja) == 0)
  )");
}

TEST_F(Scripts, KnowTheGamesManagersAndNumbers) {
  // Setting the server config copies it, so the later name Sun does not show. Parts keep a
  // temporary owner alive: reward and fragment still work after a collection, whereas an explicit
  // delete ends the player together with its card, list and profile. Numbers are cut towards zero,
  // so 2.9 and -2.9 give 2 - 2 = 0 where rounding down would give -1, and a sum past the largest
  // int wraps to the smallest.
  run(R"(
    assert(E_ACTIVITYSUBMENUVIEW == 36 and e_obj_count == 12 and FT_COUNT == 12 and kGuideActionHint == 1 and GL_LINEAR == 9729)
    local info = ServerInfoData()
    info.m_id, info.m_name = 3, "Rain"
    assert(CServerListMgr():GetSelectConfig().m_id == 0)
    local servers = CServerListMgr()
    servers:SetSelectConfig(info)
    info.m_name = "Sun"
    assert(servers:GetSelectConfig().m_name == "Rain" and servers:GetSelectConfig() ~= servers:GetSelectConfig())
    fails("error in function 'SetSelectConfig'.", servers.SetSelectConfig, servers, nil)

    local shop = CTradeMgr:instance()
    local done, reply = shop:UseGiftPackItem("no reply")
    assert(done == false and reply == "no reply" and shop:GetConsumByIDForLua(1) == nil)
    fails("error in function 'ShowBuyDialogForLua'.", shop.ShowBuyDialogForLua, shop, 0, function() end)

    local item = ItemDataInfo()
    CGameObjElement:GetInfoFromDropId(nil, item)
    local frame, name = CGameObjElement:GetEquipIcon(0, "x")
    assert(item.dropid == -1 and name == "x")
    local fight = CFightResultData()
    assert(fight:SetEnemyName("x") == "x" and fight:GetEnemyName() == "x")
    local reward, marks = CFightResultData():GetRewardData(), CPlayerMarkFragmentsMgr()
    marks:AddFragment(1)
    local fragment, other = marks:GetFragment(1), CPlayerDataMgr:new()
    local profile, cards = other:GetPlayerInfoData(), other:GetObjectList(e_obj_ninja)
    marks = nil
    collectgarbage() collectgarbage()
    reward.m_gold = 5
    assert(reward.m_gold == 5 and (not fragment or fragment:GetCount() == 1) and profile.m_gold == 100 and cards:size() == 0)
    local card = CPlayerNinja()
    other:AddObj(card)
    assert(cards[0] == card and card:GetName() == cards[0]:GetName())
    other:delete()
    fails("invalid 'self'", card.GetName, card)
    fails("invalid 'self'", cards.size, cards)
    fails("invalid 'self'", function() return profile.m_gold end)
    assert(GetPlatForm() == "android" and GetPlatformStr() == "Android" and GetMainMenu() == nil)
    fails("error in function 'doPromoter'.", doPromoter)
    fails("error in function 'InAppPurchase'.", InAppPurchase, "product")
    assert(TqmTest(2.9, -2.9):sum() == 0 and TqmTest(2147483647, 1):sum() == -2147483648)
  )");
}

TEST_F(Scripts, RunFromFiles) {
  EXPECT_FALSE(LuaHelper::execLuaScript("missing.lua"));
  // A find result of 0 means that the download path begins with this text, not merely that it
  // contains it.
  EXPECT_EQ(LuaHelper::getDownloadPath().find(LuaHelper::getStoragePath() + "kovaris"), 0u);
}

}
