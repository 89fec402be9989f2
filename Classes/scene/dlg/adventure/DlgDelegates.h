#pragma once
#include "ui/ModalLayer.h"

// A question with numbered answers, as a page may ask them of the main menu.
class CDlgConfirm : public CModalLayer {};

// Hears of the answer.
class CDlgDelegate {
public:
  virtual void OnDlgBtnClick(CDlgConfirm*, int button) = 0;

protected:
  ~CDlgDelegate() = default;
};

// Hears when a dialog closes.
class DlgModalDelegate {
public:
  virtual void OnClose() = 0;

protected:
  ~DlgModalDelegate() = default;
};
