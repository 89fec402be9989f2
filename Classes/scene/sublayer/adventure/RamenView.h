#pragma once
#include "network/server/KVRequest.h"
#include "ui/ISubMenu.h"

struct TimeRange {                       // seconds after midnight
  TimeRange(int start, int end) : start(start), end(end) {}
  bool contains(int time) const { return start <= time && time <= end; }
  int start, end;
};

// The noodle house. At noon and in the evening a meal makes the player fit again.
class CRamenView : public ISubMenu, public CKVNetDelegate {
public:
  bool init() override;
  engine::ControlCallback onResolveCCBCCControlSelector(engine::Object* target, const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void onClickEat(engine::Object*, unsigned);
  void onClickBack(engine::Object*, unsigned);
};
