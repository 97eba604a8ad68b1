#include "events/halloweenclimb/panels/HalloweenClimbGamePanel.h"

#include <algorithm>

#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "events/halloweenclimb/HalloweenClimbActivity.h"
#include "events/halloweenclimb/panels/HalloweenClimbItemSlot.h"
#include "events/halloweenclimb/rules/ClimbLadder.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/guide/Guide.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kArea = 440, kBelow = 300, kAbove = 520;                                  // heights, in design pixels
constexpr double kBefore = 0.6, kHop = 0.45, kBetween = 0.12, kFalls = 1, kFollows = 0.4;  // seconds
constexpr double kHopHeight = 40;
constexpr int kMostHops = 4;  // of a way that the page hasn't shown yet, its last ones
constexpr const char* kGuide = "HALLOWEEN_TUTORIAL";

}  // namespace

void HalloweenClimbGamePanel::Init(HalloweenClimbActivity& event) {
  activity = &event;
  timer->CountTo(event.endTime);
  int tasks = static_cast<int>(ClimbLadder::Tasks().size());
  int level = ClimbLadder::Level(), shown = std::max(ClimbLadder::ShownLevel(), level - kMostHops);
  content->SetSize({content->Size().x, kBelow + tasks * kArea + kAbove});
  area->SetActive(false);
  for (int lantern = static_cast<int>(lanterns.size()); lantern < tasks; ++lantern) {
    Object* made = Instantiate(area.Get(), content->object);
    made->SetLocalPosition(PlaceOf(ClimbLadder::Tasks()[lantern].targetAmount));
    made->SetActive(true);
    lanterns.push_back(made->Get<HalloweenClimbItemSlot>());
  }
  for (int lantern = 0; lantern < tasks; ++lantern) lanterns[lantern]->Init(lantern, shown);
  dragonArea->SetAsLastSibling();
  for (int chance = 0; chance < std::ssize(candles); ++chance)
    candles[chance]->color.a = chance < ClimbLadder::Chances() ? 1 : 0.25f;
  titleTipText->SetTerm(ClimbLadder::IsComplete() ? "HalloweenClimb_CompleteTip" : "HalloweenClimb_UpTip");
  playBtn->SetActive(!ClimbLadder::IsComplete());
  Stand(shown);
  ClimbLadder::SetShownLevel(level);
  StartRoutine(Climb(shown, level));
  if (!Preferences::Has(kGuide)) {
    Preferences::SetInt(kGuide, 1);
    MenuHub::PointAt(settingBtn.Get(), "", {.hand = true})->showTip = false;
  }
}

void HalloweenClimbGamePanel::OnPlayClick() {
  AddCallback([event = activity] {
    if (event) event->OpenNewestLevel();
  });
  Close();
}

void HalloweenClimbGamePanel::OnInfoClick() {
  if (activity) activity->ShowRules();
}

// From the middle of the content. The steps between two lanterns share the way evenly.
Vec3 HalloweenClimbGamePanel::PlaceOf(int level) const {
  int reached = ClimbLadder::Reached(level);
  double part = reached < std::ssize(ClimbLadder::Tasks()) ? ClimbLadder::PartOfWay(level) : 0;
  return {0, (reached + part) * kArea + kBelow - content->Size().y / 2, 0};
}

void HalloweenClimbGamePanel::Stand(int level) {
  locateText->content = Str(level);
  dragonArea->SetLocalPosition(PlaceOf(level));
  loopListView->Show(*dragonArea);
}

Routine HalloweenClimbGamePanel::Climb(int from, int to) {
  co_await Seconds(kBefore);
  if (to < from) {
    SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_Refresh);
    co_await MoveLocalTo(dragonArea.Get(), PlaceOf(to), kFalls).SetEase(Ease::InCubic);
    Stand(to);
  }
  for (int level = from + 1; level <= to; ++level) {
    co_await JumpLocalTo(dragonArea.Get(), PlaceOf(level), kHopHeight, 1, kHop);
    locateText->content = Str(level);
    loopListView->Show(*dragonArea, kFollows);
    int lantern = ClimbLadder::Reached(level) - 1;
    if (lantern >= ClimbLadder::Reached(level - 1)) {
      SoundBase::Instance()->PlaySound(AudioKind::HalloweenClimb_ActiveReward);
      lanterns[lantern]->RefreshType(level);
    }
    co_await Seconds(kBetween);
  }
}
