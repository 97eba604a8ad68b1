#include "ui/shell/BackButtonManager.h"

#include "engine/ui/Input.h"
#include "ui/shell/BackButton.h"

void BackButtonManager::RegisterBackButton(BackButton& button) {
  Ref<BackButton> entry(&button);
  if (std::find(backButtons.begin(), backButtons.end(), entry) == backButtons.end()) backButtons.push_back(entry);
}

void BackButtonManager::RemoveBackButton(BackButton& button) { std::erase(backButtons, Ref<BackButton>(&button)); }

BackButton* BackButtonManager::PopBackButton() const {
  return backButtons.empty() ? nullptr : backButtons.back().Get();
}

void BackButtonManager::Frame() {
  if (!Input::BackPressed() || backButtons.empty()) return;
  // A page may have come back below a panel, as after a reward.
  auto seen = std::find_if(backButtons.rbegin(), backButtons.rend(), [](auto& one) { return !one->IsCovered(); });
  (seen == backButtons.rend() ? PopBackButton() : seen->Get())->ActiveBack();
}
