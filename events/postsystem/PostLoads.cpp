#include "events/postsystem/PostLoads.h"

#include "activities/frame/Activities.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/objects/SetLayer.h"
#include "events/postsystem/PostSystem.h"
#include "level/road/results/ICanPrefailLoad.h"
#include "ui/shell/panels/Panels.h"

namespace {

bool IsAllowed(RemoteConfigType setting) {
  return Activities::IsRunning(PostSystem::kName) && ConfigManager::Instance().GetValue_bool(setting);
}

}  // namespace

// The strip that has come first stays for as long as its post suits the player.
void PostLoad::ShowPost(int post) {
  if (subPanel && PostSystem::Suits(subPanel->Get<PostStrip>()->post)) return subPanel->SetActive(true);
  Destroy(std::exchange(subPanel, {}));
  if (post == PostSystem::kNoPost) return;
  AssetBundleManager::Instance().LoadObjectAsync(
      PostSystem::kBundle, Str("PostPreFail_", post),
      [self = Ref(this)](Object& strip) {
        if (!self) return;
        self->subPanel = &strip;
        SetLayerWithChildren(strip, self->object->layer);
      },
      nullptr, object);
}

bool PostPrefailLoad::Choose() {
  if (!IsAllowed(RemoteConfigType::If_Use_FailPost)) return false;
  auto* extra = object->Get<ICanPrefailLoad>();
  if (useExtra && extra->IsActivating()) return true;
  int post = PostSystem::GetNextPostId(extra && extra->CheckCanPrefialLoad());
  PostSystem::SetLastShow(post);
  useExtra = post == PostSystem::kExtra;
  useExtra ? HidePost() : ShowPost(post);
  return !useExtra;
}

// After a fail it is the post that lay below the last panel.
bool PostRestartLoad::Choose() {
  bool isOnMap = Scenes::ActiveName() == "map";
  if (!IsAllowed(isOnMap ? RemoteConfigType::If_Use_StartPost : RemoteConfigType::If_Use_ReStartPost)) return false;
  int last = PostSystem::lastShow();
  int post = isOnMap || !PostSystem::Suits(last) ? PostSystem::GetNextPostId(false) : last;
  ShowPost(post);
  return post != PostSystem::kNoPost;
}

void PostStrip::OpenPost() { Panels::Show(PostSystem::PanelOf(post)); }
