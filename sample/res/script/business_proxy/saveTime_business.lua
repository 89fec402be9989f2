require("dialogs").message("省时助手", "沙漏里还没有装沙，尚不能省时。\n眼下的路，要一步一步走。")
