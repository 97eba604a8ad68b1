#include "events/cooking/panels/AnnSecGamePanel.h"

#include <algorithm>
#include <numeric>

#include "content/FirebaseRecordManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Awaited.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/cooking/AnnSecActivity.h"
#include "events/cooking/panels/AnnSecDialogs.h"
#include "events/cooking/panels/AnnSecGameBar.h"
#include "events/cooking/rules/CookBook.h"
#include "events/cooking/rules/Pantry.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/ItemTypeRange.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/rewards/SignInSpineChest.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/TurntableType.h"

using Event = FirebaseRecordManager::RecordType;

namespace {

constexpr double kPotLands = 0.25, kFoodRises = 0.8, kRise = 0.25, kFoodStands = 0.9, kFade = 0.3;  // seconds
constexpr double kFoodFrom = 0.26, kFoodOver = 1.43, kFoodRests = 1.3;                              // scales
constexpr double kDishFlight = 0.6, kAtOnce = 0.01;
constexpr double kPunchBy = 0.3, kPunch = 0.2, kBeforePrize = 0.6;
constexpr int kGoldenChest = 3;  // as the task shows it
constexpr const char* kGuide = "AnnSecGameGuide";
constexpr double kBeforeGuide = 0.3, kMenuOut = 0.65, kMenuIn = 0.75;

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

}  // namespace

Asset<Sprite> AnnSecGamePanel::GetFoodSprite(int flag) { return Assets::Load<Sprite>(Str("annsec:Food_", flag + 1)); }

// ----- opening

void AnnSecGamePanel::InitPanel(AnnSecActivity& owner) {
  activity = owner;
  shopCountDownBar->CountTo(owner.endTime);
  countDownText->object->SetActive(false);
  SortRecipes();
  RenewBars();
  ShowPresentTask();
  StartRoutine(ShowGuide());
}

// What can be cooked comes first, and of that what he doesn't know yet.
void AnnSecGamePanel::SortRecipes() {
  std::vector<AnnSecRecipe> recipes = CookBook::Recipes();
  CookBook::Bars bars = CookBook::GetResultSerial(true);
  others.resize(recipes.size());
  std::iota(others.begin(), others.end(), 0);
  std::erase_if(others, [&](int flag) { return std::ranges::count(bars, flag) > 0; });
  std::ranges::stable_sort(others, {}, [&](int flag) {
    return std::pair(!Pantry::CheckRecipeAvaliable(recipes[flag]), CookBook::CheckFlagHasComplete(flag));
  });
}

void AnnSecGamePanel::RenewBars() {
  std::vector<AnnSecRecipe> recipes = CookBook::Recipes();
  CookBook::Bars bars = CookBook::GetResultSerial(true);
  for (size_t i = 0; i < craftBars.size(); ++i) craftBars[i]->RenewBar(recipes.at(bars[i]));
  while (otherBars.size() < others.size())
    otherBars.emplace_back(Instantiate(craftBar, cookingArea.Get())->Get<AnnSecGameBar>());
  for (size_t i = 0; i < others.size(); ++i) otherBars[i]->RenewBar(recipes.at(others[i]));
  doubleShopBtn->SetActive(!FestivalGoods::IsBuyDoublePack());
  refreshButton->SetActive(Preferences::GetInt(kGuide) > 0);
  bool knowsAll = CookBook::GetRecipeSerialHasCompleteProgress() == std::ssize(recipes);
  allUnlock->SetActive(CookBook::HasAllComplete() && !knowsAll);
}

// ----- cooking

void AnnSecGamePanel::Cook(AnnSecGameBar& bar) {
  if (std::optional<Kitchen::Dish> dish = Kitchen::CookRecipe(bar.orderFlag)) {
    StartRoutine(Serve(*dish, bar));
  } else {
    AnnotationController::Instance()->CreateAnnotation("AnnSec_Missing");
  }
}

Routine AnnSecGamePanel::Serve(Kitchen::Dish dish, Ref<AnnSecGameBar> bar) {
  TouchHold hold;
  auto countersWait = RewardManager::Instance().KeepCountersWaiting();
  girl->Play("cheer");
  girl->Queue("idle", true);
  if (dish.isNew) {
    if (Preferences::GetInt(kGuide) == 1) FirebaseRecordManager::RecordDataByEvent(Event::Unlock_One_Recipe);
    co_await bar->LiftCover();
    co_await Open(dish.flag);
  } else {
    Play(AudioKind::SERVICE_PLATE_OPEN);
    bool counts = Kitchen::PresentTask().TaskType != Kitchen::kDifferentDishes && !Kitchen::IsChainComplete();
    if (counts || !dish.tasks.empty()) co_await Fly(bar->food->object, missionArea);
  }
  // Card packs are opened when he leaves the kitchen.
  if (kCardPackItems.Holds(dish.reward.items.GetFirstItem().type))
    co_await Fly(bar->completeSlot->object, findMoreButton);
  co_await ShowGrant(dish.reward, {.quickGet = kAtOnce});
  co_await ShowTasks(dish.tasks);
  activity->ShowMaterials();  // of a task's packs
  co_await Until([] { return Pantry::Unseen().materials.GetItemCount() == 0 && !MenuShop::CanMenuShop(); });
  RenewBars();
  if (!dish.tasks.empty() && Kitchen::IsChainComplete()) HubFeatures::openWheel({.kind = TurntableType::Normal});
  if (dish.isNew && Preferences::GetInt(kGuide) == 1) PointAt(findMoreButton.Get(), "AnnSec_Guide_7", 2);
}

// A new dish is served in the middle of the screen, and its recipe flies into the task.
Routine AnnSecGamePanel::Open(int flag) {
  newFood->sprite = GetFoodSprite(flag);
  newFood->object->SetActive(false);
  flyBook->SetActive(false);
  openPot->SetActive(true);
  openPot->Get<AlphaGroup>()->alpha = 1;
  pot->Play("active");
  co_await Seconds(kPotLands);
  Play(AudioKind::SERVICE_PLATE_OPEN);
  co_await Seconds(kFoodRises);
  newFood->object->SetActive(true);
  newFood->object->SetLocalScale(kFoodFrom);
  co_await ScaleTo(newFood->object, kFoodOver, kRise).SetEase(Ease::InCubic);
  co_await ScaleTo(newFood->object, kFoodRests, kPunch);
  co_await Seconds(kFoodStands);

  flyBook->SetActive(true);
  co_await Fly(flyBook, missionArea);
  flyBook->SetActive(false);
  co_await FadeTo(openPot->Get<AlphaGroup>(), 0, kFade);
  openPot->SetActive(false);
}

Routine AnnSecGamePanel::Fly(Ref<Object> original, Ref<Object> target) {
  Ref<Object> copy = Instantiate(original.Get(), object);
  copy->SetActive(true);
  copy->SetPosition(original->Position());
  ScaleTo(copy.Get(), copy->LocalScale() * 0.5, kDishFlight);
  co_await MoveTo(copy.Get(), target->Position(), kDishFlight).SetEase(Ease::InQuad);
  Destroy(copy);
  CompleteTweens(target.Get());
  PunchScale(target.Get(), {kPunchBy, kPunchBy, 0}, kPunch, 1);
  EffectManager::Instance().PunchAnimPlayInTarget(target.Get());
}

Routine AnnSecGamePanel::ShowGrant(Grant grant, RewardLook look) {
  Awaited landed;
  look.done = landed.Call();
  MenuShop::Instance()->ShowReward(grant, std::move(look));
  co_await Until(landed);
}

// ----- the tasks

void AnnSecGamePanel::ShowTask(const AnnSecFoodTask& task, int progress) {
  guideText->SetTerm(Str("AnnSec_TopBar_", task.TaskType == Kitchen::kDifferentDishes ? 2 : 1));
  if (task.Rewards.size() > 1) {
    rewardSlot->SetImage(chest);
    rewardSlot->SetText("x1");
  } else {
    rewardSlot->ShowFirstReward(ItemPackage::Promised(task.Rewards));
  }
  fillBar->SetFillBarShow(std::min(progress, task.TargetAmount), task.TargetAmount);
}

void AnnSecGamePanel::ShowPresentTask() {
  AnnSecFoodTask task = Kitchen::PresentTask();
  ShowTask(task, Kitchen::GetTargetTaskProgress(task.TaskType));
  rewardSlot->SetComplete(Kitchen::IsChainComplete());
}

Routine AnnSecGamePanel::ShowTasks(std::vector<Kitchen::DoneTask> tasks) {
  for (const Kitchen::DoneTask& done : tasks) {
    ShowTask(done.task, done.task.ID == tasks[0].task.ID ? fillBar->nowNum : 0);
    co_await FillTo(done.task.TargetAmount);
    co_await Seconds(kBeforePrize);
    RewardLook look{.title = "AnnSec_TaskDone"};
    if (done.task.Rewards.size() > 1) {
      SignInSpineChest::color.Set(kGoldenChest);
      look.chest = "SignIn_Chest";
    }
    co_await ShowGrant(done.reward, std::move(look));
  }
  if (tasks.empty()) co_await FillTo(Kitchen::GetTargetTaskProgress(Kitchen::PresentTask().TaskType));
  ShowPresentTask();
}

Routine AnnSecGamePanel::FillTo(int progress) {
  Awaited filled;
  fillBar->PlayBarQuickFill(std::min(progress, fillBar->maxNum), filled.Call());
  co_await Until(filled);
}

// ----- the next menu

void AnnSecGamePanel::TriggerForceRenew() { StartRoutine(TurnMenu()); }

Routine AnnSecGamePanel::TurnMenu() {
  TouchHold hold;
  std::vector<AnnSecRecipe> recipes = CookBook::Recipes();
  CookBook::Bars bars = CookBook::GetResultSerial(true);
  Play(AudioKind::SWITCH_MENU);
  for (size_t i = 0; i < craftBars.size(); ++i) {
    auto renew = [bar = craftBars[i], recipe = recipes.at(bars[i])] { bar->RenewBar(recipe); };
    craftBars[i]->StartRoutine(craftBars[i]->PlayOutInAnim(renew));
  }
  co_await Seconds(kMenuOut);
  Play(AudioKind::SWITCH_MENU);
  SortRecipes();
  co_await Seconds(kMenuIn);
  RenewBars();

  // Who is still here at midnight sees one more.
  countDownText->object->SetActive(true);
  countDownText->attachAction = [this] {
    CookBook::RenewSerialToNext();
    TriggerForceRenew();
  };
  countDownText->CountTo(DateTimeExpend::Now().Date().AddDays(1));
}

// ----- the lesson of the first dish

Routine AnnSecGamePanel::ShowGuide() {
  co_await Seconds(kBeforeGuide);
  co_await Until([] { return !MenuShop::CanMenuShop(); });  // the welcome's gift has landed
  int stage = Preferences::GetInt(kGuide);
  AnnSecGameBar& first = *craftBars[0];
  if (stage == 0 && first.craftButton->interactive) {
    PointAt(first.object, "AnnSec_Tutorial_2", 1);
  }
  if (stage == 1) PointAt(findMoreButton.Get(), "AnnSec_Guide_7", 2);
}

void AnnSecGamePanel::PointAt(Object* target, const char* term, int stage) {
  Guide& guide = *MenuHub::SharedGuide();
  guide.target = target;
  guide.bRect = true;
  guide.showTipHand = stage == 1;
  guide.finalClickIsValid = stage == 1;
  guide.SetTipsText(term);
  guide.SetCallback(WhileThere(this, [this, stage] {
    Preferences::SetInt(kGuide, stage);
    Preferences::Save();
    refreshButton->SetActive(true);
    if (stage == 2) PointAt(missionArea.Get(), "AnnSec_TaskTip", 3);
  }));
  guide.Show();
}

// ----- its buttons

void AnnSecGamePanel::OnTutorialClick() { activity->ShowRules(); }
void AnnSecGamePanel::OnShowDoubleShopClick() { activity->ShowDoubleShopPanel(); }
void AnnSecGamePanel::OnShowProgressPanelClick() { activity->ShowProgressPanel(); }

void AnnSecGamePanel::OnFindMoreClick() { activity->PopMountUI("AnnSecFindMore"); }

void AnnSecGamePanel::OnShowConfirmPanelClick() {
  activity->PopMountUI("AnnSecNextMenu", [this](Object& panel) {
    activity->CloseAtEnd(panel);
    panel.Get<AnnSecNextMenu>()->renewed = WhileThere(this, [this] { TriggerForceRenew(); });
  });
}
