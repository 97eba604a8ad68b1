#include "features/dungeons/panels/DungeonDialog.h"

#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "map/LevelsMap.h"

namespace {
// Seconds.
constexpr double kFades = 0.2, kPopsAfter = 0.3, kGrows = 0.2, kSettles = 0.5;
constexpr double kLargest = 1.2;
constexpr float kFirstAlpha = 0.5;
}  // namespace

void DungeonDialog::OnEnable() {
  dialog->SetLocalScale(0);
  dialogText->SetAlpha(kFirstAlpha);
  FadeTo(dialogText.Get(), 1, kFades);
  CallAfter("pop", kPopsAfter, [this] {
    Sequence()
        .Append(ScaleTo(dialog.Get(), kLargest, kGrows).SetEase(Ease::InQuad))
        .Append(ScaleTo(dialog.Get(), 1, kSettles).SetEase(Ease::OutBounce));
  });
}

void DungeonDialog::CloseDialog() {
  if (Preferences::GetInt("DungeonOpenLevel", 1) == 1) LevelsMap::Instance()->PopAutoSelectLevel(1);
  object->SetActive(false);
}

// ----- nothing in the game calls these

void DungeonDialog::SetLocTerm(const std::string& term) { dialogLoc->SetTerm(term); }
