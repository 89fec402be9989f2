#pragma once
#include "ui/ModalLayer.h"

// Who has opened a dialog: lives until it has heard of a button, or until the dialog has gone.
template<class Delegate> class DialogOpener {
public:
  void set(Delegate* delegate, engine::Node* owner) {
    m_delegate = delegate;
    m_owner = owner;
  }
  explicit operator bool() const { return bool(m_delegate); }

  // False when there is nobody to tell.
  template<class Dialog> bool tell(void (Delegate::*report)(Dialog*), Dialog* dialog) {
    const engine::Ref<engine::Node> owner = std::move(m_owner);
    Delegate* delegate = m_delegate.get();
    if (delegate) (delegate->*report)(dialog);
    return delegate;
  }

private:
  engine::Weak<Delegate> m_delegate;
  engine::Ref<engine::Node> m_owner;
};

// A dialog that shows one card large. Each of its buttons closes it, unless a subclass has a handler for it.
class CardDialog : public CModalLayer {
public:
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;

protected:
  void showPicture(engine::Frame* frame, engine::Frame* icon);
  void showRange(const char* label, int low, int high);
  void showDescription(const std::string&);
  void scrollToTop(const char* scrollView);
  void close(engine::Object*, unsigned) { removeFromParent(); }
};

// A new dialog that must know what to show before its init.
template<class Dialog, class Prepare> Dialog* preparedDialog(Prepare prepare) {
  const auto dialog = engine::make<Dialog>();
  prepare(*dialog);
  dialog->init();
  return engine::autoreleased(dialog);
}
