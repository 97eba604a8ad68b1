#include "profile/ChangeClotheSystem.h"

#include "activities/frame/Activities.h"
#include "content/tables/CharacterTemplateManager.h"
#include "content/tables/SevenDayTaskRewardTables.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "economy/RewardDataManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/objects/Template.h"
#include "engine/time/Animator.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/plan/PlayMode.h"
#include "profile/panels/QuickChoose.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/SpriteManager.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/panels/Panels.h"

namespace {

using namespace Orbis::Config;

constexpr int kAfterAllPopups = 0;
constexpr double kBurstSize = 120, kPunch = 0.3, kPunchSeconds = 0.2;

Object* InfoButton() { return MainMenu::Instance() ? MainMenu::Instance()->setInfoBtn.Get() : nullptr; }

bool IsARewardOnItsWay() {
  return MenuShop::CanMenuShop() || !RewardDataManager::Instance().isAllRewardsOver() ||
         ProcessManager::Instance().GetProcessForType("OutSideRetrieveItems");
}

void PunchInfoButton() {
  Object* button = InfoButton();
  if (!button) return;
  EffectManager::Instance().PunchAnimPlayInTarget(button, kBurstSize);
  CompleteTweens(button);
  Ref<Animator> animator = button->Get<Animator>();
  if (animator) animator->SetEnabled(false);
  PunchScale(button, {kPunch, kPunch, kPunch}, kPunchSeconds, 1, 1).OnDone([animator] {
    if (animator) animator->SetEnabled(true);
  });
}

}  // namespace

void ChangeClotheSystem::Init(DateTime start, DateTime end) {
  InitNowCharacter();
  SpriteManager::Instance()->extraSpecialGetDic.RegistItemTypeConection(
      [this](TotalItemType type, bool) { return GetGoldenPassSpriteSlot(type); }, kWardrobeItems, this);
  RewardManager::Instance().outsideIGetRewardFlyRangeDictionary.RegistItemTypeConection(this, kWardrobeItems);
  if (!IsChangeAble()) return;
  BaseActivity::Init(start, end);
  if (std::exchange(isInit, true)) return;
  CheckShopWindow();
  if (Preferences::GetInt(kHeadIconReminder) == kPending) TriggerSortingBarReminder(false);
  if (Preferences::GetInt(kCharacterReminder) == kPending) TriggerSortingBarReminder(true);
  if (!InitScript::isGameToMap) {
    auto pointOut = [self = Ref(this)] {
      // A reward of this very start may hold what he would be told he has forgotten.
      if (self && self->reviews.empty() && !IsARewardOnItsWay()) self->PointOutForgotten();
      return false;
    };
    ProcessManager::Instance().Register("WardrobeGuides", pointOut, kAfterAllPopups);
  }
  // By then the events that give figures have started too.
  CoroutineManager::StartFrameDelayedCoroutine(this, [this] {
    CheckPlayerAbleGet();
    TellOfPassingPrizes();
  });
}

void ChangeClotheSystem::CheckPlayerAbleGet() {
  auto rewards = Activities::IsRunning("SevenDayTask")
                     ? SevenDayTaskReward_NewTemplateManager::Instance().GetLevelReward()
                     : SevenDayTaskRewardTemplateManager::Instance().GetLevelReward();
  rewards.resize(std::clamp<int>(Preferences::GetInt("SevenTaskRewardProgress"), 0, rewards.size()));
  ItemPackage missing;
  for (const auto& step : rewards) {
    for (const SubItemData& item : step.reward.GetItems()) {
      if (kWardrobeItems.Holds(item.type) && !Owns(item.type)) missing.AddItem(item.type, 1);
    }
  }
  if (missing.GetItemCount() == 0) return;
  RetrieveManager::Instance().OutSideRetrieveItems(missing, nullptr);
  ProcessManager::Instance().ExecuteProcess();
}

// ----- what was just won

void ChangeClotheSystem::OnCharacterGranted(int index) {
  if (Preferences::GetInt(kCharacterReminder) == kNothing) Preferences::SetInt(kCharacterReminder, kPending);
  TriggerSortingBarReminder(true);
  InsertNewCharacterGetReview(index);
}

void ChangeClotheSystem::OnHeadIconGranted(int index) {
  Preferences::SetInt(kHeadIconReminder, kPending);
  TriggerSortingBarReminder(false);
  InsertNewHeadIconGetReview(index);
}

void ChangeClotheSystem::InsertNewCharacterGetReview(int index) {
  bool hasFigure = index >= 0 && index < std::ssize(Characters()) &&
                   CharacterTemplateManager::IsTargetCharacterDataAbleByOrder(index);
  if (IsChangeAble() && hasFigure) reviews.push_back({"CharacterQuickChoose", index});
}

void ChangeClotheSystem::InsertNewHeadIconGetReview(int index) {
  if (IsChangeAble() && index < std::ssize(data())) reviews.push_back({"HeadIconQuickChoose", index});
}

// Items are credited before they are shown, and the queue takes one popup of a name at a time. It comes on the map: a
// guide leads from it to the button there.
void ChangeClotheSystem::Frame() {
  ProcessManager& queue = ProcessManager::Instance();
  if (reviews.empty() || isReviewing || IsARewardOnItsWay() || queue.IsHeadOverAnother()) return;
  Review next = reviews.front();
  if (queue.PreventSameClick(next.panelName)) return;
  reviews.pop_front();
  isReviewing = true;
  auto fill = [next](Object& panel) { panel.Get<QuickChoose>()->InitToTarget(next.index); };
  if (!PopMountUI(
          next.panelName, fill, [this] { isReviewing = false; }, InsertMode::Next))
    isReviewing = false;
}

Object* ChangeClotheSystem::GetGoldenPassSpriteSlot(TotalItemType type) {
  Asset<Template> source = IsChangeAble() ? GetMapMountUIPrefab("GoldenPassHeadIcon") : nullptr;
  if (!source) return nullptr;
  Object* slot = Instantiate(source);
  slot->Child(1)->Get<Image>()->sprite = GetFaceIconSprite(type);
  return slot;
}

Vec3 ChangeClotheSystem::GetFlyItemTarget() {
  return PlayMode::IsInDungeon() || !InfoButton() ? Vec3{} : MenuShop::PlaceOf(*InfoButton());
}

ChangeClotheSystem::Action ChangeClotheSystem::GetFlyItemAction(int) { return PunchInfoButton; }
