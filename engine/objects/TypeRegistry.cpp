/*
 * Hands out the one registry, made on first use, and looks component types up by name.
 */
#include "engine/objects/TypeRegistry.h"

TypeRegistry& TypeRegistry::Get() {
  static TypeRegistry registry;
  return registry;
}

const ComponentType* TypeRegistry::Find(std::string_view name) const {
  auto found = types_.find(name);
  return found == types_.end() ? nullptr : found->second;
}
