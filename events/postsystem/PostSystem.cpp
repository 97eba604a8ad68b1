#include "events/postsystem/PostSystem.h"

#include <algorithm>

#include "activities/frame/Activities.h"
#include "ads/AdsSDKManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/WhileThere.h"
#include "engine/time/Random.h"
#include "events/postsystem/tables/PostPanelTemplateManager.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ModelManager.h"
#include "foundation/player/Note.h"
#include "level/plan/LevelData.h"
#include "map/LevelsMap.h"
#include "shop/ShopDoors.h"
#include "shop/offers/LevelPushPackManager.h"
#include "shop/offers/NoAdsPopModel.h"
#include "shop/offers/OfferGate.h"

namespace {

constexpr int kWinsForPost = 3;
constexpr int kPostImportance = 100, kNoAdsImportance = 201;
const Note<int> wins{"PostSystemWinGameCount"};  // since the last post

bool IsSet(RemoteConfigType setting) { return ConfigManager::Instance().GetValue_bool(setting); }

}  // namespace

// ----- which post

bool PostSystem::Suits(int post) {
  if (post == kNoAds) return !AdsSDKManager::IsNoAds();
  if (post < 0 || post > kNoAds) return false;
  return ModelManager::Instance().GetModel<UserDataModel>().IsNewBuy() == (post % 2 == 0);
}

int PostSystem::GetNextPostId(bool hasExtra) {
  std::vector<int> posts;
  for (int post = 0; post <= kExtra; ++post) {
    if ((post == kExtra ? hasExtra : Suits(post)) && post != lastShow()) posts.push_back(post);
  }
  return posts.empty() ? kNoPost : Random::Pick(posts);
}

int PostSystem::lastShow() { return Preferences::GetInt("PostSystemLastShow", kNoPost); }

void PostSystem::SetLastShow(int post) {
  Preferences::SetInt("PostSystemLastShow", post);
  Preferences::Save();
}

PanelRequest PostSystem::PanelOf(int post) {
  if (post == kNoAds) return ShopDoors::NoAdsOffer();
  const auto& row = *Orbis::Config::PostPanelTemplateManager::Instance().GetPostPanelTemplate(post);
  return {.bundle = row.PostResBundle, .name = row.PostPanelName};
}

// ----- on the map

bool PostSystem::IsUsed() {
  return Activities::IsRunning(kName) && IsSet(RemoteConfigType::If_Use_WinPost) &&
         !IsSet(RemoteConfigType::If_Show_StarChest_Map);
}

void PostSystem::WinGameData() { wins.Set(wins.Get() + 1); }

void PostSystem::Init(DateTime start, DateTime end) {
  BaseActivity::Init(start, end);
  if (!OfferNoAds()) OfferPost();
}

bool PostSystem::OfferNoAds() {
  if (!NoAdsPopModel::IsPopUpNoAdsPanel()) return false;
  PanelRequest offer = PanelOf(kNoAds);
  offer.wanted = NoAdsPopModel::IsPopUpNoAdsPanel;
  offer.opened = [](Object&) {
    NoAdsPopModel::NoteShown();
    SetLastShow(kNoAds);
  };
  OfferGate::Ask(std::move(offer), {}, kNoAdsImportance);
  return true;
}

// The wins are used up only by a post that was shown.
void PostSystem::OfferPost() {
  int post = GetNextPostId(false);
  if (!IsUsed() || wins.Get() < kWinsForPost || post == kNoPost) return;
  PanelRequest offer = PanelOf(post);
  offer.opened = [post](Object&) {
    wins.Clear();
    SetLastShow(post);
  };
  OfferGate::Ask(std::move(offer), {}, kPostImportance);
}

// ----- before a hard level

bool PostSystem::TryOpenHardLevelPost(Action callback) {
  constexpr const char* kPanel = "HardLevelPush";
  int level = CommonModel::Instance().OpenLevel();
  LevelDifficult difficulty = LevelData::GetDifficultyOnLevel(level);
  if (level > LevelsMap::LEVEL_NUM() || !LevelPushPackManager::MayOffer() ||
      (difficulty != LevelDifficult::HARD && difficulty != LevelDifficult::HEROIC))
    return false;
  LevelPushPackManager::NoteOffered(kPanel);
  Panels::Show(
      {.bundle = kBundle, .name = kPanel, .closed = WhileThere(this, [=, this] { StartRoutine(GoOn(callback)); })});
  return true;
}

// The goods of a purchase queue up after the panel has closed.
Routine PostSystem::GoOn(Action callback) {
  co_await NextFrame();
  co_await Until([] { return !ProcessManager::Instance().GetProcessForType(ProcessType::ReachItemPackage); });
  callback();
}
