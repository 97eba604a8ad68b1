#include "events/christmas/calendar/MenuPanel_SignIn.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/display/MenuShop.h"
#include "engine/core/WhileThere.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "events/christmas/calendar/ActivityModule_SignIn.h"
#include "events/christmas/calendar/CalendarDoor.h"
#include "foundation/plain/CoinText.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/anim/StakePackage.h"
#include "ui/kit/bars/BaseFillBar.h"
#include "ui/kit/items/BaseItemShow.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/rewards/ChestSpines.h"
#include "ui/kit/timers/CountDownBar.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

using enum DataModel_SignIn::Cell;

constexpr int kLastChest = 3;                                           // of "GoldenPass_Chest"
constexpr double kBeforeChest = 0.3, kBeforeGuide = 0.1, kSpark = 0.4;  // seconds
constexpr double kBurstSize = 160;
constexpr Vec3 kContentsBeside{-0.8, -0.9, 0};  // in the world
constexpr float kShake = 0.3f, kSwing = 0.08f;

void Tell(const char* term) { AnnotationController::Instance()->CreateAnnotation(term); }

}  // namespace

void MenuPanel_SignIn::Init(const DataModel_SignIn& model) {
  dataModel = model;
  for (int cell = 0; cell < std::ssize(slots); ++cell)
    slots[cell]->button->SetListener(this, [this, cell] { OnDoorClick(cell); });
  cost->content = CoinText(dataModel.coinSignInCost);
  countDown->CountTo(dataModel.endTime);
  prevState = std::min(dataModel.nowReachedNum(), dataModel.dataSize);
  fillBar->InitFillBar(prevState, prevState, dataModel.dataSize);
  RefreshPanel();
  CallAfter("chest", kBeforeChest, [this] { CheckLastChestCanGet(); });
  CallAfter("guide", kBeforeGuide, [this] { ShowGuide1(); });
}

void MenuPanel_SignIn::RefreshPanel() {
  std::vector<int> serial = dataModel.SignSerial();
  for (int cell = 0; cell < std::ssize(slots); ++cell)
    slots[cell]->Show(serial.at(cell), dataModel.startDay.AddDays(cell).Day(), dataModel.GetSignInReward(cell));
  RefreshButtons();
}

void MenuPanel_SignIn::RefreshButtons() {
  bool canOpen = dataModel.firstAble() >= 0, hasMissed = dataModel.GetFirstSignAgainAble() >= 0;
  signButton->SetActive(canOpen);
  signAgainButton->SetActive(!canOpen && hasMissed);
  allDone->SetActive(!canOpen && !hasMissed);
  allDoneText->SetTerm(dataModel.IsFull() ? "Christmas_Calendar_Full" : "Christmas_Calendar_Tomorrow");
}

// ----- a door

void MenuPanel_SignIn::OnSignInClick() { OnDoorClick(dataModel.firstAble()); }

void MenuPanel_SignIn::OnDoorClick(int cell) {
  if (std::optional<Grant> grant = dataModel.SignCheck(cell)) return (void)StartRoutine(GetReward(cell, *grant));
  if (dataModel.Is(cell, kMissed)) return OpenSignAgainPanel(cell);
  if (dataModel.Is(cell, kSigned)) return Tell("Christmas_Calendar_Tip2");
  if (!dataModel.Is(cell, kLocked)) return Tell("Event_Over");
  StakePackage(slots[cell]->object, kShake, kSwing);
  Tell("Christmas_Calendar_Tip1");
}

Routine MenuPanel_SignIn::GetReward(int cell, Grant grant) {
  TouchHold hold;
  RefreshButtons();
  Ref<CalendarDoor> door = slots[cell];
  SoundBase::Instance()->PlaySound(AudioKind::Christmas_Dressup);
  co_await door->SwingOpen();
  EffectManager::Instance().PunchAnimPlayInTarget(door->object, kBurstSize);
  door->prize->object->SetActive(false);  // its copy rises
  auto hasRisen = std::make_shared<bool>(false);
  MenuShop::Instance()->AchieveAndGetRewardBySlot(
      *door->prize->object, grant.items,
      {.bornYDelta = 0.2, .moveYDelta = 120, .waitTime = 0.6, .showTime = 0.6, .fadeTime = 0.4},
      [hasRisen] { *hasRisen = true; });
  co_await Until([hasRisen] { return *hasRisen; });
  door->prize->object->SetActive(true);
  door->prize->SetComplete(true);
  fillTrack->SetPosition(door->object->Position());
  fillTrack->SetActive(true);
  co_await MoveTo(fillTrack.Get(), fillBar->object->Position(), kSpark);
  fillTrack->SetActive(false);
  FillBar();
  ShowGuide2();
}

// ----- a missed one

void MenuPanel_SignIn::OpenSignAgainPanel(int cell) {
  targetResignNum = cell < 0 ? dataModel.GetFirstSignAgainAble() : cell;
  if (!dataModel.Is(targetResignNum, kMissed)) return Tell("Event_Over");
  subSignInPanel->object->SetActive(true);
  missedPrize->ShowFirstReward(dataModel.GetSignInReward(targetResignNum));
}

void MenuPanel_SignIn::OnBuySignInClick() {
  int price = dataModel.coinSignInCost;
  auto isMissed = [self = Ref(this)] { return self && self->dataModel.Is(self->targetResignNum, kMissed); };
  auto signIn = [this, price] {
    FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Spend,
                                             {"Num", price, "Source", dataModel.kSource});
    OnAdsSignInSuccess();
  };
  InitScript::Instance()->TrySpendGems(price, signIn, isMissed);
}

void MenuPanel_SignIn::OnAdsSignInSuccess() {
  std::optional<Grant> grant = dataModel.SignAgain(targetResignNum);
  if (!grant) return;
  subSignInPanel->CloseObj();
  StartRoutine(GetReward(targetResignNum, *grant));
}

// ----- the last chest

void MenuPanel_SignIn::FillBar() {
  int now = std::min(dataModel.nowReachedNum(), dataModel.dataSize);
  fillBar->PlayBarFillAnim(nullptr, std::exchange(prevState, now), now, dataModel.dataSize,
                           WhileThere(this, [this] { CheckLastChestCanGet(); }));
}

void MenuPanel_SignIn::CheckLastChestCanGet() {
  if (!dataModel.IsLastRewardDue()) return;
  SoundBase::Instance()->PlaySound(AudioKind::Christmas_Store);
  passChest.Set(kLastChest);
  Rewards::Give(dataModel.GetLastReward(), [this] { dataModel.NoteLastReward(); },
                {.source = dataModel.kSource, .chest = "GoldenPass_Chest"});
}

void MenuPanel_SignIn::OnClickChestIcon() {
  StakePackage(ChestIcon.Get(), kShake, kSwing);
  if (!dataModel.HasGetLastReward())
    contents->OnRewardShowBtnClick(dataModel.GetLastReward(), *ChestIcon, kContentsBeside);
  Tell(dataModel.HasGetLastReward() ? "Christmas_Calendar_Tip2" : "Christmas_Calendar_Guide3");
}

// ----- his first time here

void MenuPanel_SignIn::ShowGuide1() {
  if (ActivityModule_SignIn::GuideShowLevel() > 1 || !signButton->Active()) return;
  ActivityModule_SignIn::SetGuideShowLevel(2);
  MenuHub::PointAt(signButton->Get<Image>(), "Christmas_Calendar_Guide2", {.hand = true, .isRect = true});
}

void MenuPanel_SignIn::ShowGuide2() {
  if (ActivityModule_SignIn::GuideShowLevel() != 2) return;
  ActivityModule_SignIn::SetGuideShowLevel(3);
  Image* plate = fillBar->object->Parent()->Get<Image>();  // the chest that the fox speaks of lies on it, too
  MenuHub::PointAt(plate, "Christmas_Calendar_Guide3", {.okButton = true, .isRect = true});
}
