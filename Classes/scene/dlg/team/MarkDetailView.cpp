/*
 * Shows a mark in a dialog, either a given one or one built from a table row, and passes its
 * buttons on to whoever opened it. Two static offers set the dialogs up. Both fix the suit flag
 * before init, which picks the layout by it, and then hand over the mark, which draws the
 * contents. The calls that choose the buttons follow in order, because ViewData changes what
 * IsGroupView has just shown.
 */
#include "scene/dlg/team/MarkDetailView.h"
#include "Features.h"
#include "Saturate.h"
#include "engine/base/Text.h"
#include "engine/scene/Stage.h"
#include "gameobj/ActiveTeamMgr.h"
#include "gameobj/PlayerMark.h"
#include "strings/UiText.h"
#include "ui/CardParts.h"

static const Offer detail(features.markDetail, [](IGameCardBase* mark, MarkDetailDelegate* delegate, const CTeamCard* place) {
  const auto dialog = engine::make<CMarkDetailView>();
  dialog->setIsSuit(mark->dravik_GetSuitID() > 0, place);
  dialog->init();
  // SetCamp comes before SetEquip because the latter draws at once. The sum turns an element
  // counted from 1 into a row from 0: element 3 gives row 2, and 0 gives -1, which matches no
  // line.
  if (const IGameCardBase* ninja = place ? place->dravik_GetCard(CTeamCard::Ninja) : nullptr) dialog->SetCamp(saturatedSum(ninja->dravik_GetCardCamp(), -1));
  dialog->SetEquip(mark);
  dialog->IsGroupView(place);
  dialog->ViewData(!delegate);
  dialog->SetDelegate(delegate, engine::as<engine::Node>(delegate));
  return engine::autoreleased(dialog);
});

static const Offer card(features.markCard, [](const Struct_Markinfo& row) {
  const auto dialog = engine::make<CMarkDetailView>();
  dialog->setIsSuit(row.m_mark_suit != 0);
  dialog->init();
  dialog->MarkData(row);
  dialog->IsGroupView(false);
  dialog->ViewData(true);
  return engine::autoreleased(dialog);
});

// Defined here, where CPlayerMark is complete, because the unique_ptr member needs the full type
// to delete it.
CMarkDetailView::CMarkDetailView() = default;
CMarkDetailView::~CMarkDetailView() = default;
CMarkDetailView* CMarkDetailView::create() { return engine::created<CMarkDetailView>(); }
engine::Scene* CMarkDetailView::scene() { return engine::Scene::create(create()); }

bool CMarkDetailView::init() {
  openDialog(isSuit() ? "dlg_ui/MarkSuitDetailView" : "dlg_ui/MarkDetailView");
  return true;
}

void CMarkDetailView::MarkData(const Struct_Markinfo& row) {
  auto mark = std::make_unique<CPlayerMark>();
  mark->dravik_InitWithData(row);
  // The base keeps a bare pointer, so m_made has to own the mark from here on. On a second call
  // the old mark is freed only after the base points to the new one.
  SetEquip(mark.get());
  m_made = std::move(mark);
}

void CMarkDetailView::ViewData(bool only) {
  if (!only) return;
  for (const char* member : {"ctrl_upgrade1", "label_upgrade1"}) showNode(member, false);
  for (const char* member : {"ctrl_remove", "label_close"}) showNode(member, true);
}

// ---- what it shows

void CMarkDetailView::InitUI() {
  showCard();
  if (const auto* mark = engine::as<const CPlayerMark>(GetEquip())) showEffects(*mark);
  scrollToTop("layer_scollview");
  if (isSuit()) showSet();
}

void CMarkDetailView::showEffects(const CPlayerMark& mark) {
  constexpr int elements = 5, values = 4, firstText = 300;
  setLabelText("label_markdesc", mark.dravik_GetEffectDesc());
  for (int value = 0; value < values; ++value) {
    const std::string text = menuText(firstText + value);
    for (int element = 1; element <= elements; ++element) {
      // Elements count from 1 and values from 0, while the labels count both from 1: element 2
      // with value 3 fills label_text_2_4 from text 303.
      engine::Node* label = getNode(engine::format("label_text_%d_%d", element, value + 1));
      setLabelText(label, engine::format(text, mark.effect(element, value)));
      if (m_camp == element - 1) setLabelColor(label, {255, 0, 0});
    }
  }
}

// ---- its buttons

engine::ControlCallback CMarkDetailView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using View = CMarkDetailView;
  return engine::pick<View>(this, target, name, {{"BtnClose", &View::onBtnClose}, {"BtnChange", &View::onBtnChange},
    {"BtnUpgrade", &View::onBtnUpgrade}, {"BtnUpgrade1", &View::onBtnUpgrade}, {"BtnRemove", &View::onBtnRemove}});
}

void CMarkDetailView::onBtnClose(engine::Object*, unsigned) {
  m_opener.tell(&MarkDetailDelegate::onMarkClose, this);
  removeFromParent();
}

// Where nobody hears of it, this button only closes.
void CMarkDetailView::onBtnRemove(engine::Object*, unsigned) {
  if (!m_opener.tell(&MarkDetailDelegate::onMarkBtnRemove, this)) removeFromParent();
}
