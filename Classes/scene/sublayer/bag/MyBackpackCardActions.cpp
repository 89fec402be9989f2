// What the buttons in a row of the backpack do.
#include "Features.h"
#include "engine/base/Text.h"
#include "gameobj/FuncOpenMgr.h"
#include "gameobj/PlayerDataMgr.h"
#include "gameobj/PlayerEquip.h"
#include "gameobj/PlayerNinja.h"
#include "gameobj/PlayerNinjutsu.h"
#include "gameobj/PlayerPet.h"
#include "scene/sublayer/bag/BackpackRequests.h"
#include "scene/sublayer/bag/MyBackpackView.h"
#include "scene/sublayer/growth/WayBack.h"
#include "strings/UiText.h"
#include "ui/CommonDialogs.h"
#include "ui/MainMenuPort.h"
#include "ui/SoundMgr.h"

using View = CMyBackpackCardView;

View::CMyBackpackCardView() {
  constexpr auto plain = TouchArea::kPlain;
  setTouchAreas({{"sprite_ninjaicon", {this, &View::viewCard}, plain},
                 {"sprite_btn_upgrade", {this, &View::upgradeClick}},
                 {"sprite_btn_merge", {this, &View::mergeClick}},
                 {"spr_btn_trainsoul", {this, &View::trainsoulClick}, plain},
                 {"spr_btn_change_attr", {this, &View::changeAttrClick}, plain},
                 {"spr_btn_inherit", {this, &View::ninjaInheritClick}, plain},
                 {"sprite_btn_advance", {this, &View::advanceClick}, plain},
                 {"spr_btn_split", {this, &View::splitClick}, plain},
                 {"sprite_gotostore", {this, &View::goToStore}},
                 {"sprite_gotopage", {this, &View::GotoPage}}});
}

// Of pieces, the card that they make.
void View::viewCard() {
  const IGameObjBase* card = GetGameObj();
  // The casts rest on the kind alone, so it has to be that of the list the card came from.
  // findCard looks the card up with the same viewType, which keeps the two together.
  switch (viewType()) {
    case e_obj_ninjapiece: return features.ninjaCard(*static_cast<const CPlayerNinjaPiece*>(card)->dravik_GetData());
    case e_obj_equippiece: return features.equipmentCard(static_cast<const CPlayerEquipPiece*>(card)->dravik_GetData());
    case e_obj_ninjutsupiece: return features.ninjutsuCard(static_cast<const CPlayerNinjutsuPiece*>(card)->dravik_GetData());
    case e_obj_petpiece: return features.petCard(static_cast<const CPlayerPetPiece*>(card)->dravik_GetData());
    default: ViewDetail();
  }
}

void View::upgradeClick() {
  PlayEffectBySoundId(SOUND_BUTTON);
  grow(static_cast<IGameCardBase*>(GetGameObj()), features.upgrade);
}

// Back from there, the backpack shows the same rows again.
void View::grow(IGameCardBase* card, const GrowthPage& page) {
  // The link to the page is weak; without a page the offset is zero, the top of the list.
  const engine::Point scrolled = m_page ? m_page->GetTableView().scrolled() : engine::Point();
  // The way back is given twice: as a place with the scroll offset and as the page's back
  // argument.
  page.openWith(placeIn(E_BACKPACKVIEW, scrolled).get(), card, E_BACKPACKVIEW);
}

void View::changeAttrClick() {
  // The row shows this button without asking whether the function is open, so the tap has to ask.
  if (!CPlayerDataMgr::get().isFuncOpen(kFuncChangeAttribute)) return tellNotOpenYet();
  openScript("ShowAttributeDanView", "%d");
}

void View::openScript(const char* function, const char* argument) {
  // The argument is a format with one %d. For a GUID of 57, "%d" gives "57", and the text of
  // trainsoulClick gives gTrainSoulEntry={bagId=57, prePage="backpack"}.
  features.activityScript(function, engine::format(argument, GetGameObj()->dravik_GetGUID()).c_str());
}

void View::mergeClick() {
  PlayEffectBySoundId(SOUND_BUTTON);
  // Goes out without a question, unlike a split. showPieces shows the button only while the stack
  // can be merged, so that is not checked again here.
  BackpackRequests::merge(*static_cast<const IGameCardBase*>(GetGameObj()));
}

// The row may show another ninja by the time the player answers.
void View::splitClick() {
  constexpr int question = 322;
  const IGameObjBase* ninja = GetGameObj();
  // The callback holds the GUID by value and no pointer to the row or the ninja, so it depends on
  // neither of them.
  CCommonDialogView::show(engine::format(menuText(question), ninja->dravik_GetName()),
                          engine::Callback<>::of(nullptr, [guid = ninja->dravik_GetGUID()] { BackpackRequests::split(guid); }));
}

// Kinds up to the marks take their store tab and goods from the table of tips; pieces lead to the
// mystical store instead.
void View::goToStore() { viewType() <= e_obj_marks ? GotoStore() : GotoMysticalStore(); }
