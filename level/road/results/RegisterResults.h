// The types of this folder, and what it answers for others.
#pragma once

class TypeRegistry;

void RegisterResults(TypeRegistry& types);
