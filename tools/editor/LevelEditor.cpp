/*
 * Runs the editor's scene around one draft and its level number. OnStart ties the header, the
 * palette and the grid to the draft and then opens a level; painted cells go from the grid to the
 * palette, which is given the draft to change. Opening goes through LoadDataFromLocal, and saving
 * writes the draft's text under the open number. UpdateAll brings the number field, the header and
 * the grid back in line after either has changed.
 */
#include "tools/editor/LevelEditor.h"

#include <algorithm>

#include "economy/PropsJson.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "engine/ui/InputField.h"
#include "engine/ui/ScrollView.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/runtime/ApplicationManager.h"
#include "level/plan/LevelCheck.h"
#include "level/plan/LevelData.h"
#include "tools/editor/CreateLevel.h"
#include "tools/editor/EditorScrollView.h"
#include "tools/editor/LevelFolder.h"
#include "tools/editor/LevelHeader.h"
#include "tools/editor/LevelPalette.h"
#include "tools/editor/OpenFile.h"
#include "tools/editor/TestPlay.h"

void LevelEditor::OnStart() {
  Time::SetScale(1);
  palette->Build();
  header->Init(draft);
  header->targetChanged.Add(this, [this] { grid->UpdateGameField(); });
  header->orderChanged.Add(this, [this] { SaveLevel(false); });
  grid->Init(draft, [this](int col, int row) { palette->SetType(draft, col, row); });
  openFile->ShowFolder();
  int tested = TestPlay::End();
  // A number other than 0 means a return from a test play: that level is opened again, and
  // ShowGenerator will generate at once. Otherwise level 1 is opened.
  isLoaded_ = tested != 0;
  if (!LoadDataFromLocal(std::max(1, tested))) UpdateAll();
}

void LevelEditor::UpdateAll() {
  inputField->SetContent(levelNumber ? Str(levelNumber) : "");
  header->UpdateAll();
  grid->UpdateGameField();
}

// ----- from level to level

bool LevelEditor::LoadDataFromLocal(int currentLevel) {
  // Numbers below 1 are not looked up and count as levels without a text.
  std::optional<std::string> text = currentLevel > 0 ? LevelFolder::Read(currentLevel) : std::nullopt;
  std::string fault = text ? draft.ProcessGameDataFromString(*text) : "it has no text";
  if (fault.empty()) {
    // The exchange sets the new number and gives back the old one, so reloading the open level
    // keeps the place in the grid, while another level starts at the top.
    if (std::exchange(levelNumber, currentLevel) != currentLevel) grid->ScrollToTop();
    status->content = Str("Opened level ", currentLevel, ".");
  } else {
    status->content = Str("Level ", currentLevel, " can't be opened: ", fault, ".");
  }
  UpdateAll();
  return fault.empty();
}

void LevelEditor::LevelChanged(const std::string& text) {
  std::optional<int> number = ToNumber<int>(text);
  if (number && *number != levelNumber) LoadDataFromLocal(*number);
  // Also puts the open level's number back into the field when the text was no number or its level
  // could not be opened.
  UpdateAll();
}

void LevelEditor::LeftClick() { LoadDataFromLocal(std::max(1, levelNumber - 1)); }

void LevelEditor::Reload() { LoadDataFromLocal(std::max(1, levelNumber)); }

int LevelEditor::GetLastLevel() const {
  // Counts up from the open level while there are texts: with 3 open and 4 and 5 present, 6 is
  // missing and the answer is 5. Levels beyond a gap are not seen. If the open level itself has no
  // text yet, the answer is one below it, so AddLevel takes the same number again.
  int level = std::max(1, levelNumber);
  while (LevelFolder::Read(level)) ++level;
  return level - 1;
}

void LevelEditor::AddLevel() {
  // Set before ClearLevel, whose UpdateAll then shows the new number.
  levelNumber = GetLastLevel() + 1;
  ClearLevel();
  grid->ScrollToTop();
  status->content = Str("Level ", levelNumber, " is new, and not saved yet.");
}

void LevelEditor::ClearLevel() {
  // Only the grid is emptied; target, limits, stars and the other header values stay, so a level
  // from AddLevel starts with those of the one open before.
  draft.ClearGrid();
  UpdateAll();
}

// ----- saving and trying

bool LevelEditor::SaveLevel(bool force) {
  if (!force && !autoSave) return false;
  if (!levelNumber) {
    status->content = "No level is open: nothing was saved.";
    return false;
  }
  bool saved = LevelFolder::Write(levelNumber, draft.ToText());
  status->content = Str(saved ? "Saved " : "Could not write ", LevelFolder::PathOf(levelNumber));
  return saved;
}

void LevelEditor::TestLevel() {
  // Saving is forced here, whatever autoSave says, and a level that can't be written is not tried.
  if (!SaveLevel(true)) return;
  // Checked after saving, so an unfinished level is kept even though it can't be played; an empty
  // reason means that it can.
  std::string text = draft.ToText(), why = WhyLevelCantBePlayed(text);
  if (why.empty()) return TestPlay::Begin(levelNumber, text);
  status->content = Str("Saved, but it can't be played: ", why, ".");
}

void LevelEditor::ClearSummaries() {
  LevelData::ClearTemporaryLevelDataDict();
  status->content = "The game reads its levels' goals and difficulties anew.";
}

void LevelEditor::GiveResources() {
  constexpr int kCoins = 999999, kProps = 10;
  Preferences::Together together;
  Preferences::SetInt("Gems", kCoins);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::COIN_GAIN, kCoins});
  PropsJson::SaveData({kProps, kProps, kProps, kProps});
  status->content = Str("The player has ", kCoins, " coins and ", kProps, " of each prop.");
}

// ----- the two panels

void LevelEditor::ShowEditor() {
  createLevel->object->SetActive(false);
  editorObject->SetActive(true);
  palette->outPutPanel->GetAbove<ScrollView>()->SetVerticalPart(1);
  grid->ScrollToTop();
}

void LevelEditor::ShowGenerator() {
  editorObject->SetActive(false);
  createLevel->Show();
  // Reading the flag also clears it, so only the first showing after a test play generates by
  // itself. Show must come first, as it gives the view the draft that Generate redraws.
  if (std::exchange(isLoaded_, false)) createLevel->Generate();
}

void LevelEditor::Leave() { ApplicationManager::LoadScene("map"); }
