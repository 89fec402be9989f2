#pragma once
#include "ui/LayoutView.h"
#include "ui/ModalTouches.h"

// A dialog: while it is shown, only what it hands touches on to reacts. It closes with removeFromParent().
// Its init needs little more than openDialog("dlg_ui/SomeView").
class CModalLayer : public ModalTouches<LayoutView> {
public:
  static constexpr int kPriority = -129;  // lower ones are asked for touches first

  explicit CModalLayer(int priority = kPriority);
  ~CModalLayer() override;
  static CModalLayer* create();
  void openInMenu(int z = 3);            // reads its layout and shows it until it closes, or its page does

  virtual void addDelegate(engine::TouchReceiver*);  // harmless with null
  virtual void removeDelegate(engine::TouchReceiver*);
  void addDelegate(const char* member);  // nothing when the layout has no such button, text field or table
  void removeDelegate(const char* member);

  template<class Label, class Value> void SetLabelText(const Label& label, const Value& value) { setLabelText(label, value); }

protected:
  // Reads the layout into the middle of the window. Its buttons, text fields and lists get the dialog's touches:
  // all of them, or those that are named.
  engine::Node* openDialog(const std::string& file);
  engine::Node* openDialog(const std::string& file, std::initializer_list<const char*> active);
  void addDelegatesIn(engine::Node*);    // all of what is added later
};

// A box that closes at the first tap.
class CModalClickOnceLayer : public CModalLayer {
public:
  CModalClickOnceLayer() : CModalLayer(-132) {}
  virtual void OnClicked() { removeFromParent(); }
  void ccTouchEnded(engine::Touch*) override;
};
