#pragma once
#include "gameobj/WarMessages.h"
#include "ui/ISubView.h"

// A line about one fight.
class WarMessageCell : public ISubView {
public:
  void SetWarMessage(const WarMessage& message) { m_message = message; }
  bool init() override;
  virtual void InitUI() = 0;

protected:
  WarMessage m_message;
};

// One of the player's own fights, green when it was won.
class CCountryWarDescCell : public WarMessageCell {
public:
  void InitUI() override;
};

// A line of the news.
class CMsgCellView : public WarMessageCell {
public:
  void InitUI() override;
};
