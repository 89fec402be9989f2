/*
 * Shows a modal ranking of players together with up to eight packages: four for ranks and four
 * that cost points. init() sends the ranking request, and each successful reply is read into the
 * fields before UpdateUI copies them to the labels. A click on a rank award shows its description,
 * while one on a score award sends a claim, whose reply brings the new points. Packages are known
 * by their position in m_packages, 0 to 3 for ranks and 4 to 7 for points. On closing, the points
 * go back to the page given by SetRouletteView, if it still lives.
 */
#include "scene/dlg/wheel/DialogRouletteRankView.h"
#include "engine/base/Text.h"
#include "gameobj/CardPictures.h"
#include "gameobj/FrameTypes.h"
#include "gameobj/TakenAward.h"
#include "network/server/RequestForm.h"
#include "scene/dlg/reward/OfficialPackDialogView.h"
#include "scene/sublayer/wheel/RouletteView.h"
#include "strings/UiText.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include <algorithm>

using engine::format;

static constexpr int kAwardTitle = 268;  // menu text

CDialogRouletteRankView* CDialogRouletteRankView::create() { return engine::created<CDialogRouletteRankView>(); }
void CDialogRouletteRankView::SetRouletteView(CRouletteView* page) { m_page = page; }

bool CDialogRouletteRankView::init() {
  openDialog("dlg_ui/RouletteRankDialogView");
  engine::Node& place = members.at("node_tablecontent");
  // The list reads m_players through these two callbacks. It is set up while the vector is empty,
  // so readRanking has to call reload() once the players have changed.
  m_list.show(this, {place, members.at("node_cardcontent").contentSize()}, [this] { return m_players.size(); },
              [this](CRouletteCellView& cell, int index) { cell.SetData(m_players[size_t(index)]); });
  addDelegatesIn(&place);
  LoadRankData();
  return true;
}

engine::ControlCallback CDialogRouletteRankView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  using V = CDialogRouletteRankView;
  // The button names count from 1, the template arguments from 0. clickScoreAward2 therefore calls
  // onClickScoreAward<1>, which claims package 4 + 1 = 5.
  return engine::pick(this, target, name, {
    {"clickDialogClose", &V::onBtnClose},
    {"clickRankAward1", &V::onClickRankAward<0>}, {"clickRankAward2", &V::onClickRankAward<1>},
    {"clickRankAward3", &V::onClickRankAward<2>}, {"clickRankAward4", &V::onClickRankAward<3>},
    {"clickScoreAward1", &V::onClickScoreAward<0>}, {"clickScoreAward2", &V::onClickScoreAward<1>},
    {"clickScoreAward3", &V::onClickScoreAward<2>}, {"clickScoreAward4", &V::onClickScoreAward<3>},
  });
}

void CDialogRouletteRankView::remove() {
  // The points go first, since leaving the parent may release the last reference to this dialog.
  if (m_page) m_page->SetCurrentScore(m_points);
  removeFromParent();
}

// ---- replies

void CDialogRouletteRankView::LoadRankData() {
  RequestForm(this).type(Ranking).add("page", 1).add("wid", 1).common().busy().sendToArea("/kv_r_fwheel_rank");
}

void CDialogRouletteRankView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  if (!reply.succeeded()) return;
  // The type set when the request was sent tells the two replies apart; whatever is not Ranking is
  // read as a claim. Both end in UpdateUI, as both can change the points or the packages on show.
  request->GetRequestType() == Ranking ? readRanking(reply.root()) : readClaim(reply.root());
  UpdateUI();
}

void CDialogRouletteRankView::readRanking(const XmlElement& reply) {
  m_rank = reply.child("myrank").number();
  m_score = reply.child("myscore").number();
  m_players.clear();
  for (const XmlElement& item : reply.child("rank").children("item")) {
    const std::string nick = item.child("nick").text();
    m_players.push_back({item.child("rank").number(), nick.empty() ? "none" : nick, item.child("score").number()});
  }
  // Sorted by rank before the reload, because rows are fetched by index. The stable sort leaves
  // players of equal rank in the order of the reply.
  std::stable_sort(m_players.begin(), m_players.end());
  m_list.reload();

  const XmlElement packages = reply.child("wheelpackage");
  // A reply without packages keeps those read before; one that has them replaces the whole list.
  if (!packages) return;
  m_packages.clear();
  for (const XmlElement& item : packages.children("wheel"))
    m_packages.push_back({item.attribute("id").number(), item.attribute("name").text(), item.attribute("icon").text(),
                          item.attribute("desc").text(), item.attribute("type").number()});
}

void CDialogRouletteRankView::readClaim(const XmlElement& reply) {
  // This is the same m_points that remove() hands to the page, so a claim made here shows there
  // after closing.
  m_points = reply.child("info").child("jifeng").number(m_points);
  for (const XmlElement& item : reply.child("award_list").children("award_item")) {
    MainMenuPort::get().ShowCommonBox(takeAward(item.child("award")));
  }
}

void CDialogRouletteRankView::UpdateUI() {
  for (int award = 0; award < kAwards; ++award) {
    // Both calls share one award number: award 2 shows package 2 in the third rank place and
    // package 6 in the third score place.
    showAward(award, "sprite_rank_icon%d", "label_rank_reward%d");
    showAward(kAwards + award, "sprite_score_icon%d", "label_score_reward%d");
  }
  setLabelText("label_rank", m_rank);
  setLabelText("label_score", format("%d/%d", m_points, m_score));
}

void CDialogRouletteRankView::showAward(int package, const char* icon, const char* label) {
  // Places without a package keep what the layout gave them, which is also the case for all until
  // the first ranking has come.
  if (package >= int(m_packages.size())) return;
  // Package 6 gives 6 % 4 + 1 = 3, and so sprite_score_icon3 and label_score_reward3.
  const int place = package % kAwards + 1;
  putIcon(format(icon, place), consumeIcons.own(E_FRAMETYPE_SMALL, m_packages[size_t(package)].icon).load());
  setLabelText(format(label, place), m_packages[size_t(package)].name);
}

// ---- awards

void CDialogRouletteRankView::showContent(int package) {
  // Until the ranking has been read m_packages is empty, so a click opens nothing.
  if (package >= int(m_packages.size())) return;
  const auto dialog = engine::make<COfficialPackDialogView>();
  dialog->SetTitle(menuText(kAwardTitle));
  dialog->HideDescContent();
  dialog->SetContent(m_packages[size_t(package)].desc);
  dialog->openInMenu();
  dialog->showNode("btnGet", false);     // it comes by itself at the end
  engine::Node& close = dialog->members.at("btnClose");
  // With btnGet hidden the close button stands alone, so it moves to the middle of its parent and
  // keeps its height.
  close.setPosition({close.parent()->contentSize().width / 2, close.position().y});
}

void CDialogRouletteRankView::claim(int package) {
  if (package >= int(m_packages.size())) return;
  // The server's GiftId counts from 1: the first award for points is package 4 and is sent as 5.
  RequestForm(this).command(2).type(Claim).add("GiftId", package + 1).common().busy().sendToArea("/kv_w_wheel_gift");
}
