/*
 * Names the static Java methods that the C++ side uses and gives them one way to be called. An
 * entry holds class, method and signature; its members pass these on to the engine's Java bridge
 * together with the arguments. The entries are compile-time constants without state, so they can
 * be used from anywhere in the program.
 */
#pragma once
#include "engine/java/Java.h"

// A static method of the app's Java side. Calling one that is not there answers an empty value.
struct JavaMethod {
  // Only pointers are kept, so the texts must outlive the entry, as string literals do. The
  // signature is in JNI form: "(Ljava/lang/String;Z)V" takes a string and a boolean and returns
  // nothing.
  const char *cls, *name, *signature;

  // The compiler doesn't compare R and the arguments with the signature; the caller must match
  // them. One that ends in ")Z" is called as call<bool>, one that ends in ")V" without a type.
  template<class R = void, class... A> R call(const A&... arguments) const {
    return engine::java::call<R>(cls, name, signature, arguments...);
  }
  // Needed where an empty answer and a missing method must be told apart.
  bool exists() const { return engine::java::has(cls, name, signature); }
  // Uses the same three names as call(), so what is provided here matches what is called through
  // the same entry.
  void provide(engine::java::Function function) const { engine::java::provide(cls, name, signature, std::move(function)); }
};

namespace JavaMethods {

// Class, name and signature must agree with the Java side to the letter, as they are looked up as
// text at run time. A change there compiles here without complaint.
inline constexpr JavaMethod
  getMachineKey{"com/zantu/kovaris/UUIDHelper", "getMachineKey", "()Ljava/lang/String;"},
  getPlatformKey{"com/zantu/kovaris/UUIDHelper", "getPlatformKey", "()Ljava/lang/String;"},
  getVersionName{"com/zantu/kovaris/AppInfo", "getVersionName", "()Ljava/lang/String;"},
  showWebUrl{"com/zantu/kovaris/CustomDialog", "showWebUrl", "(Ljava/lang/String;)V"},
  showNoticeDialog{"com/zantu/kovaris/CustomDialog", "showNoticeDialog", "(Ljava/lang/String;)V"},
  playGameStartVideo{"com/zantu/kovaris/CustomDialog", "playGameStartVideo", "()V"},
  deleteFolder{"com/zantu/kovaris/FileHelper", "deleteFolder", "(Ljava/lang/String;)Z"},
  updateNewVersion{"com/zantu/kovaris/UpdateManager", "updateNewVersion", "(Ljava/lang/String;Ljava/lang/String;Z)V"},
  getLocalizedString{"com/zantu/kovaris/Language", "getLocalizedString", "(Ljava/lang/String;)Ljava/lang/String;"},
  onNativeCrashed{"engine/Utility", "onNativeCrashed", "()V"},
  showConfirmDialog{"engine/Utility", "showConfirmDialog", "(Ljava/lang/String;Ljava/lang/String;[Ljava/lang/String;)V"};

}

// The publisher's services.
namespace SdkMethods {

// Shared by the entries below, so that a move of the Java class needs one change.
inline constexpr const char* kClass = "com/zantu/kovaris/sdk/SDKHelper";
// The order of the parameters is part of the contract: pay takes five strings, then a float (F)
// and an int (I). Swapped strings would go unnoticed by the signature.
inline constexpr JavaMethod
  login{kClass, "login", "()V"},
  FBlogin{kClass, "FBlogin", "()V"},
  TorvaneLoginFinish{kClass, "TorvaneLoginFinish", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V"},
  setRoleInfo{kClass, "setRoleInfo", "(Ljava/lang/String;Ljava/lang/String;)V"},
  logout{kClass, "logout", "()V"},
  getCountryCode{kClass, "getCountryCode", "()Ljava/lang/String;"},
  getSharecode{kClass, "getSharecode", "()Ljava/lang/String;"},
  pay{kClass, "pay", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;FI)V"},
  TorvanePayFinish{kClass, "TorvanePayFinish", "(Ljava/lang/String;)V"},
  onLevelUp{kClass, "onLevelUp", "(I)V"},
  showInterstitialAd{kClass, "showInterstitialAd", "()V"},
  doPromoter{kClass, "doPromoter", "()V"},
  nickName{kClass, "nickName", "()Ljava/lang/String;"},
  userId{kClass, "userId", "()Ljava/lang/String;"},
  session{kClass, "session", "()Ljava/lang/String;"},
  isLogined{kClass, "isLogined", "()Z"},
  openUserCenter{kClass, "openUserCenter", "()V"},
  ShowNotice{kClass, "ShowNotice", "(Ljava/lang/String;)V"},
  openHyperlink{kClass, "openHyperlink", "(Ljava/lang/String;)V"},
  FacebookShare{kClass, "FacebookShare", "(Ljava/lang/String;Ljava/lang/String;Ljava/lang/String;)V"},
  setDataeyeEvent{kClass, "setDataeyeEvent", "(Ljava/lang/String;Ljava/lang/String;)V"};

}
