// The panels before a level and in its pause, and what their adverts pay.
#pragma once

class TypeRegistry;

void RegisterRoad(TypeRegistry& types);
