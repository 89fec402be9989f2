/*
 * Ties free functions for client details, chat, payment, adverts and sharing to script names, so
 * that scripts can call the platform layer.
 */
#include "network/platform/ChatView.h"
#include "network/platform/KVPlatForm.h"
#include "network/platform/SDKHelper.h"
#include "network/server/KVRequestFiller.h"
#include "script/LuaProxy/bindings/Bindings.h"

using engine::ScriptFunction;

void bindPlatform(engine::Binder& b) {
  // The two InApp calls with a callback want the id of a script function, not the ScriptFunction
  // itself, so their wrappers unpack it; the others are bound as they are.
  b.module(nullptr).fn("GetClinetTime", GetClinetTime).fn("GetPlatForm", GetPlatForm).fn("GetGameVersion", GetGameVersion)
    .fn("GetAeraURL", GetAeraURL).fn("GetPlatformStr", GetPlatformStr).fn("ShowChatView", ShowChatView)
    .fn("InAppPurchase", [](const char* product, ScriptFunction f) { InAppPurchase(product, f.id); })
    .fn("InAppInitInstance", [](ScriptFunction f) { InAppInitInstance(f.id); }).fn("CallBackFinishTrans", CallBackFinishTrans)
    .fn("removeAdViewFromScreen", removeAdViewFromScreen).fn("addCostDataToTalkingData", addCostDataToTalkingData)
    .fn("openHyperlink", openHyperlink).fn("FacebookShare", FacebookShare).fn("getSharecode", getSharecode)
    .fn("getCountryCode", getCountryCode);
}
