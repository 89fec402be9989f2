#pragma once
#include <string>

// Reports of the publisher's services, called by the Java side on the main thread.
extern "C" {

void Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogined();
void Java_com_zantu_kovaris_sdk_SDKCallbacks_loginError(const std::string& message);
void Java_com_zantu_kovaris_sdk_SDKCallbacks_loginCancel();
void Java_com_zantu_kovaris_sdk_SDKCallbacks_didLogouted();
void Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFaile(int code);
void Java_com_zantu_kovaris_sdk_SDKCallbacks_didPayFinish(bool success);
void Java_com_zantu_kovaris_sdk_SDKCallbacks_didLeavePlatform();
// A receipt of the store, to be redeemed at the game server.
void Java_com_zantu_kovaris_sdk_SDKCallbacks_StartGetGoldFromTorvane(
  const std::string& receipt, const std::string& data, const std::string& signature,
  const std::string& extra, const std::string& userId, const std::string& unused);

}
