#include "economy/display/RewardFlights.h"

#include "economy/InitScript.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "engine/objects/Scenes.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/runtime/CoroutineManager.h"
#include "foundation/runtime/DelegateX.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/shell/hub/MainMenu.h"
#include "ui/shell/hub/MenuHub.h"

using enum TotalItemType;

namespace {

constexpr double kBlurFade = 0.15, kBetweenWaves = 0.2, kAfterLastLanding = 0.5;
constexpr double kBallGap = 0.4, kCrowdedBallGap = 0.2, kSpecialGap = 0.3;
constexpr int kCrowded = 7;
constexpr Vec3 kBelowLifeIcon{0, -0.15, 0}, kAboveLifeItem{0, 0.4, 0};

void Play(AudioKind sound) { SoundBase::Instance()->PlaySound(sound); }

bool IsShown(const Ref<Object>& counter) { return counter && counter->ActiveInHierarchy(); }

// The map's own counter comes up onto the shop's canvas; where there is none, the shop shows its own.
void Raise(const char* name) {
  MenuShop& shop = *MenuShop::Instance();
  UIPositionUnit* unit = MenuShop::MapCounter(name);
  if (!unit) return shop.ShowTopCounter(name);
  if (unit->GetOriginUI()->Parent() == shop.liftPanel.Get()) return;
  Vec3 place = MenuShop::PlaceOf(*unit->GetOriginUI());
  MainMenu::SetUIUnitAnchoredPosition(name, *shop.liftPanel);
  unit->GetOriginUI()->SetPosition(place);
}

// Pages show their coins in other places than the map does; lives stand beside them, nearer to the middle.
void KeepClearOf(const Object& coins, Object& lives) {
  constexpr double kGap = 0.1;  // of a counter's width
  Vec3 place = MenuShop::PlaceOf(lives), taken = MenuShop::PlaceOf(coins);
  Vec2 room = UIRect::Of(&lives)->WorldRect().Size() * (1 + kGap);
  if (std::abs(place.x - taken.x) >= room.x || std::abs(place.y - taken.y) >= room.y) return;
  lives.SetPosition(taken + Vec3{taken.x > 0 ? -room.x : room.x, 0});
}

// On the shop's own counter: how long lives are endless, or how many there are before these have landed.
void ShowLives(int coming) {
  double endless = InitScript::GetUnlimitedLifeTime();
  MenuShop::Instance()->lifeText->content =
      endless > 0 ? DateTimeHelper::TimeFormatHourMinuteSecond(static_cast<int>(std::ceil(endless)))
                  : Str(std::max(InitScript::Lifes() - coming, 0));
}

}  // namespace

bool RewardFlights::IsProjectileItem(TotalItemType type) {
  return !ItemPackage::IsTotalItemIsMiddle(type) || type == TurnbackTime || ItemPackage::IsTotalItemTypeInfinity(type);
}

Object* RewardFlights::GetTargetGoldTop() const {
  MenuShop& shop = *MenuShop::Instance();
  const Ref<Object>& extra = extraGoldTop ? extraGoldTop : shop.RewardPanel().extraGoldTop;
  return IsShown(extra) ? extra.Get() : shop.SeenCounter("Gems");
}

Object* RewardFlights::GetTargetLifeTop() const {
  return IsShown(extraLifeTop) ? extraLifeTop.Get() : RewardManager::TopLifeBar();
}

void RewardFlights::Load(const ItemPackage& package) {
  gettingItemPackage = package;
  itemDatas = package.GetItems();
  countersWait = RewardManager::Instance().KeepCountersWaiting();
}

Object* RewardFlights::ObjectOf(TotalItemType type) const {
  auto found = itemObjects.find(type);
  return found == itemObjects.end() ? nullptr : found->second.Get();
}

const RewardFlights::Target* RewardFlights::OwnTarget(TotalItemType type) const {
  auto found = targets.find(type);
  return found == targets.end() ? nullptr : &found->second;
}

void RewardFlights::DestroyItemObjects() {
  for (const auto& [type, item] : std::exchange(itemObjects, {})) Destroy(item);
}

// ----- from the start to the end

void RewardFlights::StartFlights(double timeDelay, Targets itemTypePos) {
  sequence.Stop();
  itemsInFlight = 0;
  normalPosition = RewardManager::Instance().GetMapNormalPosition();
  targets = std::move(itemTypePos);
  sequence = CoroutineManager::GetInstance()->StartRoutine(RewardItemsFlyWithoutBag(timeDelay));
}

Routine RewardFlights::RewardItemsFlyWithoutBag(double timeDelay) {
  MenuHub::SetBlurOff(kBlurFade);
  if (timeDelay > 0) co_await Seconds(timeDelay);
  InitFlyPreparation();
  ProjectileItemsFly();
  co_await WaitForWave();
  NormalItemsFly();
  co_await WaitForWave();
  SpecialItemFly();
}

Routine RewardFlights::WaitForWave() {
  while (itemsInFlight > 0) co_await NextFrame();
  co_await Seconds(kBetweenWaves);
}

void RewardFlights::InitFlyPreparation() {
  RewardManager::Instance().ExpectCoins(gettingItemPackage.coinNum());
  RewardManager::Instance().HoldCounterButtons();
  if (gettingItemPackage.coinNum() > 0) ShowCoinCounter();
  if (gettingItemPackage.Contains(std::array{Life, InfiniteLife, MaxLife})) ShowLifeCounter();
}

void RewardFlights::ShowCoinCounter() {
  if (!IsShown(extraGoldTop) && !IsShown(MenuShop::Instance()->RewardPanel().extraGoldTop)) Raise("Gems");
}

void RewardFlights::ShowLifeCounter() {
  if (IsShown(extraLifeTop)) return;
  ShowLives(gettingItemPackage.lifeNum());
  Raise("Lifes");
  KeepClearOf(*GetTargetGoldTop(), *RewardManager::TopLifeBar());
}

// Null, and landed at once, for an item without an object.
Object* RewardFlights::Launch(TotalItemType type) {
  ++itemsInFlight;
  Object* item = ObjectOf(type);
  if (!item) FlyItemReach();
  return item;
}

RewardFlights::Action RewardFlights::Landing(Action then) {
  return [self = Ref(this), then, hasLanded = std::make_shared<bool>()] {
    if (std::exchange(*hasLanded, true)) return;
    if (self) self->FlyItemReach();
    DelegateX::InvokeSafely(then);
  };
}

void RewardFlights::FlyItemReach() {
  if (totalItemCount == 0) return;
  itemsInFlight = std::max(itemsInFlight - 1, 0);
  if (--totalItemCount > 0) return;
  CallAfter("complete", kAfterLastLanding, [this] {
    if (totalItemCount == 0) FlyItemsAllComplete();
  });
}

void RewardFlights::EndFlights() {
  sequence.Stop();
  totalItemCount = 0;
  countersWait = nullptr;
  InitScript::allowCoinTextRenew = true;
  MainMenu::TopUIRestore();
  RewardManager::Instance().HoldCounterButtons(false);
  MenuShop::Instance()->HideTopCounters();
}

// ----- boosters and props

void RewardFlights::ProjectileItemsFly() {
  double gap = totalItemCount >= kCrowded ? kCrowdedBallGap : kBallGap;
  int launched = 0;
  for (const SubItemData& entry : itemDatas) {
    Object* item = IsProjectileItem(entry.type) ? Launch(entry.type) : nullptr;
    if (!item) continue;
    const Target* own = OwnTarget(entry.type);
    FlyBallItem(entry.type, *item, own ? own->position : normalPosition, launched++ * gap,
                Landing(own ? own->landed : nullptr));
  }
}

void RewardFlights::FlyBallItem(TotalItemType type, Object& item, Vec3 target, double wait, Action landed) {
  Object* button = nullptr;
  if (kPropItems.Holds(type) && Scenes::ActiveName() == "game") {
    Vec3 place = RewardManager::GetGameAvailablePropTargetPositionIn(kPropItems.IndexOf(type), button);
    if (button) target = place;
  }
  ItemFlights::FlyGameObjectOnce(&item, Speed(), target, wait, [button = Ref(button), landed] {
    Play(AudioKind::MapIcon_ItemJumpIn);
    if (button) RewardManager::punchPropButton(*button);
    RewardManager::SelectLevelButtonShake();
    if (landed) landed();
  });
}

// ----- coins and lives

void RewardFlights::NormalItemsFly() {
  MenuShop& shop = *MenuShop::Instance();
  for (auto [type, num] : itemDatas) {
    Object* item = ItemPackage::IsTotalItemTypeNormal(type) || type == MaxLife ? Launch(type) : nullptr;
    if (!item) continue;
    if (type == Coin) {
      Play(AudioKind::CoinsGet);
      RewardManager::Instance().FlyCoins(GetTargetGoldTop(), item, num, 0, shop.RewardPanel().SubCoinMaker(),
                                         Landing());
    } else if (type == InfiniteLife) {
      shop.flyInfiniteLifeImg->SetPosition(item->Position());
      LifeBarItemFly(*item, [] { InitScript::Instance()->AddUnlimitedTimeApply(); });
    } else {
      shop.addLifeNumText->content = Str(num);
      shop.flyLifeImg->SetPosition(item->Position() + kAboveLifeItem);
      LifeBarItemFly(*item, nullptr);
    }
  }
}

Vec3 RewardFlights::LifeTarget() const {
  return MenuShop::PlaceOf(RewardManager::LifeIconOf(*GetTargetLifeTop())) + kBelowLifeIcon;
}

void RewardFlights::LifeBarItemFly(Object& item, Action callback) {
  item.SetParent(MenuShop::Instance()->outsidePanel.Get());
  Sequence flight;
  for (auto [scale, seconds] :
       {std::pair{item.LocalScale().x * 1.1, 0.15}, {0.6, 0.1}, {0.65, 0.05}, {0.7, 0.05}, {0.67, 0.05}})
    flight.Append(ScaleTo(&item, scale, seconds));
  constexpr double kTakeOff = 0.4;
  flight.Insert(kTakeOff, MoveTo(&item, LifeTarget(), 0.5).SetEase(Ease::InQuad))
      .Insert(kTakeOff, ScaleTo(&item, 0.8, 0.3).SetEase(Ease::InQuad))
      .Insert(kTakeOff + 0.3, ScaleTo(&item, 0.4, 0.2).SetEase(Ease::InQuad))
      .Call(this, [this, item = Ref(item), landed = Landing(callback)] {
        Destroy(item);
        landed();
        LifeHasArrived();
      });
}

void RewardFlights::LifeHasArrived() {
  InitScript::allowLifeTextRenew = true;
  ShowLives(0);
  Play(AudioKind::MapIcon_ItemJumpIn);
  EffectManager::Instance().TryPunchTop(GetTargetLifeTop());
}

// ----- what belongs to a feature

void RewardFlights::SpecialItemFly() {
  std::vector<Ref<Object>> takenOver;
  int launched = 0;
  for (const SubItemData& entry : std::vector(itemDatas)) {
    Object* item = ItemPackage::IsTotalItemTypeSpecial(entry.type) ? Launch(entry.type) : nullptr;
    if (!item) continue;
    bool isTaken = false;
    Guarded("a flight's handler threw", [&] { isTaken = TakesFlightOver(entry.type, entry.num); });
    if (isTaken) {
      takenOver.emplace_back(item);
    } else {
      FlySpecialItem(entry, launched++ * kSpecialGap);
    }
  }
  Vec3 middle = MenuShop::Instance()->object->Position();
  for (const Ref<Object>& item : takenOver)
    ItemFlights::FlyStraightOnce(item.Get(), middle, launched++ * kSpecialGap, Landing());
}

void RewardFlights::FlySpecialItem(SubItemData entry, double wait) {
  const Target* own = OwnTarget(entry.type);
  IGetRewardFlyItemAble* receiver = RewardManager::Instance().GetTargetInterface(entry.type);
  Target target = own        ? *own
                  : receiver ? Target{receiver->GetFlyItemTarget(), nullptr}
                             : Target{normalPosition, RewardManager::SelectLevelButtonShake};
  if (receiver && !target.landed) target.landed = receiver->GetFlyItemAction(entry.num);
  bool isFeather = entry.type == Feather;
  if (isFeather) CoroutineManager::StartDelayedCoroutine(wait, [] { Play(AudioKind::Feather_Fly); });
  Action landed = Landing([=, self = Ref(this), type = entry.type] {
    Play(isFeather ? AudioKind::Feather_Get : AudioKind::MapIcon_ItemJumpIn);
    DelegateX::InvokeSafely(target.landed);
    if (self) DelegateX::InvokeSafely(self->TriggerOf(type), type);
  });
  Object* item = ObjectOf(entry.type);
  if (receiver && receiver->UseItemFlyingAnimateType() == 1) {
    CoroutineManager::GetInstance()->StartRoutine(
        ItemFlights::FlyGameObjectSeriesSpecialCoroutine(item, entry.num, target.position, wait, landed));
  } else {
    ItemFlights::FlyGameObjectOnceSpecial(item, Speed(), target.position, wait, landed);
  }
}
