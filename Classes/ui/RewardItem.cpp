#include "ui/RewardItem.h"
#include "Rows.h"
#include "engine/base/Text.h"
#include "gameobj/GameObjElement.h"
#include "ui/LayoutView.h"

void showRewardItem(LayoutView& view, const std::string& sprite, const Struct_FillDropData& item, float ninjaScale) {
  const int mainType = int(item.m_drop_value_type1), subType = int(item.m_drop_value_type2);
  const bool isNinja = mainType == kItemCard && subType == kRewardNinja;
  view.setFrame(sprite, CGameObjElement::dravik_GetItemFrame(E_FRAMETYPE_SMALL, int(item.m_drop_value_star)));
  view.putIcon(sprite, CGameObjElement::dravik_GetIconByTypeId(E_FRAMETYPE_SMALL, mainType, subType, item.m_drop_value_icon),
               isNinja ? ninjaScale : 1);
}

// The anchor moves them, so that their places in the layout stay known.
void showStarsInMiddle(LayoutView& view, const std::string& pattern, int count) {
  const float shift = count == 2 ? 13 : count == 4 ? -10 : 0;
  for (int i = 1; i <= 5; ++i) {
    engine::Node* star = view.getNode(engine::format(pattern, i));
    if (!star) continue;
    star->setVisible(i <= count);
    const float width = star->contentSize().width * star->scaleX();
    star->setAnchor({0.5f - (width > 0 ? shift / width : 0), 0.5f});
  }
}
