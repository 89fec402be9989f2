/*
 * Turns one place in the player's list of a kind into a row of the backpack and offers the actions
 * for it. The page sets the index, the kind and its own link, and findCard looks the card up by
 * the first two. The buttons act on the card that was found when the row was last filled.
 */
#pragma once
#include "scene/sublayer/bag/CardRowView.h"

class CMyBackpackView;

// A row of the backpack: a card or pieces, with what can be done with them.
class CMyBackpackCardView : public CardRowView {
public:
  CMyBackpackCardView();
  void SetBackpackView(CMyBackpackView* page) { m_page = page; }

protected:
  const char* layoutOf(E_TAB_TYPE) const override;
  // Null for the index after the last card, which makes this the row with the tip.
  IGameCardBase* findCard() const override { return playersCard(viewType(), GetIndex()); }
  void showCard(IGameCardBase&) override;
  void grow(IGameCardBase*, const GrowthPage&) override;

private:
  void initNinja(IGameCardBase&);
  void initWeapon(IGameCardBase&);
  void initAomors(IGameCardBase&);
  void initAccessoris(IGameCardBase&);
  void initNinjutsu(IGameCardBase&);
  void initMark(IGameCardBase&);
  void initNinjaPiece(IGameCardBase&);
  void initEquipPiece(IGameCardBase&);
  void initNinjutsuPiece(IGameCardBase&);
  void initPetPiece(IGameCardBase&);
  void showPieces(const IGameCardBase&, const char* icon, float iconScale = 1);

  // What its buttons do: MyBackpackCardActions.cpp.
  void viewCard();
  void upgradeClick();
  void trainsoulClick() { openScript("ShowTrainSoulView", "gTrainSoulEntry={bagId=%d, prePage=\"backpack\"}"); }
  void advanceClick() { openScript("ShowAdvanceEquipView", "gAdvanceEquipEntry={bagid=%d, prePage=\"backpack\"}"); }
  void changeAttrClick();
  void ninjaInheritClick() { openScript("ShowNinjaInheritView", "%d"); }
  void openScript(const char* function, const char* argument);  // with the card's GUID
  void mergeClick();
  void splitClick();
  void goToStore();

  // Used only for the scroll offset in grow; being weak, it does not keep the page alive.
  engine::Weak<CMyBackpackView> m_page;
};
