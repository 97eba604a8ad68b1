/*
 * Drives the generator's panel. Sliders and seed controls write into one shared settings object,
 * and Generate turns those settings into a draft, draws it, writes it as a level and stores the
 * settings. ShowSettings then rewrites the texts and badges from the settings, so these hold the
 * truth and the widgets only mirror it. Show has to come before Generate, because the first
 * showing fills the panel and ties the view to the draft.
 */
#include "tools/editor/CreateLevel.h"

#include <algorithm>
#include <climits>
#include <cmath>
#include <cstdio>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/text/Text.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "tools/editor/EditorScrollView.h"
#include "tools/editor/EditorSlot.h"
#include "tools/editor/LevelFolder.h"
#include "tools/editor/WindowsEditorObject.h"

namespace {

constexpr float kRowSpan = 20;  // between the fewest and the most rows

StaticObject<WindowsEditorObject> settings;

std::string WithTwoDecimals(float percent) {
  // snprintf cuts off what does not fit in the buffer; 33.333 becomes 33.33%.
  char text[16];
  std::snprintf(text, sizeof text, "%.2f%%", percent);
  return text;
}

}  // namespace

void CreateLevel::Show() {
  object->SetActive(true);
  // No units yet means that the panel was never filled; filling it twice would double the units
  // and their handlers.
  if (allBasicBalls->ChildCount() == 0) Build();
  for (ScrollView* view : object->GetAllBelow<ScrollView>()) view->SetVerticalPart(1);
}

void CreateLevel::Build() {
  // The stored text is read only when no settings exist yet, so a later panel keeps the values
  // already in memory.
  if (!settings.Exists()) settings->GetText();
  // Set quietly because SetParams reads all four sliders together: a change reported halfway would
  // put the unfilled sliders' values into the settings.
  blockProbSlider->SetQuietly(settings->BlankProbNum);
  symmetryValueSlider->SetQuietly(settings->SymmetryValue);
  rowRangeBar->SetQuietly(settings->RowRange[0]);
  attachItemsProbSlider->SetQuietly(settings->AttachProbNum);
  ShowItems(BallSpriteType::BasicSprite, allBasicBalls.Get());
  ShowItems(BallSpriteType::AttachSprite, attachmentSet.Get());
  // The view keeps a pointer to level_, so Generate can assign a new draft to it and needs only a
  // redraw.
  gameMiddleView->Init(level_);
  ShowSettings();
}

void CreateLevel::ShowItems(BallSpriteType type, Object* units) {
  for (auto [kind, weight] : settings->chooseBallDict[type]) {
    Object* unit = Instantiate(Assets::Load<Template>("Editor/Weight"), units);
    unit->name = Str(type == BallSpriteType::BasicSprite ? "ItemWeight " : "AttachmentWeight ", kind);
    unit->Find("Kind")->Get<EditorSlot>()->Show(LeveLEditorSpriteData::GetSprite(type, kind));
    Slider* slider = unit->GetBelow<Slider>();
    Text* number = unit->Find("Number")->Get<Text>();
    slider->SetQuietly(weight);
    number->content = Str(weight, "%");
    // The handler holds copies of the type, the kind and the pointers, since the loop's variables
    // are gone when it runs. It rounds, so 12.6 is shown and stored as 13.
    slider->onChange.Add(this, [=, this, kind = kind](double value) {
      number->content = Str(std::lround(value), "%");
      settings->chooseBallDict[type][kind] = static_cast<int>(std::lround(value));
      ShowSettings();
    });
    // Goes through SetValue and not SetQuietly, so that the handler above stores the new weight.
    unit->Find("Plus")->Get<Button>()->SetListener([slider] { slider->SetValue(slider->value + 1); });
    unit->Find("Minus")->Get<Button>()->SetListener([slider] { slider->SetValue(slider->value - 1); });
  }
}

// Makes the badges anew each time. The old ones must go at once, as the loop takes the first child
// until there is none. Kinds with a chance of zero get no badge.
void CreateLevel::UpdateUsedItems(BallSpriteType type, Object* badges) {
  while (Object* old = badges->Child(0)) DestroyNow(old);
  for (auto [kind, chance] : settings->DisplayBallProbText(type)) {
    if (chance == 0) continue;
    EditorSlot& badge = EditorSlot::Make(badges, Str("Used ", kind));
    badge.Show(LeveLEditorSpriteData::GetSprite(type, kind));
    badge.caption->content = WithTwoDecimals(chance);
  }
}

void CreateLevel::ShowSettings() {
  randomSeedInput->SetContent(Str(settings->RandomSeed));
  randomSeedText->content = Str("随机种子：", settings->RandomSeed);        // "seed"
  blockProbText->content = Str("空白概率：", settings->BlankProbNum, "%");  // "share of empty cells"
  blockProbNumber->content = Str(settings->BlankProbNum, "%");
  symmetryValue->content = Str(settings->SymmetryValue, "%");
  rowRangeNumber->content = Str(static_cast<int>(settings->RowRange[0]), "-", static_cast<int>(settings->RowRange[1]));
  attachItemProbNumber->content = Str(settings->AttachProbNum, "%");
  curRowsText->content = Str("当前行数：", settings->CurTotalRowNum);  // "rows"
  UpdateUsedItems(BallSpriteType::BasicSprite, usedBasicBalls.Get());
  UpdateUsedItems(BallSpriteType::AttachSprite, usedAttachItems.Get());
}

void CreateLevel::SetParams() {
  settings->BlankProbNum = static_cast<int>(blockProbSlider->value);
  settings->SymmetryValue = static_cast<int>(symmetryValueSlider->value);
  // Only the lower end has a slider: at 30 the range becomes 30 to 50.
  settings->RowRange = {rowRangeBar->value, rowRangeBar->value + kRowSpan};
  settings->AttachProbNum = static_cast<int>(attachItemsProbSlider->value);
  ShowSettings();
}

void CreateLevel::ClearChoice() {
  for (Object* units : {allBasicBalls.Get(), attachmentSet.Get()}) {
    // The settings are not touched here; they follow through the change handler of each slider.
    for (Slider* slider : units->GetAllBelow<Slider>()) slider->SetValue(0);
  }
}

void CreateLevel::Generate() {
  level_ = settings->CreateLevelMap();
  gameMiddleView->UpdateGameField();
  // Comes after the level is made, so that whatever the making changed in the settings is shown
  // too.
  ShowSettings();
  LogInfo("SaveMap start");
  bool saved = LevelFolder::Write(StartLevelNum, level_.ToText());
  status->content = Str(saved ? "Saved " : "Could not write ", LevelFolder::PathOf(StartLevelNum));
  // Stored even when the level could not be written.
  settings->SaveText();
}

void CreateLevel::LeftSeedButtonClick() {
  // The bound is taken before subtracting: 8 gives 7, while 0 and anything below it give 0.
  settings->RandomSeed = std::max(1, settings->RandomSeed) - 1;
  Generate();
}

void CreateLevel::RightSeedButtonClick() {
  // The bound is taken before adding, since INT_MAX + 1 would overflow; INT_MAX stays as it is.
  settings->RandomSeed = std::min(INT_MAX - 1, settings->RandomSeed) + 1;
  Generate();
}

void CreateLevel::RandomSeedEndEdit(const std::string& text) {
  std::optional<int> seed = ToNumber<int>(text);
  // Text that is no number leaves the seed alone, and ShowSettings puts the old one back into the
  // field.
  if (!seed) return ShowSettings();
  settings->RandomSeed = *seed;
  Generate();
}
