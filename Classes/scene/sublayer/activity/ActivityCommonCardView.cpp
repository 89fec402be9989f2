/*
 * Keeps an index, a proxy and a table of named nodes for a card that scripts build. The references
 * are weak and do not keep their targets alive.
 */
#include "scene/sublayer/activity/ActivityCommonCardView.h"
#include "engine/base/Containers.h"
#include "script/LuaProxy/CCBProxy.h"
#include "script/LuaProxy/LuaEventHandler.h"

CActivityCommonCardView* CActivityCommonCardView::create() { return engine::created<CActivityCommonCardView>(); }

void CActivityCommonCardView::AssignCCBMemberVariable(engine::Dictionary* nodes) {
  if (!nodes) return;
  for (const auto& [name, node] : *nodes) m_nodes.emplace(name, engine::as<engine::Node>(node.get()));
}

// On a miss operator[] adds an empty entry, which emplace above does not replace later.
engine::Node* CActivityCommonCardView::GetNode(const char* name) { return m_nodes[name ? name : ""].get(); }
