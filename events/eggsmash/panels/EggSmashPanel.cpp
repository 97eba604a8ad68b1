#include "events/eggsmash/panels/EggSmashPanel.h"

#include "ads/RewardedVideo.h"
#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "events/eggsmash/EggSmashActivity.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/rewards/EggScene.h"

namespace {

constexpr double kPrizeStays = 0.6, kHammerFalls = 0.1;  // seconds; when nobody has to tap for it

}  // namespace

void EggSmashPanel::Init() {
  for (int egg = 0; egg < std::ssize(nests); ++egg) {
    nests[egg]->egg->SetListener(this, [this, egg] { EggOnClick(egg); });
    nests[egg]->egg->object->SetActive(!EggRound::IsSmashed(egg));
    nests[egg]->shell->SetActive(EggRound::IsSmashed(egg));
    nests[egg]->prize->object->SetActive(false);
  }
  Refresh();
}

void EggSmashPanel::Refresh() {
  bool mayTap = EggRound::Hammers() > 0, hasLeft = EggRound::Left() > 0;
  if (!isSmashing) note->SetTerm(mayTap ? "EggSmash_Pick" : hasLeft ? "EggSmash_More" : "EggSmash_Done");
  bool offers = !isSmashing && !mayTap && hasLeft;
  adsBtn->object->SetActive(offers && !EggRound::HasWatched());
  buyAllBtn->SetActive(offers);
  closeBtn->SetActive(!isSmashing && !mayTap);
}

void EggSmashPanel::EggOnClick(int egg) {
  if (isSmashing) return;
  if (std::optional<EggRound::SmashedEgg> smashed = EggRound::Smash(egg)) StartRoutine(Play({*smashed}));
}

// All prizes are his before the first hammer has fallen.
Routine EggSmashPanel::Play(std::vector<EggRound::SmashedEgg> eggs) {
  auto countersWait = RewardManager::Instance().KeepCountersWaiting();
  isSmashing = true;
  Refresh();
  scene->hitsAfter = eggs.size() > 1 ? kHammerFalls : -1;
  for (const auto& [egg, prize] : eggs) {
    co_await scene->Crack(egg + 1, nests[egg]->egg->object);
    SoundBase::Instance()->PlaySound(AudioKind::Easter_REWARD_GET);
    nests[egg]->shell->SetActive(true);
    nests[egg]->prize->object->SetActive(true);
    nests[egg]->prize->InitItemSlotPanel(prize);
    co_await Seconds(kPrizeStays);
  }
  isSmashing = false;
  Refresh();
}

// ----- its buttons

void EggSmashPanel::AdsHammerOnClick() {
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Easter_Egg_Ads_Start);
  adsBtn->ShowRewardAds(RewardType::Event, nullptr, [self = Ref(this)] {
    EggRound::AddHammer();
    if (self) self->Refresh();
  });
}

void EggSmashPanel::BuyAllOnClick() {
  auto smash = [self = Ref(this)] {
    std::vector<EggRound::SmashedEgg> eggs = EggRound::SmashAll();
    if (self) self->StartRoutine(self->Play(std::move(eggs)));
  };
  InitScript::Instance()->TrySpendGems(EggRound::kAllPrice, smash, [] { return EggRound::Left() > 0; });
}

void EggSmashPanel::InfoOnClick() {
  if (!isSmashing) EggSmashActivity::Present()->ShowRules();
}

void EggSmashPanel::ClosePanelOnClick() {
  if (isSmashing) return;
  EggRound::Close();
  Close();
}
