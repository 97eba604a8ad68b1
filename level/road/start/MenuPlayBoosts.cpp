// The three boosters that a player may take into a level, and how the panel tempts him to.
#include <algorithm>

#include "economy/InitScript.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Random.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"
#include "level/around/EnergySupple.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/BoostSlots.h"
#include "level/road/start/Boosters.h"
#include "level/road/start/MenuPlay.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kFailsForAdvice = 3;
constexpr const char* kRecommended = "RetryRandomBoostIndex";
constexpr const char* kFollowed = "RetryUseBoostIndex";

bool IsUnlimited(int index) { return InitScript::Instance()->CheckIfBoostInUnlimitedTime(index); }
bool IsOwned(int index) { return InitScript::boostNum(index) > 0; }
bool HasSlot(int index) { return index != InitScript::kEnergyBoost || EnergySupple::IsInOpenedLevel(); }

// How often the panel has come after a fail of this level since the map.
int RecordRetryCount() {
  constexpr const char* kKey = "RetryCountForLevel";
  std::string level = Str(CommonModel::Instance().OpenLevel(), "_"), before = Preferences::GetText(kKey);
  int count = 1 + (before.starts_with(level) ? std::atoi(before.c_str() + level.size()) : 0);
  Preferences::SetText(kKey, Str(level, count));
  return count;
}

// -1 when there is nothing to recommend.
int DrawRecommended(int lastUsed) {
  std::vector<int> candidates(MenuPlay::CheckRecommendedMax());
  for (int index = 0; int& candidate : candidates) candidate = index++;
  std::erase_if(candidates, std::not_fn(HasSlot));
  bool hasUnlimited = std::erase_if(candidates, IsUnlimited) > 0;
  if (hasUnlimited && std::ranges::any_of(candidates, IsOwned)) std::erase_if(candidates, std::not_fn(IsOwned));
  std::erase(candidates, lastUsed);
  return candidates.empty() ? -1 : Random::Pick(candidates);
}

}  // namespace

// An island plays levels whose lessons he has had.
int MenuPlay::IsBoostGuideLevel() {
  if (PlayMode::IsInDungeon()) return -1;
  auto found = std::ranges::find(kBoosters, CommonModel::Instance().OpenLevel(), &Booster::guideLevel);
  return found == kBoosters.end() ? -1 : static_cast<int>(found - kBoosters.begin());
}

int MenuPlay::CheckRecommendedMax() {
  auto isKnown = [](const Booster& booster) { return InitScript::nowLevel() >= booster.guideLevel; };
  return static_cast<int>(std::ranges::count_if(kBoosters, isKnown));
}

void MenuPlay::SelectBoost(int index) { selectBoostItems.at(index)->Select(); }

void MenuPlay::RefreshBoost() {
  for (const auto& slot : selectBoostItems) {
    bool isOfUse = slot->iBoostIndex == InitScript::kEnergyBoost  ? EnergySupple::IsInOpenedLevel()
                   : slot->iBoostIndex == InitScript::kMovesBoost ? LevelLocalBtnType != ::LevelLocalBtnType::Rogue
                                                                  : true;
    slot->object->SetActive(isOfUse);
    slot->Refresh();
  }
}

void MenuPlay::UseBoost() {
  *InitScript::bUseBoostNoInfiniteBoost = {};
  for (const auto& slot : selectBoostItems) {
    int index = slot->iBoostIndex;
    bool isChosen = slot->object->Active() && (slot->bSelected || IsUnlimited(index));
    (*InitScript::bUseBoost)[index] = isChosen;
    if (!isChosen) continue;
    (*InitScript::bUseBoostNoInfiniteBoost)[index] = !IsUnlimited(index);
    if (index != IsBoostGuideLevel()) InitScript::Instance()->SpendBoost(index, 1);
    if (slot->IsRecommendedBoost()) Preferences::SetInt(kFollowed, index);
  }
}

void MenuPlay::ShowBoostGuide() {
  guideBoostIndex = IsBoostGuideLevel();
  RefreshBoost();
  if (guideBoostIndex < 0) return;
  MenuHub::PointAt(selectBoostItems.at(guideBoostIndex)->boostItem->Get<Image>(), kBoosters[guideBoostIndex].tip,
                   {.hand = true});
}

void MenuPlay::ShowBoostRecommended() {
  if (RecordRetryCount() < kFailsForAdvice) return;
  int index = Preferences::GetInt(kRecommended, -1), used = Preferences::GetInt(kFollowed, -1);
  if (index < 0 || index >= InitScript::kOwnedBoosts || used != -1 || !HasSlot(index)) index = DrawRecommended(used);
  if (index < 0) return;
  Preferences::SetInt(kRecommended, index);
  selectBoostItems.at(index)->ShowRecommended(true);
}

void MenuPlay::ShowBoostTipPanel() {
  if (LostTries::Of(CommonModel::Instance().OpenLevel()) == kFailsForAdvice)
    Panels::Show({.bundle = "uicommon", .name = "BoostTipPanel"});
}
