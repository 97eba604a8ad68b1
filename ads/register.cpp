#include "program/Subsystems.h"

void RegisterAds(TypeRegistry&) {}
