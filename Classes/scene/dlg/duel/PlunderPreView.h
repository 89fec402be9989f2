/*
 * Declares the dialog before a fight for a mark fragment, which fills in the steps StakesView
 * leaves open and keeps the fragment's number for the request, the icon and the closing text.
 */
#pragma once
#include "scene/dlg/duel/StakesView.h"

// Before a fight for the fragment of a mark.
class CPlunderPreView : public StakesView {
public:
  CPlunderPreView(const CPlunderData& target, int fragment) : StakesView(target), m_fragment(fragment) {}
  static void open(const CPlunderData& target, int fragment);
  bool init() override;

protected:
  void onStepNext() override;
  void sendFight() override;
  void begin(const XmlElement& reply) override;
  void refused(int code) override;

private:
  std::string tip(bool won, bool found) const;

  const int m_fragment;
};
