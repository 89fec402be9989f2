#pragma once
#include "ui/ModalLayer.h"
#include "ui/SoundMgr.h"

class CFightResultData;

// What the screens after a won and a lost fight have in common: both sides in the header, a comparison of their teams,
// and the way back to the page.
//   const auto screen = engine::make<CNewResultFailView>();
//   screen->SetResultData(fight);
//   screen->SetToClose(playback);
//   screen->init();
//   menu->addChild(screen.get(), 7);
class FightResultScreen : public CModalLayer {
public:
  void SetResultData(CFightResultData* fight) { m_fight = fight; }
  void SetToClose(engine::Node* playback) { m_playback = playback; }  // goes together with the screen

protected:
  CFightResultData& fight() const { return *m_fight; }

  void openScreen(const std::string& layout, SoundNumber);
  void showDuelSigns();                  // a duel costs and brings other things than an adventure
  void ShowCompareTeam(const std::string& content);  // in place of all that the node holds
  void closeThis();                      // back to the page, where the guide goes on
  void leave();                          // while another page opens

private:
  void initResultHeader();

  CFightResultData* m_fight = nullptr;
  engine::Weak<engine::Node> m_playback;
};
