/*
 * Shows and animates the older wheel on a timetable of waits and named delayed calls. ResetUI
 * clears the stage and cancels those calls; after it Appear brings a wheel in, and
 * ExchangeToUpgradeSpin turns a standing wheel into the better one. The bodies are swapped under a
 * flourish: the new one is shown when the back figure's animation completes. The caller's
 * showPrizes runs from a delayed call while the routine is still going.
 */
#include "features/wheel/older/OlderWheelFace.h"

#include "engine/skeleton/Skeleton.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "features/wheel/skins/TitleCurve.h"
#include "foundation/sound/SoundBase.h"

namespace {

constexpr double kHeadDrawnIn = 120;  // design pixels

}  // namespace

void OlderWheelFace::ResetUI() {
  // These are the names given to CallAfter below. A new delayed call needs its name here too, or
  // it could fire on a wheel that has already been reset.
  for (const char* call : {"prizes", "effects", "tip", "lamps", "head", "title"}) CancelCall(call);
  for (const Ref<Object>& part :
       {upgradeGlowing, starEffectPanel, titleText, upgradeTitleText, activityTipText, normalSelect, upgradeSelect})
    part->SetActive(false);
  for (const Ref<Skeleton>& figure : {spineAni_front, spineAni_back, spineAni_fire}) figure->object->SetActive(false);
  select = nullptr;
  isReadyToChange = false;
  pointer->SetEnabled(false);
  pointer->object->SetLocalAngles({0, 0, TurntablePointer::kAtFirstSlot});
  MoveLamps(false);
  StopRunningHorse();
  ShowBody(nullptr);
  FadeAreas(0);
}

void OlderWheelFace::ShowBody(const std::vector<Ref<Object>>* body) {
  for (const auto* one : {&normalBody, &upgradeBody}) {
    // Bodies are compared by address, so the argument has to point at normalBody or upgradeBody
    // itself; a copy would leave both hidden.
    for (const Ref<Object>& part : *one) part->SetActive(one == body);
  }
  SetBodyActive(body != nullptr);
}

void OlderWheelFace::MoveLamps(bool toUpgrade) {
  // The home places are stored once, before the first move. Taking them again after an upgrade
  // would store the other body's places as home.
  if (formerLightsPositions.empty()) {
    for (const Ref<Skeleton>& lamp : lightsEffect) formerLightsPositions.push_back(lamp->object->LocalPosition());
  }
  for (int i = 0; i < std::ssize(lightsEffect); ++i) {
    Object* place = toUpgrade ? lightEffectUpgradePointsPanel->Child(i) : nullptr;
    lightsEffect[i]->object->SetLocalPosition(place ? place->LocalPosition() : formerLightsPositions[i]);
  }
}

void OlderWheelFace::PlayFlourish(const char* animation, bool isUpgrade) {
  for (const Ref<Skeleton>& figure : {spineAni_front, spineAni_back}) {
    figure->object->SetActive(true);
    figure->Play(animation);
  }
  // The handler belongs to the track that Play has just started, so it has to be added after Play.
  // The back figure alone gives the sign, and the front one is hidden with it.
  spineAni_back->Current()->completed.Add(this, [this, isUpgrade](TrackEntry&) {
    ShowBody(isUpgrade ? &upgradeBody : &normalBody);
    for (const Ref<Skeleton>& figure : {spineAni_front, spineAni_back}) figure->object->SetActive(false);
  });
}

void OlderWheelFace::PlayFire() {
  SoundBase::Instance()->PlaySound(AudioKind::wheelGetGift);
  spineAni_fire->object->SetActive(true);
  spineAni_fire->Play("LuckySpin_FireFlower");
}

void OlderWheelFace::ShowTitle(Look look) {
  // ResetUI has switched this title off, so the search has to include inactive objects. Christmas
  // borrows the upgrade title with another term.
  upgradeTitleText->GetBelow<LocalizedText>(Inactive::Include)
      ->SetTerm(look == Look::Christmas ? "CHRISTMAS MIRACLE" : "Wheel_Upgrade");
  bool isNormal = look == Look::Normal;
  StartRoutine(FollowTitle(isNormal ? TitleCurve::Swing : TitleCurve::Pop3, spineAni_back, followTitleTextAnchore,
                           isNormal ? titleText : upgradeTitleText));
}

Routine OlderWheelFace::Appear(Look look, std::function<void()> showPrizes) {
  bool isNormal = look == Look::Normal;
  MoveLamps(!isNormal);
  co_await Seconds(0.2);
  PlayFlourish(isNormal ? "01" : "03", !isNormal);
  ShowTitle(look);
  // Delayed calls don't hold the routine up. Counted from its start, the effects come at 0.2 + 0.5
  // = 0.7 seconds, the prizes at 1.1 and the Christmas tip at 2.2.
  CallAfter("prizes", 0.9, std::move(showPrizes));
  if (!isNormal) {
    CallAfter("effects", 0.5, [this] {
      upgradeGlowing->SetActive(true);
      starEffectPanel->SetActive(true);
    });
  }
  if (look == Look::Christmas) CallAfter("tip", 2, [this] { activityTipText->SetActive(true); });
  co_await spineAni_back->Current();
  StartAutoRunningHorse(0);
}

Routine OlderWheelFace::ExchangeToUpgradeSpin(std::function<void()> showPrizes) {
  pointer->SetEnabled(false);
  StopRunningHorse();
  co_await Seconds(0.1);

  isReadyToChange = false;
  MoveLamps(true);
  pointer->TurnHome(0.4);
  Ref<Object> head = pointer->object->Child(0);
  // The resting place has to be read before the tween starts, as it is what the head returns to.
  Vec3 headRests = head->LocalPosition();
  MoveLocalYTo(head.Get(), kHeadDrawnIn, 1.2).SetEase(Ease::OutCubic);
  co_await Seconds(0.3);

  ReplaySwitch();
  // This fires 0.3 + 1 = 1.3 seconds after the head's tween began. The tween takes 1.2, so it is
  // over and can't overwrite the restored place.
  CallAfter("head", 1, [head, headRests] { head->SetLocalPosition(headRests); });
  SoundBase::Instance()->PlaySound(AudioKind::wheelSwitch);
  StartRoutine(FollowTitle(TitleCurve::Pop5, spineAni_back, followTitleTextAnchore, upgradeTitleText));
  CallAfter("title", 1, [this] { FadeTitle(*titleText, 0, 0.5); });
  co_await Seconds(0.5);

  upgradeGlowing->SetActive(true);
  co_await Seconds(1.3);

  starEffectPanel->SetActive(true);
  StartAutoRunningHorse(0);
  CallAfter("prizes", 0.2, std::move(showPrizes));
  // The last wait outlasts the 0.2 seconds of the prizes' call, so they are shown before the
  // routine ends. Written as 4 / 3 it would be cut to 1.
  co_await Seconds(4 / 3.0);
}

void OlderWheelFace::ReplaySwitch() {
  FadeAreas(0.4);
  ShowBody(nullptr);
  PlayFlourish("02", true);
}
