// What the interface arranges or builds anew, object by object. In a panel at rest that should be nothing.
#pragma once

#include "engine/core/Signal.h"
#include "engine/core/Static.h"

class Object;

inline Static<Signal<Object&>> rebuilds;
