#include "events/lavaquest/panels/LavaDungeonPanels.h"

#include <optional>

#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "events/lavaquest/LavaDungeonActivity.h"
#include "events/lavaquest/panels/LavaHeads.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/CoinText.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"

namespace {

constexpr double kHeadGrows = 0.25, kCounts = 1.2, kButtonGrows = 0.3;  // seconds
constexpr double kBetweenHeads = 0.07, kBetweenWinners = 0.12;

void Grow(Object& object, double seconds) {
  object.SetActive(true);
  object.SetLocalScale(0);
  ScaleTo(&object, 1, seconds).SetEase(Ease::OutBack);
}

}  // namespace

// ----- the offer

void LavaDungeonPanel::Init(LavaDungeonActivity& event) {
  activity = &event;
  LavaDungeonModel::Renew();
  bool hasFallen = LavaDungeonModel::State() == LavaDungeonState::Time;
  if (!hasFallen) LavaDungeonModel::NoteOffered();
  startText->SetActive(!hasFallen);
  failText->SetActive(hasFallen);
  okBtn->SetActive(!hasFallen && event.MayStart());
  countDown->CountTo(hasFallen ? LavaDungeonModel::NextRace() : DateTimeExpend::Now().Date().AddDays(1));
  countDown->attachAction = [self = Ref(this), quest = activity] {
    if (self && quest) self->Init(*quest);
  };
}

void LavaDungeonPanel::StartLavaDungeon() {
  AddCallback([quest = activity] {
    if (quest) quest->Start();
  });
  Close();
}

// ----- the hundred

void LavaDungeonStartPanel::Init() { StartRoutine(Gather()); }

Routine LavaDungeonStartPanel::Gather() {
  std::optional<TouchHold> hold(std::in_place);  // a tap ends the search
  okBtn->SetActive(false);
  std::vector<Object*> heads = LavaHeads::Make(*headIconParent, *headIcon, LavaDungeonModel::kHeads);
  for (Object* head : heads) head->SetActive(false);
  peopleNum->content = Str(1, "/", LavaDungeonModel::kPeople);
  ValueTo(this, 1, LavaDungeonModel::kPeople, kBetweenHeads * std::ssize(heads), [this](double people) {
    peopleNum->content = Str(static_cast<int>(people), "/", LavaDungeonModel::kPeople);
  });
  for (Object* head : heads) {
    Grow(*head, kHeadGrows);
    SoundBase::Instance()->PlaySound(AudioKind::Click);
    co_await Seconds(kBetweenHeads);
  }
  co_await Seconds(kHeadGrows);
  hold.reset();
  EffectManager::Instance().PunchAnimPlayInTarget(peopleNum->object);
  note->SetTerm("LavaDungeon_Gathered");
  Grow(*okBtn, kButtonGrows);
}

// ----- the prize

void LavaDungeonRewardSet::Init() {
  int winners = LavaDungeonModel::Winners();
  infoText->SetParameter("num", Str(winners - 1));
  StartRoutine(Reveal(LavaDungeonModel::PrizeOf(winners), winners));
}

Routine LavaDungeonRewardSet::Reveal(int coins, int winners) {
  std::optional<TouchHold> hold(std::in_place);
  okBtn->SetActive(false);
  std::vector<Object*> heads = LavaHeads::Make(*headIconParent, *headIcon, winners);
  for (Object* head : heads) head->SetActive(false);
  SoundBase::Instance()->PlaySound(AudioKind::HAT_WIN2);
  ValueTo(this, 0, coins, kCounts,
          [this](double shown) { coinText->content = Str("x", CoinText(static_cast<int>(shown))); });
  for (Object* head : heads) {
    Grow(*head, kHeadGrows);
    co_await Seconds(kBetweenWinners);
  }
  co_await Seconds(kHeadGrows);
  hold.reset();
  EffectManager::Instance().PunchAnimPlayInTarget(coinText->object);
  Grow(*okBtn, kButtonGrows);
}

void LavaDungeonRewardSet::OnClickOkBtn() {
  LavaDungeonModel::GivePrize();
  Close();
}
