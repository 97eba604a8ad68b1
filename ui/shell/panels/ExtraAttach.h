// A part of a panel or a slot that code looks up by name, so that the template needs no class of its own.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/objects/Object.h"

struct ExtraAttach {
  std::string name;
  Ref<Object> targetUI;
  FIELDS(ExtraAttach, name, targetUI)
};

// The first of that name that still exists; null when there is none.
inline Object* FindAttach(const std::vector<ExtraAttach>& attachs, std::string_view name) {
  for (const ExtraAttach& attach : attachs) {
    if (attach.name == name && attach.targetUI) return attach.targetUI.Get();
  }
  return nullptr;
}
