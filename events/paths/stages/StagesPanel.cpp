#include "events/paths/stages/StagesPanel.h"

#include "content/FirebaseRecordManager.h"
#include "economy/Rewards.h"
#include "engine/core/WhileThere.h"
#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "events/paths/stages/StagesActivity.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/fx/ScrollHelpers.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr double kBeforeFlight = 0.6, kRise = 0.25, kRecoil = 0.22, kFlight = 0.52;  // seconds
constexpr double kLarge = 1.5, kSmall = 0.7;                                         // what flies, by size
constexpr double kRecoilBy = 0.9;                                                    // world units
constexpr double kSquash = 1.14, kSquashes = 0.12, kAfterHit = 0.4;
constexpr double kPrizeIsSeen = 0.8, kStageIsSeen = 1.6;  // before the next level is offered

}  // namespace

void StagesPanel::Show(StagesActivity& owner) {
  event = owner;
  countDown->CountTo(owner.endTime);
  path = owner.Path();
  path.Levels();
  ReportJoining();
  GetPackageFunction = path.prize;
  shownWins = path.Won() - (Preferences::GetInt(path.freshKey) == 1);
  Init(path.freshKey, 0, path.stages);
  PlaceMarker();
  view->MoveViewPoint(*stagePanel->Child(PresentStage()));
  bool isFresh = shownWins < path.Won();
  CheckWinAnimate();
  if (!isFresh && !path.StageDue()) CheckGuide();
  if (!isFresh && path.StageDue()) GetStageReward();
}

// ----- the stages

int StagesPanel::PresentStage() const { return std::min<int>(nowState + 1, std::ssize(levels) - 1); }

void StagesPanel::InitStageButton(const std::function<void(Object&, int)>& extra) {
  BaseGamePanel::InitStageButton([&](Object& button, int stage) {
    int size = levels.at(stage), won = std::clamp(shownWins - path.LengthTo(stage), 0, size);
    ItemSlot& slot = *button.Get<ItemSlot>();
    slot.SetText(Str(won, " / ", size));
    const Look& look = looks.at(stage);
    slot.SetImage(won == size                                                ? look.won
                  : won > 0 || (lightsPresentStage && stage == nowState + 1) ? look.present
                                                                             : look.later);
    if (extra) extra(button, stage);
  });
  // Marks on the ground have the number of the stage that they lead to in their names.
  for (Object* mark : footMark->Children()) mark->SetActive(mark->name.find(Str(PresentStage())) != std::string::npos);
}

void StagesPanel::PlaceMarker() {
  marker->SetActive(nowState + 1 < std::ssize(levels));
  marker->SetParent(stagePanel->Child(PresentStage()), Place::KeepLocal);
}

// ----- a win

void StagesPanel::PlayWinAnimate() { StartRoutine(ShowWin()); }

Routine StagesPanel::ShowWin() {
  auto hold = std::make_shared<TouchHold>();
  int stage = PresentStage(), size = levels.at(stage), won = shownWins - path.LengthTo(stage);
  Ref<Object> button = stagePanel->Child(stage);
  co_await Seconds(kBeforeFlight);
  co_await FlyTo(button);
  co_await ScaleTo(button.Get(), kSquash, kSquashes);
  co_await ScaleTo(button.Get(), 1, kSquashes);
  co_await Seconds(kAfterHit);

  if (!sideSlotPanel->object->Active()) OnStageClick(stage, *button);
  auto isFilled = std::make_shared<bool>(false);
  auto filled = [isFilled] { *isFilled = true; };
  sideSlotPanel->BarFill(marker, won, size, filled, filled);
  co_await Until([isFilled] { return *isFilled; });
  ++shownWins;
  if (won + 1 == size) ++nowState;
  InitStageButton(nullptr);
  PlaceMarker();
  hold.reset();
  if (path.StageDue()) {
    GetStageReward();
  } else {
    co_await Seconds(kPrizeIsSeen);
    event->Play();
  }
}

// From the middle of the screen, back a little, and down onto the stage.
Routine StagesPanel::FlyTo(Ref<Object> stage) {
  Ref<Object> flying = Instantiate(marker.Get(), object);
  marker->SetActive(false);
  flying->SetActive(true);
  flying->SetPosition(object->Position());
  flying->SetLocalScale(0);
  SoundBase::Instance()->PlaySound(AudioKind::SwishUp);
  co_await ScaleTo(flying.Get(), kLarge, kRise).SetEase(Ease::OutBack);
  Vec3 away = flying->Position() - stage->Position();
  double distance = std::max(0.01, away.Length());
  co_await MoveTo(flying.Get(), flying->Position() + away * (kRecoilBy / distance), kRecoil);
  ScaleTo(flying.Get(), kSmall, kFlight);
  co_await MoveTo(flying.Get(), stage->Position(), kFlight).SetEase(Ease::InQuad);
  SoundBase::Instance()->PlaySound(AudioKind::Eden_AppleBall);
  Destroy(flying);
}

// ----- prizes

void StagesPanel::GetStageReward() {
  ReportProgress(*path.StageDue() + 1);
  path.GiveDue({.chest = chest, .done = WhileThere(this, [this] { GoOn(); })});
}

// Several may be due, if the program has ended before they were given.
void StagesPanel::GoOn() {
  if (path.StageDue()) return GetStageReward();
  if (path.IsComplete()) {
    event->ShowGamgOver(WhileThere(this, [this] { Close(); }));
    return;
  }
  sideSlotPanel->object->SetActive(false);
  OnStageClick(PresentStage(), *stagePanel->Child(PresentStage()));
  CallAfter("offer", kStageIsSeen, [this] { event->Play(); });
}

// Once a run.
void StagesPanel::ReportJoining() {
  std::string key = path.owner + "FirebaseRecord";
  if (progressEvent.empty() || Preferences::GetInt(key) == 1) return;
  Preferences::SetInt(key, 1);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Activity_User_JoinIn,
                                           {"ActivityName", path.owner});
}

void StagesPanel::ReportProgress(int stages) {
  if (!progressEvent.empty()) FirebaseRecordManager::RecordDataByEvent(progressEvent, {"TaskLevel", stages});
}

// ----- the player

void StagesPanel::OnStartButtonClick() { event->Play(); }
void StagesPanel::OnInfoClick() { event->ShowRules(); }

void StagesPanel::CheckGuide() {
  if (Preferences::GetInt(guideKey) == 1) return;
  Preferences::SetInt(guideKey, 1);
  ReportProgress(0);
  MenuHub::PointAt(startButton->Get<Image>(), guideTerm);
}

void StagesPanel::OnEnable() {
  BaseGamePanel::OnEnable();
  SoundBase::Instance()->SetBgMusic(music);
}

void StagesPanel::OnDisable() {
  BaseGamePanel::OnDisable();
  SoundBase::Instance()->SetBgMusic(AudioKind::MapBg);
}
