/*
 * Shows one piece of the player's gear with its value ranges, grade and, for a suit, the set it
 * belongs to. The offer builds the dialog in a strict order, and InitUI works from GetEquip(), so
 * a card must be there by then. The close, change, upgrade and remove buttons report to the
 * delegate that opened the dialog, while advancing hands over to a script.
 */
#include "scene/dlg/team/EquipDetailView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/render/Frames.h"
#include "engine/scene/Stage.h"
#include "engine/ui/Control.h"
#include "gameobj/PlayerMark.h"
#include "ui/CardParts.h"

static const Offer offer(features.equipDetail, [](IGameCardBase* card, EquipDetailDelegate* delegate, const CTeamCard* place) {
  const auto dialog = engine::make<CEquipDetailView>();
  // init picks the layout by isSuit(), so this must precede it; a card with suit ID 0 passes
  // false.
  dialog->setIsSuit(card->dravik_GetSuitID() > 0, place);
  dialog->init();
  dialog->SetEquip(card);
  dialog->IsGroupView(place);
  // The delegate is passed a second time as a node, which the opener holds on to until the first
  // report.
  dialog->SetDelegate(delegate, engine::as<engine::Node>(delegate));
  return engine::autoreleased(dialog);
});

CEquipDetailView* CEquipDetailView::create() { return engine::created<CEquipDetailView>(); }
engine::Scene* CEquipDetailView::scene() { return engine::Scene::create(create()); }

bool CEquipDetailView::init() {
  openDialog(isSuit() ? "dlg_ui/EquipSuitDetailView" : "dlg_ui/EquipDetailView");
  return true;
}

void CEquipDetailView::InitUI() {
  showCard();
  showValues();
  const int kind = GetEquip()->dravik_GetObjType();
  const bool canAdvance = (kind == e_obj_weapon || kind == e_obj_armors) && GetEquip()->canEquipNewlife();
  if (auto* advance = members.find<engine::Control>("btn_advance")) {
    advance->setVisible(canAdvance);
    advance->setEnabled(canAdvance);
  }
  if (const auto* mark = engine::as<const CPlayerMark>(GetEquip())) setLabelText("label_markdesc", mark->dravik_GetEffectDesc());
  showGrade(*this, "label_grade", GetEquip()->dravik_GetReincarnationLevel());
  if (!isSuit()) return;
  scrollToTop("equip_suit_scroll_layer");
  showSet();
}

// ---- its values

void CEquipDetailView::showValues() {
  using Card = IGameCardBase;
  struct Range { int (Card::*low)() const; int (Card::*high)() const; const char* sign; };
  static constexpr Range attack = {&Card::dravik_GetAttackMin, &Card::dravik_GetAttackMax, "com_fight_icon"};
  static constexpr Range defense = {&Card::dravik_GetDefenseMin, &Card::dravik_GetDefenseMax, "com_defense_icon"};
  static constexpr Range chakra = {&Card::dravik_GetChakraMin, &Card::dravik_GetChakraMax, "com_text_chakra"};
  // Each kind has up to two ranges, and the index is the object type itself, so the rows must
  // follow the order of the e_obj values.
  static constexpr const Range* ranges[][2] = {{}, {&attack}, {&defense}, {&chakra}, {&attack, &defense}, {}};  // by kind
  static constexpr const char* lines[][2] = {
    {"sprite_attackicon", "label_attackval"}, {"sprite_defenseicon", "label_defenseval"}, {"sprite_charklaicon", "label_charkraval"}};

  const Card& card = *GetEquip();
  const int kind = card.dravik_GetObjType();
  // Keeps foreign kinds from indexing the table; their lines stay as the layout has them.
  if (kind < e_obj_weapon || kind > e_obj_marks) return;
  for (int i = 0; i < 3; ++i) {
    // Lines are filled from the top, not by value: a kind with chakra alone shows it in the first
    // line, as 10--20 in label_attackval beside the chakra icon. The third line gets no range and
    // is hidden.
    const Range* range = i < 2 ? ranges[kind][i] : nullptr;
    for (const char* member : lines[i]) showNode(member, range);
    if (!range) continue;
    setFrame(lines[i][0], engine::Frames::get(range->sign));
    setLabelText(lines[i][1], engine::format("%d--%d", (card.*range->low)(), (card.*range->high)()));
  }
}

// ---- its buttons

engine::ControlCallback CEquipDetailView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CEquipDetailView;
  return engine::pick<View>(this, target, name, {{"BtnClose", &View::onBtnClose}, {"BtnChange", &View::onBtnChange},
    {"BtnUpgrade", &View::onBtnUpgrade}, {"BtnUpgrade1", &View::onBtnUpgrade}, {"BtnRemove", &View::onBtnRemove},
    {"btnAdvance", &View::onBtnAdvance}});
}

void CEquipDetailView::onBtnClose(engine::Object*, unsigned) {
  m_opener.tell(&EquipDetailDelegate::onEquipClose, this);
  removeFromParent();
}

void CEquipDetailView::onBtnAdvance(engine::Object*, unsigned) {
  if (!GetEquip()) return;
  // For a GUID of 57 the script gets gAdvanceEquipEntry={bagid=57, prePage="equipDetail"}.
  const std::string entry = engine::format("gAdvanceEquipEntry={bagid=%d, prePage=\"equipDetail\"}", GetEquip()->dravik_GetGUID());
  features.activityScript("ShowAdvanceEquipView", entry.c_str());
}
