#pragma once
#include "ui/ISubView.h"

class IUpgradeable;

// A card that is being fed to another one.
class CMaterialCardInfoView : public ISubView {
public:
  void SetMaterial(const IUpgradeable* card) { m_card = card; }  // before init
  bool init() override;

private:
  const IUpgradeable* m_card = nullptr;
};
