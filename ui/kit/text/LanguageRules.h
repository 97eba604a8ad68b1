// What single languages want otherwise. Each rule is applied when its object is enabled.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"

// The texts at and below it begin at the right in Arabic, else at the left.
class I2Sibling : public Component {
 public:
  void ResetRanking();
  void OnEnable() override { ResetRanking(); }
};

// In a row, the coin follows its amount in Turkish and Arabic, and else leads it.
class I2GoldSizeFit : public Component {
 public:
  OptionalRef<Object> target;
  FIELDS(I2GoldSizeFit, target)

  void ResetRanking();
  void OnEnable() override { ResetRanking(); }
};

// Objects that only one language shows.
class I2SpecialGameObject : public Component {
 public:
  std::string specialLanguageName;
  std::vector<Ref<Object>> targetGameObjects;
  FIELDS(I2SpecialGameObject, specialLanguageName, targetGameObjects)

  void OnEnable() override;
};
