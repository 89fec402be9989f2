/*
 * Plays an animation from a layout file in a layer. File and parent size must be set before init,
 * which builds the nodes from them, and init must come before RunAnim; show keeps this order and
 * then hands the layer to the holder. A layer set to remove itself leaves once the sequence last
 * started has ended.
 */
#include "ui/AnimLayer.h"

static constexpr int kRootTag = 10;

template<class Base> LayoutAnimation<Base>::~LayoutAnimation() {
  this->unloadSheets({"com_res/Resident.plist", "com_res/Resident_2.plist"});
}

template<class Base> bool LayoutAnimation<Base>::init(bool upsideDown) {
  engine::Node* root = this->addLayout(m_file, m_parentSize);
  root->setTag(kRootTag);
  if (upsideDown) root->setScaleY(-1);
  InitUI();
  return true;
}

template<class Base> void LayoutAnimation<Base>::RunAnim(const std::string& sequence) {
  // Stored before play, as completedAnimationSequenceNamed compares against it.
  m_sequence = sequence;
  this->play(sequence.c_str());
}

template<class Base> void LayoutAnimation<Base>::SetAnimDelegate(engine::AnimatorDelegate* delegate) {
  if (auto* timeline = this->timeline()) timeline->setDelegate(delegate);
}

// The member bodies are defined here and not in the header, so each base needs its instance here
// to link.
template class LayoutAnimation<LayoutView>;
template class LayoutAnimation<CModalLayer>;

CAnimLayer* CAnimLayer::show(engine::Node* holder, const std::string& file, const std::string& sequence, bool removeWhenFinished) {
  if (!holder) return nullptr;
  const auto layer = engine::make<CAnimLayer>();
  layer->SetCCBIFile(file);
  layer->SetParentSize(holder->contentSize());
  layer->SetRemovedWhenFinished(removeWhenFinished);
  layer->init(false);
  layer->RunAnim(sequence);
  holder->addChild(layer.get());
  return layer.get();
}

void CAnimLayer::StopAllAnim() {
  if (engine::Node* root = childByTag(kRootTag)) root->stopAllActions();
}

void CAnimLayer::completedAnimationSequenceNamed(const char* name) {
  if (m_removeWhenFinished && m_sequence == name) removeFromParent();
}
