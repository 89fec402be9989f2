#pragma once
#include "gameobj/FightReward.h"
#include "ui/ModalLayer.h"

// A chest or pack of the shop opens and gives one card, or some of a consumable. They must be in the player's data before.
class CDialogShowBox_Store : public CModalClickOnceLayer {
public:
  static void show(const CardNetData&);
  ~CDialogShowBox_Store() override;

  void SetData(const CardNetData& card) { m_card = card; }
  void SetConsumData(const DropProData& item) { m_item = item; }  // shown when there is no card
  void open();                           // over the main menu

  bool init() override;
  void InitUI();
  void onEnterTransitionDidFinish() override;
  void onExit() override;
  void OnClicked() override;
  void completedAnimationSequenceNamed(const char* name) override;

private:
  void showPage(bool visible);

  CardNetData m_card;
  DropProData m_item;
  bool m_shown = false;
};
