#pragma once

class TypeRegistry;

void RegisterStarChest(TypeRegistry& types);
