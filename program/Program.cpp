#include "program/Program.h"

#include <functional>
#include <map>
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
    "  --help, -h         shows this\n"
    "For checks:\n"
    "  --no-window        runs all the same\n"
    "  --script FILE      plays by the orders in that file (program/README.md), then goes on;\n"
    "                     after a logged error the program ends with 1\n"
    "  --advert WORD      how the sample adverts behave: no-fill, close-early...\n"
    "  --store WORD       the local store's next answer: sell, refuse, never-ready...\n"
    "  --link URL         as if that link had led into the game\n"
    "  --notification ID  as if that reminder had been tapped\n";
constexpr char kRunsAlready[] = "The game is running already with this player's data. Close it there first.";

int Refuse(const std::string& why) {
  LogError(why + " --help shows all options.");
  return 2;
}

}  // namespace

int RunProgram(int count, char** words) {
  App::Options options;
  std::string script;
  auto takesAny = [](auto take) {
    return [take](const char* word) {
      take(word);
      return true;
    };
  };
  const std::map<std::string_view, std::function<bool(const char*)>> withWord{
      {"--data", takesAny(Files::UseDataFolder)},
      {"--cloud", takesAny(Cloud::UseFile)},
      {"--script", takesAny([&](const char* file) { script = file; })},
      {"--advert", Adverts::Choose},
      {"--store", Store::Choose},
      {"--link", takesAny([](const char* url) { Links::Pretend().incoming = url; })},
      {"--notification", takesAny([](const char* id) { Notifications::Pretend().opener = id; })},
  };
  for (int i = 1; i < count; ++i) {
    std::string_view option = words[i];
    auto taker = withWord.find(option);
    if (option == "--no-window") {
      options.window = false;
    } else if (option == "--help" || option == "-h") {
      LogInfo(kUsage);
      return 0;
    } else if (taker == withWord.end()) {
      return Refuse(Str("There is no option '", option, "'."));
    } else if (++i == count) {
      return Refuse(Str("After ", option, " a word is missing."));
    } else if (!taker->second(words[i])) {
      return Refuse(Str(option, " doesn't know '", words[i], "'."));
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
