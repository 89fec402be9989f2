-- The buttons of the home page that depend on activities.
local home

local function show(member, shown)
  local button = home:getNode(member)
  if not button then return end
  button:setVisible(shown)
  button:setEnabled(shown)
end

local function showCount(frame, label, count)
  local text = home:getNode(label)
  if not text then return end
  text:setText(tostring(count))
  text:setVisible(count > 0)
  home:getNode(frame):setVisible(count > 0)
end

function InitMenuBtnsView(page)
  home = page
  show("btn_mora", CPlayerDataMgr:instance():GetMoraOpen() > 0)
end

-- When the page is in sight.
function initMainMenuActivityBtn()
  showCount("sprite_activity_frame", "label_activity_news", CPlayerDataMgr:instance():GetActivityNewsNum())
end

function SetMessageCount(count)
  showCount("sprite_msg_frame", "label_msg_news", tonumber(count))
end

function SetReincarnationCount(count)
  GetMainMenu():ShowTextTip("已有" .. count .. "颗转生珠，可以为忍者转生了。", -1)
end
