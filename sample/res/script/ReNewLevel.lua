function ShowReNewDlg(chapter, name, page)
  require("dialogs").message(name, "这一章已达到最高难度，\n暂时没有更强的对手了。")
end
