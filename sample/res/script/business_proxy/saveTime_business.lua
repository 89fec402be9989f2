require("dialogs").coming("省时助手")
