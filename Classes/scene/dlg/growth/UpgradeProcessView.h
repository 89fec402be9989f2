#pragma once
#include "network/server/KVRequest.h"
#include "ui/ModalLayer.h"

class IGameCardBase;
class MaterialChoice;

// A card eats others. While that is shown, the server is asked for it; once both are done, the player's cards change.
class CUpgradeProcessView : public CModalLayer, public CKVNetDelegate {
public:
  static void open(IGameCardBase* eater, const MaterialChoice&);

  // Before init.
  void SetTarget(IGameCardBase* eater) { m_target = eater; }
  void SetNeedSilver(int silver) { m_silver = silver; }
  void AddMaterialCardId(int guid) { m_materials.push_back(guid); }

  bool init() override;
  void completedAnimationSequenceNamed(const char* name) override;
  void onHttpRequestCompleted(CKVRequest*) override;

private:
  void InitUI();
  void initMetialCard(engine::Node* holder, const IGameCardBase*);
  void StartRequest();
  void UpgradeFinish();

  IGameCardBase* m_target = nullptr;
  std::vector<int> m_materials;
  int m_silver = 0, m_gained = 0;
  bool m_shown = false, m_answered = false;
};
