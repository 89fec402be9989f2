#pragma once
#include "Rows.h"
#include "gameobj/CardNetData.h"

// The pieces of one card that the player holds. The card classes of pieces are also this.
class PieceStack {
public:
  const Struct_Piece_Info& dravik_GetPieceData() const { return m_piece; }
  int dravik_getCount() const { return m_count; }
  void dravik_setCount(int count) { m_count = count > 0 ? count : 0; }
  bool dravik_hasMerge() const { return unsigned(m_count) >= m_piece.m_piece_exchangenum; }

protected:
  void initPieces(const CardNetData&);

private:
  int m_count = 0;
  Struct_Piece_Info m_piece;
};
