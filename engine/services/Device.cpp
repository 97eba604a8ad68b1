#include "engine/services/Device.h"

#include <SDL.h>
#include <ifaddrs.h>
#include <net/if.h>
#include <sys/utsname.h>

#include <algorithm>
#include <chrono>
#include <fstream>
#include <map>
#include <random>

#include "engine/store/Files.h"

namespace {

struct Locale {
  std::string language = "en", country = "US";
};

const Locale& PreferredLocale() {
  static const Locale locale = [] {
    Locale found;
    SDL_Locale* list = SDL_GetPreferredLocales();
    if (list && list->language) found.language = list->language;
    if (list && list->language && list->country) found.country = list->country;
    SDL_free(list);
    return found;
  }();
  return locale;
}

const std::map<std::string, std::string, std::less<>> kLanguages = {
    {"af", "Afrikaans"},  {"ar", "Arabic"},    {"be", "Belarusian"}, {"bg", "Bulgarian"},  {"ca", "Catalan"},
    {"cs", "Czech"},      {"da", "Danish"},    {"de", "German"},     {"el", "Greek"},      {"en", "English"},
    {"es", "Spanish"},    {"et", "Estonian"},  {"eu", "Basque"},     {"fa", "Persian"},    {"fi", "Finnish"},
    {"fo", "Faroese"},    {"fr", "French"},    {"he", "Hebrew"},     {"hi", "Hindi"},      {"hu", "Hungarian"},
    {"id", "Indonesian"}, {"is", "Icelandic"}, {"it", "Italian"},    {"ja", "Japanese"},   {"ko", "Korean"},
    {"lt", "Lithuanian"}, {"lv", "Latvian"},   {"ms", "Malay"},      {"nb", "Norwegian"},  {"nl", "Dutch"},
    {"nn", "Norwegian"},  {"no", "Norwegian"}, {"pl", "Polish"},     {"pt", "Portuguese"}, {"ro", "Romanian"},
    {"ru", "Russian"},    {"sk", "Slovak"},    {"sl", "Slovenian"},  {"sr", "Serbian"},    {"sv", "Swedish"},
    {"th", "Thai"},       {"tr", "Turkish"},   {"uk", "Ukrainian"},  {"vi", "Vietnamese"}, {"zh", "Chinese"},
};

std::string ReadModel() {
  std::ifstream file("/sys/devices/virtual/dmi/id/product_name");  // its size isn't that of its text
  std::string name;
  std::getline(file, name);
  name.erase(name.find_last_not_of(' ') + 1);
  if (!name.empty()) return name;
  utsname system{};
  uname(&system);
  return system.machine;
}

// Lies beside the saved values and not among them, since those can be deleted all at once.
std::string ReadOrMakeId() {
  auto path = Files::In(Files::Folder::Data, "device-id");
  auto known = Files::Read(path);
  if (known && !known->empty()) return *known;
  std::random_device chance;
  std::string id;
  while (id.size() < 32) id += "0123456789abcdef"[chance() % 16];
  Files::Write(path, id);
  return id;
}

// An interface that is up and has an address, besides the machine's way to itself.
bool HasNetwork() {
  ifaddrs* list = nullptr;
  if (getifaddrs(&list) != 0) return false;
  bool found = false;
  for (ifaddrs* one = list; one; one = one->ifa_next) {
    bool usable = (one->ifa_flags & IFF_UP) && (one->ifa_flags & IFF_RUNNING) && !(one->ifa_flags & IFF_LOOPBACK);
    int family = one->ifa_addr ? one->ifa_addr->sa_family : AF_UNSPEC;
    found |= usable && (family == AF_INET || family == AF_INET6);
  }
  freeifaddrs(list);
  return found;
}

// The phone's motor; none on a desktop without a game pad.
SDL_Haptic* Motor() {
  static SDL_Haptic* motor = [] {
    SDL_Haptic* first = SDL_InitSubSystem(SDL_INIT_HAPTIC) == 0 && SDL_NumHaptics() > 0 ? SDL_HapticOpen(0) : nullptr;
    return first && SDL_HapticRumbleInit(first) == 0 ? first : nullptr;
  }();
  return motor;
}

}  // namespace

Device::Facts& Device::Pretend() {
  static Facts facts;
  return facts;
}

int Device::MemoryMB() { return Pretend().memoryMB.value_or(SDL_GetSystemRAM()); }
std::string Device::Region() { return Pretend().region.value_or(PreferredLocale().country); }
bool Device::IsGraphicsMultiThreaded() { return Pretend().graphicsMultiThreaded.value_or(false); }

std::string Device::Model() {
  if (Pretend().model) return *Pretend().model;
  static const std::string model = ReadModel();
  return model;
}

std::string Device::Language() {
  if (Pretend().language) return *Pretend().language;
  auto named = kLanguages.find(PreferredLocale().language);
  return named == kLanguages.end() ? "English" : named->second;
}

std::string Device::UniqueId() {
  if (Pretend().uniqueId) return *Pretend().uniqueId;
  return ReadOrMakeId();
}

bool Device::IsReachable() {
  if (Pretend().reachable) return *Pretend().reachable;
  // Some ask in every frame, and asking the system takes a while.
  using Clock = std::chrono::steady_clock;
  static Clock::time_point asked;
  static bool reachable = false;
  if (asked == Clock::time_point() || Clock::now() - asked > std::chrono::seconds(1)) {
    asked = Clock::now();
    reachable = HasNetwork();
  }
  return reachable;
}

void Device::Vibrate(int milliseconds) {
  if (milliseconds <= 0) return;
  if (SDL_WasInit(SDL_INIT_VIDEO) && Motor()) SDL_HapticRumblePlay(Motor(), 1, milliseconds);
}
