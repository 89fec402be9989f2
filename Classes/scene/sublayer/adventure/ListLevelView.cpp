/*
 * Shows the chapters as a grid and opens the run of the one that is touched. init asks the server
 * for the player's progress; the reply goes into CPlayerDataMgr, from which the refreshed cells
 * read whether they are open and how far they are. An open chapter leads to CRunLevelView at the
 * stored place, or to a script's dialog once its highest hard level is passed.
 */
#include "scene/sublayer/adventure/ListLevelView.h"
#include "gameobj/HardRun.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/TableRow.h"
#include "network/server/NetUser.h"
#include "scene/MenuCreator.h"
#include "scene/sublayer/adventure/RunLevelView.h"
#include "script/LuaProxy/LuaHelper.h"
#include "ui/MainMenuPort.h"
#include "ui/PageReply.h"
#include "ui/SoundMgr.h"

static const MenuCreator<CListLevelView> creator(E_GAMELEVELLIST);

static constexpr int kColumns = 3;

bool CListLevelView::init() {
  addLayout("sub_ui/ListLevelView", 1);
  LoadChapterInfo();
  InitUI();
  InitNormalHeader();
  return true;
}

void CListLevelView::InitUI() {
  const ListPlace place{members.at("node_tablecontent"), members.at("node_cardcontent").contentSize(), kColumns,
                        members.at("node_touchcontent").contentSize()};
  // With 20 chapters in the table 18 are listed. Cell 0 stands for chapter 1, as chapters count
  // from 1.
  m_levels.show(this, place, [] { return rowCount<Struct_Storyinfo>() / kColumns * kColumns; },  // full rows only
                [](CLevelView& level, int index) { level.SetLevelID(index + 1); },
                [this](CLevelView& level, int, const engine::Point&) { openLevel(level); });
}

void CListLevelView::LoadChapterInfo() { CNetUser::get().LoadRoundInfo(this, this)->busy(); }

void CListLevelView::onHttpRequestCompleted(CKVRequest* request) {
  const PageReply reply(request);
  // After a failed reply the grid keeps the progress known before.
  if (!reply.succeeded()) return;
  CPlayerDataMgr::get().dravik_InitRoundInfoFromXML(reply.root());
  m_levels.refresh();
}

void CListLevelView::openLevel(const CLevelView& level) {
  if (!level.IsUnLocked()) return;
  PlayEffectBySoundId(SOUND_BUTTON);
  const CChapterList progress = CPlayerDataMgr::get().dravik_GetChapterInfo(level.GetLevelID());
  if (progress.hardLevel > HardRun::highestLevel()) {
    if (const auto* story = findRow<Struct_Storyinfo>(level.GetLevelID()))
      LuaHelper::callLuaScript("script/ReNewLevel.lua", "ShowReNewDlg", progress.chapterId, story->m_storyname,
                               engine::typed(this, "CListLevelView"));
    return;
  }
  auto* run = new CRunLevelView;
  // Set before the page is handed over, because its init picks the scene and the labels by this
  // place.
  run->SetStoryID(progress.chapterId, progress.roundId, progress.subRoundId, progress.hardLevel);
  MainMenuPort::get().ChangeToSub(run, E_GAMEROUND);
}

engine::ControlCallback CListLevelView::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnBack", &CListLevelView::onBtnBack}});
}

void CListLevelView::onBtnBack(engine::Object*, unsigned) { MainMenuPort::get().ChangeToSub(E_GAMEROUND); }
