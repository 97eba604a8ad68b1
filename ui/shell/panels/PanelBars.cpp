#include "ui/shell/panels/PanelBars.h"

#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "foundation/runtime/WidgetHelpers.h"

namespace {

void ShowFor(Button& button, std::function<void()> action) {
  button.object->SetActive(action != nullptr);
  GameUtils::SetBtnEvent(&button, std::move(action));
}

}  // namespace

void UICommonUpPrefab::SetBtnEvent(std::function<void()> BackAction, std::function<void()> ExplainAction) {
  ShowFor(*BackBtn, std::move(BackAction));
  ShowFor(*ExplainBtn, std::move(ExplainAction));
}

void UIBottomPrefab::SetBtnEvent(std::function<void()> action) {
  GameUtils::SetBtnEvent(Button.Get(), std::move(action));
}
void UIBottomPrefab::SetText(const std::string& textContent) { Text->SetTerm(textContent); }

// ----- nothing in the game calls these

void UIUpPrefab::SetTextKey(const std::string& textKey) { Localize->SetTerm(textKey); }
void UIBottomPrefab::SetTextKey(const std::string& textI2Key) { Text->SetTerm(textI2Key); }
