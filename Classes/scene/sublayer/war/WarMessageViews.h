#pragma once
#include "gameobj/WarMessages.h"
#include "network/server/KVRequest.h"
#include "scene/sublayer/war/WarMessageCells.h"
#include "ui/CellList.h"

// Asks the server for new messages, and again five seconds after each answer. A refusal ends it, and a damaged answer.
class WarMessageView : public ISubView, public CKVNetDelegate {
public:
  void StartLoadMessage();               // later calls do nothing

protected:
  WarMessageView(int command, const char* highestId) : m_command(command), m_idField(highestId) {}
  void LoadMessage(float = 0);
  void awaitMore();

  WarMessageList m_messages;

private:
  const int m_command;
  const char* const m_idField;
  bool m_isStarted = false;
};

// The player's own fights, newest first.
class CCountryWarDescTable : public WarMessageView {
public:
  CCountryWarDescTable() : WarMessageView(7701, "UserMaxId") {}
  void InitWithNode(engine::Node& area, engine::Size cell);
  void onHttpRequestCompleted(CKVRequest*) override;
  CellScrollView* getTableView() const { return m_list.view(); }

private:
  CellList<CCountryWarDescCell> m_list;
};

// The news of the war: each new line rolls in from below.
class CScollWarMsg : public WarMessageView {
public:
  CScollWarMsg() : WarMessageView(7700, "MaxId") {}
  void InitWithNode(engine::Node& area, engine::Size cell);
  void onHttpRequestCompleted(CKVRequest*) override;
  void RollTest(float = 0);              // a hundred lines, as if the server had told of them

private:
  void AddMessageFromXML(const XmlElement& reply);
  void roll(int newLines, int hidden);

  CellList<CMsgCellView> m_list;
  float m_line = 0;                      // its height
};
