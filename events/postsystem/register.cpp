#include "activities/frame/Activities.h"
#include "content/tables/Tables.h"
#include "engine/objects/TypeRegistry.h"
#include "events/postsystem/HardLevelPostPanel.h"
#include "events/postsystem/PostLoads.h"
#include "events/postsystem/PostSystem.h"
#include "events/postsystem/tables/PostPanelTemplateManager.h"
#include "foundation/plain/Balance.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/PreFailedBanner.h"
#include "level/road/start/MenuPlay.h"
#include "program/Subsystems.h"
#include "shop/Products.h"
#include "shop/offers/LevelPushPackManager.h"

namespace {

// The pass reports how many a player bought while he had it before his eyes.
void CountPackage() { Balance::Change("Golden_BuyPostPackageCount", 1); }

}  // namespace

void RegisterPostsystem(TypeRegistry& types) {
  Tables::Add<Orbis::Config::PostPanelTemplateManager>();
  types.Add<HardLevelPostPanel>();
  types.Add<PostPrefailLoad>();
  types.Add<PostRestartLoad>();
  types.Add<PostStrip>();
  types.Add<PostSystem>();
  Activities::Add({.name = PostSystem::kName, .lasting = {"PostSystemLastShow"}});
  using enum ShopItemType;
  for (ShopItemType kind : {HardLevelPush_1, HardLevelPush_2, HardLevelPush_3, HardLevelPush_4})
    Products::Add({.kind = kind, .afterPurchase = CountPackage});

  PlayMode::ended.Answer([](const PlayMode::Level&, PlayMode::End end) {
    if (end == PlayMode::End::Won && Activities::IsRunning(PostSystem::kName)) PostSystem::WinGameData();
  });
  LevelPushPackManager::bundle.Answer(
      [] { return PostSystem::IsUsed() ? std::optional(PostSystem::kBundle) : std::nullopt; });
  PreFailedBanner::showsPost.Answer([](Object& holder) { return holder.GetOrAdd<PostPrefailLoad>().Choose(); });
  MenuPlay::showsPost.Answer([](Object& holder) { return holder.GetOrAdd<PostRestartLoad>().Choose(); });
  MenuPlay::opensHardLevelNotice.Answer([](std::function<void()> closed) {
    PostSystem* posts = PostSystem::instance();
    return posts && posts->TryOpenHardLevelPost(std::move(closed));
  });
}
