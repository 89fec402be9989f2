/*
 * Tells the player why a payment failed and opens what can help. The offers are Lua scripts; the
 * tips go through the main menu.
 */
#include "scene/dlg/shop/ShopMessages.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"

void offerTopUp() { LuaHelper::execLuaScript("business_proxy/commonPrePay_business.lua"); }
void offerSilver() { LuaHelper::callLuaScript("script/CommonBuyItemDialog.lua", "ShowCommonBuyItemDialog", 0, 1, 2, 0); }
void offerSpirit() { LuaHelper::callLuaScript("script/CommonBuyItemDialog.lua", "ShowCommonBuyItemDialog", 0, 5, 6, 0); }

void tellNoGold(int menuText) {
  constexpr float aboveTheQuestion = 330;
  MainMenuPort::get().ShowErrorTip(menuText, aboveTheQuestion);
  offerTopUp();
}

void tellRefusal(const XmlReply& reply, int otherwise) {
  const std::string message = reply.root().attribute("message").text();
  // The server's own message comes first. Without one, the code of the reply doubles as the menu
  // text: 10008 shows text 10008. A damaged or successful reply has no refusal to name, so the
  // caller's text is used.
  if (message.empty()) MainMenuPort::get().ShowErrorTip(reply.isDamaged() || reply.succeeded() ? otherwise : reply.codeNumber());
  else MainMenuPort::get().ShowTextTip(message);
}
