#include "Flows.h"
const Flows adventureFlows = {};
