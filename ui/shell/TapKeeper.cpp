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

// What he means is what he would meet if nothing played; and while he taps on at one place, what he met there first.
// One tap is kept: it is done as soon as a finger gets there, and forgotten when he taps something else.
//
// | a finger                    | and then                                                                           |
// |-----------------------------|------------------------------------------------------------------------------------|
// | taps what plays             | it runs on unseen; PLAY, an X or what else its pane keeps is kept if he means that |
// | - where a tap has begun it  | the same, but `keepsAll` doesn't count: who taps CLAIM twice means that            |
// | - as the second of two taps | it plays on, if the first one has begun it                                         |
// | - and once more after that  | nothing new is pressed, until a panel that comes in stands: no more than an X      |
// | stays down on it            | it runs on unseen                                                                  |
// | goes up when it has ended   | what he means is kept, like that of a tap                                          |
// | closes a guide              | PLAY, CLAIM or an X is kept, unless another guide follows                          |
// | is down on a button         | that is kept if a panel comes by itself over it, whatever he taps there            |
// | taps on where he has closed | no button of the map is pressed but PLAY or an X, and in a panel that only comes   |
// | a page or a popup           | in none but an X; after two seconds he does mean them                              |
// | - or a guide                | the same, but only as the second of two taps                                       |
//
// Nothing that costs something, and so is `Unhurried`, is ever done so.
namespace {

constexpr double kHeld = 0.3;          // seconds; longer than most taps
constexpr double kComesToLight = 0.7;  // seconds from a tap that closes something until one can mean what lay below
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

bool Costs(const Object& target) {
  Button* button = target.GetAbove<Button>();
  const Unhurried* price = button ? button->object->GetBelow<Unhurried>() : nullptr;
  return price && price->Enabled();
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
  bool keepsAll = pane.keepsAll && !pane.HasBegunAt(place, Input::kInARow);
  bool isMeant = (keepsAll || isNamed || SaysPlay(*target)) && !PanelMotion::IsOnItsWay(*target);
  return {isMeant || ShowsX(*target) ? target : nullptr, place};
}

bool IsReached(const Tap& tap) {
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
  Tap tap = std::exchange(*kept, {});
  if (tap.target && IsReached(tap) && !Costs(*tap.target)) Pointers::Click(tap.place);
}

// A panel that opens meanwhile can be touched in spite of a hold: then another one lasts until that panel stands.
Routine TakeLateTaps() {
  Aftermath aftermath;
  for (bool isOver = false; !isOver;) {
    TouchHold hold;
    double end = Time::RealNow() + PanelMotion::kOpenSeconds;
    co_await Until([end] { return !TouchHold::IsOn() || Time::RealNow() >= end; });
    isOver = TouchHold::IsOn();
  }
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
  for (double end = Time::RealNow() + kHeld; Input::PointerHeld(); co_await NextFrame()) {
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

// ----- the ways of the table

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

bool TapKeeper::IsMeantForWhatHasClosed(Object& target, Vec2 place) {
  bool hasClosedIt = Pointers::HasClickedLeft(place) || Guide::HasJustClosed();
  if (!hasClosedIt || !Input::LastTap().GoesOnAt(place, kComesToLight)) return false;
  if (!target.GetAbove<Button>() || ShowsX(target)) return false;
  return PanelMotion::IsOnItsWay(target) || (IsOnMap(target) && !SaysPlay(target));
}
