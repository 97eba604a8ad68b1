// The common question with two answers.
//
//   CommonTipsManager& tips = *CommonTipsManager::instance();
//   tips.SetTip("CastleBattle_InGameQuitTip", quit, nullptr, "CastleBattle_QuitConfirm");
//   tips.ShowTips(true);
//
// Either answer hides it, and it forgets all that was set. The back key gives the right one, or the left one where the
// right one is red: it never loses anything.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Static.h"
#include "engine/objects/Object.h"

class Button;
class LocalizedText;

class CommonTipsManager : public Component {
 public:
  using Action = std::function<void()>;

  Ref<LocalizedText> m_localize, TitleLocalize;
  Ref<Button> LeftBtn, RightBtn, CloseBtn;
  Ref<Object> m_tips;  // all that is seen
  FIELDS(CommonTipsManager, m_localize, TitleLocalize, LeftBtn, RightBtn, CloseBtn, m_tips)

  static CommonTipsManager* instance();  // the scene's, made at its first use

  // Texts are terms. Without a title it is a "Notice".
  virtual void SetTip(const std::string& tipStr, Action leftAction, Action rightAction = nullptr,
                      const std::string& titleStr = "");
  void SetButtonText(const std::string& leftBtnStr, const std::string& rightBtnStr);
  void WarnOf(const Ref<Button>& answer);  // red, for what can't be taken back
  void ShowTips(bool isShow);

  void Wake() override;

  // Nothing in the game calls these.
  void SetLocalizationParams(const std::string& paramsName, const std::string& paramsValue);
  void ShowCloseBtn(Action action);
  void AttachExtraPanel(Object& gameObject);  // in place of the message; destroyed when the dialog hides

 private:
  void Answer(Button& button, Action action);
  void LetBackPress(const Ref<Button>& answer);
  void Reset();

  static inline Static<Ref<CommonTipsManager>> manager;
  Ref<Object> extraAttach;
};
