require("dialogs").message("钟楼扫荡", "守楼人不许抄近路，尚不能扫荡。\n眼下还得一层一层登。")
