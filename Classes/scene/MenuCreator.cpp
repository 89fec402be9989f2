/*
 * Keeps one creator per page number in a static array; it is zeroed before any constructor runs,
 * so pages can register in any order.
 */
#include "scene/MenuCreator.h"
#include "engine/base/Log.h"

static const MenuCreatorBase* creators[E_SUBMENUCOUNT];

MenuCreatorBase::MenuCreatorBase(SUBMENUTYPE number) { creators[number] = this; }

ISubMenu* MenuCreatorBase::createPage(SUBMENUTYPE number) {
  if (number >= 0 && number < E_SUBMENUCOUNT && creators[number]) return creators[number]->create();
  engine::warn("no page %d", number);
  return nullptr;
}
