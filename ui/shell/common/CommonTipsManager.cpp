#include "ui/shell/common/CommonTipsManager.h"

#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "foundation/runtime/DelegateX.h"
#include "ui/kit/Lettering.h"
#include "ui/shell/BackButton.h"
#include "ui/shell/Unhurried.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

void Paint(Button& button, const char* sprite, Palette color) {
  button.object->Get<Image>()->sprite = Assets::Load<Sprite>(sprite);
  Lettering& label = *button.object->GetBelow<Lettering>(Inactive::Include);
  label.on = color;
  label.Apply();
  button.object->GetOrAdd<Unhurried>().SetEnabled(color == Palette::Red);
}

}  // namespace

CommonTipsManager* CommonTipsManager::instance() {
  if (!*manager) {
    Instantiate(Assets::Load<Template>("Prefabs/UI/CommonTips"), MenuHub::Root());
  }
  return manager->Get();
}

void CommonTipsManager::Wake() {
  manager = Ref(this);
  Answer(*LeftBtn, nullptr);
  Answer(*RightBtn, nullptr);
}

void CommonTipsManager::Answer(Button& button, Action action) {
  button.onClick.Add(this, [this, action] {
    ShowTips(false);
    if (action) action();
  });
}

void CommonTipsManager::SetTip(const std::string& tipStr, Action leftAction, Action rightAction,
                               const std::string& titleStr) {
  m_localize->SetTerm(tipStr);
  Answer(*LeftBtn, std::move(leftAction));
  Answer(*RightBtn, std::move(rightAction));
  if (!titleStr.empty()) TitleLocalize->SetTerm(titleStr);
}

void CommonTipsManager::SetButtonText(const std::string& leftBtnStr, const std::string& rightBtnStr) {
  LeftBtn->object->GetBelow<LocalizedText>(Inactive::Include)->SetTerm(leftBtnStr);
  RightBtn->object->GetBelow<LocalizedText>(Inactive::Include)->SetTerm(rightBtnStr);
}

void CommonTipsManager::WarnOf(const Ref<Button>& answer) {
  Paint(*answer, "UI/ButtonBigRed", Palette::Red);
  LetBackPress(answer == RightBtn ? LeftBtn : RightBtn);
}

void CommonTipsManager::LetBackPress(const Ref<Button>& answer) {
  RightBtn->object->Get<BackButton>()->targetClickObject = answer->object;
}

void CommonTipsManager::ShowTips(bool isShow) {
  m_tips->SetActive(isShow);
  if (!isShow) Reset();
  object->SetAsLastSibling();
}

void CommonTipsManager::Reset() {
  SetButtonText("CONTINUE", "CANCEL");
  Paint(*LeftBtn, "UI/ButtonBigGreen", Palette::Green);
  Paint(*RightBtn, "UI/ButtonBigBlue", Palette::Blue);
  LetBackPress(RightBtn);
  LeftBtn->onClick.Clear();
  RightBtn->onClick.Clear();
  TitleLocalize->SetTerm("Notice");
  CloseBtn->object->SetActive(false);
  Destroy(std::exchange(extraAttach, {}));
  m_localize->object->SetActive(true);
}

// ----- nothing in the game calls these

void CommonTipsManager::SetLocalizationParams(const std::string& paramsName, const std::string& paramsValue) {
  m_localize->SetParameter(paramsName, paramsValue);
}

void CommonTipsManager::ShowCloseBtn(Action action) {
  CloseBtn->SetListener(this, [this, action] {
    DelegateX::InvokeSafely(action);
    ShowTips(false);
  });
  CloseBtn->object->SetActive(true);
}

void CommonTipsManager::AttachExtraPanel(Object& gameObject) {
  m_localize->object->SetActive(false);
  extraAttach = &gameObject;
  gameObject.SetParent(m_tips.Get(), Place::KeepLocal);
  gameObject.SetLocalPosition({});
  gameObject.SetLocalScale(1);
}
