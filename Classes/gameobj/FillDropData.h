#pragma once
#include "Rows.h"

// How a reward of that kind and amount or id is shown; a row with m_drop_value_type1 0 when the table lacks it.
Struct_FillDropData findFillDropData(int type1, int type2, int id);

// What a stage of the story promises.
Struct_FillDropData showcaseOf(const Struct_Roundinfo&);
