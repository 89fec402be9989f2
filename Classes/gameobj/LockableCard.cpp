/*
 * Fills a card from the server's data or a save. In a save the lock comes first, then the record
 * that LevelledCard writes.
 */
#include "gameobj/LockableCard.h"
#include "ByteBuffer.h"
#include "gameobj/CardPictures.h"

engine::Frame* LockableCard::dravik_GetCardFrame(int size) const { return framePicture(size, dravik_GetFrameIcon(size)).load(); }

void LockableCard::dravik_InitFromNetData(const CardNetData& data) {
  loadRow(data.m_dataid);
  if (data.m_level != 0) storeLevel(data.m_level);
  dravik_SetCardCamp(data.m_camp);
  // Comes after the level is stored, because the climb starts from there.
  dravik_AddExp(data.m_exp);
  dravik_SetInUse(data.m_isused, -1);
  dravik_SetGUID(data.m_guid);
}

void LockableCard::dravik_OutPutBuffer(ByteBuffer& out) const {
  out << m_locked;
  writeRecord(out);
}

void LockableCard::dravik_InitFromBuffer(ByteBuffer& in) {
  in >> m_locked;
  readRecord(in);
}
