/*
 * Keeps the pages in a row and slides the whole row until the focused one is in the middle. A tap
 * or a finished swipe goes through OnClick, which switches focusFlag, has ChangePanels make the
 * page and ShowFocus restyle the slots. The slide begins a frame later, by way of LayoutRevert,
 * PutPagesInOrder and SlideTo, and ends in Arrive. From the switch until then `moving` is true,
 * which holds off swipes and turns taps into a wish. Registrations are static, while the pages
 * belong to one bar.
 */
#include "ui/shell/hub/SortingBarSlotPanel.h"

#include <cmath>

#include "content/bundles/AssetBundleManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Rehearsal.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/fit/LayoutFitters.h"
#include "ui/shell/fit/ScreenPositionUtil.h"

namespace {

constexpr const char* kBottomTerms[] = {"SHOP", "EVENTS", "MAP", "CARD", "SETTINGS"};
constexpr const char* kEventsBundle = "activitiespanel";
constexpr double kSlideSeconds = 0.4;
constexpr double kSwipe = 3;                         // world units, or as many a second
constexpr double kFollowPart = 0.28, kNear = 0.005;  // of the way, each frame; world units
constexpr double kRaisedScale = 1.2, kPunchAfter = 0.1, kPunch = 0.4, kPunchSeconds = 0.4;
constexpr int kPunchSwings = 5;

// Those that the program was started with.
std::array<SortingBarSlotPanel::Factory, SortingBarSlotPanel::kSlots>& Pages() {
  // The map's own page is empty: the land shows through it.
  static std::array<SortingBarSlotPanel::Factory, SortingBarSlotPanel::kSlots> pages = {
      nullptr, nullptr, [] { return Object::Create("MapPage"); }};
  return pages;
}

UIRect& PagesLayer() { return *MenuManager::Instance()->BottomPanelsLayer->Get<UIRect>(); }

// From the middle of the screen, in world units.
double OffsetOf(const Object& page) { return page.Position().x - PagesLayer().object->Position().x; }

void MoveX(Object& object, double by) { object.SetPosition(object.Position() + Vec3{by, 0, 0}); }

}  // namespace

// ----- registrations

void SortingBarSlotPanel::SetPage(int flag, const std::string& bundle, const std::string& name) {
  Factory make = [bundle, name] {
    return AssetBundleManager::Instance().LoadObject(bundle, name, PagesLayer().object);
  };
  if (IsSlot(flag)) Pages()[flag] = name.empty() ? nullptr : make;
}

void SortingBarSlotPanel::SetMoveInTrigger(int flag, Factory moveIn) {
  if (IsSlot(flag)) (*registered)[flag].moveIn = std::move(moveIn);
}

void SortingBarSlotPanel::SetMoveCompleteAction(int flag, Action action) {
  if (IsSlot(flag)) (*registered)[flag].moveComplete = std::move(action);
}

void SortingBarSlotPanel::SetSlotBtnEvent(int flag, std::function<bool()> action) {
  if (IsSlot(flag)) (*registered)[flag].check = std::move(action);
}

// A registered moveIn wins over the page of SetPage. The index isn't checked here, so callers must
// pass an existing slot.
SortingBarSlotPanel::Factory SortingBarSlotPanel::FactoryOf(int flag) {
  const Factory& own = (*registered)[flag].moveIn;
  return own ? own : Pages()[flag];
}

// ----- slots

void SortingBarSlotPanel::OnStart() {
  for (int flag = 0; flag < kSlots; ++flag) {
    WidthOf(flag).targetRectWidth = flag == focusFlag ? focusWidth : normalWidth;
    itemSlots[flag]->object->Get<Button>()->onClick.Add(this, [this, flag] { OnClick(flag, false); });
  }
  itemSlots[focusFlag]->HideSlot();
  InstantiateTargetPanel(kMap, 0);
  PagesLayer().sizeChanged.Add(this, [this] { LayoutRevert(); });
}

SelfRectControl& SortingBarSlotPanel::WidthOf(int flag) const {
  return *Ref(itemSlots.at(flag)->object->Get<SelfRectControl>());
}

void SortingBarSlotPanel::SetSlotRemind(int flag, bool isShow) {
  if (IsSlot(flag)) itemSlots[flag]->backImage->object->SetActive(isShow);
}

void SortingBarSlotPanel::OnClick(int flag, bool force) {
  if (!IsSlot(flag) || !PassesCheck(flag, force)) return;
  isInCard = flag == kCard;
  // Comes after isInCard is set, so a refused click on the cards still counts as the slot asked
  // for last.
  if (IsRefused(flag, force)) return;
  // Only the latest tap of a slide is kept; Arrive plays it back as an unforced click.
  if (moving) wishedFlag = flag;
  if (moving || flag == focusFlag) return;
  if (!FactoryOf(flag)) return AnnotationController::Instance()->CreateAnnotation("ComingSoon");
  AnnotationController::Instance()->MakeWay();
  // First, since the hub lets the columns in only while the map has the focus.
  lastFlag = std::exchange(focusFlag, flag);
  ChangePanels(lastFlag, flag);
  ShowFocus(lastFlag, flag);
}

bool SortingBarSlotPanel::PassesCheck(int flag, bool force) {
  // A registered check decides alone, and the bundle test below is then skipped.
  if (auto check = (*registered)[flag].check) return check();
  AssetBundleManager& bundles = AssetBundleManager::Instance();
  if (flag != kEvents || !FactoryOf(flag) || bundles.CheckAssetBundleIsInMemory(kEventsBundle)) return true;
  auto again = [self = Ref(this), force] {
    if (self) self->OnClick(kEvents, force);
  };
  // The click is dropped now and repeated once the bundle is in memory. The bar may be gone by
  // then, hence the Ref in `again`.
  bundles.LoadAssetBundlesToMemoryAsync(again, nullptr, {kEventsBundle});
  return false;
}

// A queue that never ends mustn't lock the player in.
bool SortingBarSlotPanel::IsRefused(int flag, bool force) {
  const std::string* running = ProcessManager::Instance().BlockProcessName();
  if (!running || force || flag == kMap) return false;
  // Counts down from 5: four clicks leave 4, 3, 2 and 1 and are refused, the fifth reaches 0 and
  // passes, as do those after it. The count is static, so a new bar doesn't start it again.
  if (--*maxBlock > 0) return true;
  LogWarning(Str("the bottom bar goes on in spite of the process ", *running));
  return false;
}

void SortingBarSlotPanel::ShowFocus(int from, int to) {
  isCanMoveFlg = true;
  itemSlots[from]->ShowSlot();
  itemSlots[to]->HideSlot();
  WidthOf(from).targetRectWidth = normalWidth;
  WidthOf(to).targetRectWidth = focusWidth;
  levelLocateBtn->SetActive(to == kMap);
  forceFollowSlot->object->SetActive(to != kMap);
  followLight->SetActive(to != kMap);
  if (to == kMap) return;
  forceFollowSlot->SetImage(itemSlots[to]->infinityImage->sprite, true);
  forceFollowSlot->object->GetBelow<LocalizedText>()->SetTerm(kBottomTerms[to]);
  CallAfter("punch", kPunchAfter, [this] {
    Object* icon = forceFollowSlot->iconImage->object;
    // An earlier punch may still be running; stopping it and setting the scale anew lets each
    // punch start from the same size.
    KillTweens(icon);
    icon->SetLocalScale(kRaisedScale);
    PunchScale(icon, {kPunch, kPunch, 0}, kPunchSeconds, kPunchSwings);
  });
}

bool SortingBarSlotPanel::CheckMoving() {
  // Compares the width drawn now with the one aimed at. Only the slots that gained and lost the
  // focus have a new target.
  auto isChanging = [this](int flag) {
    return std::abs(itemSlots[flag]->object->Get<UIRect>()->Width() - WidthOf(flag).targetRectWidth) > kNear;
  };
  return isChanging(focusFlag) || isChanging(lastFlag);
}

void SortingBarSlotPanel::Frame() {
  if (!isCanMoveFlg) return;
  // Assigned before the loop, which can only add reasons to go on: the followers must keep chasing
  // while the slot's width, and with it its place, still changes.
  isCanMoveFlg = CheckMoving();  // the slot itself is still on its way
  for (Object* follower : {forceFollowSlot->object, followLight.Get()}) {
    double way = itemSlots[focusFlag]->object->Position().x - follower->Position().x;
    bool isFar = std::abs(way) > kNear;
    // Takes 28% of the gap each frame: of 1 unit 0.72 is left, then about 0.52. Within kNear the
    // follower is put exactly on the slot, so the chase comes to an end.
    MoveX(*follower, isFar ? way * kFollowPart : way);
    isCanMoveFlg |= isFar;
  }
}

// ----- pages

void SortingBarSlotPanel::ChangePanels(int from, int to) {
  // Counts how many screens away the new page belongs, leaving out slots that have no page. From
  // the map (2) to the settings (4) it is 2 if the cards have a page, else 1; from the map to the
  // shop with events between them it is -2.
  int step = to > from ? 1 : -1, screens = step;
  for (int between = from + step; between != to; between += step) {
    if (Page(between) || FactoryOf(between)) screens += step;
  }
  InstantiateTargetPanel(to, screens);
  DelegateX::InvokeSafely((*registered)[from].moveOut);
  MenuManager::Instance()->ChangeUISidePanelShow(to == kMap, true);
  // From the next frame on: first the bar's own pictures are drawn, then the page's.
  moving = Page(to);
  // `moving` is set only if the page exists, because Arrive, which clears it, follows only the
  // slide of an existing page.
  LayoutRevert();
}

// Does nothing for a slot that doesn't exist, a page already made or a factory that returns null.
// HandMoveChangeFill relies on this, as Neighbour may return -1 or kSlots at the ends of the row.
void SortingBarSlotPanel::InstantiateTargetPanel(int flag, int delta) {
  Factory make = IsSlot(flag) && !Page(flag) ? FactoryOf(flag) : nullptr;
  Object* page = make ? make() : nullptr;
  if (!page) return;
  page->SetParent(PagesLayer().object, Place::KeepLocal);
  page->SetLocalScale(1);
  page->SetLocalAngles({});
  canOperatorTargets[flag] = page;
  PlacePage(flag, delta, 0);
}

// As large as the screen, so that no neighbour looks in on a tablet.
void SortingBarSlotPanel::PlacePage(int flag, int screens, double shift) {
  UIRect& page = Page(flag)->GetOrAdd<UIRect>();
  page.SetAnchors(ScreenPositionUtil::ANCHOR_MIDDLE, ScreenPositionUtil::ANCHOR_MIDDLE);
  ScreenPositionUtil::SynRectShifting(page, PagesLayer().Size(), {static_cast<double>(screens), 0});
  MoveX(*page.object, shift);
}

void SortingBarSlotPanel::SlideTo(int flag) {
  if (!Page(flag)) return;
  moving = true;
  // Asks again until the page is ready to be shown. `moving` is already true, so taps in the
  // meantime are kept as a wish.
  if (!Rehearsal::IsReady(*Page(flag), {OffsetOf(*Page(flag)), 0}))
    return CallAfter("slide", 0, [this, flag] { SlideTo(flag); });
  // Every page moves by the same distance, which keeps them a screen apart. With the target at
  // 1000 and the map at 0, `way` is -1000 and the map ends at -1000.
  double way = -Page(flag)->LocalPosition().x;
  for (const Ref<Object>& page : canOperatorTargets) {
    if (page) MoveLocalXTo(page.Get(), page->LocalPosition().x + way, kSlideSeconds).SetEase(Ease::OutCubic);
  }
  CallAfter("arrive", kSlideSeconds, [this, flag] { Arrive(flag); });
}

void SortingBarSlotPanel::Arrive(int flag) {
  // Cleared before the wish is played, or OnClick would merely store it again.
  moving = false;
  // Columns that were still on their way out haven't heard the first call.
  if (std::exchange(lastFlag, flag) != kMap && flag == kMap) MenuManager::Instance()->ChangeUISidePanelShow(true, true);
  // The action is taken out before it runs, so it runs once, and one that it registers for the
  // same slot stays for the next arrival.
  DelegateX::InvokeSafely(std::exchange((*registered)[flag].moveComplete, nullptr));
  // Without a wish this passes kSlots, which OnClick ignores.
  OnClick(std::exchange(wishedFlag, kSlots), false);
}

void SortingBarSlotPanel::LayoutRevert() {
  // The bar may be destroyed within the frame, so the delayed call holds a Ref and checks it.
  CoroutineManager::StartFrameDelayedCoroutine([self = Ref(this)] {
    if (self) self->PutPagesInOrder();
  });
}

// Uses the map's page as the fixed point: it keeps its present offset and the others are laid out
// from it to both sides, so a row caught halfway doesn't jump. Slots without a page take no room;
// with no events page the shop lies at -1, not -2.
void SortingBarSlotPanel::PutPagesInOrder() {
  if (Page(kMap)) {
    double shift = OffsetOf(*Page(kMap));
    PlacePage(kMap, 0, shift);
    for (int side : {-1, 1}) {
      int screens = 0;
      for (int flag = kMap + side; IsSlot(flag); flag += side) {
        if (Page(flag)) PlacePage(flag, screens += side, shift);
      }
    }
  }
  // Starts the slide that ChangePanels asked for, and also brings back a focused page that a new
  // layout has left off the middle.
  if (Page(focusFlag) && (moving || std::abs(OffsetOf(*Page(focusFlag))) > kNear)) SlideTo(focusFlag);
}

void SortingBarSlotPanel::OnFocus(bool hasFocus) {
  if (hasFocus) LayoutRevert();
}

// ----- a swipe

int SortingBarSlotPanel::Neighbour(int side) const {
  int flag = focusFlag + side;
  while (IsSlot(flag) && !Page(flag) && !FactoryOf(flag)) flag += side;
  return flag;
}

void SortingBarSlotPanel::HandMoveChangeFill(bool right) {
  int side = right ? 1 : -1;
  InstantiateTargetPanel(Neighbour(side), side);
}

void SortingBarSlotPanel::DragMove(double xDelta) {
  if (!Page(focusFlag) || moving) return;
  double x = OffsetOf(*Page(focusFlag));
  // A row moved to the right uncovers the left neighbour, and the other way round. If there is no
  // page on that side, the focused one stops at the middle: at x = 0.2 with a step of -0.5 and
  // nothing to the right, the step becomes -0.2.
  if (!Page(Neighbour(x + xDelta > 0 ? -1 : 1))) xDelta = -x;
  for (const Ref<Object>& page : canOperatorTargets) {
    if (page) MoveX(*page, xDelta);
  }
}

void SortingBarSlotPanel::MovingEnd(double useTime) {
  if (!Page(focusFlag) || moving) return;
  double x = OffsetOf(*Page(focusFlag));
  // What a guide shows mustn't leave the screen under it.
  bool mayLeave = !MenuManager::Instance()->IfCollider();
  // The distance needed grows with the time taken, up to one second: a flick of 0.3 seconds needs
  // more than 0.9 units, a drag of 2 seconds more than 3. At the end of the row Neighbour gives no
  // slot and OnClick ignores it.
  if (mayLeave && std::abs(x) > kSwipe * std::min(useTime, 1.0)) OnClick(Neighbour(x < 0 ? 1 : -1), false);
  // If OnClick has begun a change, `moving` is true and the row must not be pulled back.
  if (!moving && std::abs(x) > 0) SlideTo(focusFlag);  // too short, or refused
}

void MapPageFollower::LateFrame() {
  SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
  Object* page = bar ? bar->Page(SortingBarSlotPanel::kMap) : nullptr;
  UIRect& own = object->GetOrAdd<UIRect>();
  // Written only on a difference, so nothing is touched while the page rests.
  if (page && page->LocalPosition().x != own.anchoredPosition.x) own.SetAnchoredX(page->LocalPosition().x);
}

// ----- nothing in the game calls these

void SortingBarSlotPanel::SetMoveOutAction(int flag, Action action) {
  if (IsSlot(flag)) (*registered)[flag].moveOut = std::move(action);
}
