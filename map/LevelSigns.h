// The signs of a feature that waits before some levels: they hang on the buttons of the newest level and of those that
// are still locked, in the chapter that is shown.
#pragma once

#include <map>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/objects/Object.h"

class Template;

class LevelSigns {
 public:
  // Again for each chapter. Without a sign, it isn't loaded yet, nothing happens.
  void Put(const Asset<Template>& sign, const std::vector<int>& levels);
  Object* Of(int level) const;  // null when there is none
  void Take(int level);

 private:
  std::map<int, Ref<Object>> signs_;
};
