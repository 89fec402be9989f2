#pragma once
#include "scene/dlg/guide/UserGuideManager.h"
#include "ui/ISubMenu.h"

class CActivityTopBarView;
namespace engine { class TableView; }

// The activities page: a bar with a button for each activity, and below it the content of the chosen one. A script of
// the activity's name fills that, except for the gold lottery.
class CActivityDefaultView : public ISubMenu, public GuideStepDelegate {
public:
  CActivityDefaultView();
  ~CActivityDefaultView() override;

  // For whoever opens the page.
  void SetCurrentActName(const char* name) { m_current = name ? name : ""; }
  void SetFromVondel(bool from) { m_fromVondel = from; }  // by the home page's button for login gifts
  void SetFromNan(bool from) { m_fromNan = from; }        // by the one for level gifts

  // For the activities' scripts.
  bool GetFromVondel() const { return m_fromVondel; }
  bool GetFromNan() const { return m_fromNan; }
  engine::Node* GetNodeContent() const { return getNode("node_contentview"); }
  void SwitchToActivity(const char* name);  // an unknown one changes nothing
  void onStepNextForLua(engine::TableView*);  // the guide's step in the activity's own list

  int FindIndexByName(const char* name) const;
  int GetCurrentActIndex() const;        // 0 when it is not among the activities
  void onStepNext() override;
  bool init() override;

private:
  void addTopBar();

  std::string m_current = "loginPackActivity";
  bool m_fromVondel = false, m_fromNan = false;
};

CActivityDefaultView* GetActivityView();  // the newest page there is, or null
CActivityTopBarView* GetActTopBarView();  // of the page built last, or null
