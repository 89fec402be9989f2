#pragma once
#include "ui/LayoutView.h"

// Small pictures about a new player's logins, laid out in the size of the node that is to hold them.
class LoginBanner : public LayoutView {
public:
  void SetParentsSize(const engine::Size& size) { m_parentSize = size; }  // before init
  bool init() override;

protected:
  explicit LoginBanner(const char* layout) : m_layout(layout) {}
  virtual void InitUI() = 0;

private:
  const char* m_layout;
  engine::Size m_parentSize;
};

// What tomorrow's login brings.
class CNextDayAd : public LoginBanner {
public:
  CNextDayAd() : LoginBanner("activity/NextDayAd") {}
  void InitUI() override;
};

// How many of the first seven days are left.
class CDaysAd : public LoginBanner {
public:
  CDaysAd() : LoginBanner("activity/DaysAd") {}
  void InitUI() override;
};
