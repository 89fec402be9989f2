#pragma once
#include "gameobj/OpponentPages.h"
#include "scene/sublayer/duel/DuelPage.h"
#include "ui/CellList.h"
#include "ui/SoundMgr.h"

// A page that lists people to fight. Its rows are DuelOpponentViews.
template<class Row> class OpponentListPage : public DuelPage {
public:
  void fightAgain() override {           // opens the stakes of the fight with whom the player has chosen last
    if (const CFightData* opponent = m_people.at(m_selected)) showStakes(*opponent);
  }

protected:
  virtual void showStakes(const CFightData&) = 0;
  virtual void prepare(Row&) {}          // before it shows its opponent

  void showRows() {
    m_list.show(this, {members.at("node_tablecontent"), members.at("node_cardcontent").contentSize()},
                [this] { return m_people.count(); },
                [this](Row& row, int index) {
                  if (const CFightData* opponent = m_people.at(index)) row.dravik_SetData(*opponent);
                  row.onFight({this, &OpponentListPage::fight});
                  prepare(row);
                },
                [this](Row& row, int index, const engine::Point& at) {
                  m_selected = index;
                  row.ClickEnd(at);
                });
  }

  void showPeople() {                    // others than before
    m_list.reload();
    showNode("label_empty", m_people.count() == 0);
    answered();
  }

  OpponentPages m_people;
  CellList<Row> m_list;

private:
  void fight() {
    PlayEffectBySoundId(SOUND_BUTTON);
    onStepNext();
    fightAgain();
  }

  int m_selected = -1;
};
