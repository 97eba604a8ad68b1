#include "level/around/lessons/LevelTutorials.h"

#include <algorithm>
#include <map>

#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/objects/Template.h"
#include "engine/text/Localization.h"
#include "level/board/Square.h"
#include "level/board/creatorBall.h"
#include "level/plan/FirstLevels.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelText.h"
#include "level/turn/mainscript.h"

namespace {

constexpr const char* kName = "LevelTutorials";

using Places = std::vector<int> LevelTutorial::*;

void Report(ContentProblems& problems, int level, std::string found, std::string expected) {
  problems.push_back({Str("resources/", kName), Str("level ", level), std::move(found), std::move(expected)});
}

void CheckKinds(const LevelTutorials& table, const std::map<int, int>& firstLevels, Places places, const char* list,
                ContentProblems& problems) {
  for (auto [place, level] : firstLevels) {
    auto explains = [&, place = place, level = level](const LevelTutorial& row) {
      return row.level <= level && row.kind == LevelTutorial::Kind::Lesson && std::ranges::count(row.*places, place);
    };
    if (std::ranges::none_of(table.rows, explains)) {
      Report(problems, level, Str(list, " ", place, " without a word"), "a row for it where it is first met");
    }
  }
}

void CheckRow(const LevelTutorial& row, ContentProblems& problems) {
  for (const std::string& term : {row.title, row.term, row.hint}) {
    if (!term.empty() && !Localization::HasTerm(term)) Report(problems, row.level, term, "a known term");
  }
  if (!row.IsAboutBubbles()) {
    if (!row.scene && row.kind != LevelTutorial::Kind::Bounce) Report(problems, row.level, row.term, "a picture");
    return;
  }
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  LevelText text =
      ReadLevelText(LevelData::GetLevelstring(row.level), catalogue.ItemCount(), catalogue.AttachmentCount()).level;
  if (std::ranges::find_first_of(text.map, row.items) == text.map.end() &&
      std::ranges::find_first_of(text.attachMap, row.attachments) == text.attachMap.end()) {
    Report(problems, row.level, row.term, "its bubble in that level");
  }
}

}  // namespace

Square* LevelTutorial::FindCell() const {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  Square* lowest = nullptr;
  auto look = [&](const ItemKindRef& item, const AttachmentKindRef& attachment) {
    bool isGhost = item && item->itemType == ItemTypes::ghost;  // which is no bubble
    Square* cell = isGhost ? creatorBall::Instance()->ghostSquare.Get()
                           : mainscript::Instance()->FindItemKindSquareFromBottom(item, attachment, attachedObject);
    if (cell && (!lowest || cell->row > lowest->row)) lowest = cell;
  };
  for (int item : items) look(catalogue.Item(item), nullptr);
  for (int attachment : attachments) look(nullptr, attachedObject.empty() ? catalogue.Attachment(attachment) : nullptr);
  return lowest;
}

std::vector<LevelTutorial> LevelTutorials::Of(int level) {
  std::vector<LevelTutorial> own;
  if (auto table = Assets::LoadRecord<LevelTutorials>(kName)) own = table->value.rows;
  std::erase_if(own, [level](const LevelTutorial& row) {
    return row.kind == LevelTutorial::Kind::Booster ? row.level < level : row.level != level;
  });
  return own;
}

void LevelTutorials::Check(ContentProblems& problems) {
  auto loaded = Assets::LoadRecord<LevelTutorials>(kName);
  if (!loaded) return;
  const LevelTutorials& table = loaded->value;
  FirstLevels first = FirstLevels::Find();
  for (int item : table.plainItems) first.ofItem.erase(item);
  CheckKinds(table, first.ofItem, &LevelTutorial::items, "item", problems);
  CheckKinds(table, first.ofAttachment, &LevelTutorial::attachments, "attachment", problems);
  for (const LevelTutorial& row : table.rows) CheckRow(row, problems);
}
