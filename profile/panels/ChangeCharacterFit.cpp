#include "profile/panels/ChangeCharacterFit.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "content/bundles/ResourceLoadComponent.h"
#include "content/tables/CharacterTemplateManager.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/time/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/UIRect.h"
#include "level/around/VidirAimControl.h"

namespace {

using Orbis::Config::CharacterTemplateManager;
using State = VidirAimControl::CharacterAimState;

constexpr int kOwnOrder = 130;
constexpr double kOwnSize = 1.5, kTurnSeconds = 1;

}  // namespace

void ChangeCharacterFit::OnEnable() {
  if (isWaitToInit) return;
  ShowDownload(Download::None);
  if (!control || usingName != *VidirAimControl::nowCharacterName) FitNowCharacter();
}

void ChangeCharacterFit::FitNowCharacter() {
  std::string& name = *VidirAimControl::nowCharacterName;
  if (name.empty()) name = VidirAimControl::defaultCharacterName;
  FitTargetCharacter(name, kOwnOrder, kOwnSize);
}

std::string ChangeCharacterFit::Bundle() const {
  return CharacterTemplateManager::Instance().GetNowCharacterABName(usingName);
}

void ChangeCharacterFit::FitTargetCharacter(const std::string& name, int sortingOrder, double size) {
  if (control) control->object->SetLocalScale(size);
  if (loading) return;
  usingName = name;
  this->sortingOrder = sortingOrder;
  this->size = size;
  if (control) Destroy(control->object);
  control = {};
  loading = AssetBundleManager::Instance().CheckAssetPackAvailable(Bundle());
  ShowDownload(loading ? Download::None : Download::Offered);
  if (!loading) return;
  auto loaded = [self = Ref(this)](Object& figure) {
    if (self) self->Place(figure);
  };
  VidirAimControl::LoadCharacter(parContent ? parContent.Get() : object, loaded, name, [self = Ref(this)] {
    if (self) self->loading = false;
  });
}

void ChangeCharacterFit::Place(Object& figure) {
  loading = false;
  control = figure.Get<VidirAimControl>();
  Skeleton& skeleton = *control->singleSkelAni;
  figure.Walk([this](Object& part) { part.layer = object->layer; });
  // With rectangles it measures in design pixels and sorts with the panel.
  for (Object* part : {&figure, skeleton.object}) {
    part->GetOrAdd<UIRect>();
    part->SetLocalPosition({});
  }
  figure.SetLocalScale(size);
  skeleton.sortingOrder = sortingOrder;
  skeleton.object->SetActive(true);
  skeleton.StartAfresh();
  control->PlayAnim(State::START, true);
  control->PlayAnim(State::STANDBY, true);
}

void ChangeCharacterFit::OnDownloadButtonClick() {
  ShowDownload(Download::Running);
  // He may look at another figure meanwhile.
  auto showAgain = [self = Ref(this), name = usingName] {
    if (self && self->usingName == name) self->FitTargetCharacter(name, self->sortingOrder, self->size);
  };
  ResourceLoadComponent::Instance().LoadAssetBundleAsync(
      {.assetBundleNames = {Bundle()},
       .priority = AssetBundleManager::kOnDemand,
       .successAction = showAgain,
       .failAction = showAgain,
       .downloader = &AssetBundleManager::Instance().GetUsedDownloader(Bundle())});
}

void ChangeCharacterFit::ShowDownload(Download state) {
  if (downloadButton) {
    downloadButton->object->SetActive(state == Download::Offered);
    downloadButton->SetListener(this, [this] { OnDownloadButtonClick(); });
  }
  if (!downloadingTip) return;
  KillTweens(downloadingTip.Get());
  downloadingTip->SetLocalAngles({});
  downloadingTip->SetActive(state == Download::Running);
  if (state == Download::Running) TurnBy(downloadingTip.Get(), -360, kTurnSeconds).SetEase(Ease::Linear).SetLoops(-1);
}

void CharacterPositionFix::Frame() {
  auto* fit = object->GetBelow<ChangeCharacterFit>();
  if (!fit) return;
  size_t row = std::ranges::find(fixName, fit->usingName) - fixName.begin();
  double offset = row < fixName.size() && row < fixPosition.size() ? fixPosition[row] : 0;
  if (offset == nowPosition) return;
  object->SetLocalPosition(object->LocalPosition() + Vec3{0, offset - std::exchange(nowPosition, offset), 0});
}
