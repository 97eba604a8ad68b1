#include "events/christmas/tree/ChristmasTree_Activity.h"

#include "content/FirebaseRecordManager.h"
#include "economy/EventItems.h"
#include "shop/Products.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/hub/HubFeatures.h"
#include "ui/shell/hub/TurntableType.h"

namespace {

constexpr const char *kDoublePack = "CHRISTMAS_TREE_DOUBLE_BUFF", *kReported = "TreeLinkRecord";
constexpr const char* kOffer = "ChristmasTreeDoublePack";
constexpr int kDoubleRate = 2, kPopupImportance = 200;
constexpr int kLateOrderCoins = 3000;  // a pack that arrives when the tree is gone

}  // namespace

void ChristmasTree_Activity::AddProducts() {
  using enum TotalItemType;
  EventItems::Add({.item = ChristmasTreeExtraRate,
                   .event = kName,
                   .receive = [](int) { Preferences::SetInt(kDoublePack, 1); },
                   .coinsWhenOver = 0,
                   .coinsWhenBought = kLateOrderCoins});
  Products::Add({.kind = ShopItemType::ChristmasTree_Double_2022,
                 .source = kName,
                 .contents =
                     [] {
                       return ItemPackage{{ChristmasTreeExtraRate, 1}};
                     },
                 .name = "Christmas_Double",
                 .picture = "Icons/ChristmasTreeExtraRate"});
}

bool ChristmasTree_Activity::IsBuyDoubleBuffPack() { return Preferences::GetInt(kDoublePack) == 1; }

bool ChristmasTree_Activity::IsCompleteChristmasTree() { return instance() && instance()->chain.isComplete(); }

void ChristmasTree_Activity::Init(DateTime start, DateTime end) {
  OrnamentEvent::Init(start, end);
  PopDouble();
}

// ----- double

float ChristmasTree_Activity::Factor() {
  return IsBuyDoubleBuffPack() || chain.CheckIsInDouble() > 0 ? kDoubleRate : 1;
}

void ChristmasTree_Activity::PopDouble() {
  if (chain.isComplete() || IsBuyDoubleBuffPack() || chain.CheckIsInDouble() < 1) return;
  AutoPopMountUI({chain.CheckIsInDouble()}, kPopupImportance, chain.doublePopPanelName,
                 [this](Object& panel) { panel.GetBelow<CountDownBar>()->CountTo(chain.DoubleEndTime()); });
}

bool ChristmasTree_Activity::SellsDouble() const { return !IsBuyDoubleBuffPack() && !chain.isComplete(); }

void ChristmasTree_Activity::OfferDouble() {
  PopMountUI(kOffer, nullptr, [this] { SyncChain(); });
}

// ----- the wheel

void ChristmasTree_Activity::OpenWheel(Action closed) {
  WheelVisit visit{.kind = TurntableType::Christmas2021, .closed = std::move(closed)};
  if (HasSpin()) visit.freeSpin = [key = spinKey] { Preferences::SetInt(key, 0); };
  HubFeatures::openWheel(visit);
}

void ChristmasTree_Activity::NoteClaimed() {
  OrnamentEvent::NoteClaimed();
  int done = chain.GetNowTaskCompleteNum();
  for (int task = Preferences::GetInt(kReported); task < done; ++task)
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Xmas_Tree_Task, {"TaskNum", task});
  Preferences::SetInt(kReported, done);
}
