/*
 * Shows one mark with up to eight fragment tiles and turns taps into calls on the page that owns
 * the card. MarkMerge supplies the state, the fragments and the time left; the card only reads
 * them. Requests are left to the page, whose countdown calls UpdateTimeLabel for each card in
 * view.
 */
#include "scene/sublayer/duel/MarkCardView.h"
#include "Features.h"
#include "engine/base/Text.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "gameobj/GameObjElement.h"
#include "scene/dlg/guide/UserGuideManager.h"
#include "scene/sublayer/duel/MarksListView.h"
#include "ui/GreyShader.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"
#include <algorithm>

using engine::format;

static constexpr size_t kTiles = 8;

CMarkCardView::CMarkCardView() {
  std::vector<TouchArea> areas = {{"sprite_btn_com", {this, &CMarkCardView::mergeOrFetch}, "com_btn_blue_02"},
                                  {"btn_finish", {this, &CMarkCardView::finishNow}, "com_btn_green_02"},
                                  {"sprite_btn_markd", {this, &CMarkCardView::ClickDetail}}};
  static constexpr const char* tiles[kTiles] = {"sprite_btn1", "sprite_btn2", "sprite_btn3", "sprite_btn4",
                                                "sprite_btn5", "sprite_btn6", "sprite_btn7", "sprite_btn8"};
  // Each callback captures its own copy of i, so tile 0, named sprite_btn1, reports 0 however far
  // the loop has gone.
  for (size_t i = 0; i < kTiles; ++i) areas.push_back({tiles[i], engine::Callback<>::of(this, [this, i] { FragmentClick(i); })});
  setTouchAreas(std::move(areas));
}

bool CMarkCardView::init() {
  addLayout("sub_ui/MarkMergaView");
  InitUI();
  return true;
}

// ---- what it shows

void CMarkCardView::InitUI() {
  const auto mark = tableRow<Struct_Markinfo>(m_merge.mark());
  setLabelText("label_markname", mark.m_markname);
  setLabelText("label_desc", mark.m_markdesc);
  setLabelText("label_chip_count", m_merge.owned());
  setFrame("sprite_mark_frame", CGameObjElement::dravik_GetNinjaFrame(E_FRAMETYPE_MIDDLE, int(mark.m_quality)));
  putIcon("sprite_mark_frame", CGameObjElement::dravik_GetMarkFragmentIcon(E_FRAMETYPE_LARGE, mark.m_markicon), 0.5f);
  for (size_t i = 0; i < kTiles; ++i) showTile(i);
  showState();
}

// Indexes count from 0 and member names from 1. A count below zero differs from zero only in the
// tip: -1 shows the tip, the number 0 and a grey icon; 0 shows the same without the tip; 2 shows 2
// in colour.
void CMarkCardView::showTile(size_t index) {
  const auto name = [index](const char* pattern) { return format(pattern, index + 1); };
  const bool exists = index < m_merge.fragments().size();
  const int fragment = exists ? m_merge.fragments()[index] : 0, held = MarkMerge::held(fragment);
  for (const char* part : {"label_chip%d", "sprite_chip_frame%d", "sprite_btn%d"}) showNode(name(part), exists);
  showNode(name("sprite_tipgetit%d"), exists && held < 0);
  // Tiles beyond the mark's fragments are hidden by now and have no fragment to look up.
  if (!exists) return;
  setLabelText(name("label_chip%d"), std::max(held, 0));
  const auto info = tableRow<Struct_Markinfo>(fragment);
  putIcon(name("sprite_btn%d"), CGameObjElement::dravik_GetMarkFragmentIcon(E_FRAMETYPE_SMALL, info.m_markicon));
  // The grey goes on the children of the button, so the icon has to be put there first.
  for (const auto& icon : members.at(name("sprite_btn%d")).children()) setGrey(icon.get(), held <= 0);
}

// In the Ready state neither button is grey. Grey is only a look here: the handlers of the taps
// check the state themselves.
void CMarkCardView::showState() {
  const MarkMerge::State state = m_merge.state();
  showNode("label_countDown", state == MarkMerge::Merging);
  showNode("label_time", state == MarkMerge::Merging);
  showNode("label_merge", state != MarkMerge::Finished);
  showNode("label_get", state == MarkMerge::Finished);
  showGrey("sprite_btn_com", state == MarkMerge::Incomplete || state == MarkMerge::Merging);
  showGrey("btn_finish", state == MarkMerge::Incomplete || state == MarkMerge::Finished);
  const int seconds = m_merge.restTime();
  // 3725 seconds read 01:02:05.
  setLabelText("label_time", format("%02d:%02d:%02d", seconds / 3600, seconds / 60 % 60, seconds % 60));
}

void CMarkCardView::UpdateTimeLabel() {
  // Relies on the order of MarkMerge::State: the states before Merging have no running time to
  // show.
  if (m_merge.state() >= MarkMerge::Merging) showState();
}

// The old content goes only when there is a picture to replace it, so a missing picture leaves the
// holder as it was.
static void putInCorner(engine::Node* holder, engine::Node* picture) {
  if (!holder || !picture) return;
  holder->removeAllChildren();
  picture->setAnchor({});
  holder->addChild(picture);
}

void CMarkCardView::SetBtnSprite(const std::string& member, const char* frame) {
  engine::Node* holder = members.need(member);
  engine::NineSlice* picture = engine::NineSlice::fromFrame(frame);
  if (holder && picture) picture->setPreferredSize(holder->contentSize());
  putInCorner(holder, picture);
}

void CMarkCardView::SetLabelSprite(const std::string& member, const char* frame) {
  putInCorner(members.need(member), engine::Sprite::create(engine::Frames::get(frame)));
}

// ---- what a tap does

void CMarkCardView::mergeOrFetch() {
  if (!m_page) return;
  PlayEffectBySoundId(SOUND_BUTTON);
  // Incomplete and Merging match neither line, so such a tap only makes its sound.
  if (m_merge.state() == MarkMerge::Ready) m_page->merge(m_merge.mark(), false);
  if (m_merge.state() == MarkMerge::Finished) m_page->fetch(m_merge.mark());
}

void CMarkCardView::finishNow() {
  constexpr int finished = 308, incomplete = 309;
  if (!m_page) return;
  PlayEffectBySoundId(SOUND_BUTTON);
  // The guide moves on before the state is looked at; if the tap then leads to no offer, the guide
  // is cancelled below, after the tip that tells why.
  m_page->onStepNext();
  const MarkMerge::State state = m_merge.state();
  if (state == MarkMerge::Ready || state == MarkMerge::Merging) return m_page->offerToFinish(m_merge.mark());
  MainMenuPort::get().ShowTextTip(state == MarkMerge::Finished ? finished : incomplete);
  CUserGuideManager::get().CancelUserGuide();
}

void CMarkCardView::ClickDetail() {
  PlayEffectBySoundId(SOUND_BUTTON);
  if (const auto* mark = findRow<Struct_Markinfo>(m_merge.mark())) features.markCard(*mark);
}

void CMarkCardView::FragmentClick(size_t tile) {
  // Index 5 is the sixth tile, the same fragment that CMarksListView::onStepNext asks about with
  // lacksOnly.
  constexpr size_t guided = 5;
  if (!m_page || tile >= m_merge.fragments().size()) return;
  PlayEffectBySoundId(SOUND_BUTTON);
  // The guide has to move on first, because plunder replaces the page with another.
  if (tile == guided) m_page->onStepNext();
  m_page->plunder(m_merge.fragments()[tile]);
}
