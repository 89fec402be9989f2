/*
 * Fills one row of a list of cards and opens the pages that the row leads to. InitUI loads the
 * layout for the row's kind, asks the subclass for the card through findCard, and then either
 * hands it to the subclass's showCard or shows the tip. Subclasses fill their rows with showNinja,
 * showGear and showRange. ViewDetail passes the row along as the delegate of the dialog, whose
 * buttons come back to the handlers here and can lead on to the subclass's grow.
 */
#include "scene/sublayer/bag/CardRowView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "scene/FeatureGate.h"
#include "scene/dlg/team/EquipDetailView.h"
#include "scene/dlg/team/MarkDetailView.h"
#include "scene/dlg/team/NinjaDetailView.h"
#include "ui/CardFace.h"
#include "ui/CardParts.h"
#include "ui/MainMenuPort.h"

IGameObjBase* CardRowView::GetGameObj() const { return m_card; }

IGameCardBase* CardRowView::playersCard(int kind, int index) {
  const auto* cards = CPlayerDataMgr::get().dravik_GetObjectList(kind);
  // The cast turns a negative index into a huge one, so one comparison covers both ends. With 5
  // cards, index 4 gives the last one and index 5 gives null, which InitUI takes for the row with
  // the tip.
  return cards && size_t(index) < cards->size() ? (*cards)[size_t(index)] : nullptr;
}

bool CardRowView::init() {
  InitUI();
  return true;
}

void CardRowView::InitUI() {
  // A row can be given another kind between two calls, so the layout is replaced only when the
  // kind differs from the one it was built for. This has to come first, as the nodes filled below
  // belong to the layout.
  if (m_shownKind != m_kind) {
    clearLayout();
    addLayout(layoutOf(m_kind));
    m_shownKind = m_kind;
  }
  m_card = findCard();
  showNode("layer_info", m_card);
  showNode("layer_tips", !m_card);
  if (m_card) showCard(*m_card);
  else showTip();
}

// ---- a card

void CardRowView::showNames(const IGameCardBase& card) {
  setLabelText("label_name", card.dravik_GetName());
  setLabelText("label_level", card.dravik_GetLevel());
  putStars(*this, card.dravik_GetQuality());
}

void CardRowView::showRange(const char* label, const char* format, int low, int high) {
  setLabelText(label, engine::format(format, low, high));
}

void CardRowView::showNinja(const CPlayerNinja& ninja, const NinjaBonus& bonus, const char* icon) {
  showNames(ninja);
  // The bonus moves both ends of a range: 100 to 120 with a bonus of 15 reads "115-135".
  const auto show = [this](const char* label, int low, int high, int added) { showRange(label, "%d-%d", low + added, high + added); };
  show("label_attack", ninja.dravik_GetAttackMin(), ninja.dravik_GetAttackMax(), bonus.attack);
  show("label_defense", ninja.dravik_GetDefenseMin(), ninja.dravik_GetDefenseMax(), bonus.defense);
  // The label is optional in a layout, so it is filled only where it exists.
  if (getNode("label_charkra")) show("label_charkra", ninja.dravik_GetChakraMin(), ninja.dravik_GetChakraMax(), bonus.chakra);
  CardFace{ninja.dravik_GetCardFrame(E_FRAMETYPE_SMALL), ninja.dravik_GetCardIcon(E_FRAMETYPE_SMALL),
           ninja.dravik_GetStrengthLevel(), ninja.dravik_GetReincarnationLevel()}.show(*this, {"sprite_ninjaicon", icon});
  showElement(*this, "sprite_ninjacamp", ninja.dravik_GetCardCamp());
  showGrade(*this, "label_tupo_level", ninja.GetTupoLevel());
}

void CardRowView::showGear(const IGameCardBase& card, float iconScale) {
  showNames(card);
  setFrame("sprite_ninjaicon", card.dravik_GetCardFrame(E_FRAMETYPE_SMALL));
  putIcon("sprite_ninjaicon", card.dravik_GetCardIcon(E_FRAMETYPE_SMALL), iconScale);
  // A suit ID of 0 or less puts no set title on the icon.
  if (card.dravik_GetSuitID() > 0) putSetTitle(getNode("sprite_ninjaicon"), card.dravik_GetQuality());
  if (getNode("label_grade")) showGrade(*this, "label_grade", card.dravik_GetReincarnationLevel());
}

// ---- its details

void CardRowView::ViewDetail() {
  // The type decides for ninjas and the kind for marks; ninjutsu end up in the equipment dialog
  // together with weapons, armour and accessories.
  if (auto* ninja = engine::as<CPlayerNinja>(m_card)) features.ninjaDetail(ninja, {}, this);
  else if (m_kind == e_obj_marks) features.markDetail(m_card, this, nullptr);
  else features.equipDetail(m_card, this, nullptr);
}

// The callers read the card from the dialog as they make this call, so it is at hand before the
// dialog is removed. The subclass's grow settles where the player comes back to.
void CardRowView::upgradeFrom(engine::Node* dialog, IGameCardBase* card) {
  dialog->removeFromParent();
  grow(card, features.upgrade);
}

void CardRowView::onBtnChange(CNinjaDetailView* dialog) { dialog->removeFromParent(); }
void CardRowView::onBtnUpgrade(CNinjaDetailView* dialog) { upgradeFrom(dialog, dialog->GetNinja()); }
void CardRowView::onEquipBtnUpgrade(CEquipDetailView* dialog) { upgradeFrom(dialog, dialog->GetEquip()); }
void CardRowView::onMarkBtnUpgrade(CMarkDetailView* dialog) { upgradeFrom(dialog, dialog->GetEquip()); }

void CardRowView::onBtnStrength(CNinjaDetailView* dialog) {
  dialog->removeFromParent();
  grow(dialog->GetNinja(), features.strengthen);
}

// ---- the tip

// The rows of this table count from 1.
static Struct_Packtips tipFor(int kind) { return tableRow<Struct_Packtips>(kind + 1); }

// Those of pieces stand in their layouts.
void CardRowView::showTip() {
  if (m_kind > e_obj_marks) return;
  static constexpr const char* textsprite[] = {"mypack_cha_gotoexperience", "mypack_cha_gotoexperience", "mypack_cha_tofight",
                                               "mypack_cha_gotoplunder"};
  const Struct_Packtips tip = tipFor(m_kind);
  setLabelText("label_tiptext", tip.m_tipwords);
  // Values 0 and 1 share a title, and a value past the end of the table, such as 4, falls back to
  // entry 0. GotoPage groups the values in the same way; change both together, or the title names
  // the wrong page.
  setFrame("sprite_gotopagetitle", engine::Frames::get(textsprite[tip.m_topage < std::size(textsprite) ? tip.m_topage : 0]));
}

void CardRowView::GotoPage() {
  constexpr int plunder = 2;
  MainMenuPort& menu = MainMenuPort::get();
  switch (tipFor(m_kind).m_topage) {
    case 2: return menu.ChangeToSub(E_FIGHTLISTEVIEW);
    // If the gate refuses, no page is changed here; void() only gives both branches the same type.
    case 3: return FeatureGate::enter(plunder) ? menu.ChangeToSub(E_MARKLSTVIEW) : void();
    default: return menu.ChangeToSub(E_GAMEROUND);
  }
}

void CardRowView::GotoStore() {
  constexpr unsigned packs = 2;
  const Struct_Packtips tip = tipFor(m_kind);
  // A tab of 2 in the table becomes 1 for the store and other values become 0, so a 1 in the table
  // does not arrive as 1.
  features.store(tip.m_storetab == packs ? 1 : 0, int(tip.m_goossid));
}

void CardRowView::GotoMysticalStore() { features.activityScript("ShowSecretShopView", "gSecretShopEntry={prePage=\"backpack\"}"); }
