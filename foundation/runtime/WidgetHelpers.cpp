/*
 * Helpers for buttons, child objects and texts. The ways of filling a grid meet in FillGrid, which
 * is handed a function that adds one child and so needs to know nothing of samples or templates.
 */
#include "foundation/runtime/WidgetHelpers.h"

#include <stdexcept>

#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "engine/text/Localization.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/Text.h"
#include "engine/text/TextEffect.h"
#include "engine/ui/Button.h"
#include "engine/ui/Pointers.h"
#include "foundation/data/DateTimeHelper.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/runtime/CoroutineManager.h"

namespace {

std::function<void()> OrNothing(std::function<void()> callBack) {
  // An empty callback becomes one that does nothing, so passing none still replaces the earlier
  // listeners.
  return callBack ? std::move(callBack) : [] {};
}

}  // namespace

void GameUtils::SetBtnEvent(Button* button, std::function<void()> callBack) {
  if (button) button->SetListener(OrNothing(std::move(callBack)));
}

void GameUtils::SetBtnEvent(Button* button, const Referable* owner, std::function<void()> callBack) {
  if (button) button->SetListener(owner, OrNothing(std::move(callBack)));
}

void GameUtils::SetChildActive(Object& parent, bool isActive, std::string_view exclusiveName) {
  // Walks a copy, since switching a child can run code that changes the list of children.
  for (Object* child : std::vector(parent.Children())) {
    bool isExclusive = child->name.find(exclusiveName) != std::string::npos;
    // With isActive true, a child whose name contains the text gets true != true, so it is hidden,
    // and the others are shown. An empty text is found in every name, so all children get the
    // opposite.
    child->SetActive(isActive != isExclusive);
  }
}

void GameUtils::SetChildActive(Object& parent, int flag) {
  int index = 0;
  // A flag that matches no place, such as -1, hides all children.
  for (Object* child : std::vector(parent.Children())) child->SetActive(index++ == flag);
}

void GameUtils::SetChildsActive(Object& parent, bool isActive) {
  for (Object* child : std::vector(parent.Children())) child->SetActive(isActive);
}

void GameUtils::RemoveForTemp(Object& target, double toX, double toY) {
  target.SetLocalPosition({10000, 10000});
  CoroutineManager::StartFrameDelayedCoroutine([target = Ref(target), toX, toY] {
    // The target may be destroyed during the frame, so it is held by a reference and tested first.
    if (target) target->SetLocalPosition({toX, toY});
  });
}

void GameUtils::ChangeTextOutline(Text& text, ::Color color) {
  for (TextEffect* effect : text.object->GetAll<TextEffect>()) effect->color = color;
}

namespace {

void FillGrid(Object* parent, int count, const std::function<void()>& addOne, const GameUtils::GridBinder& binder) {
  if (!parent) throw std::invalid_argument("parent is null");
  while (parent->ChildCount() < count) addOne();
  // Activation and binders may add or destroy children, so the walk goes over references taken
  // beforehand: destroyed ones are skipped, and ones added meanwhile are not bound.
  std::vector<Ref<Object>> children(parent->Children().begin(), parent->Children().end());
  for (int i = 0; i < static_cast<int>(children.size()); ++i) {
    if (!children[i]) continue;
    children[i]->SetActive(i < count);
    if (i < count && binder) binder(i, *children[i]);
  }
}

}  // namespace

void GameUtils::AddChild(Object* parent, Object* sample, int count, const GridBinder& binder) {
  auto addOne = [&] {
    // Tested only when a child has to be made, so a null sample passes while there are enough
    // children.
    if (!sample) throw std::invalid_argument("sample is null");
    Object* child = Instantiate(sample, parent);
    child->SetLocalScale(1);
    child->SetLocalPosition({});
  };
  FillGrid(parent, count, addOne, binder);
}

void GameUtils::AddChild(Object* parent, const std::string& sampleName, int count, const GridBinder& binder) {
  auto addOne = [&] {
    if (sampleName.empty()) throw std::invalid_argument("sampleName is null");
    auto sample = Assets::Load<Template>(sampleName);
    if (!sample) throw std::invalid_argument("sample is null");
    Instantiate(sample, parent);
  };
  FillGrid(parent, count, addOne, binder);
}

void GameUtils::FillGameObjectWithFirstChild(Object* parent, int count, const GridBinder& binder) {
  if (!parent) throw std::invalid_argument("UIGrid is null");
  if (!parent->Child(0)) throw std::invalid_argument("child is null");
  // The sample is also entry 0: one child and a count of 3 make two copies. With a count of 0 it
  // is hidden but remains as the sample for the next fill.
  AddChild(parent, parent->Child(0), count, binder);
}

// ----- nothing in the game calls these

void GameUtils::SetEventSystem(bool isEnable) { Pointers::SetEnabled(isEnable); }

std::string GameUtils::CaculateLeftTimeStr(TimeSpan span) {
  int days = span.Days();
  // From one day on only the days are shown and the hours are dropped.
  if (days < 1) return DateTimeHelper::TimeFormatHourMinuteSecond(span);
  const std::string& language = Localization::Current();
  return ToScreenOrder(language == "Persian" ? Str(days, " روز") : GameStrings::DeclinedDays(days, language));
}
