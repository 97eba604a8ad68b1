#include "activities/starchest/StarChest.h"

#include <algorithm>

#include "account/review/PlayerReviewSystem.h"
#include "content/remote/JsonUtil.h"
#include "economy/Rewards.h"
#include "engine/store/Preferences.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "map/LevelsMap.h"

namespace StarChest {
namespace {

constexpr const char* kOpened = "PreviousBoxIndex";
constexpr const char* kExplained = "StartStarChestGuide";
constexpr double kStands = 1.5;  // seconds

int Opened() { return std::max(Preferences::GetInt(kOpened), 0); }

}  // namespace

int TotalStars() {
  int stars = 0;
  for (int level = 1; level <= LevelsMap::LEVEL_NUM(); ++level)
    stars += CommonModel::Instance().GetLevelStarsCount(level);
  return stars;
}

int StarsInChest() { return std::max(TotalStars() - Opened() * kStars, 0); }

ItemPackage NextPrize() {
  auto rows = JsonUtil::LoadRemoteAbleJson<ItemDataChestList>("StarChestRewards").value().itemDataChests;
  return ItemPackage::Promised(rows.at(Opened() % rows.size()));
}

bool Open(std::function<void()> done) {
  if (!IsDue()) return false;
  auto mark = [] {
    Preferences::SetInt(kOpened, Opened() + 1);
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::PLAY_OPEN_STARCHEST});
  };
  Rewards::Give(NextPrize(), mark,
                {.quickGet = kStands, .title = "Win_StarChest", .chest = "", .done = std::move(done)});
  PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::STAR_CHEST);
  return true;
}

bool IsExplained() { return Preferences::GetInt(kExplained) == 1; }
void SetExplained() { Preferences::SetInt(kExplained, 1); }

}  // namespace StarChest
