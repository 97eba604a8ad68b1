#include "ui/kit/items/ModuleItemSlotPanel.h"

#include <algorithm>

#include "economy/RewardManager.h"
#include "engine/draw/Camera.h"
#include "engine/objects/Template.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Mirror.h"
#include "engine/ui/UIRect.h"
#include "foundation/plain/GameStrings.h"
#include "foundation/runtime/CoroutineManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/SpriteManager.h"

namespace {

constexpr double kStepPause = 0.4, kStepSeconds = 0.2, kAlmostFull = 0.97;

double Part(int from, int to) { return to > 0 ? static_cast<double>(from) / to : 0; }

}  // namespace

void ModuleItemSlotPanel::BeginFill() {
  SetActive(originItemSlot, false);
  for (const ItemMatch& match : itemMatchs) SetActive(match.matchOriginSlot, false);
  flag = 0;
  hasFilled = true;
}

ItemSlot& ModuleItemSlotPanel::TakeSlot(TotalItemType type, const std::string& text) {
  Object* taken = ExistInItemMatchs(type);
  if (!taken) {
    if (flag == normalItemSlots.size()) {
      Object* parent = outPutPanel ? outPutPanel.Get() : originItemSlot->Parent();
      normalItemSlots.emplace_back(Instantiate(originItemSlot.Get(), parent)->Get<ItemSlot>());
    }
    taken = normalItemSlots[flag++]->object;
  }
  ItemSlot& slot = *Ref(taken->Get<ItemSlot>());
  slot.SetInfinity(ItemPackage::IsTotalItemTypeInfinity(type));
  slot.SetText(text);
  taken->SetActive(true);
  return slot;
}

void ModuleItemSlotPanel::EndFill() {
  for (size_t i = flag; i < normalItemSlots.size(); ++i) normalItemSlots[i]->object->SetActive(false);
  ResetLayout();
}

void ModuleItemSlotPanel::InitItemSlotPanel(const ItemPackage& data) {
  BeginFill();
  std::vector<Object*> matched;
  for (const auto& [type, text] : RewardManager::GetUseTypeNameDic(data)) {
    ItemSlot& slot = TakeSlot(type, text);
    bool isMatched = ExistInItemMatchs(type);
    if (!isMatched || isMatchedUseOuter) slot.SetImageCanBeHeadIcon(type);
    if (isMatched && matchedLast) matched.push_back(slot.object);
  }
  for (Object* slot : matched) slot->SetAsLastSibling();
  EndFill();
}

void ModuleItemSlotPanel::InitItemSlotPanel(const ItemPackage& data, bool isNativeSize) {
  BeginFill();
  for (auto [type, num] : data.GetItems()) {
    Ref<ItemSlot> slot = TakeSlot(type, GetTextString(type, num));
    if (ExistInItemMatchs(type)) continue;
    SpriteManager::Instance()->GetSpriteByTotalItemTypeFromABAsync(type, [=](Asset<Sprite> icon) {
      if (slot) slot->SetImageAndSetSize(icon, isNativeSize);
    });
  }
  EndFill();
}

void ModuleItemSlotPanel::InitItemSlotPanel(int ChestID) {
  BeginFill();
  SpriteManager::GetChestSpriteByIDAsync(ChestID, TakeSlot(TotalItemType::GiftBox, "x1").ImageSetter());
  EndFill();
}

std::string ModuleItemSlotPanel::GetTextString(TotalItemType type, int value) {
  return GameStrings::ToSlotString(type, true, value);
}

void ModuleItemSlotPanel::ShowForAWhile(const ItemPackage& data, double seconds) {
  InitItemSlotPanel(RewardManager::AsPaidNow(data));
  object->SetActive(true);
  CallAfter("hide", seconds, [this] { object->SetActive(false); });
  tapAnywhere.Stop();
  tapAnywhere = StartRoutine(HideAfterTap());
}

void ModuleItemSlotPanel::ShowBeside(const ItemPackage& data, const Object& target, Vec3 delta, double seconds) {
  ShowForAWhile(data, seconds);
  Layout::RebuildNow(object);
  UIRect& bubble = *UIRect::Of(object);
  if (outPutPanel) bubble.SetSize(UIRect::Of(outPutPanel.Get())->Size());
  bool isTurned = Mirror::Covers(object->Parent());
  if (isTurned) delta.x = -delta.x;
  object->SetPosition(target.Position() + delta);
  Rect seen = Ref(Canvas::Above(object)->DrawnBy())->WorldRect(), own = bubble.LocalRect();
  Vec2 low = object->Parent()->ToLocal({seen.x, seen.y}), high = object->Parent()->ToLocal({seen.Right(), seen.Top()});
  if (isTurned) std::swap(low.x, high.x);
  Vec3 place = object->LocalPosition();
  place.x = std::max(low.x - own.x, std::min(place.x, high.x - own.Right()));
  place.y = std::max(low.y - own.y, std::min(place.y, high.y - own.Top()));
  object->SetLocalPosition(place);
}

// As the finger leaves: a tap on what has opened it may show it anew.
Routine ModuleItemSlotPanel::HideAfterTap() {
  co_await Until(&Input::PointerReleased);
  object->SetActive(false);
}

void ModuleItemSlotPanel::InitAllSoltComplete(bool isComplete) {
  if (!hasFilled) return;
  for (const Ref<ItemSlot>& slot : normalItemSlots) slot->SetComplete(isComplete);
  for (const ItemMatch& match : itemMatchs) {
    if (match.matchOriginSlot) match.matchOriginSlot->Get<ItemSlot>()->SetComplete(isComplete);
  }
}

void ModuleItemSlotPanel::SetExtraTextReplace(int order, const std::string& textString) {
  normalItemSlots.at(order)->rewardText->content = textString;
}

// ----- with a bar

void FillAbleItemSlotPanel::ShowFill(double part) {
  fillImage->fillAmount = static_cast<float>(Clamp01(part));
  middle->SetPosition(Blend(left->Position(), right->Position(), part));
}

void FillAbleItemSlotPanel::FillBarImmediate(int from, int to) {
  fillText->content = Str(from, "/", to);
  fillBarEffect->SetActive(false);
  ShowFill(Part(from, to));
}

void FillAbleItemSlotPanel::BarFill(Ref<Object> go, int from, int to, std::function<void()> fillAction,
                                    std::function<void()> completeAction) {
  FillBarImmediate(from, to);
  fillBarEffect->SetActive(true);
  CoroutineManager::StartDelayedCoroutine(this, kStepPause, [=, this] {
    fillText->content = Str(from + 1, "/", to);
    ValueTo(this, Part(from, to), Part(from + 1, to), kStepSeconds, [this](double part) {
      ShowFill(part);
      if (part > kAlmostFull) fillBarEffect->SetActive(false);
    }).SetEase(Ease::Linear);
    bool isLast = from + 1 == to;
    if (isLast) SetActive(go, true);
    CoroutineManager::StartDelayedCoroutine(kStepPause, isLast ? completeAction : fillAction);
  });
}
