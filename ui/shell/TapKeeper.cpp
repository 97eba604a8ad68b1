#include "ui/shell/TapKeeper.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/draw/Screen.h"
#include "engine/objects/Object.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/FastForward.h"
#include "engine/time/Time.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kHeld = 0.3;    // seconds; longer than most taps
constexpr double kSlips = 0.05;  // of the screen's width; a finger that moves farther doesn't tap
constexpr double kMostSkipped = 60;
constexpr double kRemembers = 10;  // real seconds, without the panels that come up in between
constexpr float kHides = 0.9;      // an alpha
constexpr int kFreeFrames = 3;     // between two flights there may be some

struct Kept {
  Ref<Object> target;
  Vec2 place;
  bool isCovered = false;  // by a panel: what he taps there takes nothing back
};
Static<Kept> kept;
Static<double> lastSeen{-1e9};
Static<RoutineHandle> running;

// After a tap has ended what played, a second one is still meant for that.
Static<bool> hasJustEnded{false};
struct Aftermath {
  TouchHold hold;
  Aftermath() { hasJustEnded = true; }
  ~Aftermath() { hasJustEnded = false; }
};

TapKeeper* KeeperOf(const PointerHit& hit) {
  TapKeeper* keeper = hit.object ? hit.object->GetAbove<TapKeeper>() : nullptr;
  return keeper && keeper->IsOn() ? keeper : nullptr;
}

bool SaysPlay(Object& target) {
  Button* button = target.GetAbove<Button>();
  return button && std::ranges::any_of(button->object->GetAllBelow<LocalizedText>(),
                                       [](const LocalizedText* text) { return text->term == "PLAY"; });
}

// By its picture: what an X is called, and what it calls, differs.
bool ShowsX(Object& target) {
  Button* button = target.GetAbove<Button>();
  Image* image = button ? button->object->Get<Image>() : nullptr;
  return image && image->sprite && image->sprite == Assets::Load<Sprite>("UI/RoundClose");
}

// A closed panel stays, unseen, until its prize has arrived.
bool IsFadedOut(const PointerHit& hit) {
  const AlphaGroup* group = hit.object->GetAbove<AlphaGroup>();
  const Image* image = hit.object->Get<Image>();  // its shade; a button may be unseen on purpose
  return (group && group->alpha == 0) || (image && image->color.a == 0 && !hit.object->GetAbove<Button>());
}

// A ceremony's backdrop, but not a pane that nobody sees.
bool HidesWhatIsBelow(const PointerHit& pane) {
  const Image* image = pane.object->Get<Image>();
  float alpha = image ? image->color.a : 0;
  for (const Object* at = pane.object.Get(); at; at = at->Parent()) {
    if (const AlphaGroup* group = at->Get<AlphaGroup>()) alpha *= group->alpha;
  }
  return alpha > kHides;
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

bool IsReached(const Kept& tap) {
  if (MenuHub::IsGuideShown()) return false;  // what the screen below its dark would open would lie over it
  std::vector<PointerHit> hits = Pointers::At(tap.place);
  return !hits.empty() && hits.front().object == tap.target;
}

Routine DoWhenReached() {
  // Somebody else may open the level's panel first, and who taps something else no longer wants what isn't PLAY.
  auto isOver = [] {
    return !kept->target || (Input::PointerPressed() && !kept->isCovered && !TapKeeper::KeepsPlay()) ||
           ProcessManager::Instance().GetProcessForType(ProcessType::OpenPlay);
  };
  for (double left = kRemembers; left > 0 && !isOver() && !IsReached(*kept);) {
    co_await NextFrame();
    if (!ProcessManager::Instance().IsHaveProcess()) left -= Time::RealDelta();
  }
  Kept tap = std::exchange(*kept, {});
  if (tap.target && IsReached(tap)) Pointers::Click(tap.place);
}

Routine GoOn(Vec2 place, bool isHeld) {
  {
    FastForward::Haste haste;
    double end = Time::Now() + kMostSkipped;
    for (int free = 0; free < kFreeFrames && Time::Now() < end; free = TapKeeper::IsAt(place) ? 0 : free + 1)
      co_await NextFrame();
  }
  if (!kept->target && !isHeld) {
    Aftermath aftermath;
    co_await Until([end = Time::RealNow() + Input::kDoubleTap] { return Time::RealNow() >= end; });
  }
  co_await DoWhenReached();
}

void Begin(Routine routine) {
  running->Stop();
  running = CoroutineManager::GetInstance()->StartRoutine(std::move(routine));
}

// A finger may meet one thing as it goes down and another as it goes up: what played has ended, or a panel has come up.
// Then neither has all of its tap, and it is done here.
Routine FollowFinger(Kept tap, Ref<TapKeeper> pane) {
  double end = Time::RealNow() + kHeld;
  do co_await NextFrame();
  while (Input::PointerHeld() && Time::RealNow() < end);
  if (Input::PointerHeld() && pane && pane->IsOn() && !MenuManager::IsCharacterLoadingShown())
    Begin(GoOn(tap.place, true));
  while (Input::PointerHeld()) co_await NextFrame();
  bool hasMoved = Distance(Input::PointerPosition(), tap.place) > Screen::Width() * kSlips;
  if (!tap.target || hasMoved || Pointers::HasClicked()) co_return;
  kept = tap;
  Begin(DoWhenReached());
}

}  // namespace

bool TapKeeper::IsAt(Vec2 place) {
  std::vector<PointerHit> hits = Pointers::At(place);
  return !hits.empty() && KeeperOf(hits.front());
}

bool TapKeeper::KeepsPlay() { return kept->target && SaysPlay(*kept->target); }

void TapKeeper::KeepPlay(Vec2 place) {
  Object* target = ThingBelow(place);
  if (!target || !SaysPlay(*target)) return;
  kept = Kept{target, place};
  Begin(GoOn(place, false));
}

void TapKeeper::KeepPressed() {
  if (!Input::PointerHeld() || kept->target) return;
  Object* target = ThingBelow(Input::PointerPosition());
  Button* button = target ? target->GetAbove<Button>() : nullptr;
  if (!button || button->actsAtPress || button->object != Pointers::Pressed()) return;
  CoroutineManager::GetInstance()->StartRoutine(FollowFinger({target, Input::PointerPosition(), true}, {}));
}

double TapKeeper::LastSeen() { return *lastSeen; }

void TapKeeper::OnEnable() { enabledAt_ = Time::RealNow(); }
void TapKeeper::OnDisable() { lastSeen = Time::RealNow(); }

void TapKeeper::OnPointerDown(const PointerEvent& event) {
  Object* target = ThingBelow(event.position);
  Kept tap{target && Keeps(*target) ? target : nullptr, event.position};
  CoroutineManager::GetInstance()->StartRoutine(FollowFinger(tap, this));
}

bool TapKeeper::Keeps(Object& target) const {
  Button* button = target.GetAbove<Button>();
  return keepsAll || SaysPlay(target) || ShowsX(target) || (button && keepsThisToo == button->object);
}

void TapKeeper::OnPointerClick(const PointerEvent& event) {
  if (MenuManager::IsCharacterLoadingShown()) return;  // behind the cover it loads, and waits with a limit
  bool isForTheButtonBefore = Input::IsSecondTap() && Time::RealNow() - enabledAt_ < Input::kDoubleTap;
  if (isForTheButtonBefore) return;
  Object* target = ThingBelow(event.position);
  if (target && Keeps(*target)) kept = Kept{target, event.position};
  if (!*hasJustEnded) Begin(GoOn(event.position, false));
}
