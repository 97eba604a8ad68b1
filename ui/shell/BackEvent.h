// What a template binds to the back key or to a panel's closing. An operation that takes a number is given 1.
#pragma once

#include "engine/objects/BoundCall.h"

using BackEvent = std::vector<ValueCall>;

inline void Invoke(const BackEvent& event, Component& caller) { RunCalls(event, caller, 1.0); }
