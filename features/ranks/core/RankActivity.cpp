#include "features/ranks/core/RankActivity.h"

#include "account/review/PlayerReviewSystem.h"
#include "activities/frame/ActivityMapUI.h"
#include "content/FirebaseRecordManager.h"
#include "content/network/NetworkPingManager.h"
#include "economy/RewardManager.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "features/ranks/core/RankSounds.h"
#include "features/ranks/panels/PersonRankGetRewardPanel.h"
#include "features/ranks/panels/RankPanel.h"
#include "features/ranks/peak/PeakRankActivity.h"
#include "features/ranks/person/PersonRankActivity.h"
#include "foundation/data/GameUtils.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/ApplicationManager.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/PlayMode.h"
#include "ui/kit/PanelMotion.h"
#include "ui/kit/anim/TweenExtensions.h"
#include "ui/kit/items/ItemFlights.h"
#include "ui/shell/panels/NextPopup.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

constexpr int kFinalImportance = PopupOrder::kEnd + 1;  // its prize comes before all that is new
constexpr int kMessageImportance = 60;
constexpr double kBeforePlay = 0.4, kRewardRests = 1.5;  // seconds

// For so long after the confirmation nothing else pops up.
double DelayTime(int rank) { return rank == 1 ? 5.5 : rank == 2 ? 5 : rank == 3 ? 4.5 : 3; }

void Play(AudioKind kind) { SoundBase::Instance()->PlaySound(kind); }
void PlayOpenSound() { Play(AudioKind::UIOpen); }

}  // namespace

template <class T>
void RankActivity<T>::Init(DateTime start, DateTime end) {
  BaseActivity<T>::Init(start, end);
  RewardManager::Instance().outsideIGetRewardFlyDictionary.RegistItemTypeConection(this, {this->iconType});
  StartUp();
}

template <class T>
void RankActivity<T>::ReloadMap() {
  GameUtils::Log(Str("SceneManager.LoadScene(map):", TypeName<T>()));
  ApplicationManager::LoadScene("map");
}

// ----- the button

template <class T>
void RankActivity<T>::ShowRunningButton(DateTime end, Action open, Action over) {
  ActivityMapUI* button = this->MountMapButton({}, open);
  if (!button) return;
  button->countDown->Localize().SetTerm("days");
  button->countDownOverAction = WhileThere(this, [over] {
    ClientNotifier::Instance().NotifyAll(NotifyType::PeakRankOver);
    over();
  });
  button->Init(end);
}

template <class T>
void RankActivity<T>::ShowFinishedButton() {
  if (ActivityMapUI* button = this->MountMapButton({}, [this] { PopRankPanel(false, true); }))
    RankPanel::ShowFinished(*button->countDown);
}

template <class T>
void RankActivity<T>::ClickMapButton() {
  if (ActivityMapUI* button = this->GetMapButton()) button->object->Get<Button>()->onClick.Raise();
}

template <class T>
bool RankActivity<T>::SynGetIconItem(int count) {
  auto fly = [](RankActivity* self, int count) -> Routine {
    co_await Until([self] { return self->GetMapButton() != nullptr; });
    bool isLeft = self->GetMapButtonPrefab()->panelPosition == PanelPosition::LEFT_UP;
    auto landed = [] { Play(RankSounds::kPoint); };
    ItemFlights::PlayMapIconItemJumpIn(self->GetMapButton()->object, self->iconType, count, landed, isLeft);
    self->OnIconsSent();
  };
  this->StartRoutine(fly(this, count));
  return true;
}

template <class T>
Vec3 RankActivity<T>::GetFlyItemTarget() {
  ActivityMapUI* button = this->GetMapButton();
  return button && !PlayMode::IsInDungeon() ? MenuShop::PlaceOf(*button->object) : Vec3();
}

template <class T>
std::function<void()> RankActivity<T>::GetFlyItemAction(int num) {
  GameUtils::Log(Str("GetFlyItemAction:", num));
  return WhileThere(this, [this] {
    if (ActivityMapUI* button = this->GetMapButton()) TweenExtensions::GetRewardNormalAnim(button->object);
  });
}

// ----- the popups

template <class T>
void RankActivity<T>::PopRankPanel(bool isAutoPop, bool isOver) {
  PanelRequest request = this->RequestFor(this->activityName + "Panel", [isOver](Object& panel) {
    PlayOpenSound();
    panel.Get<RankPanel>()->Init(isOver);
  });
  if (isAutoPop) {
    request.priority = kFinalImportance;  // it doesn't wait: who stays away for a week loses its prize
    // Offline it could only say that the final list is missing, at every return to the map.
    request.wanted = [self = Ref(this)] { return self && !isHaveBalance && NetworkPingManager::IsContectNet(); };
  }
  Panels::Open(std::move(request));
}

template <class T>
void RankActivity<T>::DestroyRankPanel() {
  Object* panel = this->FindPanel(this->activityName + "Panel");
  if (!panel) return;
  panel->SetActive(false);
  Destroy(panel);
}

template <class T>
PanelRequest RankActivity<T>::MessageRequest(Action play, Action shown) {
  PanelRequest request = this->RequestFor(this->activityName + "MessagePanel", [=, this](Object& panel) {
    PlayOpenSound();
    Play(RankSounds::kCall);
    if (shown) shown();
    // It keeps its turn in the queue until what follows has taken that over.
    panel.Find("Panel/Body/claimBtn")->Get<Button>()->SetListener(this, [this, play, panel = Ref(&panel)] {
      panel->GetOrAdd<AlphaGroup>().interactive = false;
      PanelMotion::Close(*panel);
      this->CallAfter("play", kBeforePlay, [play, panel] {
        play();
        Destroy(panel);
      });
    });
  });
  request.priority = kMessageImportance;
  request.mayWait = true;
  return request;
}

template <class T>
void RankActivity<T>::PopTipsPanel() {
  this->PopMountUI(this->activityName + "TipsPanel", [](Object&) { PlayOpenSound(); });
}

// ----- the reward

template <class T>
void RankActivity<T>::PopShowRewardPanel(std::function<void(PersonRankGetRewardPanel&)> action) {
  PanelRequest request = this->RequestFor(this->activityName + "GetRewardPanel", [action](Object& panel) {
    Panels::NoteCome();  // it follows from the list
    action(*panel.Get<PersonRankGetRewardPanel>());
    PlayOpenSound();
  });
  request.mayHide = true;
  Panels::Open(std::move(request));
}

template <class T>
void RankActivity<T>::Claim(int rank, const ItemPackage& package, bool isPlaceReward) {
  PopShowRewardPanel([=, this](PersonRankGetRewardPanel& panel) {
    ClearPanel(false);
    Play(rank <= kPodium ? RankSounds::kPodiumPlace : RankSounds::kOtherPlace);
    panel.ShowRewardPanel(package, rank, WhileThere(this, [=, this, shown = Ref(panel.object)] {
                            shown->SetActive(false);
                            this->CallAfter("reward", DelayTime(rank), [shown] { Destroy(shown); });
                            SetRewardCallBack(rank, package, isPlaceReward);
                          }));
  });
}

template <class T>
RewardLook RankActivity<T>::LookOfPlace(int) const {
  return {.quickGet = kRewardRests};
}

template <class T>
void RankActivity<T>::SetRewardCallBack(int rank, const ItemPackage& package, bool isPlaceReward) {
  auto conclude = [this] { ClearLocalAllPeakRankData(false); };
  RewardLook look = LookOfPlace(rank);
  look.source = this->activityName;
  look.title = isPlaceReward ? "CONGRATULATIONS" : "PeakRank_Participationreward";
  look.done = HoldNextPopup(WhileThere(this, [this, rank] {
    if (rank <= kPodium) PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::RANK_MATCH);
    AfterReward();
  }));
  if (package.GetItemCount() == 0) {
    conclude();
    return look.done();
  }
  Rewards::Give(package, conclude, look);
}

template class RankActivity<PeakRankActivity>;
template class RankActivity<PersonRankActivity>;
