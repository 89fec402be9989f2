/*
 * Compares a card's values at two levels in a dialog. The levels are set first, then init draws
 * the card and picks the rows of values that suit its kind. A tap removes the dialog, redraws the
 * page in front and brings back that page's music.
 */
#include "scene/dlg/growth/UpgradeCompleteView.h"
#include "engine/base/Text.h"
#include "gameobj/GameCard.h"
#include "gameobj/LevelValues.h"
#include "scene/dlg/growth/LargeCard.h"
#include "scene/sublayer/growth/UpgradeView.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

void CUpgradeCompleteView::open(const IUpgradeable* card, int levelBefore) {
  const auto dialog = engine::make<CUpgradeCompleteView>();
  // The card has already grown when this is called, so its present level is the new one and only
  // the old one has to be passed in.
  dialog->SetTarget(card, levelBefore, card->dravik_GetLevel());
  dialog->openInMenu(6);
}

void CUpgradeCompleteView::refreshPage() {
  ISubMenu* page = MainMenuPort::get().GetCurrentSubMenu();
  // The upgrade page has its table drawn again, any other page just its header. With no page in
  // front nothing happens.
  if (auto* upgrade = engine::as<CUpgradeView>(page)) upgrade->RefreshTable();
  else if (page) page->InitNormalHeader();
}

void CUpgradeCompleteView::SetTarget(const IUpgradeable* card, int oldLevel, int newLevel) {
  m_card = card;
  m_oldLevel = oldLevel;
  m_newLevel = newLevel;
}

bool CUpgradeCompleteView::init() {
  openDialog("upgrade/UpgradeCompleteView");
  InitUI();
  PlayEffectBySoundId(SOUND_SHENGJI);
  return true;
}

void CUpgradeCompleteView::InitUI() {
  showLargeCard(*this, *m_card);
  setLabelText("label_level", m_card->dravik_GetLevel());
  members.at("sprite_levelbar").setScaleX(m_card->dravik_GetNextLevelRatio());
  showValues();
}

// ---- the rows of values

struct ValueRows {
  int first, count;                      // of the layout's rows, from 1
  int value;                             // of the card's values, in the first of them
  const char* sign = nullptr;            // in place of the layout's, in both of them
  const char* titles[2] = {};
};

// Indexed directly by the card's kind, so the order must follow that of the kinds. The third entry
// puts values 2 and 3 into rows 1 and 2 with its own icon and titles; the fourth puts values 4 and
// 5 into rows 5 and 6.
static constexpr ValueRows kRows[] = {   // by kind of card
  {1, 6, 0},
  {1, 2, 0, "com_fight_icon"},
  {1, 2, 2, "com_defense_icon", {"ninja_upgrade_05", "ninja_upgrade_06"}},
  {5, 2, 4},
  {1, 4, 0},
};

static std::string barOf(int row) { return engine::format("sprite_statebar0%d", row); }

void CUpgradeCompleteView::showValues() {
  const int kind = m_card->dravik_GetObjType();
  // Other kinds have no entry in the table, so this check must come before the lookup.
  if (kind < e_obj_ninja || kind > e_obj_ninjutsu) return;
  const ValueRows& rows = kRows[kind];
  const LevelValues before = valuesAtLevel(*m_card, m_oldLevel), now = valuesAtLevel(*m_card, m_newLevel);
  for (int row = 1; row <= int(now.size()); ++row) showNode(barOf(row), row >= rows.first && row < rows.first + rows.count);
  // Copied before the loop below, which may move these very rows.
  const engine::Point top = members.at(barOf(1)).position(), bottom = members.at(barOf(6)).position();
  // More than two rows fill the whole height, while two stand a third of it apart. With the top at
  // 300 and the bottom at 0, six rows are 60 apart, four are 100 apart and so are two.
  const float step = (top.y - bottom.y) / float(rows.count > 2 ? rows.count - 1 : 3);
  for (int i = 0; i < rows.count; ++i) {
    const int row = rows.first + i;
    const float middle = (top.y + bottom.y) / 2;
    // Places the rows evenly about the middle. With the same 300 and 0, two rows get offsets of
    // +50 and -50 from 150 and so stand at 200 and 100.
    members.at(barOf(row)).setPosition({top.x, middle + (float(rows.count - 1) / 2 - float(i)) * step});  // few rows share the room of all
    setLabelText(getNode(engine::format("label_fromval%d", row)), before[size_t(rows.value + i)]);
    setLabelText(getNode(engine::format("label_toval%d", row)), now[size_t(rows.value + i)]);
  }
  // Without a sign the loop doesn't run and the layout keeps its own icons. A null title likewise
  // leaves the layout's title in place.
  for (int i = 0; i < 2 && rows.sign; ++i) {
    setFrame(engine::format("sprite_icon0%d", i + 1), engine::Frames::get(rows.sign));
    if (rows.titles[i]) setFrame(engine::format("sprite_tips%d", i + 1), engine::Frames::get(rows.titles[i]));
  }
}

void CUpgradeCompleteView::OnClicked() {
  // Keeps the dialog alive until this method returns, although its parent lets go of it on the
  // next line.
  const engine::Ref<CUpgradeCompleteView> self(this);
  removeFromParent();
  refreshPage();
  MainMenuPort::get().playPageMusic();
}
