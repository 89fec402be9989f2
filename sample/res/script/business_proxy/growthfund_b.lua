require("dialogs").fill(GetActivityView():GetNodeContent(), {{name = "成长基金", text = "账房先生还在拨算盘，过些日子再来看看吧。"}})
