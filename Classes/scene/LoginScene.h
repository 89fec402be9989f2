/*
 * Leads the player from the version check through an account to a chosen server, as one scene that
 * is also the delegate of its own dialogs and requests. The dialogs answer through OnSelect,
 * OnReg, OnBind and OnRefreshServer, each handing back the layer it came from. Parsed replies go
 * to the private methods that end in Read. A refused version check does not end the chain but
 * continues with the sign-in.
 */
#pragma once
#include "network/platform/SDKDelegates.h"
#include "network/server/KVRequest.h"
#include "scene/LoginDelegates.h"
#include "scene/ServerWait.h"
#include "ui/ISubView.h"
#include "update/ForceUpdateManager.h"
#include "update/VersionConfig.h"

class CDialogUpdateProgressView;
class XmlElement;

// From the start to the game: looks for updates, signs the player in to an account and enters the chosen server.
class CLoginScene : public ISubView,
                    public CKVNetDelegate,
                    public SelectCallBack,
                    public RegisterDelegate,
                    public BindAccounterDelegate,
                    public SelectServerConfigDelegate,
                    public LoginDelegate {
public:
  CLoginScene();
  ~CLoginScene() override;
  static CLoginScene* create();
  static engine::Scene* scene();

  bool init() override;
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void update(float) override;
  bool ccTouchBegan(engine::Touch*) override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

  void LoadVersion();
  void ParseForceUpdateVersion(const XmlElement& reply);
  void ParseVersion(const XmlElement& updatechip);

  void autoRequestSession();             // by the account that the player used last
  void RequestSessionByGuest(CKVNetDelegate*, engine::Object* owner);  // the reply is for this scene, too
  void ShowAccount();
  void FuncBtnLogin();
  void LoginBySession();
  void LoginByOther(const std::string& session, const std::string& uin);
  void ToSelectCountryScene();
  void RecordUserDefault();              // remembers what stands in the two fields of layouts that have them

  void onHttpRequestCompleted(CKVRequest*) override;

  void didLogined() override;
  virtual void didGuestLogined(const std::string&) {}
  // Neither an error nor a cancelled login changes anything here: the scene stays as it was.
  void loginError(std::string) override {}
  void loginCancel() override {}
  void OnSelect(const ServerInfoData&, engine::Layer* dialog) override;
  void OnReg(const char* userName, engine::Layer* dialog) override;
  void OnBind(const char* userName, engine::Layer* dialog) override;
  void OnRefreshServer(const char* environment, engine::Layer* dialog) override;

private:
  void onBtnLogin(engine::Object*, unsigned);
  void onBtnRegist(engine::Object*, unsigned);
  void onBtnSelectServer(engine::Object*, unsigned);

  void showChooser();
  void offerAccounts();
  void requestOwnSession();
  void requestGuestSession();
  bool updateStarted();
  void selectRecommendedArea();
  void readGuest(const XmlElement& reply);
  void showTip(int menuText);

  // The handlers for replies take the element by reference, so a caller must have a parsed root
  // before it calls one.
  void versionRead(const XmlElement& reply);
  // The code is dropped on purpose of the flow: without version data the scene goes straight on to
  // the last account.
  void versionRefused(int) { autoRequestSession(); }
  void areaListRead(const XmlElement& reply);
  void guestSessionRead(const XmlElement& reply);
  void guestRefused(int code);
  void ownSessionRead(const XmlElement& reply);
  void accountRead(const XmlElement& reply);
  void gameLoginRead(const XmlElement& reply);

  VersionConfig m_resources;
  ForceUpdateVersionConfig m_store;
  // The type is only declared above, so code that releases this reference belongs where the full
  // class is included.
  engine::Ref<CDialogUpdateProgressView> m_update;
  // Receives the scene while it is still under construction: the tap counters below are not set
  // yet, so its constructor may keep the reference but must not use the scene.
  ServerWait m_wait{*this};
  int m_leftTaps = 0, m_rightTaps = 0;   // on two hidden places
};
