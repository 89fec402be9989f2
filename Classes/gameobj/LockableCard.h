/*
 * Adds a lock, a frame picked by quality and default values to cards that rise in level. The lock
 * is saved ahead of the shared record.
 */
#pragma once
#include "gameobj/LevelledCard.h"

// What equipment, ninjutsu and marks share: a lock, frames and how they are filled.
class LockableCard : public LevelledCard {
public:
  void dravik_SetLocked(bool locked) { m_locked = locked; }
  bool dravik_IsLocked() const { return m_locked; }
  engine::Frame* dravik_GetCardFrame(int size) const override;
  std::string dravik_GetFrameIcon(int size) const override { return dravik_GetEqiupFrame(size, dravik_GetQuality()); }
  // A kind overrides the pairs that it gives; the others stay 0 and so add nothing to a sum.
  int dravik_GetAttackMin() const override { return 0; }
  int dravik_GetAttackMax() const override { return 0; }
  int dravik_GetDefenseMin() const override { return 0; }
  int dravik_GetDefenseMax() const override { return 0; }
  int dravik_GetChakraMin() const override { return 0; }
  int dravik_GetChakraMax() const override { return 0; }
  void dravik_InitFromNetData(const CardNetData&) override;
  void dravik_OutPutBuffer(ByteBuffer&) const override;
  void dravik_InitFromBuffer(ByteBuffer&) override;

protected:
  // Comes from dravik_SetLocked or a save; dravik_InitFromNetData does not assign it.
  bool m_locked = false;
};
