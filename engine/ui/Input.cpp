#include "engine/ui/Input.h"

void Input::Step() {}
void Input::Restart() {}
