#include "ui/shell/TapKeeper.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/kit/PanelMotion.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/Unhurried.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

// From a tap that closes something until one can mean what lay below.
constexpr double kComesToLight = PanelMotion::kCloseSeconds + TapKeeper::kNotices;
constexpr double kMostSkipped = 60;
constexpr double kRemembers = 10;  // real seconds, without the panels that come up in between
constexpr float kHides = 0.9;      // an alpha
constexpr int kFreeFrames = 3;     // between two flights there may be some

struct Tap {
  Ref<Object> target;  // none: what he means isn't kept
  Vec2 place;
  bool isCovered = false;  // by a panel: what he taps there takes nothing back
};
Static<Tap> kept;
Static<double> lastSeen{-1e9};
Static<RoutineHandle> running;

// After a tap has ended what played, the next ones are still meant for that.
Static<bool> hasJustEnded{false};
struct Aftermath {
  Aftermath() { hasJustEnded = true; }
  ~Aftermath() { hasJustEnded = false; }
};

TapKeeper* KeeperOf(const PointerHit& hit) {
  TapKeeper* keeper = hit.object ? hit.object->GetAbove<TapKeeper>() : nullptr;
  return keeper && keeper->IsOn() ? keeper : nullptr;
}

bool Says(const char* term, Object& target) {
  Button* button = target.GetAbove<Button>();
  return button && std::ranges::any_of(button->object->GetAllBelow<LocalizedText>(),
                                       [term](const LocalizedText* text) { return text->term == term; });
}
bool SaysPlay(Object& target) { return Says("PLAY", target); }

// By its picture: what an X is called, and what it calls, differs.
bool ShowsX(Object& target) {
  Button* button = target.GetAbove<Button>();
  Image* image = button ? button->object->Get<Image>() : nullptr;
  return image && image->sprite && image->sprite == Assets::Load<Sprite>("UI/RoundClose");
}

bool IsOnMap(const Object& target) {
  return Scenes::ActiveName() == "map" && target.IsBelow(MenuHub::Root()) &&
         !target.IsBelow(MenuHub::PopupParent()->Parent());
}

float AlphaOfGroups(const Object* at) {
  float alpha = 1;
  for (; at; at = at->Parent()) {
    if (const AlphaGroup* group = at->Get<AlphaGroup>()) alpha *= group->alpha;
  }
  return alpha;
}

// A closed panel stays, unseen, until its prize has arrived.
bool IsFadedOut(const PointerHit& hit) {
  const Image* image = hit.object->Get<Image>();  // its shade; a button may be unseen on purpose
  return AlphaOfGroups(hit.object.Get()) == 0 || (image && image->color.a == 0 && !hit.object->GetAbove<Button>());
}

// A ceremony's backdrop, but not a pane that nobody sees.
bool HidesWhatIsBelow(const PointerHit& pane) {
  const Image* image = pane.object->Get<Image>();
  return image && image->color.a * AlphaOfGroups(pane.object.Get()) > kHides;
}

// What a tap there would meet if nothing played. A player means only what he sees.
Object* ThingBelow(Vec2 place) {
  for (const PointerHit& hit : Pointers::At(place)) {
    if (IsFadedOut(hit)) continue;
    if (!KeeperOf(hit)) return hit.object.Get();
    if (HidesWhatIsBelow(hit)) return nullptr;
  }
  return nullptr;
}

Tap MeantAt(const TapKeeper& pane, Vec2 place) {
  Object* target = ThingBelow(place);
  if (!target) return {{}, place};
  Button* button = target->GetAbove<Button>();
  bool isNamed = button && pane.keepsThisToo == button->object;
  bool isNew = (pane.keepsAll || Says("CLAIM", *target)) && !pane.HasBegunAt(place, Input::kInARow);
  bool isMeant = isNew || isNamed || SaysPlay(*target) || ShowsX(*target);
  return {isMeant && !PanelMotion::IsOnItsWay(*target, Input::kDoubleTap) ? target : nullptr, place};
}

bool IsReached(const Tap& tap) {
  if (MenuHub::IsGuideShown()) return false;  // what the screen below its dark would open would lie over it
  std::vector<PointerHit> hits = Pointers::At(tap.place);
  return !hits.empty() && hits.front().object == tap.target;
}

Routine DoWhenReached() {
  // Who taps something else no longer wants what isn't PLAY, and who goes elsewhere from the map doesn't want that
  // either.
  auto wantsSomethingElse = [] {
    if (!Input::PointerPressed()) return false;
    Object* pressed = Pointers::Pressed();
    bool goesElsewhere = pressed && pressed->Get<Button>() && IsOnMap(*pressed);
    return goesElsewhere || !(kept->isCovered || TapKeeper::KeepsPlay());
  };
  auto isOver = [&] {  // somebody else may open the level's panel first
    return !kept->target || wantsSomethingElse() || ProcessManager::Instance().GetProcessForType(ProcessType::OpenPlay);
  };
  for (double left = kRemembers; left > 0 && !isOver() && !IsReached(*kept);) {
    co_await NextFrame();
    if (!ProcessManager::Instance().IsHaveProcess()) left -= Time::RealDelta();
  }
  Tap tap = std::exchange(*kept, {});
  if (tap.target && IsReached(tap) && !TapKeeper::Costs(*tap.target)) Pointers::Click(tap.place);
}

Routine TakeLateTaps() {
  Aftermath aftermath;
  TouchHold hold;
  co_await RealSeconds(Input::kDoubleTap);
}

Routine GoOn(Vec2 place) {
  {
    FastForward::Haste haste;
    double end = Time::Now() + kMostSkipped;
    for (int free = 0; free < kFreeFrames && Time::Now() < end; free = TapKeeper::IsAt(place) ? 0 : free + 1)
      co_await NextFrame();
  }
  if (!kept->target && !Input::PointerHeld()) co_await TakeLateTaps();
  co_await DoWhenReached();
}

void Begin(Routine routine) {
  running->Stop();
  running = CoroutineManager::GetInstance()->StartRoutine(std::move(routine));
}

void EndWhatPlays(const Tap& tap) {
  if (tap.target) kept = tap;
  if (!*hasJustEnded) Begin(GoOn(tap.place));
}

// What it went down on may be gone, or covered, as it goes up: then nothing gets the whole tap.
Routine FollowFinger(Tap tap, Ref<TapKeeper> pane) {
  for (double end = Time::RealNow() + Input::kDoubleTap; Input::PointerHeld(); co_await NextFrame()) {
    if (!pane || Time::RealNow() < end) continue;
    if (pane->IsOn() && !MenuManager::IsCharacterLoadingShown()) EndWhatPlays({{}, tap.place});
    pane = {};
  }
  bool isTap = Input::LastTap().time == Time::RealNow();
  if (!tap.target || !isTap || Pointers::HasClicked()) co_return;
  kept = tap;
  Begin(DoWhenReached());
}

}  // namespace

bool TapKeeper::IsAt(Vec2 place) {
  std::vector<PointerHit> hits = Pointers::At(place);
  return !hits.empty() && KeeperOf(hits.front());
}

bool TapKeeper::KeepsPlay() { return kept->target && SaysPlay(*kept->target); }

double TapKeeper::LastSeen() { return *lastSeen; }

void TapKeeper::OnEnable() { begunBy_ = Input::LastTap(); }
void TapKeeper::OnDisable() { lastSeen = Time::RealNow(); }

void TapKeeper::OnPointerClick(const PointerEvent& event) {
  if (MenuManager::IsCharacterLoadingShown()) return;  // behind the cover it loads, and waits with a limit
  if (!HasBegunAt(event.position, Input::kDoubleTap)) EndWhatPlays(MeantAt(*this, event.position));
}

void TapKeeper::OnPointerDown(const PointerEvent& event) {
  CoroutineManager::GetInstance()->StartRoutine(FollowFinger(MeantAt(*this, event.position), this));
}

void TapKeeper::KeepBelow(Vec2 place) {
  Object* target = ThingBelow(place);
  if (target && (SaysPlay(*target) || Says("CLAIM", *target) || ShowsX(*target))) EndWhatPlays({target, place});
}

void TapKeeper::KeepPressed() {
  if (!Input::PointerHeld() || kept->target) return;
  Object* target = ThingBelow(Input::PointerPosition());
  Button* button = target ? target->GetAbove<Button>() : nullptr;
  if (!button || button->actsAtPress || button->object != Pointers::Pressed()) return;
  CoroutineManager::GetInstance()->StartRoutine(FollowFinger({target, Input::PointerPosition(), true}, {}));
}

bool TapKeeper::Costs(const Object& target) {
  Button* button = target.GetAbove<Button>();
  const Unhurried* price = button ? button->object->GetBelow<Unhurried>() : nullptr;
  return price && price->Enabled();
}

bool TapKeeper::IsMeantForAnother(Object& target, Vec2 place) {
  if (!target.GetAbove<Control>()) return false;
  if (Guide* guide = Guide::Instance(); guide && guide->KeepsBack(target, place)) return true;
  if (PanelMotion::IsOnItsWay(target, Input::kDoubleTap)) return true;
  bool hasClosedIt = Pointers::HasClickedLeft(place) || Guide::HasJustClosed();
  return hasClosedIt && Input::LastTap().GoesOnAt(place, kComesToLight) && IsOnMap(target) && !SaysPlay(target) &&
         !ShowsX(target);
}
