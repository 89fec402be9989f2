#pragma once

// One card or piece as the server describes it.
struct CardNetData {
  int m_dataid = 0;     // of a piece: the card that the pieces make
  int m_exp = 0;
  int m_guid = -1;
  bool m_isused = false;
  int m_type = 0;       // a RewardCard, or an ItemPiece for pieces
  int m_count = 1;
  int m_level = 1;      // 0 keeps the table's level
  int m_camp = -1;
  int m_strengthLevel = 0;
  int m_reincarnationLevel = 0;
  int m_attackPotentialValue = 0;
  int m_defensePotentialValue = 0;
  int m_attackAdd = 0;  // by potential training
  int m_defenseAdd = 0;
  int m_chakraAdd = 0;
  int m_tupoLevel = 0;  // breakthrough
  int m_nTupoAttactAdd = 0;
  int m_nTupoDefenseAdd = 0;
  int m_nTupoChakraAdd = 0;
  int m_pieceid = 0;
  int m_piecenum = 0;
};
