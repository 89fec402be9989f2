#pragma once
#include "gameobj/FightRecords.h"
#include "ui/ISubView.h"

// Which strip of the playback a card stands in.
enum FightStrip : int { kEnemyStrip = 0, kMyStrip = 1 };

std::string GetEffetShowVal(int value);  // as cards show it: thousands from 10001 on

// A ninja in a strip of a fight: it waits, fights, or is beaten. Without a ninja it is an empty place.
// Its layout's sequences are "showlight", "preskill" and "gethurt", after which "showhurtval" follows by itself.
class CNewFightCardView : public ISubView {
public:
  // These draw nothing.
  void dravik_SetData(const FightNinjaData& ninja) { m_ninja = ninja; }
  void SetIsElite(bool elite) { m_elite = elite; }
  void dravik_SetAttackType(int role) { m_role = role; }  // the player's: 0 attacks
  void SetViewType(int strip) { m_strip = strip; }

  bool init() override;
  void InitUI();
  void SetRoundData(const FightRoundData&);
  void SetFinalData();                   // by how much the last round was won

  void HighLight();
  void UnHighLight();
  void RunAnim(const char* sequence, const char* label = "", int value = 0);  // 0: the label keeps its text
  void SetAnimDelegate(engine::AnimatorDelegate*);
  void SetReConver(int change);          // of the value, which never falls below 0
  int GetVal() const { return m_value; }

private:
  void showEmpty();
  void showNinja();
  void showPicture(const std::string& name);
  void showBeaten();
  void showAlive();
  void showValue(int value);
  void setShader(const char* key);

  FightNinjaData m_ninja;
  FightRoundData m_round;
  int m_role = 0, m_strip = kEnemyStrip, m_value = 0;
  bool m_highlighted = false, m_elite = false;
};
