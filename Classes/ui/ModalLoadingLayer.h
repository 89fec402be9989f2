#pragma once
#include "ui/ISubView.h"
#include "ui/ModalTouches.h"

// The busy sign over the whole screen; hidden, it still takes every touch.
class CModalLoadingLayer : public ModalTouches<ISubView> {
public:
  CModalLoadingLayer();
  static CModalLoadingLayer* create();
  bool init() override;

  void addDelegate(engine::TouchReceiver* receiver) { m_delegates.add(receiver); }
  void SetLabelText(engine::Node*, int);  // bitmap labels only
  void SetLabelText(engine::Node*, const std::string&);

  void onEnter() override;
  void onExit() override;
};
