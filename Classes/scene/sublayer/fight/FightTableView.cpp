/*
 * Lays one side's ninjas out as a horizontal table and moves a target index along it, rightwards
 * for the enemy and leftwards for the player. A move only scrolls the table; the end of the scroll
 * advances the index, hands over the animator delegate and shows the stored round. Calls for the
 * target go through its table cell to the card.
 */
#include "scene/sublayer/fight/FightTableView.h"
#include "engine/base/Saturate.h"
#include "engine/scene/Action.h"
#include "engine/scene/Actions.h"
#include "ui/CellScrollView.h"
#include <algorithm>

using engine::Point;
using engine::TableCell;

void FightTableView::SetContentNode(engine::Node* content, engine::Node* cellSize) {
  if (!content || !cellSize) return;
  m_content = content;
  m_cell = cellSize->contentSize();
  content->addChild(this);
}

// Two empty places go before the ninjas and three behind: three ninjas make eight slots and stand
// in 2 to 4.
void FightTableView::dravik_SetData(const std::vector<FightNinjaData>& ninjas) {
  m_slots.assign(2, {});
  m_slots.insert(m_slots.end(), ninjas.begin(), ninjas.end());
  m_slots.resize(m_slots.size() + 3);
}

void FightTableView::InitUI() {
  if (!m_content) return;
  // The slots are turned round in place, so InitUI() may run only once for each set of data. The
  // target starts one place before the first ninja: with three ninjas the enemy's starts at 1
  // before slot 2, the player's at 6 before slot 5.
  if (m_strip == kMyStrip) std::reverse(m_slots.begin(), m_slots.end());
  m_target = m_strip == kMyStrip ? int(m_slots.size()) - 2 : 1;
  auto* table = engine::TableView::create(nullptr, m_content->contentSize());
  table->setDirection(engine::Direction::Horizontal);
  table->setTouchEnabled(false);
  table->setClips(false);                // blows reach beyond the cards
  table->setDataSource(this);
  table->setDelegate(this);
  addChild(table);
  m_table = table;
  table->reloadData();
  // The player's first ninjas stand at the right end after the reversal, so that end must be in
  // view.
  if (m_strip == kMyStrip) table->setContentOffset(table->minOffset());
  if (auto* card = target()) card->SetAnimDelegate(m_delegate.get());
}

TableCell* FightTableView::tableCellAtIndex(engine::TableView* table, unsigned index) {
  TableCell* cell = table->dequeueCell();
  if (!cell) cell = TableCell::create();
  auto* card = engine::as<CNewFightCardView>(cell->childByTag(kCellViewTag));
  // A reused cell brings its card along. Size, role and strip are the same for the whole table, so
  // they are set once; the ninja is set again each time, before InitUI() draws it.
  const bool known = card;
  if (!known) {
    card = engine::autoreleased(engine::make<CNewFightCardView>());
    card->SetParentSize(m_cell);
    card->dravik_SetAttackType(m_role);
    card->SetViewType(m_strip);
    card->init();
    cell->addChild(card, 0, kCellViewTag);
  }
  card->dravik_SetData(m_slots[index]);
  card->SetIsElite(m_elite);
  card->InitUI();
  return cell;
}

CNewFightCardView* FightTableView::cardAt(int slot) const {
  const TableCell* cell = m_table && slot >= 0 ? m_table->cellAtIndex(unsigned(slot)) : nullptr;
  return cell ? engine::as<CNewFightCardView>(cell->childByTag(kCellViewTag)) : nullptr;
}

// ---- movement

void FightTableView::ShowMoveOut() {
  if (!m_table) return;
  const Point rest = m_table->contentOffset();
  // The strip jumps one cell aside and scrolls back. It ends where it was, yet the end of the
  // scroll still moves the target from the empty place to the first ninja.
  m_table->setContentOffset(rest + Point{float(forward()) * m_cell.width, 0});
  m_table->scrollTo(rest, 0.5f);
}

void FightTableView::MoveNext() {
  if (m_table) m_table->scrollTo(m_table->contentOffset() - Point{float(forward()) * m_cell.width, 0}, 0.3f);
}

// The new target shows m_round at once, so the round has to be set before the scroll ends.
void FightTableView::scrollAnimationEnded(engine::ScrollView*) {
  if (auto* former = target()) former->parent()->setZ(0);
  m_target += forward();
  CNewFightCardView* card = target();
  if (!card) return;
  card->parent()->setZ(1);               // its light falls on its neighbours
  card->SetAnimDelegate(m_delegate.get());
  card->SetRoundData(m_round);
}

// ---- the target

void FightTableView::PostRoundDataUI() { if (auto* card = target()) card->SetRoundData(m_round); }
void FightTableView::SetFinalDataUI() { if (auto* card = target()) card->SetFinalData(); }
void FightTableView::HighLightTarget() { if (auto* card = target()) card->HighLight(); }
void FightTableView::UnHighLightTarget() { if (auto* card = target()) card->UnHighLight(); }
void FightTableView::ShowPreSkillAnim() { if (auto* card = target()) card->RunAnim("preskill"); }
void FightTableView::ShowHurtAnim(int value) { if (auto* card = target()) card->RunAnim("gethurt", "label_hurtval", value); }
void FightTableView::ShowGetVal(int change) { if (auto* card = target()) card->SetReConver(change); }
int FightTableView::GetVal() const { return target() ? target()->GetVal() : 0; }

void FightTableView::SetTargetDead() {
  if (m_target < 0 || size_t(m_target) >= m_slots.size()) return;
  // The slot is marked before the card, so a card built later for this place also shows the ninja
  // as beaten.
  m_slots[size_t(m_target)].m_isdead = true;
  CNewFightCardView* card = target();
  if (!card) return;
  card->dravik_SetData(m_slots[size_t(m_target)]);
  card->InitUI();
  card->UnHighLight();
}

void FightTableView::ShowShakeAnim() {
  m_shaking = true;
  shake(target());
}

void FightTableView::StopShakeAnim() { m_shaking = false; }

// A step goes 4 up and 4 down, then calls this function again. The flag is read only between
// steps, so a stopped card has always come back to its place.
void FightTableView::shake(engine::Node* card) {
  if (!card || !m_shaking) return;
  constexpr float seconds = 1 / 15.0f;
  engine::Action* step = engine::act::sequence({engine::act::moveBy(seconds, {0, 4}), engine::act::moveBy(seconds, {0, -4}),
                                                engine::act::call(this, &FightTableView::shake)});
  step->setTag(245);
  card->run(step);
}

// ---- the whole side

void FightTableView::ShowAllHurtAnim(int hurt) {
  m_hurt = engine::negated(hurt);
  // Walks from the target to the far end of the strip; empty places have data id 0 and are passed
  // over, as are cards out of sight.
  for (int slot = m_target; slot >= 0 && size_t(slot) < m_slots.size(); slot += forward()) {
    CNewFightCardView* card = m_slots[size_t(slot)].m_dataid ? cardAt(slot) : nullptr;
    if (card) card->RunAnim("gethurt", "label_hurtval", m_hurt);
  }
}
