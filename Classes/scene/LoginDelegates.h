#pragma once

namespace engine { class Layer; }
struct ServerInfoData;

// What the dialogs of the login tell whoever opened them. They hand over themselves: the receiver closes them.

class SelectCallBack {
public:
  virtual void OnSelect(const ServerInfoData&, engine::Layer* dialog) = 0;
};

class RegisterDelegate {
public:
  virtual void OnReg(const char* userName, engine::Layer* dialog) = 0;
};

class BindAccounterDelegate {
public:
  virtual void OnBind(const char* userName, engine::Layer* dialog) = 0;
};

class SelectServerConfigDelegate {
public:
  virtual void OnRefreshServer(const char* environment, engine::Layer* dialog) = 0;
};
