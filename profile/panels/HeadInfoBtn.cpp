#include "profile/panels/HeadInfoBtn.h"

#include "engine/store/Preferences.h"
#include "profile/Wardrobe.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/hub/MainMenu.h"

// The wardrobe may have started before the map made this button.
void HeadInfoBtn::OnEnable() {
  MainMenu* menu = MainMenu::Instance();
  if (!menu || menu->setInfoBtn) return;
  menu->setInfoBtn = object;
  ShowRedPoint(ChangeAbleRemind::IsDue());
}

void HeadInfoBtn::OnClick() { MenuManager::Instance()->OnInfoPanelClick(true); }

bool ChangeAbleRemind::IsDue() {
  return Preferences::GetInt(Wardrobe::kHeadIconReminder) == Wardrobe::kPending ||
         Preferences::GetInt(Wardrobe::kCharacterReminder) == Wardrobe::kPending;
}

void ChangeAbleRemind::Frame() {
  if (self->Active() && !IsDue()) self->SetActive(false);
}
