local dialogs, content = require "dialogs", GetActivityView():GetNodeContent()
dialogs.guest(content, "ninja_27")
dialogs.fill(content, {{sign = "sign_fund", name = "成长基金", text = "账房先生还在拨算盘，过些日子再来看看吧。"}})
