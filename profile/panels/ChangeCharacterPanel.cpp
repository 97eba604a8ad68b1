#include "profile/panels/ChangeCharacterPanel.h"

#include <algorithm>
#include <numeric>

#include "content/FirebaseRecordManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "engine/store/Preferences.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/around/VidirAimControl.h"
#include "profile/Wardrobe.h"
#include "profile/panels/ChangeCharacterFit.h"
#include "profile/panels/ChangeClothePanel.h"
#include "profile/panels/CharacterBtn.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Orbis::Config::CharacterTemplateManager;

constexpr int kFigureOrder = 109;
constexpr double kFigureSize = 1.824;
constexpr double kSlideSeconds = 0.5, kGuideAfter = 0.5;

// His own come first, those that nobody can have yet come last.
int PlaceInStrip(const CharacterJsonData& row) {
  return Wardrobe::Owns(TotalItemType(row.ID)) ? 0 : Wardrobe::AccessTerm(row) != "Profile_YetToCome" ? 1 : 2;
}

}  // namespace

void ChangeCharacterPanel::OnEnable() {
  Preferences::SetInt("SkinPanelShowed", Preferences::GetInt("SkinPanelShowed") + 1);
  needRecord = -1;
  ArrangeSlots();
  if (!std::exchange(lockChange, false)) {
    std::string_view name = *VidirAimControl::nowCharacterName;
    OnTargetClick(CharacterTemplateManager::Instance().GetNowCharacter(name).ID - Wardrobe::CharacterStartFlag);
    // Once the strip is laid out.
    CoroutineManager::StartFrameDelayedCoroutine(this, [this] { characterContent->Show(*slotPool[showFlag]->object); });
  }
  Preferences::SetInt(Wardrobe::kCharacterReminder, Wardrobe::kSeen);
  if (Preferences::GetInt(ChangeClothePanel::kFirstCharacterGuide) == 1)
    CallAfter("guide", kGuideAfter, [this] { ShowGuide(); });
}

void ChangeCharacterPanel::OnDisable() {
  CancelCall("guide");
  if (needRecord < 0) return;
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Skin_Change,
                                           {"SkinId", needRecord + Wardrobe::CharacterStartFlag});
}

void ChangeCharacterPanel::ArrangeSlots() {
  if (characterDatas.empty()) characterDatas = Wardrobe::Characters();
  FillSlots(slotPool, *outputPanel->Child(0), characterDatas.size());
  arrFlagList.resize(slotPool.size());
  std::iota(arrFlagList.begin(), arrFlagList.end(), 0);
  std::ranges::stable_sort(arrFlagList, {}, [this](int index) { return PlaceInStrip(characterDatas[index]); });
  for (int index : arrFlagList) {
    ExtraExtendItemSlot& slot = *slotPool[index];
    slot.object->SetAsLastSibling();
    CharacterTemplateManager::Instance().SetSpriteToTargetImage(index, *slot.TryGetUI<Image>("newCharacter"));
    slot.object->Get<Button>()->SetListener(this, [this, index] { OnTargetClick(index); });
    slot.object->Get<CharacterBtn>()->copyFlag = index;
    ShowOwnership(slot, Wardrobe::IsCharacterAble(index), Wardrobe::SeenKey(characterDatas[index]));
  }
}

void ChangeCharacterPanel::OnTargetClick(int index) {
  const CharacterJsonData& row = characterDatas.at(index);
  slotPool[showFlag]->object->Get<CharacterBtn>()->UnClickChooseOrRelease(false);
  showFlag = index;
  slotPool[showFlag]->object->Get<CharacterBtn>()->UnClickChooseOrRelease(true);
  SetBtn();
  describeTitle->SetTerm(Str("CharacterName_", index + 1));
  describeText->SetTerm(Wardrobe::AccessTerm(row));
  MarkOnly(slotPool, *slotPool[index], "borderSelect");
  targetSlot->FitTargetCharacter(row.CharacterName, kFigureOrder, kFigureSize);
  if (Wardrobe::IsCharacterAble(index)) {
    Choose(index);
  } else {
    ChangeButtonTurnTo(row.ID);
  }
}

void ChangeCharacterPanel::Choose(int index) {
  changeButton->object->SetActive(false);
  MarkOnly(slotPool, *slotPool[index], "select");
  SetActive(slotPool[index]->TryGetUI("new"), false);
  if (*VidirAimControl::nowCharacterName == characterDatas[index].CharacterName) return;
  Wardrobe::SetTargetCharacter(characterDatas[index].ID);
  needRecord = index;
}

// ----- the arrows

int ChangeCharacterPanel::GetNextFlag(int index, bool moveRight) const {
  auto place = std::ranges::find(arrFlagList, index);
  if (place == arrFlagList.end()) return kNotListed;
  if (moveRight) return place + 1 == arrFlagList.end() ? kPastTheEnd : place[1];
  return place == arrFlagList.begin() ? kBeforeTheStart : place[-1];
}

void ChangeCharacterPanel::SetBtn() {
  leftArr->object->SetActive(GetNextFlag(showFlag, false) >= 0);
  rightArr->object->SetActive(GetNextFlag(showFlag, true) >= 0);
}

void ChangeCharacterPanel::Step(bool moveRight) {
  int next = GetNextFlag(showFlag, moveRight);
  if (next < 0) return;
  OnTargetClick(next);
  characterContent->Show(*slotPool[next]->object, kSlideSeconds);
}

// ----- the way to one that is locked

void ChangeCharacterPanel::ChangeButtonTurnTo(int characterId) {
  std::function<void()> way = Wardrobe::wayTo(characterId);
  changeButton->object->SetActive(bool(way));
  changeButton->SetListener(this, [this, way] { GoOnTheMap(way); });
}

void ChangeCharacterPanel::GoOnTheMap(const std::function<void()>& action) {
  constexpr int kMap = SortingBarSlotPanel::kMap;
  Panels::CloseAll();  // also what the wardrobe was opened from
  if (SortingBarSlotPanel::IsInView(kMap)) return action();
  SortingBarSlotPanel::SetMoveCompleteAction(kMap, action);
  SortingBarSlotPanel::Instance()->OnClick(kMap, true);
}

void ChangeCharacterPanel::ShowGuide() {
  MenuHub::PointAt(targetTutorialImage.Get(), "CharacterGuide_2", {.isRect = true, .letsTouchesThrough = true},
                   [] { Preferences::SetInt(ChangeClothePanel::kFirstCharacterGuide, 2); });
}
