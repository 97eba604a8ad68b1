#include "engine/sound/Sound.h"

void Sound::Step() {}
void Sound::Restart() {}
