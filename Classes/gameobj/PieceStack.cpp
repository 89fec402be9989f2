/*
 * Fills a piece stack from card data, a negative count becoming 0.
 */
#include "gameobj/PieceStack.h"
#include "gameobj/TableRow.h"

void PieceStack::initPieces(const CardNetData& data) {
  copyRow(data.m_pieceid, m_piece);
  dravik_setCount(data.m_piecenum);
}
