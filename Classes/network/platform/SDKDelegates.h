#pragma once
#include <string>

// Who hears of what happens in the publisher's services.

class LoginDelegate {
public:
  virtual void didLogined() = 0;
  virtual void loginError(std::string message) = 0;
  virtual void loginCancel() = 0;
};

class LogoutDelegate {
public:
  virtual void didLogout() = 0;
};

class PayDelegate {
public:
  virtual void didPayFaile(int code) = 0;
  virtual void didPayFinish(bool success) = 0;
  virtual void didLeavePlatform() = 0;
};
