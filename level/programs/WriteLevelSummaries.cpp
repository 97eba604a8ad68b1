// Writes what the map and the menus ask of levels that aren't played, read from the levels' texts by the game's own
// reader: WriteLevelSummaries OUTPUT.json. A text that can't be read fails the build.
#include <iostream>

#include "engine/app/App.h"
#include "engine/assets/Assets.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/store/Files.h"
#include "foundation/data/SerializeTools.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "program/Subsystems.h"

int main(int count, char** arguments) {
  if (count != 2) return std::cerr << "usage: WriteLevelSummaries OUTPUT.json\n", 2;
  RegisterAll();
  App::Start({.scene = "Null", .window = false});
  Scenes::Step();

  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  std::map<int, TemporaryLevelData> summaries;
  int wrong = 0;
  for (const std::string& file : Assets::AllFiles()) {
    std::string name = file.substr(0, file.rfind('.'));
    std::optional<int> level = name.starts_with("level:") ? ToNumber<int>(name.substr(6)) : std::nullopt;
    if (!level) continue;
    LevelTextResult read =
        ReadLevelText(Assets::Load<TextAsset>(name)->text, catalogue.ItemCount(), catalogue.AttachmentCount());
    if (read.error.empty()) {
      summaries[*level] = LevelData::Summarize(read.level);
    } else {
      std::cerr << "data/bundles/level/" << *level << ".txt: " << read.error << "\n";
      ++wrong;
    }
  }
  if (!Files::Write(arguments[1], SerializeTools::DicToJson(summaries))) return 1;
  return wrong > 0;
}
