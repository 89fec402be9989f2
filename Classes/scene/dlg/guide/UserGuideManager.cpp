/*
 * Reads lists of guide steps from XML, one list for each player level, and leads the player
 * through the one that is due. A page asks CheckUserGuide for the current step and shows it as a
 * mask or a tip; CloseMask then marks the step done and moves on, which may call the page back
 * through onStepNext. The running list and its index, counted from 1, are shared by nearly all of
 * this, so ReadConfig has to come first. Progress is stored for whole lists, not for steps, so a
 * list that was broken off starts again at its first step.
 */
#include "scene/dlg/guide/UserGuideManager.h"
#include "engine/base/Log.h"
#include "engine/platform/Files.h"
#include "engine/platform/Xml.h"
#include "engine/render/Frames.h"
#include "engine/ui/ScrollView.h"
#include "gameobj/PlayerDataMgr.h"
#include "network/files/RoleFile.h"
#include "scene/dlg/guide/DialogShowGuideTips.h"
#include "scene/dlg/guide/MaskModalLayer.h"
#include "ui/MainMenuPort.h"
#include "utils/XmlReader.h"
#include <algorithm>
#include <tinyxml.h>

using engine::Node;
using engine::Ref;

static constexpr int kOverlayZ = 4;
static constexpr const char* kPictures = "ccbResources/userguide.plist";

static int playerLevel() { return CPlayerDataMgr::get().dravik_GetPlayerInfoData()->m_level; }

// Without a menu layer the overlay is not added, and it then ends with the caller's own reference.
static void showOverMenu(Node* overlay) {
  if (Node* menu = MainMenuPort::get().GetModelLayer()) menu->addChild(overlay, kOverlayZ);
}

CUserGuideManager::CUserGuideManager() { setRunning(this); }
CUserGuideManager::~CUserGuideManager() = default;

// ---- the lists of steps

static void readStep(const XmlElement& element, GuideStep& step) {
  const XmlElement condition = element.child("condition"), action = element.child("action");
  step.condition = {condition.child("type").number(), condition.child("stepNo").number(), condition.child("menu").number()};
  step.action.actionType = action.child("actionType").number();
  step.action.borderNodeName = action.child("borderName").text();
  step.action.maskButtonName = action.child("maskButton").text();
  step.action.modalType = MASK_MODAL_TYPE(action.child("modalType").number());
  step.action.hintText = action.child("text").text();
}

static std::unique_ptr<GuideLevelStep> readLevel(const XmlElement& entry) {
  auto list = std::make_unique<GuideLevelStep>(entry.attribute("No").number());
  for (const XmlElement& element : entry.child("Steps").childrenFrom("step")) {
    list->steps.push_back(std::make_unique<GuideStep>());
    // The list lives on the heap, so this pointer stays valid when its owner is later moved into
    // m_levels.
    list->steps.back()->levelStep = list.get();
    readStep(element, *list->steps.back());
  }
  return list;
}

void CUserGuideManager::ReadConfig() {
  engine::log("start readconfig %s", "data");
  std::string text;
  engine::Files::read("home/userguideConfig.xml", text);
  engine::log("start readconfig pData:%s", text.c_str());
  // All state is reset before the file is parsed. A file with another root therefore leaves the
  // guide on but without lists, and CheckUserGuide returns null.
  m_on = true;
  m_index = m_highestLevel = 1;
  m_running = nullptr;
  m_page = {};
  m_mask = {};
  m_tip = {};
  Cleanup();

  const XmlReply file(text);
  if (file.root().name() != "Config") return;
  for (const XmlElement& entry : file.root().childrenFrom("steplevel")) {
    auto list = readLevel(entry);
    const int level = list->dravik_GetLevel();
    m_highestLevel = std::max(m_highestLevel, level);
    // If two entries carry the same number, the later one replaces the earlier.
    m_levels[level] = std::move(list);
  }
  // Comes after the lists are built, because it only sets flags on lists that already exist.
  ReadProgress();
}

void CUserGuideManager::Cleanup() {
  m_running = nullptr;
  // Steps handed out earlier are destroyed with the lists below; whoever watches lifetime() can
  // tell by this that such pointers are void.
  m_lifetime.renew();
  m_levels.clear();
}

void CUserGuideManager::LoadNeededResource() {
  if (!m_on) return;
  engine::Frames::addSheet(kPictures);
  m_pictures.add(kPictures);             // other views also use them, and unload what nobody keeps
}

// A running list counts even while nothing is on the screen and it waits for its page.
bool CUserGuideManager::isLeading() const { return m_running || m_mask || m_tip; }

void CUserGuideManager::prepare() {
  // Must come first: it sets m_on, without which LoadNeededResource returns at once.
  ReadConfig();
  LoadNeededResource();
}

// Both flags have to go: newMask refuses a step that is done, and ShowOrCloseMask would close
// instead of show while closeMask is set.
void CUserGuideManager::InitLevelStep(GuideLevelStep* list) {
  if (!list) return;
  for (const auto& step : list->steps) step->action.closeMask = step->done = false;
}

// ---- progress

static RoleFile progressFile() { return {"GuideProgress.xml", "progress"}; }

void CUserGuideManager::ReadProgress() {
  RoleFile file = progressFile();
  if (!file.open()) return;
  for (const TiXmlElement* user = file.root()->FirstChildElement("user"); user; user = user->NextSiblingElement()) {
    if (!RoleFile::isPlayer(user)) continue;
    for (const XmlElement& entry : XmlElement(user).childrenFrom("level")) {
      const auto list = m_levels.find(entry.attribute("No").number());
      // Stored levels that the configuration doesn't have are passed over.
      if (list == m_levels.end()) continue;
      list->second->finished = entry.attribute("finished").number() != 0;
      list->second->begun = entry.attribute("begun").number() != 0;
    }
  }
}

void CUserGuideManager::CreateProgressFile() { progressFile().create(); }

// Finds the entry of this level or adds one, so repeated writes update it and don't pile up
// duplicates.
static TiXmlElement* levelEntry(TiXmlElement* user, int level) {
  TiXmlElement* entry = user->FirstChildElement("level");
  while (entry && XmlElement(entry).attribute("No").number() != level) entry = entry->NextSiblingElement();
  if (entry) return entry;
  entry = engine::addElement(*user, "level");
  entry->SetAttribute("No", level);
  return entry;
}

void CUserGuideManager::WriteProgress() {
  RoleFile file = progressFile();
  TiXmlElement* user = file.openOrCreate() ? file.addRole() : nullptr;
  if (!user) return;
  for (const auto& [level, list] : m_levels) {
    TiXmlElement* entry = levelEntry(user, level);
    entry->SetAttribute("finished", list->finished);
    entry->SetAttribute("begun", list->begun);
  }
  file.save();
}

// ---- from step to step

// That of the player's level, or else one that was begun on an earlier level and broken off.
GuideLevelStep* CUserGuideManager::dueList() const {
  const int level = playerLevel();
  GuideLevelStep* due = nullptr;
  // The map runs upwards, so the last match is the highest level. At player level 7, with list 5
  // begun and lists 6 and 7 untouched, 5 matches first, 6 is skipped as never begun, and 7 wins.
  for (const auto& [itsLevel, list] : m_levels)
    if (!list->finished && (itsLevel == level || (itsLevel < level && list->begun))) due = list.get();
  return due;
}

// Lists of earlier levels give way to it.
void CUserGuideManager::begin(GuideLevelStep* list) {
  m_running = list;
  m_index = 1;
  InitLevelStep(list);
  // A list that was begun before changes nothing worth storing. On a first start the older begun
  // lists are marked finished, so dueList won't return to them.
  if (std::exchange(list->begun, true)) return;
  for (const auto& [level, older] : m_levels)
    if (level < list->dravik_GetLevel() && older->begun) older->finished = true;
  WriteProgress();
}

// More than a query: it may begin a list or replace the running one. A replacement needs a higher
// level and no mask or tip on the screen, so a step being shown is not cut off.
GuideStep* CUserGuideManager::CheckUserGuide() {
  if (!m_on) return nullptr;
  GuideLevelStep* due = dueList();
  const bool waits = m_running && !m_mask && !m_tip;  // for its page
  if (due && (!m_running || (waits && due->dravik_GetLevel() > m_running->dravik_GetLevel()))) begin(due);
  if (!m_running || m_running->finished) return nullptr;
  // MoveCurrentStep can take the index past the end without StepFinish. The list is then let go
  // here, but not marked finished.
  if (m_index > int(m_running->steps.size())) {
    m_running = nullptr;
    m_index = 1;
    return nullptr;
  }
  // Remembered for ExecNextStep, which compares it with the menu of the step that follows.
  m_pageNumber = MainMenuPort::get().GetCurrentSubMenuType();
  GuideStep* step = m_running->steps[m_index - 1].get();
  if (step->condition.type != kGuideConditionStep && step->condition.type != kGuideConditionNext) return nullptr;
  engine::log("------------ [CURRENT_STEP]level:%d step:%d!", step->level(), step->condition.stepNo);
  return step;
}

void CUserGuideManager::dravik_NextStep() {
  MoveCurrentStep();
  ExecNextStep();
}

void CUserGuideManager::MoveCurrentStep() {
  if (m_running) ++m_index;
}

void CUserGuideManager::skipTo(int stepNo) {
  if (!m_running) return;
  const auto& steps = m_running->steps;
  const auto isIt = [stepNo](const auto& step) { return step->condition.stepNo == stepNo; };
  // As a zero-based position m_index is already the step after the current one: at index 2 the
  // search starts with the third step. The minimum keeps the start within the list when the index
  // lies past its end.
  const auto target = std::find_if(steps.begin() + std::min(size_t(m_index), steps.size()), steps.end(), isIt);
  // An unknown or already passed number ends the whole list, and that is stored.
  if (target == steps.end()) return CancelUserGuide();
  m_index = int(target - steps.begin()) + 1;
  if (!m_page) return;
  // m_page is weak, and the page may close itself during the call; this reference keeps it alive
  // until the call returns.
  const Ref<engine::Object> keep(m_page.object());
  m_page->onStepNext();
}

void CUserGuideManager::ExecNextStep() {
  if (!m_running) return;
  // The index has already moved on, so the step before it is the one completed: at index 3 that is
  // steps[1].
  if (m_index > 1) m_running->steps[m_index - 2]->done = true;
  if (m_index > int(m_running->steps.size())) return StepFinish();
  const GuideCondition condition = m_running->steps[m_index - 1]->condition;  // the page may end the list
  // Only this type calls the page at once; other steps wait until a page asks CheckUserGuide.
  if (condition.type == kGuideConditionStep && m_page) {
    const Ref<engine::Object> keep(m_page.object());
    m_page->onStepNext();
  }
  // A step on another menu belongs to another page, so the present one is let go. m_running is
  // tested again because onStepNext may have finished the list.
  if (m_running && condition.menu != m_pageNumber) SetDelegate(nullptr);
}

void CUserGuideManager::StepFinish() {
  if (m_running) m_running->finished = true;
  m_running = nullptr;
  m_index = 1;
  WriteProgress();
  SetDelegate(nullptr);
  // m_highestLevel is the largest list number read, so no level from here on has a list of its
  // own.
  if (playerLevel() > m_highestLevel) m_pictures.unload({});
}

void CUserGuideManager::CancelUserGuide() {
  removeMask();
  // Giving up before a list has begun still uses up the due one: StepFinish marks it finished and
  // stores that.
  if (!m_running) m_running = dueList();
  if (m_running) StepFinish();
}

// Unlike CancelUserGuide it finishes and stores nothing. The list stays the running one and starts
// over at its first step.
void CUserGuideManager::putOff() {
  if (!m_mask) return;
  removeMask();
  InitLevelStep(m_running);
  m_index = 1;
}

// ---- masks and tips

Ref<CMaskModalLayer> CUserGuideManager::newMask(GuideStep* step) {
  if (!step || step->done || m_mask) return {};
  engine::log("------------ [SHOWMASK]level:%d step:%d!", step->level(), step->condition.stepNo);
  return engine::make<CMaskModalLayer>();
}

void CUserGuideManager::showMask(GuideStep* step, CMaskModalLayer& mask, engine::TouchReceiver* button) {
  // From now on the next ShowOrCloseMask for this step closes the mask instead of opening it.
  step->action.closeMask = true;
  mask.addDelegate(button);
  mask.InitMask();
  showOverMenu(&mask);
  // Held weakly; the menu layer keeps the mask alive.
  m_mask = &mask;
}

void CUserGuideManager::ShowMask(GuideStep* step, Node* target, engine::TouchReceiver* button) {
  const Ref<CMaskModalLayer> mask = newMask(step);
  // Empty for a null step too, so step->action below is read only from a real one.
  if (!mask) return;
  mask->AddMaskTarget(target, step->action.modalType);
  showMask(step, *mask, button);
}

void CUserGuideManager::ShowMask(GuideStep* step, engine::Point position, engine::Point anchor, engine::Size size,
                                 engine::TouchReceiver* button) {
  const Ref<CMaskModalLayer> mask = newMask(step);
  if (!mask) return;
  mask->AddMaskRect(position, anchor, size);
  showMask(step, *mask, button);
}

// A step may have kept a list from moving under its mask.
void CUserGuideManager::removeMask() {
  if (m_mask) m_mask->removeFromParent();
  m_mask = {};
  engine::ScrollView::restoreScrollByTouch();
}

void CUserGuideManager::CloseMask(GuideStep* step) {
  if (!step || !m_mask) return;
  engine::log("------------ [CLOSEMASK]level:%d step:%d!", step->level(), step->condition.stepNo);
  // The mask must go before the next step is announced: a page may answer onStepNext with
  // ShowMask, which does nothing while m_mask is set.
  removeMask();
  step->action.closeMask = false;
  step->done = true;
  dravik_NextStep();
}

void CUserGuideManager::ShowOrCloseMask(GuideStep* step, const engine::Members& members) {
  if (!step) return;
  if (step->action.closeMask) return CloseMask(step);
  Node* target = members.find(step->action.borderNodeName);
  if (target) ShowMask(step, target, members.find<engine::TouchReceiver>(step->action.maskButtonName));
  else CancelUserGuide();
}

void CUserGuideManager::ShowOrCloseMask(GuideStep* step, Node* target, engine::ScrollView* list) {
  if (!step) return;
  if (step->action.closeMask) return CloseMask(step);
  if (!target || !list) return CancelUserGuide();
  // The list itself is the mask's delegate, in the place of a button.
  ShowMask(step, target, list);
  list->setScrollByTouch(false);
}

void CUserGuideManager::ShowTips(GuideStep* step, const engine::Callback<>& dismissed) {
  if (!step || step->done || m_tip) return;
  const auto tip = engine::make<CDialogShowGuideTips>();
  tip->SetDescription(step->action.hintText);
  tip->SetConfirmCallbackFunc(dismissed);
  tip->init();
  showOverMenu(tip.get());
  // While this is set, CheckUserGuide won't exchange the running list. The step is neither marked
  // done nor left here.
  m_tip = tip.get();
}

void CUserGuideManager::ShowHighTips(GuideStep* step, Node* target) {
  if (!step || step->done) return;
  // Not kept in m_mask or m_tip, so it neither blocks a mask nor counts in isLeading.
  const auto highlight = engine::make<CHighlightTipsLayer>();
  highlight->SetArrowHide(true);
  highlight->AddMaskTarget(target, step->action.modalType);
  highlight->InitMask();
  showOverMenu(highlight.get());
}

// ---- for views that only know their own step

void CUserGuideManager::closeMask(bool (*completes)(int level, int step)) {
  GuideStep* step = CheckUserGuide();
  // The flag shows that this step's mask was opened; the caller's test then decides whether its
  // action completes the step.
  if (step && step->action.closeMask && completes(step->level(), step->condition.stepNo)) CloseMask(step);
}

void CUserGuideManager::onStepNext(const engine::Members& members, int level, int stepNo) {
  GuideStep* step = CheckUserGuide();
  if (step && step->is(level, stepNo)) ShowOrCloseMask(step, members);
}
