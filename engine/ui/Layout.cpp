#include "engine/ui/Layout.h"

void Layout::Step() {}
