#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

namespace engine { class EditBox; }
class XmlElement;

// Settings: music and effects, the account, and invite codes.
class CGameSettingView : public CModalLayer, public CKVNetDelegate {
public:
  static CGameSettingView* create();
  static engine::Scene* scene();
  void onBtnEnterInviteCode(engine::Object*, unsigned) {}  // the text field opens by itself
  void getQQ();                          // asks for the number of the players' service

  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void onBtnClose(engine::Object*, unsigned) { removeFromParent(); }
  void onBtnSoundSetting(engine::Object*, unsigned);
  void onBtnSoundEffectSetting(engine::Object*, unsigned);
  void onBtnUserCenter(engine::Object*, unsigned);
  void onBtnReceiveAward(engine::Object*, unsigned);
  bool toggle(const char* tick, const char* setting);  // true: it is on now
  void receiveAward(const XmlElement& award);

  engine::Ref<engine::EditBox> m_code;
};
