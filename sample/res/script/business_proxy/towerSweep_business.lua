require("dialogs").coming("钟楼扫荡")
