#include "activities/starchest/RegisterStarChest.h"

#include "activities/frame/Activities.h"
#include "activities/starchest/StarChestActivity.h"
#include "activities/starchest/StarChestPanels.h"
#include "activities/tasks/RecordWays.h"
#include "engine/objects/Object.h"
#include "engine/objects/TypeRegistry.h"
#include "level/road/results/WinQuestions.h"
#include "ui/shell/hub/HubFeatures.h"

void RegisterStarChest(TypeRegistry& types) {
  types.Add<MenuStarChest>();
  types.Add<StarChestActivity>();
  Activities::Add(
      {.name = StarChestActivity::kName, .lasting = {"TotalStars", "PreviousBoxIndex", "StartStarChestGuide"}});

  HubFeatures::showStarChest.Answer([](Object& panel) { panel.Get<MenuStarChest>()->Show(); });
  WinQuestions::fillStarChest.Answer([](Object& tile, int newStars) {
    // It is always there, also before the first map has started it.
    if (std::ranges::count(Activities::NamesOf(Activities::Kind::Timed), StarChestActivity::kName) == 0) return false;
    tile.GetOrAdd<StarChestBtnSlider>().ShowBefore(newStars);
    return true;
  });
  WinQuestions::changeStarText.Answer([](int stars, bool isOldPlayer) {
    if (StarChestBtnSlider* tile = StarChestBtnSlider::OnScreen()) tile->ChangeStarText(stars, isOldPlayer);
  });
  WinQuestions::chestGetStars.Answer([] {
    if (StarChestActivity* chest = StarChestActivity::instance()) chest->ChestGetStars();
  });
  RecordWays::Add({.records = {RecordType::PLAY_OPEN_STARCHEST}, .step = [] {
                     if (StarChestActivity* chest = StarChestActivity::instance()) chest->EnterActivity();
                   }});
}
