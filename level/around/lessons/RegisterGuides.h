#pragma once

class TypeRegistry;

void RegisterGuides(TypeRegistry& types);
