#include "events/paths/core/LevelPath.h"

#include <algorithm>
#include <numeric>

#include "engine/store/Preferences.h"

int LevelPath::Won() const { return std::max(0, Preferences::GetInt(positionKey, firstPosition) - firstPosition); }

int LevelPath::LengthTo(int stage) const {
  auto end = stages.begin() + std::clamp<int>(stage, 0, std::ssize(stages));
  return std::accumulate(stages.begin(), end, 0);
}

PlayMode::Level LevelPath::Next(int number) const {
  return {.number = number, .owner = owner, .shownNumber = Won() + 1};
}

bool LevelPath::CountWin(const PlayMode::Level& level, PlayMode::End end) const {
  if (level.owner != owner || end != PlayMode::End::Won || level.shownNumber != Won() + 1) return false;
  Preferences::Together together;
  Preferences::SetInt(positionKey, firstPosition + level.shownNumber);
  Preferences::SetInt(freshKey, 1);
  return true;
}

std::optional<int> LevelPath::StageDue() const {
  int stage = std::max(0, Preferences::GetInt(paidKey));
  if (stage >= std::ssize(stages) || Won() < LengthTo(stage + 1)) return std::nullopt;
  return stage;
}

bool LevelPath::GiveDue(RewardLook look, const std::function<void()>& also) const {
  std::optional<int> stage = StageDue();
  if (!stage) return false;
  look.source = owner;
  auto mark = [&] {
    Preferences::SetInt(paidKey, *stage + 1);
    if (also) also();
  };
  Rewards::Give(prize(*stage), mark, std::move(look));
  return true;
}
