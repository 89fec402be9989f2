-- Dialogs and lists for scripts, in the game's own look.
local dialogs = {}

-- Opens a layout over the page, or over what is given, which outlasts a change of pages. Answers its proxy and the
-- function that closes it. Its "closeButton" does so, too; onButton(name) hears of all others.
function dialogs.open(file, onButton, over)
  local dialog, proxy, window = CModalLayer:create(), CCBProxy:create(), stage():size()
  local root = proxy:readCCBFromFileBySize(file, Size(768, window.height))
  root:setPosition(window:centre())
  dialog:addChild(root)

  local function close() dialog:removeFromParent() end
  proxy:handleSelector(function(button)
    local name = proxy:getMemberName(button)
    if name == "closeButton" then close() else onButton(name) end
  end)
  for _, name in ipairs(proxy:getMemberVariables():keys()) do
    dialog:addDelegate(proxy:getNodeWithType(name, "Button"))
  end
  if over then over:addChild(dialog, 3) else GetMainMenu():AddDialog(dialog) end
  return proxy, close, dialog
end

-- Asks something; confirmed() is called after a yes.
function dialogs.ask(title, text, confirmed)
  local proxy, close
  proxy, close = dialogs.open("dlg_ui/CommonDialogView", function(name)
    close()
    if name == "leftButton" then confirmed() end
  end)
  proxy:getNode("labelTitle"):setText(title)
  proxy:getNode("labelDescription"):setText(text)
  return proxy
end

function dialogs.message(title, text)
  local proxy = dialogs.ask(title, text, function() end)
  local button = proxy:getNode("leftButton")
  proxy:getNode("rightButton"):setVisible(false)
  button:setPosition(Point(button:parent():contentSize().width / 2, button:position().y))
end

local function fillRow(cell, size, row)
  local proxy = cell:childByTag(100)
  if not proxy then
    proxy = CCBProxy:create()
    proxy:addChild(proxy:readCCBFromFileBySize(row.layout or "dlg_ui/ListRow", size))
    cell:addChild(proxy, 0, 100)
  end
  for label, text in pairs(row.labels or {label_name = row.name, label_text = row.text, label_value = row.value or ""}) do
    proxy:getNode(label):setText(text)
  end
  if row.layout then return end
  if row.sheet then Frames.addSheet(row.sheet) end
  proxy:getNode("sprite_sign"):setFrame(Frames.get(row.sign))
  proxy:getNode("sprite_new"):setVisible(row.new or false)
end

-- Fills a node with rows {name =, text =, value =, new =, sign =, sheet = of the sign}, or with those of another layout {layout =, labels =}.
-- onTap(row) is called for a tapped one.
function dialogs.fill(node, rows, onTap)
  local size = Size(node:contentSize().width, 132)
  local answers = {}
  function answers.numberOfCells() return #rows end
  function answers.cellSize() return size end
  function answers.cellAtIndex(list, index, free)
    local cell = free or TableCell:create()
    fillRow(cell, size, rows[index + 1])
    return cell
  end
  function answers.cellTouched(list, cell)
    if not onTap then return end
    CSoundMgr:instance():PlayEffect(SOUND_BUTTON)
    onTap(rows[cell:index() + 1])
  end

  local list = LuaTableView:createWithHandler(LuaEventHandler:create(function(event, ...)
    if answers[event] then return answers[event](...) end
  end), node:contentSize())
  list:setVerticalFillOrder(0)
  node:addChild(list, 0, 100)
  return list
end

-- Somebody who stands below the rows.
function dialogs.guest(node, name)
  Frames.addSheet("npc/" .. name .. ".plist")
  local guest = Sprite:fromFrame(name)
  guest:setScale(0.8)
  guest:setPosition(Point(node:contentSize().width / 2, guest:contentSize().height * 0.4))
  node:addChild(guest, -1)
end

-- A dialog with such rows, and with rows.guest below them. A tap closes it first. Answers the list.
function dialogs.list(title, rows, onTap, over)
  local proxy, close, dialog = dialogs.open("dlg_ui/ListDialog", function() end, over)
  proxy:getNode("labelTitle"):setText(title)
  local list = dialogs.fill(proxy:getNode("node_list"), rows, onTap and function(row)
    close()
    onTap(row)
  end)
  dialog:addDelegate(list)
  if rows.guest then dialogs.guest(proxy:getNode("node_list"), rows.guest) end
  return list
end

-- The rows of a game table in their order, each as change(row) answers it; nil leaves it out.
function dialogs.rows(tableName, change)
  local rows, left, id = {}, DataMgr.GetDataCount(tableName), 0
  while left > 0 and id < 10000 do
    local row = DataMgr.GetDataByID(tableName, id)
    if row then left, rows[#rows + 1] = left - 1, change(row) end
    id = id + 1
  end
  return rows
end

return dialogs
