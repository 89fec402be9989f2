#pragma once
#include "ui/ISubView.h"

// Between the two calls the one who is struck shakes.
struct FightEffectDelegate {
  virtual void skillEffectHitBegin() = 0;
  virtual void skillEffectHitEnd() = 0;

protected:
  ~FightEffectDelegate() = default;
};

// A ninjutsu as it is seen in a fight. Its layout has a sequence "SkillEffectComplete".
class FightEffectView : public ISubView {
public:
  void SetCCBIFile(const char* file) { m_file = file; }
  void InitUI(bool mirrored);            // mirrored: upside down, towards the player
  void RunAnim(const char* sequence) { play(sequence); }
  void SetAnimDelegate(engine::AnimatorDelegate*);
  void SetDelegate(FightEffectDelegate* delegate) { m_delegate = delegate; }
  engine::Node* GetNode(const char* member) const { return getNode(member); }

  engine::NodeCallback onResolveCCBCCCallFuncSelector(engine::Object* target, const char* name) override;

private:
  void hitBegin();
  void hitEnd();

  std::string m_file;
  engine::Weak<FightEffectDelegate> m_delegate;
};
