#include "profile/names/ChangeNamePanel.h"

#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/InputField.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "profile/names/PlayerNames.h"
#include "ui/shell/common/AnnotationController.h"

bool ChangeNamePanel::IsShowPanel() { return !PlayerNames::HasNamedHimself() && Preferences::GetInt(kShownKey) == 0; }

void ChangeNamePanel::ShowPanel(int offset) {
  this->offset = offset;
  object->SetActive(IsShowPanel());
  if (!object->Active()) return;
  Preferences::SetInt(kShownKey, 1);
  Preferences::Save();
  PlaceField();
  NameInputField->limit = PlayerNames::kLongest;
  NameInputField->Propose(CommonModel::Instance().PlayerName());
  NameBtn->SetListener(this, [this] { Confirm(); });
}

void ChangeNamePanel::OnEnable() {
  if (!IsShowPanel()) return object->SetActive(false);
  if (::Canvas* above = ::Canvas::Above(object->Parent())) {
    while (!above->ownOrder && !above->IsRoot()) above = ::Canvas::Above(above->object->Parent());
    Canvas->sortingOrder = above->sortingOrder + 1;
  }
  ClientNotifier::Instance().NotifyAll(NotifyType::ShowChangeName, {true});
}

void ChangeNamePanel::OnDisable() { ClientNotifier::Instance().NotifyAll(NotifyType::ShowChangeName, {false}); }

void ChangeNamePanel::PlaceField() {
  Object& field = *NameInputField->object;
  double row = object->Parent() ? object->Parent()->LocalPosition().y : 0;
  field.SetLocalPosition({field.LocalPosition().x, offset - row, 0});
}

void ChangeNamePanel::Confirm() {
  if (!PlayerNames::Check(NameInputField->content)) return NameInputField->BeginUnasked();
  AnnotationController::Instance()->CreateAnnotation("EditSuccess");
  PlayerNames::Rename(NameInputField->content);
  object->SetActive(false);
  ClientNotifier::Instance().NotifyAll(NotifyType::ChangeRankName);
}

void PeakRankNameText::ShowName() {
  targetText->hasTags = false;
  targetText->Write(CommonModel::Instance().PlayerName());
}
