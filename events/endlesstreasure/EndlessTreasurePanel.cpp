/*
 * Shows the chain in a recycling list and lets the player take the offer that is next, while the
 * screen follows the saved position at its own pace. The model's position moves as soon as a gift
 * is claimed or an order is granted; next trails behind it until MoveToNext has played the steps
 * for that box. Claimed gifts and finished purchases both lead to FollowClaims, which keeps a
 * single MoveToNext running.
 */
#include "events/endlesstreasure/EndlessTreasurePanel.h"

#include <algorithm>

#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/time/FastForward.h"
#include "engine/time/Tween.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/UIRect.h"
#include "events/endlesstreasure/EndlessTreasureItemPanel.h"
#include "foundation/sound/SoundBase.h"
#include "shop/Purchases.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/common/AnnotationController.h"

namespace Model = EndlessTreasureModel;

namespace {

constexpr int kInSight = 3;
constexpr int kBelowLast = 2;  // rows without a box, which lie in the gold
constexpr double kAside = 1000, kEnterSeconds = 0.4, kEnterStep = 0.1;
constexpr double kPullSeconds = 0.5, kLastStays = 1.5;
constexpr double kRise = 170, kSpread = 150;  // of what comes out of a box: design pixels
constexpr double kNoteAboveNext = 380;        // design pixels: the next offer's button stays in sight

}  // namespace

void EndlessTreasurePanel::OnEnable() {
  OfferPanel::OnEnable();
  chain = Model::Chain();
  next = Model::CanClaimLevel();
  countDown->CountTo(Model::PeriodEndTime());
  int count = static_cast<int>(chain.size());
  // The function reads next when a row is made, not when the list is set up, so a row that comes
  // into sight later shows the state of that moment.
  list->Init(count + kBelowLast, [this, count](RecyclingList& rows, int offer) -> Object* {
    if (offer >= count) return nullptr;
    Object* row = rows.NewRow("Item");
    row->name = Str(offer);
    row->Get<EndlessTreasureItemPanel>()->InitItemPanel(offer, next, chain[offer]);
    return row;
  });
  list->MoveToRow(FirstInSight());
  MoveEnter();
}

// The boxes slide in, one after the other.
void EndlessTreasurePanel::MoveEnter() {
  // They start together but take longer from box to box: 0.4, 0.5 and 0.6 seconds for the first
  // three, since exchange hands out the old value before the step is added.
  double seconds = kEnterSeconds;
  for (Object* row : list->ShownRows()) {
    row->Get<UIRect>()->anchoredPosition.x = kAside;
    MoveAnchoredXTo(row, 0, std::exchange(seconds, seconds + kEnterStep)).SetEase(Ease::OutBack);
  }
}

int EndlessTreasurePanel::FirstInSight() const {
  // The last three offers share one view: with 20 offers, next 16 gives 16, while 17, 18 and 19
  // give 17. A chain shorter than three stays at 0.
  return std::clamp(next, 0, std::max(0, static_cast<int>(chain.size()) - kInSight));
}

EndlessTreasureItemPanel* EndlessTreasurePanel::ItemAt(int offer) const {
  Object* row = list->ShownRow(offer);
  return row ? row->Get<EndlessTreasureItemPanel>() : nullptr;
}

void EndlessTreasurePanel::OnClaimPackage(EndlessTreasureItemPanel& item) {
  // While the screen catches up, a tap neither claims nor buys. It speeds the move up, and further
  // taps don't start a second FastForward.
  if (!moving.IsOver()) {
    if (hurry.IsOver()) hurry = StartRoutine(FastForward::Until([this] { return moving.IsOver(); }));
    return;
  }
  if (item.Index() < next) return;
  if (item.Index() > next) {
    SoundBase::Instance()->PlaySound(AudioKind::Present_Locked);
    AnnotationController& notes = *AnnotationController::Instance();
    notes.SetTempBornPosition(kNoteAboveNext);
    notes.CreateAnnotation("Claim previous offer to unlock");
    return item.lock->Rattle();
  }
  // A price leads to the store, and the screen moves on from OnBought; a gift is claimed here and
  // moves it on below.
  if (!chain[next].IsGift()) return Purchases::Buy(chain[next].product, false);
  // None when the model no longer stands where the screen does; FollowClaims then still catches
  // up.
  if (std::optional<Grant> grant = Model::ClaimGift(next)) {
    SoundBase::Instance()->PlaySound(AudioKind::Present_Get);
    RiseFrom(item, grant->items);
  }
  FollowClaims();
}

void EndlessTreasurePanel::RiseFrom(EndlessTreasureItemPanel& item, const ItemPackage& contents) {
  // Set before FollowClaims starts its routine, which waits until the callback below has cleared
  // it.
  isRising = true;
  risingSlot->object->SetPosition(item.items->object->Position());
  // Centres the copies on the box: three are sent to -150, 0 and 150, and a single one stays at 0.
  double side = -kSpread * (contents.GetItems().size() - 1) / 2;
  auto spread = [side](Object& copy) mutable {
    copy.SetAsLastSibling();
    MoveLocalXTo(&copy, copy.LocalPosition().x + std::exchange(side, side + kSpread), 0.5).SetEase(Ease::OutCubic);
  };
  MenuShop::Instance()->AchieveAndGetRewardBySlot(*risingSlot->object, contents,
                                                  {.moveYDelta = kRise, .showTime = 0.7, .afterCreate = spread},
                                                  WhileThere(this, [this] { isRising = false; }));
}

void EndlessTreasurePanel::FollowClaims() {
  // A claim that lands during a run needs no new one, as the loop in MoveToNext asks for the
  // model's position again in each round.
  if (moving.IsOver()) moving = StartRoutine(MoveToNext());
}

// An order that was granted late may have moved the chain on too.
Routine EndlessTreasurePanel::MoveToNext() {
  while (next < Model::CanClaimLevel()) {
    do co_await NextFrame();  // what was in it is shown first, from the next frame on
    while (MenuShop::CanMenuShop() || isRising);
    // next is raised even when the row is out of sight, or the loop would not end.
    if (EndlessTreasureItemPanel* taken = ItemAt(next++)) co_await taken->ShowClaimed();
    if (next == std::ssize(chain)) {
      co_await Seconds(kLastStays);
      Close();
      co_return;
    }
    if (EndlessTreasureItemPanel* waiting = ItemAt(next)) co_await waiting->Unlock();
    // For the last two offers the view is already at its end, FirstInSight stays below next, and
    // nothing is pulled.
    if (FirstInSight() == next) co_await PullUp();
  }
}

Routine EndlessTreasurePanel::PullUp() {
  double height = list->rows.at(0)->Get<UIRect>()->Height() + list->spacing;
  SoundBase::Instance()->PlaySound(AudioKind::MapIcon_ItemJumpIn);
  // The list is at next from the first step on, but shifted by one row's height, which then runs
  // down to 0, so the rows glide instead of jumping.
  co_await ValueTo(this, height, 0, kPullSeconds, [this](double left) {
    list->MoveToRow(next, left);
  }).SetEase(Ease::OutBack);
}
