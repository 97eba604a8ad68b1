#include "economy/EventItems.h"
#include "events/paths/HalloweenModel.h"
#include "gameplay/LevelQuestions.h"
#include "levelflow/Background.h"
#include "program/Subsystems.h"

void RegisterPathsTables();

void RegisterPaths(TypeRegistry&) {
  RegisterPathsTables();
  EventItems::Add({.item = TotalItemType::WorldCupExtraRate, .event = "WorldCup", .minutesOfOne = 60});
  LevelQuestions::ownMusic.Answer([] {
    return HalloweenModel::IsHalloweenOpenMenuPlay() ? std::optional(AudioKind::HALLOWEEN_GAME) : std::nullopt;
  });
  Background::ownScenery.Answer(
      [] { return HalloweenModel::IsHalloweenOpenMenuPlay() ? std::optional("BattleScene_Halloween") : std::nullopt; });
}
