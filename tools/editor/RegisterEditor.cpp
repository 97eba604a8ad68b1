// The editor's components, the console's word that opens it, and the way back from a test play.
#include "engine/draw/Sprite.h"
#include "engine/objects/TypeRegistry.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Slider.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/player/SavedKeys.h"
#include "foundation/runtime/ApplicationManager.h"
#include "level/road/start/LevelEntry.h"
#include "tools/editor/CreateLevel.h"
#include "tools/editor/Dropdown.h"
#include "tools/editor/EditorScrollView.h"
#include "tools/editor/EditorSlot.h"
#include "tools/editor/LevelEditor.h"
#include "tools/editor/LevelHeader.h"
#include "tools/editor/LevelPalette.h"
#include "tools/editor/OpenFile.h"
#include "tools/editor/TestPlay.h"

void RegisterEditor(TypeRegistry& types) {
  types.Add<CreateLevel>();
  types.Add<Dropdown>();
  types.Add<EditorScrollView>();
  types.Add<EditorSlot>();
  types.Add<GameFieldItemPanel>();
  types.Add<LevelEditor>();
  types.Add<LevelHeader>();
  types.Add<LevelPalette>();
  types.Add<OpenFile>();
  types.Add<TestPlay>();

  SavedKeys::KeepOnDevice({"fileDir", "CreateData"});  // no record from the cloud says where files are written
  LevelEntry::leadsElsewhere.Answer(&TestPlay::Return);
  ConsoleWords::Add(
      "-editor",
      [](ConsoleCall&) {
        ApplicationManager::LoadScene(TestPlay::kEditorScene);
        return true;
      },
      "opens the level editor");
}
