#pragma once

struct lua_State;

namespace engine {

// The script module "xml": load(file), parse(text), eval(text), encode(text).
void openXmlModule(lua_State*);

}
