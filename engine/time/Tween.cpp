#include "engine/time/Tween.h"

void Tweens::Step() {}
void Tweens::Restart() {}
