#include "engine/objects/Scenes.h"

void Scenes::Step() {}
void Scenes::Restart() {}
bool Scenes::Load(const std::string&) { return false; }
