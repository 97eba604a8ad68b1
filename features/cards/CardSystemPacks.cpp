// From a pack in a reward to its opening. Packs are saved when they are credited, and used up in the save of their
// draw; all between those two only decides when the panel comes.
#include <algorithm>
#include <climits>

#include "activities/frame/Activities.h"
#include "economy/RewardDataManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "economy/display/MenuShopRewardPanel.h"
#include "features/cards/CardCollection.h"
#include "features/cards/CardPackDrop.h"
#include "features/cards/CardSystem.h"
#include "features/cards/panels/CardUnpackPanel.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/PopupOrder.h"

using enum TotalItemType;

namespace {

constexpr TotalItemType kPacks[] = {CommonPack, RarePack, EpicPack};

ProcessManager& Queue() { return ProcessManager::Instance(); }
bool IsRewardOnShow() { return MenuShop::Exists() && MenuShop::Instance()->RewardPanel().IsBusy(); }

}  // namespace

bool CardSystem::CreditPacks(TotalItemType type, int num) {
  if (!kCardPackItems.Holds(type) || !Activities::IsRunning(kName)) return false;
  CardCollection::ChangeUnopenedPacks(type, num);
  if (!instance()) return true;
  instance()->hasNewPacks = true;
  instance()->RegisterPackHandlers();
  return true;
}

// At the first pack, so that a map without any doesn't load the reward panel for them.
void CardSystem::RegisterPackHandlers() {
  auto open = [this](TotalItemType type, int num) { return IsOpeningCardPack(type, num); };
  MenuShopRewardPanel& panel = MenuShop::Instance()->RewardPanel();
  for (auto* handlers :
       {&panel.singleItemHandleDic, &panel.itemFlyActionDic, &RewardManager::Instance().itemFlyActionDic})
    handlers->RegistItemTypeConection(open, {std::begin(kPacks), std::end(kPacks)}, this);
}

// Who closes the window of a pack gets it opened on his next visit to the map.
bool CardSystem::IsOpeningCardPack(TotalItemType type, int num) {
  bool isImmediate = std::exchange(isImmediateOpenCardPack, false);
  if (MenuShop::Instance()->RewardPanel().IsPutOff()) {
    plannedPacks[type] += num;
  } else {
    QueuePacks(type, num, isImmediate);
  }
  return true;
}

// For packs whose giver has shown them in a way of his own, or not at all.
void CardSystem::Frame() {
  if (!hasNewPacks || Queue().IsHaveProcess() || MenuShop::CanMenuShop() || MenuHub::IsGuideShown()) return;
  hasNewPacks = isImmediateOpenCardPack = false;
  QueueAllPacks();
}

void CardSystem::RestorePacks() {
  bool hasAny = CardPackDrop::Won() || std::ranges::any_of(kPacks, CardCollection::UnopenedPacks);
  if (!hasAny || !CanOpenCard()) return;
  auto restore = [self = Ref(this)] {
    if (!self) return false;
    self->QueueAllPacks();
    std::optional<TotalItemType> won = CardPackDrop::Won();
    if (won)
      Rewards::Give({{*won, 1}}, CardPackDrop::ClearWon,
                    {.title = "Card_Collection", .done = Queue().EndOf(ProcessType::CardPackOpen)});
    return won.has_value();
  };
  Queue().Register(ProcessType::CardPackOpen, restore, PopupOrder::kOnlyNow, true);
}

void CardSystem::ConsoleOpenPack() {
  CardCollection::ChangeUnopenedPacks(EpicPack, 1);
  QueuePacks(EpicPack, 1, true);
}

void CardSystem::QueueAllPacks() {
  for (TotalItemType type : kPacks) QueuePacks(type, INT_MAX, false);
}

void CardSystem::QueuePacks(TotalItemType type, int most, bool isImmediate) {
  auto open = [self = Ref(this), type] {
    if (self) self->StartRoutine(self->CardPackOpen(type, Queue().EndOf(ProcessType::CardPackOpen)));
    return static_cast<bool>(self);
  };
  int count = std::min(most, CardCollection::UnopenedPacks(type) - plannedPacks[type]);
  for (int i = 0; i < count; ++i) {
    ++plannedPacks[type];
    // The first takes the front, and the others follow it.
    Queue().ForceInsertRegister(ProcessType::CardPackOpen, open, nullptr, false, isImmediate && i == 0);
  }
}

Routine CardSystem::CardPackOpen(TotalItemType type, Action end) {
  co_await Until([] { return !IsRewardOnShow(); });
  OpenCardPack(type, end);
}

// One that can't be opened now stays saved, and is queued again when the collection starts.
void CardSystem::OpenCardPack(TotalItemType type, Action exit) {
  const CardPackData* pack = CardSystemStart && CardLooks::Data() ? CardLooks::Data()->Pack(type) : nullptr;
  std::vector<CardSet> sets = CardCollection::GetNowAvaliableCardSets();
  if (!pack || sets.empty()) {
    --plannedPacks[type];
    return exit();
  }
  auto open = [=, this](Object& panel) {
    --plannedPacks[type];
    panel.Get<CardUnpackPanel>()->InitData(*pack, sets);
    panel.Get<CardUnpackPanel>()->OpenPackAnimPrepare();
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::CARD_PACK_OPEN});
  };
  ShowPanel("CardUnpack", open, [this, exit] {
    RepaintBook();
    exit();
  });
}
