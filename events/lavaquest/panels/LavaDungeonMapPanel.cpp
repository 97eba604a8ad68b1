#include "events/lavaquest/panels/LavaDungeonMapPanel.h"

#include <algorithm>

#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/lavaquest/LavaDungeonActivity.h"
#include "events/lavaquest/panels/LavaHeads.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

using LavaDungeonModel::kPlatforms;

constexpr int kMostStand = 11, kMostFall = 3;
constexpr double kBefore = 0.5, kJumps = 0.5, kBetween = 0.06, kSinks = 1.4, kCounts = 1, kAfter = 1.2;  // seconds
constexpr double kJumpHeight = 130, kHeadSinks = 130, kPlatformSinks = 150;  // design pixels
constexpr const char* kGuide = "LavaDungeon_MapGuide";

// On a platform, his own in the middle of the front row.
Vec3 Offset(int head) {
  constexpr int kFront = 5;
  bool isBehind = head >= kFront;
  int inRow = isBehind ? head - kFront : head;
  double side = (inRow + 1) / 2 * (inRow % 2 ? -1 : 1);
  return {side * 66 + (isBehind ? 33 : 0), isBehind ? 96.0 : 52.0, 0};
}

}  // namespace

void LavaDungeonMapPanel::Init(LavaDungeonActivity& event) {
  activity = &event;
  downBar->CountTo(LavaDungeonModel::RaceEnd());
  if (std::optional<LavaDungeonModel::Outcome> before = LavaDungeonModel::Unseen()) {
    StartRoutine(PlayOutcome(*before));
  } else {
    ShowEnd();
  }
}

void LavaDungeonMapPanel::OnStartClick() {
  AddCallback([quest = activity] {
    if (quest) quest->OpenNewestLevel();
  });
  Close();
}

void LavaDungeonMapPanel::OnInfoClick() {
  if (activity) activity->ShowRules();
}

// ----- what it shows

// The far ones come first, so that near ones cover them.
Object& LavaDungeonMapPanel::Place(int number) { return *position->Children().at(kPlatforms - number); }

void LavaDungeonMapPanel::Stand(int levels, int people, bool isInRace) {
  LevelText->content = Str(levels, "/", kPlatforms);
  peopleText->content = Str(people, "/", LavaDungeonModel::kPeople);
  for (int place = 1; place < kPlatforms; ++place) Place(place).SetActive(place >= levels);
  heads.clear();
  for (Object* head : LavaHeads::Make(*headIconArea, *headIcon, std::min(people + !isInRace, kMostStand))) {
    head->SetLocalPosition(Place(levels).LocalPosition() + Offset(static_cast<int>(heads.size())));
    heads.push_back(head);
  }
  // Those behind are drawn first, and he is in front of all.
  for (const Ref<Object>& head : heads) head->SetSiblingIndex(0);
  heads.front()->SetActive(isInRace);
}

void LavaDungeonMapPanel::SayHowItStands() {
  bool hasFallen = LavaDungeonModel::State() == LavaDungeonState::Time;
  int levels = LavaDungeonModel::Levels();
  const char* term = levels == kPlatforms ? "LavaDungeon_map3" : levels > 0 ? "LavaDungeon_map2" : "LavaDungeon_map1";
  if (hasFallen) term = activity->MayStart() ? "LavaDungeon_Fail" : "LavaDungeon_Close";
  headline->SetTerm(term);
  levelPlate->object->SetActive(!hasFallen);  // the level that he lost isn't passed
  bool isOpen = LavaDungeonModel::State() == LavaDungeonState::Open;
  startBtn->object->SetActive(isOpen);
  downBar->object->SetActive(isOpen);
}

void LavaDungeonMapPanel::ShowEnd() {
  LavaDungeonState state = LavaDungeonModel::State();
  Stand(LavaDungeonModel::Levels(), LavaDungeonModel::People(), state != LavaDungeonState::Time);
  SayHowItStands();
  if (LavaDungeonModel::Winners() > 0) {
    AddCallback([quest = activity] {
      if (quest) quest->GetReward();
    });
    return Close();
  }
  if (state == LavaDungeonState::Open && Preferences::GetInt(kGuide) == 0) {
    Preferences::SetInt(kGuide, 1);
    CallAfter("guide", kBefore, [this] { ShowGuide(1); });
  }
}

void LavaDungeonMapPanel::ShowGuide(int step) {
  Image* targets[] = {peoplePlate.Get(), levelPlate.Get(), startBtn.Get()};
  if (step > std::ssize(targets)) return;
  MenuHub::PointAt(targets[step - 1], Str("LavaDungeon_guide", step), {.isRect = true}, [self = Ref(this), step] {
    if (self) self->ShowGuide(step + 1);
  });
}

// ----- the last level's outcome

Routine LavaDungeonMapPanel::PlayOutcome(LavaDungeonModel::Outcome before) {
  TouchHold hold;  // a tap leads to the end
  LavaDungeonModel::Forget();
  bool hasFallen = LavaDungeonModel::State() == LavaDungeonState::Time;
  int people = LavaDungeonModel::People(), lost = std::min(before.people - people, kMostFall);
  Stand(before.levels, before.people, true);
  SayHowItStands();
  co_await Seconds(kBefore);

  int count = static_cast<int>(heads.size());
  for (int place = 0; place < count; ++place) {
    bool falls = hasFallen ? place == 0 || place > count - lost : place >= count - lost;
    Jump(*heads[place], before.levels, place, place * kBetween, falls);
  }
  SoundBase::Instance()->PlaySound(AudioKind::HAT_DRUM);
  co_await Seconds(kJumps + count * kBetween);
  EffectManager::Instance().PunchAnimPlayInTarget(LevelText->object);
  LevelText->content = Str(LavaDungeonModel::Levels(), "/", kPlatforms);
  SoundBase::Instance()->PlaySound(hasFallen ? AudioKind::HAT_LOSE : AudioKind::HAT_WIN1);
  ValueTo(this, before.people, people, kCounts,
          [this](double shown) { peopleText->content = Str(static_cast<int>(shown), "/", LavaDungeonModel::kPeople); });
  if (before.levels > 0) {
    Object& left = Place(before.levels);
    MoveLocalYTo(&left, left.LocalPosition().y - kPlatformSinks, kSinks).SetEase(Ease::InCubic);
    FadeTo(left.GetBelow<Image>(), 0, kSinks).SetEase(Ease::InCubic);
  }
  co_await Seconds(kSinks + kAfter);
  ShowEnd();
}

// To the same place on the next platform, or short of it.
void LavaDungeonMapPanel::Jump(Object& head, int from, int place, double delay, bool falls) {
  Vec3 start = Place(from).LocalPosition(), next = Place(from + 1).LocalPosition();
  Vec3 target = falls ? (start + next) * 0.5f + Vec3(place * 12.0f - 60, 0, 0) : next + Offset(place);
  Sequence jump(&head);
  jump.Wait(delay).Append(JumpLocalTo(&head, target, kJumpHeight, 1, kJumps));
  if (!falls) return;
  jump.Append(MoveLocalYTo(&head, target.y - kHeadSinks, kSinks).SetEase(Ease::InCubic));
  jump.Join(FadeTo(head.GetBelow<Image>(), 0, kSinks));
}
