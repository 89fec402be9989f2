#pragma once
#include "gameobj/FightResultData.h"
#include "scene/sublayer/fight/FightEffectDelegate.h"
#include "ui/ModalLayer.h"

class CAnimLayer;
class FightEffectView;
class FightTableView;

// Plays a fight that the server has decided, round by round, and opens its result screen.
class CRoundTeamFightView : public CModalLayer, public FightEffectDelegate {
public:
  void SetIsEliteBoss(bool elite) { m_elite = elite; }
  void SetFightResultData(CFightResultData* fight) { m_fight = fight; }

  void skillEffectHitBegin() override;
  void skillEffectHitEnd() override;

private:
  struct Side {
    engine::Weak<FightTableView> strip;
    engine::Weak<CAnimLayer> skill, pet, petHit;  // petHit lies over this side's strip
    std::string petIcon;                 // of the master pet; empty without one
    int total = 0, alive = 0;
  };
  Side& other(FightSide side) { return m_sides[side == kMySide ? kEnemySide : kMySide]; }
  FightRoundData round() const;          // the one being shown
  FightSide restrained() const;

  // ---- RoundTeamFightEffects.cpp: what the effects show. Their ends come to completedAnimationSequenceNamed.
  void initSkillData(FightSide);         // fills the side's skill panel and its effect text
  void initLimitData();                  // the restraint's sign and effect text
  void initDamageData();                 // the enemy's card is hurt
  void setEffectLayer(const char* member);  // the one effect text to see
  void showEffectText(const char* sequence);
  void startSkillEffect();               // of m_skillSide, when its panel has closed
  void playSkillEffect(const std::string& file, const char* textSequence, bool mirrored);
  void hideSkillEffect();
  void showPetSkill(FightSide);

  CFightResultData* m_fight = CFightResultData::newInstance();
  Side m_sides[2];                       // by FightSide
  engine::Weak<CAnimLayer> m_restraint, m_ray, m_effectText, m_petShow, m_intro;
  engine::Weak<FightEffectView> m_skillEffect;
  int m_round = -1;
  FightSide m_skillSide = kNoSide;       // whose skill is being shown
  FightSide m_petSide = kMySide;         // whose pet strikes
  bool m_hurtEndsRound = false;
  bool m_elite = false;
};
