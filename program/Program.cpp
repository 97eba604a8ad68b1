#include "program/Program.h"

#include <string>

#include "engine/app/App.h"
#include "engine/core/ErrorWatch.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Window.h"
#include "engine/services/Adverts.h"
#include "engine/services/Cloud.h"
#include "engine/services/Links.h"
#include "engine/services/Notifications.h"
#include "engine/services/Store.h"
#include "engine/store/Files.h"
#include "program/Script.h"
#include "program/Subsystems.h"

namespace {

constexpr char kUsage[] =
    "bubbles [OPTION]...\n"
    "  --data FOLDER      keeps the player's data there, not in ~/.local/share/bubbles\n"
    "  --cloud FILE       the local cloud's database, in place of the one that all share\n"
    "  --help             shows this\n"
    "For checks:\n"
    "  --no-window        runs all the same\n"
    "  --script FILE      plays by the orders in that file (program/README.md), then goes on;\n"
    "                     after a logged error the program ends with 1\n"
    "  --advert WORD      how the sample adverts behave: no-fill, close-early...\n"
    "  --store WORD       the local store's next answer: sell, refuse, never-ready...\n"
    "  --link URL         as if that link had led into the game\n"
    "  --notification ID  as if that reminder had been tapped\n";
constexpr char kRunsAlready[] = "The game is running already with this player's data. Close it there first.";

}  // namespace

int RunProgram(int count, char** words) {
  App::Options options;
  std::string script;
  for (int i = 1; i < count; ++i) {
    std::string word = words[i];
    if (word == "--no-window") {
      options.window = false;
    } else if (word == "--data" && i + 1 < count) {
      Files::UseDataFolder(words[++i]);
    } else if (word == "--cloud" && i + 1 < count) {
      Cloud::UseFile(words[++i]);
    } else if (word == "--advert" && i + 1 < count && Adverts::Choose(words[i + 1])) {
      ++i;
    } else if (word == "--store" && i + 1 < count && Store::Choose(words[i + 1])) {
      ++i;
    } else if (word == "--link" && i + 1 < count) {
      Links::Pretend().incoming = words[++i];
    } else if (word == "--notification" && i + 1 < count) {
      Notifications::Pretend().opener = words[++i];
    } else if (word == "--script" && i + 1 < count) {
      script = words[++i];
    } else if (word == "--help") {
      LogInfo(kUsage);
      return 0;
    } else {
      LogError(Str("'", word, "' is no option, or what must follow it is missing or unknown. --help shows them all."));
      return 2;
    }
  }
  if (!Files::ClaimDataFolder()) {
    LogError(kRunsAlready);
    if (options.window) Window::Alert(kRunsAlready);
    return 1;
  }
  if (!script.empty()) ErrorWatch::Start();
  RegisterAll();
  Window::ListenToSystem();
  App::Start(options);
  if (options.window && !Window::IsOpen()) return 1;
  if (auto icon = Files::Read(Files::In(Files::Folder::Content, "resources/Map/AppIcon.svg"))) Window::SetIcon(*icon);
  if (!script.empty() && !Script::Run(script)) {
    App::Finish();
    return 1;
  }
  int code = App::Run();
  std::string errors = ErrorWatch::Take();
  if (errors.empty()) return code;
  LogInfo("Errors were logged while the script ran:\n" + errors);
  return 1;
}
