#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "events/christmas/Chapters.h"
#include "events/christmas/tree/ChristmasTree_Activity.h"
#include "foundation/player/ConsoleWords.h"

namespace {

void AddConsoleWord(const char* word, bool untilFill) {
  ConsoleWords::Add(word, [untilFill](ConsoleCall&) {
    ChristmasTree_Activity* tree = ChristmasTree_Activity::instance();
    if (tree) tree->ConsoleFill(untilFill);
    return tree != nullptr;
  });
}

}  // namespace

void RegisterChristmasTree(TypeRegistry& types) {
  types.Add<ChristmasTree_Activity>();
  Activities::Add(
      {.name = ChristmasTree_Activity::kName,
       .saves = {"CHRISTMAS_TREE_*", "ChristmasTree_*", "Christmas_Tree_Guide", "TreeLinkRecord", "TaskInfo_2001",
                 "TaskInfo_2002", "TaskInfo_2003", "TaskInfo_2004", "TaskInfo_2005", "TaskInfo_2006"}});
  ChristmasTree_Activity::AddProducts();
  AddConsoleWord("-ctf", false);
  AddConsoleWord("-ctff", true);
}
