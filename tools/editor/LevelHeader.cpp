/*
 * Carries values between a level draft and the widgets that show them. Init ties the two together
 * and must come first, since the rest works through the draft it is given. Most handlers write to
 * the draft and then show all of it anew, which also overwrites refused or corrected input.
 * Changes of target and order are passed on as signals.
 */
#include "tools/editor/LevelHeader.h"

#include <algorithm>

#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "tools/editor/Dropdown.h"
#include "tools/editor/EditorSlot.h"
#include "tools/editor/LevelDraft.h"

namespace {

constexpr int kFewestColors = 3, kMostColors = 6;
constexpr int kStarStep = 10;  // by which a star's score is put above the one before

// Child i must belong to flag i. MakeSwitches sees to that by adding one slot for each flag, in
// order, to a parent that has to be empty before. A flag other than 1 asks for picture -1.
void ShowSwitches(const Object& parent, BallSpriteType type, std::span<const int> flags) {
  for (int i = 0; i < std::ssize(flags); ++i)
    parent.Child(i)->Get<EditorSlot>()->Show(LeveLEditorSpriteData::GetSprite(type, flags[i] == 1 ? i : -1));
}

}  // namespace

void LevelHeader::Init(LevelDraft& draft) {
  draft_ = &draft;
  MakeSwitches(outPutPowerup.Get(), "Powerup ", draft.powerups);
  MakeSwitches(outPutRandomColor.Get(), "RandomColor ", draft.RandomColor);
}

void LevelHeader::MakeSwitches(Object* parent, const char* name, std::span<int> flags) {
  // The button keeps a reference to the flag itself, so the draft must neither move nor die while
  // the slots exist.
  for (int& flag : flags) EditorSlot::Make(parent, Str(name, parent->ChildCount()), [this, &flag] { Switch(flag); });
}

void LevelHeader::UpdateAll() {
  const LevelDraft& draft = *draft_;
  mode->Show(static_cast<int>(draft.target));
  difficult->Show(static_cast<int>(draft.levelDifficult));
  limitInput->SetContent(Str(draft.limit));
  // ScrollbarValueChanged calls UpdateAll, so a slider that reported this change would lead
  // straight back here.
  scrollbar->SetQuietly(draft.colorLimit);
  scrollbarInput->SetContent(Str(draft.colorLimit));
  star1Input->SetContent(draft.stars[0]);
  star2Input->SetContent(draft.stars[1]);
  star3Input->SetContent(draft.stars[2]);
  orderInput->SetContent(draft.orderColor);
  ShowSwitches(*outPutPowerup, BallSpriteType::PropSprite, draft.powerups);
  ShowSwitches(*outPutRandomColor, BallSpriteType::RandomColor, draft.RandomColor);
  energySuppleButton->Show(draft.isOpenEngrgy == 1 ? EngrgySupple : Asset<Sprite>());
  energySuppleFlag->content = draft.isOpenEngrgy == 1 ? "Open" : "Close";
}

void LevelHeader::Switch(int& flag) {
  // 0 becomes 1, and everything else becomes 0.
  flag = flag == 0;
  UpdateAll();
}

void LevelHeader::SwitchEnergy() { Switch(draft_->isOpenEngrgy); }

void LevelHeader::TargetChanged(int index) {
  // The index is cast as it is, so the dropdown's entries must stand in the order of the enum's
  // values.
  draft_->target = static_cast<TargetType>(index);
  targetChanged.Raise();
}

void LevelHeader::DifficultChanged(int index) { draft_->levelDifficult = static_cast<LevelDifficult>(index); }

void LevelHeader::LimitChanged(const std::string& text) {
  // Text that isn't a number brings back the limit of a fresh draft, not the one before.
  draft_->limit = ToNumber<int>(text).value_or(LevelDraft().limit);
  UpdateAll();
}

void LevelHeader::ScrollbarValueChanged(int colors) {
  // 9 colours become 6, and 1 becomes 3.
  draft_->colorLimit = std::clamp(colors, kFewestColors, kMostColors);
  UpdateAll();
}

void LevelHeader::ScrollbarInputEndEdit(const std::string& text) {
  ScrollbarValueChanged(ToNumber<int>(text).value_or(kFewestColors));
}

void LevelHeader::StarOnValueChanged(const std::string&) {
  auto first = ToNumber<int64_t>(star1Input->content), second = ToNumber<int64_t>(star2Input->content),
       third = ToNumber<int64_t>(star3Input->content);
  // One empty field is enough to reset all three scores to those of a fresh draft. A field with
  // text that isn't a number changes nothing, and UpdateAll puts the old scores back.
  if (star1Input->content.empty() || star2Input->content.empty() || star3Input->content.empty()) {
    draft_->stars = LevelDraft().stars;
  } else if (first && second && third) {
    // Goes from first to third, because each bound depends on the score just corrected: -5, 3, 3
    // becomes 10, 20, 30.
    if (*first < 0) first = kStarStep;
    if (*second <= *first) second = *first + kStarStep;
    if (*third <= *second) third = *second + kStarStep;
    draft_->stars = {Str(*first), Str(*second), Str(*third)};
  }
  UpdateAll();
}

void LevelHeader::OrderColorChanged(const std::string& text) {
  bool isOrder = text.empty() || std::string_view("rgbyp").find(text.back()) != std::string_view::npos;
  // Text equal to the draft's raises no signal, so listeners hear of real changes only.
  if (isOrder && text != draft_->orderColor) {
    draft_->orderColor = text;
    orderChanged.Raise();
  }
  UpdateAll();
}
