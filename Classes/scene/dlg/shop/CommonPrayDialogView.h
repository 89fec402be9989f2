#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

class XmlElement;
class XmlReply;

// The recruit of which players draw one card, free when it is time for that, or ten.
//   const auto dialog = engine::make<CCommonPrayDialogView>();
//   dialog->SetPrayoneCost(price); ...
//   dialog->openInMenu(); dialog->initView();
class CCommonPrayDialogView : public CModalLayer, public CKVNetDelegate {
public:
  static CCommonPrayDialogView* create();

  // Called instead of a draw, and after one that has succeeded.
  template<class T, class M> void SetDoPrayOneCallbackFunc(T* target, M member) { m_one.instead = {target, member}; }
  template<class T, class M> void SetDoPrayTenCallbackFunc(T* target, M member) { m_ten.instead = {target, member}; }
  template<class T, class M> void SetPrayOneDoneCallbackFunc(T* target, M member) { m_one.done = {target, member}; }
  template<class T, class M> void SetPrayTenDoneCallbackFunc(T* target, M member) { m_ten.done = {target, member}; }
  void SetDoPrayOneCallbackForScript(engine::Callback<> function) { m_one.scriptInstead = function; }
  void SetDoPrayTenCallbackForScript(engine::Callback<> function) { m_ten.scriptInstead = function; }
  void SetPrayOneDoneCallbackForScript(engine::Callback<> function) { m_one.scriptDone = function; }
  void SetPrayTenDoneCallbackForScript(engine::Callback<> function) { m_ten.scriptDone = function; }

  void SetPrayFree(bool free) { m_free = free; }
  void SetPrayoneCost(int gold) { m_oneCost = gold; }  // asked of the server when it isn't set
  void SetIsCostPray(int hasPaid) { m_hasPaid = hasPaid; }  // any draw so far
  void SetProtectComing(int draws) { m_protection = draws; }  // up to the sure one, with it; asked of the server when it isn't set
  void RefreshProtectComing(int draws);
  void SetIsActPray(int isSuperAct) { m_isSuperAct = isSuperAct; }
  void SetPrayCmd(int command) { m_command = command; }  // of the request for one card

  bool init() override;
  void initView();
  void InitUI();
  void loadProtectComing();
  void doPrayOne();
  void doPrayTen();
  void onStepNext();                     // its part in the new-player guide
  void remove() { removeFromParent(); }

  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  struct Draw {
    bool callInstead() const;            // false: nothing takes the draw's place
    void tellDone() const;
    engine::Callback<> instead, scriptInstead, done, scriptDone;
  };

  void onPrayOne(engine::Object*, unsigned);
  void onPrayTen(engine::Object*, unsigned);
  void onClose(engine::Object*, unsigned);
  bool canPay(int gold) const;           // else the player is asked to buy gold
  void showPrice();
  void protectionTold(const XmlElement& reply);
  void drawnOne(const XmlReply&);
  void drawnTen(const XmlElement& reply);
  void bookPaidDraw();

  Draw m_one, m_ten;
  int m_protection = -1;
  bool m_free = false;
  int m_oneCost = -1;
  static constexpr int kDrawOne = 1900;  // the store's own
  int m_command = kDrawOne;
  int m_hasPaid = 0;
  int m_isSuperAct = 0;
};
