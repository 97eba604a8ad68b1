#pragma once

class TypeRegistry;

// The types of this folder, and what it answers the panels of a level.
void RegisterLevelIcons(TypeRegistry& types);
