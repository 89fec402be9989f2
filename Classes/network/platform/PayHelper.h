#pragma once
#include "network/platform/Pay.h"

// Where purchases start.
class PayHelper {
public:
  static void goldPay(Pay::Order& order) { GoldPay::shareGoldPay()->pay(order); }
  static void monthCardPay(Pay::Order& order) { MonthCardPay::shareMonthCardPay()->pay(order); }
};

class PayHelperForLua {
public:
  using Text = const std::string&;
  static void goldPay(Text fee, Text gamesvr, Text subject, Text itemId, Text type, Text ptType, engine::Callback<> delivered) {
    GoldPay::shareGoldPay()->pay(fee, gamesvr, subject, itemId, type, ptType, delivered);
  }
  static void monthCardPay(Text fee, Text gamesvr, Text subject, Text itemId, Text type, Text ptType, engine::Callback<> delivered) {
    MonthCardPay::shareMonthCardPay()->pay(fee, gamesvr, subject, itemId, type, ptType, delivered);
  }
};
