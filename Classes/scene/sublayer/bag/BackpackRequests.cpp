/*
 * Merges pieces into a card and splits a ninja into pieces. Both requests share one delegate,
 * which passes successful answers on by command. The answer is first booked into the player's
 * data, then shown, and at last the backpack page is refreshed if it is open. What a merge answer
 * needs to know about the pieces travels with the request.
 */
#include "scene/sublayer/bag/BackpackRequests.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "gameobj/FightReward.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/TableRow.h"
#include "network/server/RequestForm.h"
#include "scene/sublayer/bag/MyBackpackView.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"

enum { kMerge = 10, kSplit = 15 };

static void refreshBackpack() {
  if (CMyBackpackView* page = getMyBackpackView()) page->ReFreshData();
}

// ---- the answers

// The first card of the reward costs the pieces.
static void readMerge(const XmlElement& award, const CKVRequest& request) {
  if (!award) return;
  // merge put the kind into the request type and the pieces' id into the extra data; both are read
  // back here.
  const auto kind = E_TAB_TYPE(request.GetRequestType());
  const int pieceId = std::atoi(request.GetExtraData().c_str());
  FightReward reward;
  reward.addFromXml(award);
  // The pieces and their kind must be set before the reward is added, as that step takes the price
  // from them. Afterwards the source goes back to e_obj_ninja, so that later rewards are not taken
  // for a merge of this kind.
  player().dravik_setObj(player().dravik_GetObjByChipid(pieceId, kind));
  player().dravik_setDropCardFrom(kind);
  player().dravik_AddDataFromReward(reward);
  player().dravik_setDropCardFrom(e_obj_ninja);
  MainMenuPort::get().ShowCommonBox(reward);
  refreshBackpack();
}

static void readSplit(const XmlElement& split) {
  constexpr int done = 323;
  if (!engine::check(bool(split), "pSlitCard == NULL")) return;
  CardNetData pieces;
  pieces.m_type = kPieceNinja;
  pieces.m_dataid = split.attribute("card_id").number();
  pieces.m_pieceid = split.attribute("chip_id").number();
  pieces.m_piecenum = split.attribute("chip_num").number();
  // The card that leaves is found by its place in the bag, which the answer repeats; the pieces
  // come in as a new entry built from the answer.
  player().dravik_RemoveObjByID(split.attribute("bag_index").number(), e_obj_ninja);
  player().dravik_AddChipObjFromNetCardData(pieces);

  const auto* row = findRow<Struct_Piece_Info>(pieces.m_pieceid);
  // If the piece table lacks this id, the name in the answer is used.
  const std::string name = row ? row->m_piece_name : split.attribute("ninja_name").text();
  CCommonDialogView::show(engine::format(menuText(done), name, pieces.m_piecenum));
  refreshBackpack();
}

class BackpackReplies : public engine::Object, public CKVNetDelegate {
public:
  void onHttpRequestCompleted(CKVRequest* request) override {
    const PageReply reply(request);
    if (!reply.succeeded()) return;
    // Only the two requests below use this delegate, so what is not a split is a merge.
    if (request->GetCMD() == kSplit) readSplit(reply.root().child("opencard"));
    else readMerge(reply.root().child("award"), *request);
  }
};

// ---- the requests

static RequestForm form() {
  // One object without state of its own can serve all requests, even several at once.
  static const auto replies = engine::make<BackpackReplies>();
  return {replies.get(), player().lifetime()};
}

void BackpackRequests::merge(const IGameCardBase& pieces) {
  const int id = pieces.dravik_GetDataID();
  form().common().command(kMerge).add("ChipBagID", id).type(pieces.dravik_GetObjType()).busy().sendToArea("/kv_w_comm")
      ->SetExtraData(std::to_string(id));
}

void BackpackRequests::split(int ninja) {
  const auto* card = player().dravik_GetObjByID<CPlayerNinja>(ninja);
  // The card is looked up by its id when asked; if it is gone or cannot be split, nothing is sent.
  if (!card || !card->canSplit()) return;
  engine::log("Split Card BagId = %d", ninja);
  form().command(kSplit).add("BagId", ninja).common().busy().sendToArea("/kv_x_small_activity");
}
