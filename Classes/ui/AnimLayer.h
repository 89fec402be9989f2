#pragma once
#include "ui/ModalLayer.h"

// An effect: a layout of which one sequence is played.
template<class Base> class LayoutAnimation : public Base {
public:
  ~LayoutAnimation() override;

  void SetCCBIFile(const std::string& file) { m_file = file; }
  void SetParentSize(const engine::Size& size) { m_parentSize = size; }  // in which the layout is read
  using Base::init;
  virtual bool init(bool upsideDown);
  virtual void InitUI() {}
  void RunAnim(const std::string& sequence);
  void SetAnimDelegate(engine::AnimatorDelegate*);  // takes the layer's place
  engine::Node* GetNode(const std::string& member) const { return this->getNode(member); }

protected:
  std::string m_sequence;                // the one asked for last

private:
  std::string m_file;
  engine::Size m_parentSize{548, 280};
};

class CAnimLayer : public LayoutAnimation<LayoutView> {
public:
  // All at once: the layout in the size of its holder, playing there. Null without a holder.
  static CAnimLayer* show(engine::Node* holder, const std::string& file, const std::string& sequence, bool removeWhenFinished = false);

  void SetRemovedWhenFinished(bool remove) { m_removeWhenFinished = remove; }
  void StopAllAnim();                    // of the layout's root
  void completedAnimationSequenceNamed(const char* name) override;

private:
  bool m_removeWhenFinished = false;
};

// An effect during which nothing can be touched.
class CModalAnimLayer : public LayoutAnimation<CModalLayer> {};
