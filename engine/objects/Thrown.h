// Tells of a component whose call from the engine (Wake, OnStart, Frame...) has ended by an exception, once it is
// logged.
#pragma once

#include "engine/core/Signal.h"

class Component;

Signal<Component&>& ComponentThrew();
