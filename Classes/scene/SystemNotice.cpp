/*
 * Reads notices from an XML reply and shows them in a list. The view hands each cell a copy of its
 * notice, and the cell writes title and content into its labels. The button leaves for the login
 * scene.
 */
#include "scene/SystemNotice.h"
#include "Features.h"
#include "engine/scene/Stage.h"
#include "utils/XmlReader.h"

// Keeps the order of the reply; a list without notice elements gives an empty vector. Of the four
// values read, the cells show only title and content.
std::vector<NoticeData> readNotices(const XmlElement& reply) {
  std::vector<NoticeData> notices;
  for (const XmlElement& notice : reply.child("noticelist").children("notice"))
    notices.push_back({notice.child("id").number(), notice.child("display").number(), notice.child("title").text(), notice.child("content").text()});
  return notices;
}

bool NoticeCell::init() {
  addLayout("sub_ui/NoticeCell");
  InitUI();
  return true;
}

// Shows the notice that SetNotice() stored last, so that call has to come first.
void NoticeCell::InitUI() {
  setLabelText("label_title", m_notice.title);
  setLabelText("label_content", m_notice.content);
}

bool CSystemNotice::init() {
  addCentredLayout("sub_ui/SystemNotice");
  // The list asks for the count and the contents through these functions, which read m_notices
  // itself and not a copy.
  m_list.show(this, {members.at("node_content"), members.at("node_cellcontent").contentSize()},
              [this] { return m_notices.size(); },
              [this](NoticeCell& cell, int index) { cell.SetNotice(m_notices[size_t(index)]); });
  return true;
}

engine::ControlCallback CSystemNotice::onResolveCCBCCControlSelector(engine::Object* target, const char* name) {
  return engine::pick(this, target, name, {{"BtnEnterGame", &CSystemNotice::onBtnEnterGame}});
}

// The features decide which login scene comes next, so a change of login needs none here.
void CSystemNotice::onBtnEnterGame(engine::Object*, unsigned) { engine::Stage::get().replace(features.loginScene()); }
