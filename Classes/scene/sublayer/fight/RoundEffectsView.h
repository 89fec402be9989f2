#pragma once
#include "gameobj/FightResultData.h"
#include "scene/sublayer/fight/FightEffectView.h"
#include "scene/sublayer/fight/FightTableView.h"
#include "ui/AnimLayer.h"
#include <array>

// What a round of a fight shows: both strips, and over them skills, restraint, hurt and master pets.
// When each comes is up to CRoundTeamFightView, which hears the end of every sequence.
class RoundEffectsView : public CModalLayer, public FightEffectDelegate {
public:
  enum Side : int { kNobody = -1, kMine = 0, kEnemy = 1 };
  enum Panel { kRestraint, kMySkill, kEnemySkill, kRay, kEffectText, kEnemyStripHit, kMyStripHit, kMyPet, kEnemyPet, kPetShow, kIntro, kPanels };

  void SetFightResultData(CFightResultData* fight) { m_fight = fight; }  // else the one being shown
  void SetIsEliteBoss(bool elite) { m_elite = elite; }

  // For the round in hand.
  void initMySkillData() { fillSkill(kMine); }
  void initEnemySkill() { fillSkill(kEnemy); }
  void initLimitData();
  void initDamageData();
  void setEffectLayer(const char* name);  // of the four in the effect text
  void showSkillEffect();                // of the side whose skill was announced; its value follows
  void playSkillEffect(const std::string& file, const char* showSequence, bool mirrored);
  void hideSkillEffect();
  void skillEffectHitBegin() override;
  void skillEffectHitEnd() override;
  void showPetSkill(int side);

protected:
  // Once the layout has been read. The panels are hidden, but for the intro.
  void addStrips();
  void addPanels();
  void run(Panel, const char* sequence);  // and shows it
  void hide(Panel panel) { m_panels[panel]->setVisible(false); }
  void stop(Panel panel) { m_panels[panel]->StopAllAnim(); }

  FightRoundData round() const;          // an empty one before the first and after the last
  int restrainedSide() const;            // kNobody without a restraint
  engine::Frame* petIcon(int side, int size) const;  // of the master pet; null for none
  FightTableView& strip(int side) const { return *m_strips[size_t(side)]; }

  CFightResultData* m_fight = &CFightResultData::get();
  int m_roundIndex = -1;
  int m_skillSide = kNobody;             // whose skill is being shown
  int m_petSide = kMine;
  bool m_hurtWait = false;               // the end of a card's hurt ends the round

private:
  struct Skill { int ninja, id, attack, chakra; };
  Skill skillOf(int side) const;
  void fillSkill(int side);

  std::array<engine::Ref<FightTableView>, 2> m_strips;
  std::array<engine::Ref<CAnimLayer>, kPanels> m_panels;
  engine::Ref<FightEffectView> m_effect;
  bool m_elite = false;
};
