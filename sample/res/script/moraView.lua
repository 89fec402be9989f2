-- Stone, scissors, cloth against the ferryman, for fun.
local hands = {{sign = "sign_stone", name = "石头", text = "稳如桥墩"}, {sign = "sign_scissors", name = "剪刀", text = "快如水鸟"}, {sign = "sign_cloth", name = "布", text = "软如船帆"}}
hands.guest = "ninja_02"
for number, hand in ipairs(hands) do hand.number = number end
local results = {[0] = "平局。", "你赢了！船夫笑着摇了摇头。", "船夫赢了，他请你喝碗茶。"}

function ShowMoraView()
  local dialogs = require "dialogs"
  dialogs.list("渡口猜拳", hands, function(hand)
    local other = hands[math.random(#hands)]
    dialogs.ask("渡口猜拳", "船夫出了" .. other.name .. "。\n" .. results[(other.number - hand.number) % 3] .. "\n再来一局？", ShowMoraView)
  end)
end
