#include "features/daily/flip/DailyRewardCard.h"

#include <span>

#include "engine/skeleton/Skeleton.h"
#include "features/daily/flip/DailyRewardCardManager.h"
#include "foundation/plain/UIGray.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr double kGathersAt = 0.2, kBurstsAt = 1.5;  // seconds of the animation

struct Stretch {
  double from, to;  // seconds
  Vec2 first, last;
};
const Stretch kPlayerFlip[] = {{1.4, 1.46667, {1.2, 2.5}, {1, 2.05}},
                               {1.46667, 1.53333, {2, 2}, {1.5, 1.5}},
                               {1.53333, 1.63333, {1.5, 1.5}, {0.9, 0.9}},
                               {1.63333, 1.73333, {0.9, 0.9}, {1, 1}}};
const Stretch kRevealFlip[] = {{0.43333, 0.46667, {0.8, 1.64}, {0.74, 1.517}},
                               {0.46667, 0.5, {0.74, 1.517}, {0.74, 1.517}},
                               {0.5, 0.6, {1.36, 1.36}, {1, 1}},
                               {0.6, 0.7, {1, 1}, {0.9, 0.9}},
                               {0.7, 0.8, {0.9, 0.9}, {1, 1}}};

Vec2 ScaleAt(std::span<const Stretch> stretches, double time) {
  if (time <= stretches.front().from) return {0, 0};
  for (auto [from, to, first, last] : stretches) {
    if (time <= to) return first + (last - first) * ((time - from) / (to - from));
  }
  return {1, 1};
}

}  // namespace

void DailyRewardCard::Wake() { manager = object->GetAbove<DailyRewardCardManager>(Inactive::Include); }

void DailyRewardCard::OnClick() {
  if (hasflip || !manager->IsCanflip()) return;
  manager->hold.emplace();
  Flip("idle");
  manager->TakeReward(*this);
  SoundBase::Instance()->PlaySound(AudioKind::CardFlip);
}

void DailyRewardCard::FlipToShow() {
  quickFlip = true;
  Flip("idle2");
  card->material = Material::Grey();
  UIGray::SetUIGray(followPanel->object->GetAllBelow<Image>(Inactive::Include));
}

void DailyRewardCard::Flip(const char* animation) {
  hasflip = true;
  object->SetAsLastSibling();
  card->Play(animation);
  followPanel->object->SetLocalScale(0);
  followPanel->object->SetActive(true);
  followPanel->QuickSet({rewardType, rewardNum});
}

void DailyRewardCard::LateFrame() {
  if (!hasflip || hasEnd) return;
  double time = card->Current()->AnimationTime();
  hasEnd = card->Current()->HasCompleted();
  Vec2 scale = quickFlip ? ScaleAt(kRevealFlip, time) : ScaleAt(kPlayerFlip, time);
  followPanel->object->SetLocalScale({scale.x, scale.y, 1});
  if (!quickFlip) PlayEffects(time);
}

void DailyRewardCard::PlayEffects(double time) {
  if (time > kGathersAt) effects[0]->SetActive(true);
  if (time <= kBurstsAt || effects[1]->Active()) return;
  effects[1]->SetActive(true);
  effects[2]->SetActive(true);
  SoundBase::Instance()->PlaySound(AudioKind::Present_Get);
  manager->hold.reset();
}
