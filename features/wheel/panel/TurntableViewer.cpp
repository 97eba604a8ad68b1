/*
 * Builds wheel skins from the bundle, plays the opening and the turn, and changes the normal wheel
 * into another one. Skins are kept by id in parts until the panel opens anew or closes, and
 * nowPart is the one on show. A turn ends by calling the controller's TurntableRotateOver(), which
 * decides what comes next. During a change of wheels this class moves the controller's phase
 * itself, so its steps also decide when the panel may close or spin again.
 */
#include "features/wheel/panel/TurntableViewer.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "features/wheel/SpinModel.h"
#include "features/wheel/TurntableModel.h"
#include "features/wheel/panel/TurntableControler.h"
#include "features/wheel/skins/TurntableUIPart_Normal.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/MenuManager.h"

namespace {

constexpr int kStandIn = 1017;            // its skin is worn by a wheel that has none
constexpr int kTransformButtonFrom = 35;  // level

// Seconds.
constexpr double kWheelGrows = 1, kTransformButtonAfter = 0.5, kTipAfter = 0.8;
constexpr double kDrumEndsEarlier = 0.4, kBurstAfter = 0.2;
constexpr double kWheelShrinks = 0.3, kNewPrizesAfter = 0.5, kButtonWaits = 1;

void Play(AudioKind kind) { SoundBase::Instance()->PlaySound(kind); }

}  // namespace

TurntableControler& TurntableViewer::Controller() const { return *Ref(object->Get<TurntableControler>()); }

TurntableUIPart_Normal* TurntableViewer::NormalPart() const {
  // A null nowPart gives null as well, so callers need only the one check.
  return dynamic_cast<TurntableUIPart_Normal*>(nowPart.Get());
}

void TurntableViewer::Observe(Observers& on) {
  on(NotifyType::SpinCountChange, this, &TurntableViewer::SpinCountChange);
}

void TurntableViewer::OnEnable() {
  ClientNotifier::Instance().Bind(this);
  // Opening the panel puts the red point out; the next accepted Click() sets it again.
  if (TurntableModel& model = TurntableModel::Get(); model.IsShowRedPoint()) model.SetIsShowRedPoint(false);
}

void TurntableViewer::OnDisable() { ClientNotifier::Instance().Unbind(this); }

// ----- skins

void TurntableViewer::ResetParts() {
  SetActive(transformBtn, false);
  // The list is emptied before its skins are destroyed, and nowPart is cleared with it, since
  // CanSpin() takes a set nowPart as a wheel that can turn.
  for (const Ref<TurntableUIPart>& part : std::exchange(parts, {})) Destroy(part->object);
  nowPart = nullptr;
}

TurntableUIPart* TurntableViewer::GetPart(int id) {
  for (const Ref<TurntableUIPart>& part : parts) {
    if (part->id == id) return part.Get();
  }
  // Only looks the bundle up in memory; loading it is not done here.
  Bundle* bundle = AssetBundleManager::Instance().CheckAssetBundleIsInMemory(kWheelBundle);
  if (!bundle) return nullptr;
  Asset<Template> skin = bundle->Load<Template>(SpinModel::Instance().GetSpinName(id));
  if (!skin) {
    LogError(Str("the wheel ", id, " has no skin \"", SpinModel::Instance().GetSpinName(id), "\""));
    return id == kStandIn ? nullptr : GetPart(kStandIn);
  }
  Ref<TurntableUIPart> part = Instantiate(skin, partsOutputPanel.Get())->Get<TurntableUIPart>();
  part->id = id;
  parts.push_back(part);
  return part.Get();
}

void TurntableViewer::SwitchImageShowState(int id) {
  // The old body is hidden first; id 0 stops after that and leaves nowPart as it was.
  if (nowPart) nowPart->SetBodyActive(false);
  if (id == 0) return;
  nowPart = GetPart(id);
  if (nowPart) nowPart->SetBodyActive(true);
}

void TurntableViewer::InitAllAreaFromJson(int flag, double timeDelay) {
  if (!nowPart) return;
  nowPart->InitAreas(Controller().spin.Offer(flag), timeDelay);
}

// ----- opening

void TurntableViewer::InitTurntableNew() {
  ResetParts();
  isShowVideo = true;
  SetComplexButtonEffect(false);
  SoundBase::Instance()->TurnOffBgMusic();
  fireBurst->object->SetActive(false);
  FreeTip->SetActive(false);
}

bool TurntableViewer::Build(int id) {
  SwitchImageShowState(id);
  if (!nowPart) return false;
  InitAllAreaFromJson(id);
  nowPart->OnCreateComplete();
  nowPart->LoadEffect();
  return true;
}

void TurntableViewer::CreateNormalTurntable(bool isActive, int targetId) {
  if (!Build(targetId)) return;
  SetComplexButtonEffect(isActive);
  CheckNormalCreate();
  if (Ref<TurntableUIPart_Normal> normal = NormalPart()) {
    normal->InitFillBar(TurntableModel::Get().NormalCount());
    normal->CallAfter("tip", kTipAfter, [normal] { normal->ShowReward(); });
  }
  // Waits until the wheel has grown. A spin begun earlier cancels it by its name, so the guide
  // does not come up over a turning wheel.
  CallAfter("guide", kWheelGrows, [] {
    if (MenuManager* hub = MenuManager::Instance()) hub->ShowSpinGuide();
  });
}

void TurntableViewer::CheckNormalCreate() {
  if (CommonModel::Instance().NowLevel() < kTransformButtonFrom) return;
  // TransformToActivitySpin() cancels this by name, or a change within the first half second would
  // be followed by the button appearing on the new wheel.
  CallAfter("transformBtn", kTransformButtonAfter, [this] { SetActive(transformBtn, true); });
}

void TurntableViewer::CreateUpgradeTurntableNew(bool isActive, int targetId) {
  Play(AudioKind::wheelShowGift);
  if (Build(targetId)) SetComplexButtonEffect(isActive);
}

void TurntableViewer::CreateActivityTurntable(int partFlag) {
  Play(AudioKind::Normal_Wheel_Appear);
  if (Build(partFlag)) SetComplexButtonEffect(true);
}

void TurntableViewer::PlayOpenAnim(bool isNormal) {
  partsOutputPanel->SetLocalScale(0);
  ScaleTo(partsOutputPanel.Get(), 1, kWheelGrows).SetEase(Ease::OutElastic);
  PlayFireBurst(isNormal ? "active1" : "active2");
  // Opening clears the list, so a single skin means a fresh panel and its title; a second one has
  // come from a change of wheels.
  if (nowPart) parts.size() > 1 ? nowPart->UpdateTextFollow(*fireBurst) : nowPart->TitleTextFollow(*fireBurst);
}

void TurntableViewer::PlayFireBurst(const char* animation) {
  fireBurst->object->SetActive(true);
  fireBurst->StartAfresh();
  fireBurst->Play(animation);
}

// ----- the turn

void TurntableViewer::StartRotateTurntableAnim(TurntableType type, int rotNum) {
  if (type == TurntableType::Normal) {
    // On the normal wheel, slot 1 and spins marked as paid get no doubling: slot 4 after an advert
    // may be doubled, slot 4 for coins may not.
    isShowVideo = rotNum != 1 && !Controller().spin.isSpendCoin;
  } else {
    SoundBase::Instance()->PlaySoundLoop(AudioKind::wheelDrum, _duration - kDrumEndsEarlier);
  }
  CancelCall("guide");
  SetComplexButtonEffect(false);
  SetActive(nowPart->select, true);
  nowPart->RotateStart();
  // The controller waits a second before the result, so the burst, due after 0.2 seconds, comes
  // first.
  nowPart->pointer->Spin(rotNum, _cyclesNum, _duration, [this, rotNum] {
    Controller().TurntableRotateOver(rotNum);
    CallAfter("burst", kBurstAfter, [this] {
      Play(AudioKind::wheelGetGift);
      PlayFireBurst("active2");
    });
  });
}

// ----- the normal wheel turns into another

void TurntableViewer::TransformToActivitySpin(int turntableId) {
  // Set before the routine starts, so no spin or close can slip in while the old wheel shrinks.
  Controller().phase = TurntableControler::Phase::Presenting;
  CancelCall("transformBtn");
  SetActive(transformBtn, false);
  complexButton->interactive = false;
  Play(AudioKind::Normal_Wheel_Appear);
  StartRoutine(ExchangeToUpgradeSpinNew(turntableId));
}

Routine TurntableViewer::ExchangeToUpgradeSpinNew(int target) {
  // The opening's elastic growth may still be running and would pull against the shrinking.
  KillTweens(partsOutputPanel.Get());
  co_await ScaleTo(partsOutputPanel.Get(), 0, kWheelShrinks).SetEase(Ease::InCubic);

  Ref<TurntableUIPart> old = nowPart;
  if (auto* leaving = dynamic_cast<ITurntableTransformPrePare*>(old.Get())) leaving->PrepareTransform();
  if (old) old->object->SetActive(false);
  // The kind has to change before the buttons are laid out, because the coin price and the choice
  // of showing the coin button both read it.
  Controller().spin.turntableType =
      WheelRules::SpinIndexToTurntableType(SpinModel::Instance().GetTurntableIdById(target));
  ShowButtonsOf(target, kProduct);
  // Laying out the buttons has just made this one tappable again, so it is switched off a second
  // time until the prizes stand.
  complexButton->interactive = false;
  // From here the panel may be closed, but CanSpin() refuses until Ready is set about one and a
  // half seconds later.
  Controller().phase = TurntableControler::Phase::Announcing;
  SwitchImageShowState(target);
  PlayOpenAnim(false);
  if (nowPart) nowPart->ResetUI();
  if (auto* coming = dynamic_cast<ITurntableTransform*>(nowPart.Get())) coming->UpdateTransform();
  co_await Seconds(kNewPrizesAfter);

  InitAllAreaFromJson(target);
  if (nowPart) nowPart->OnCreateComplete();
  co_await Seconds(kButtonWaits);
  complexButton->interactive = true;
  SetComplexButtonEffect(true);
  Controller().phase = TurntableControler::Phase::Ready;
}
