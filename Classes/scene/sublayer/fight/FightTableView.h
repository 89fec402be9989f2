#pragma once
#include "engine/ui/TableView.h"
#include "scene/sublayer/fight/FightCardView.h"

// One side's ninjas in a row, empty places at both ends. One of them, the target, fights; the player's strip runs
// backwards. What concerns the target does nothing while there is none.
class FightTableView : public engine::Layer, public engine::TableDataSource, public engine::TableDelegate {
public:
  // In this order, then InitUI().
  void SetContentNode(engine::Node* content, engine::Node* cellSize);  // stands in the content from now on
  void dravik_SetData(const std::vector<FightNinjaData>&);
  void SetViewType(int strip) { m_strip = strip; }
  void dravik_SetAttackType(int role) { m_role = role; }
  void SetIsElite(bool elite) { m_elite = elite; }
  void SetAnimDelegate(engine::AnimatorDelegate* delegate) { m_delegate = delegate; }  // hears the target's sequences
  void InitUI();

  // The next place becomes the target when the strip has come to rest.
  void ShowMoveOut();                    // slides in
  void MoveNext();

  void SetRoundData(const FightRoundData& round) { m_round = round; }  // shown by the next call
  void PostRoundDataUI();
  void SetFinalDataUI();
  void HighLightTarget();
  void UnHighLightTarget();
  void ShowPreSkillAnim();
  void ShowHurtAnim(int value);
  void ShowGetVal(int change);
  int GetVal() const;
  void SetTargetDead();
  void ShowShakeAnim();
  void StopShakeAnim();                  // at the end of the step

  void ShowAllHurtAnim(int hurt);        // of the target and all who are still to fight
  int GetHurtValue() const { return m_hurt; }

  engine::Size cellSizeForTable(engine::TableView*) override { return m_cell; }
  engine::TableCell* tableCellAtIndex(engine::TableView*, unsigned index) override;
  unsigned numberOfCellsInTableView(engine::TableView*) override { return unsigned(m_slots.size()); }
  void scrollAnimationEnded(engine::ScrollView*) override;

private:
  CNewFightCardView* cardAt(int slot) const;  // null when out of sight
  CNewFightCardView* target() const { return cardAt(m_target); }
  int forward() const { return m_strip == kMyStrip ? -1 : 1; }
  void shake(engine::Node* card);

  engine::Weak<engine::TableView> m_table;
  engine::Weak<engine::Node> m_content;
  engine::Weak<engine::AnimatorDelegate> m_delegate;
  engine::Size m_cell;
  std::vector<FightNinjaData> m_slots;
  FightRoundData m_round;
  int m_strip = kEnemyStrip, m_role = 0, m_target = 2, m_hurt = 0;
  bool m_elite = false, m_shaking = false;
};
