#include "engine/assets/Assets.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <map>
#include <set>
#include <stdexcept>
#include <utility>

#include "engine/assets/AssetCache.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/ContentCheck.h"
#include "engine/assets/LoadPace.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/services/MainThread.h"
#include "engine/store/Files.h"

struct AssetLoad::State {
  std::string type, name;
  bool over = false;
  bool knowsParts = false;
  AssetHold hold;
};

namespace {

// Loaders belong to the program, not to one run of it.
std::vector<AssetLoader>& Loaders() {
  static std::vector<AssetLoader> loaders;
  return loaders;
}

struct Resources {
  std::set<std::string, std::less<>> files;
  std::map<std::string, std::string, std::less<>> made;  // at run time: their bytes

  Resources() {
    for (std::string& file : Files::List(Files::PathOf(Files::Folder::Content) / "resources")) files.insert(file);
  }
};
StaticObject<Resources> resources;

struct Waiting {
  std::deque<std::shared_ptr<AssetLoad::State>> loads;
  std::map<std::string, AssetFile> files;  // of these loads and their parts; read to tell their own parts
  std::vector<AssetHold> done;             // until none waits: what the others need
  std::set<std::string> loading;           // to notice an asset that needs itself
  double frameShare = 0.004;
};
StaticObject<Waiting> waiting;

const AssetLoader* LoaderFor(std::string_view type) {
  for (const AssetLoader& loader : Loaders()) {
    if (loader.type == type) return &loader;
  }
  return nullptr;
}

Bundle* BundleOf(std::string_view name) {
  if (Bundle* open = Bundle::Find(name)) return open;
  std::string path = Bundle::ShippedPath(name);
  return Files::Exists(path) ? Bundle::Open(path) : nullptr;
}

// The full name of an asset's file, "UI/Panel.svg" or "uicommon:Icons/Coin.svg"; empty when there is none.
std::string FileOf(const AssetLoader& loader, std::string_view name) {
  for (const std::string& ending : loader.endings) {
    std::string file = Str(name, ending);
    if (resources->made.contains(file) || resources->files.contains(file)) return file;
  }
  size_t colon = name.find(':');
  if (colon == std::string_view::npos) return {};
  Bundle* bundle = BundleOf(name.substr(0, colon));
  if (!bundle) return {};
  for (const std::string& ending : loader.endings) {
    std::string file = bundle->FullName(Str(name.substr(colon + 1), ending));
    if (!file.empty()) return Str(bundle->Name(), ":", file);
  }
  return {};
}

std::string Origin(std::string_view file) {
  size_t colon = file.find(':');
  if (colon == std::string_view::npos) return Str("resources/", file);
  return Str("bundles/", file.substr(0, colon), "/", file.substr(colon + 1));
}

std::string ReadBytes(const std::string& file) {
  auto made = resources->made.find(file);
  if (made != resources->made.end()) return made->second;
  size_t colon = file.find(':');
  if (colon != std::string::npos) return Bundle::Find(file.substr(0, colon))->Read(file.substr(colon + 1));
  auto bytes = Files::Read(Files::In(Files::Folder::Content, Str("resources/", file)));
  if (!bytes) throw std::runtime_error("the file can't be read");
  return std::move(*bytes);
}

AssetFile ReadFile(std::string_view name, const std::string& file) {
  return {std::string(name.substr(name.find_last_of("/:") + 1)), Origin(file), ReadBytes(file)};
}

std::shared_ptr<AssetData> LoadFile(const AssetLoader& loader, std::string_view name, const std::string& file) {
  if (!waiting->loading.insert(file).second) {
    ContentCheck::Report({Origin(file), "", "a file that needs itself", "one that doesn't"});
    return nullptr;
  }
  std::shared_ptr<AssetData> data;
  try {
    auto known = waiting->files.find(file);
    bool isRead = known != waiting->files.end() && !known->second.bytes.empty();
    AssetFile asset = isRead ? std::exchange(known->second, {}) : ReadFile(name, file);
    data = loader.load(asset);
    data->name = asset.name;
    data->origin = asset.origin;
    AssetCache::Keep(loader.type, file, data);
  } catch (...) {
    data = nullptr;
    ContentCheck::Report({Origin(file), "", CurrentExceptionText(), std::string(loader.type)});
  }
  waiting->loading.erase(file);
  return data;
}

// Puts what an asset is made of before it: a whole scene would take too long for one frame.
void ListParts(const AssetLoad::State& load) {
  const AssetLoader* loader = LoaderFor(load.type);
  std::string file = loader && loader->parts ? FileOf(*loader, load.name) : "";
  if (file.empty()) return;
  AssetFile& whole = waiting->files[file];
  std::vector<std::string> names;
  try {
    whole = ReadFile(load.name, file);
    names = loader->parts(whole);
  } catch (...) {
    return;  // its load says what is wrong
  }
  for (const std::string& name : names) {
    std::string part = FileOf(*loader, name);
    if (part.empty() || AssetCache::Find(load.type, part) || !waiting->files.try_emplace(part).second) continue;
    auto first = std::make_shared<AssetLoad::State>();
    first->type = load.type;
    first->name = name;
    waiting->loads.push_front(first);
  }
}

// Loads what waits, one asset after the other, until the frame's share is used up.
void GoOn() {
  using Clock = std::chrono::steady_clock;
  auto begin = Clock::now();
  auto isUsedUp = [&] {
    double used = std::chrono::duration<double>(Clock::now() - begin).count();
    return used >= waiting->frameShare && !Assets::ignoresFrameShare;
  };
  do {
    auto load = waiting->loads.front();
    if (!std::exchange(load->knowsParts, true) && !Assets::ignoresFrameShare) ListParts(*load);
    if (waiting->loads.front() != load) continue;
    load->hold = Assets::LoadOf(load->type, load->name);
    load->over = true;
    waiting->done.push_back(load->hold);
    waiting->loads.pop_front();
  } while (!waiting->loads.empty() && !isUsedUp());
  if (waiting->loads.empty()) {
    waiting->files.clear();
    waiting->done.clear();
  } else {
    MainThread::Post(GoOn);
  }
}

bool IsAtlas(std::string_view type) { return type == TypeName<Atlas>(); }

// An atlas is no file: it is there when some file lies in its folder.
std::shared_ptr<AssetData> FindAtlas(std::string_view name) {
  std::string folder = Str(name, "/");
  size_t colon = name.find(':');
  bool exists = false;
  if (colon == std::string_view::npos) {
    auto first = resources->files.lower_bound(folder);
    exists = first != resources->files.end() && first->starts_with(folder);
  } else if (Bundle* bundle = BundleOf(name.substr(0, colon))) {
    for (const std::string& file : bundle->Files()) exists |= file.starts_with(folder.substr(colon + 1));
  }
  if (!exists) return nullptr;
  if (auto known = AssetCache::Find(TypeName<Atlas>(), folder)) return known;
  auto atlas = std::make_shared<Atlas>();
  atlas->folder = folder;
  atlas->name = name.substr(name.find_last_of("/:") + 1);
  atlas->origin = Origin(folder);
  AssetCache::Keep(TypeName<Atlas>(), folder, atlas);
  return atlas;
}

}  // namespace

bool AssetLoad::IsOver() const { return !state_ || state_->over; }
double AssetLoad::Progress() const { return IsOver() ? 1 : 0; }
AssetHold AssetLoad::Hold() const { return state_ ? state_->hold : AssetHold{}; }

void Assets::AddLoader(AssetLoader loader) {
  std::erase_if(Loaders(), [&](auto& one) { return one.type == loader.type; });
  Loaders().push_back(std::move(loader));
}

AssetHold Assets::LoadOf(std::string_view type, std::string_view name) {
  if (IsAtlas(type)) {
    if (auto atlas = FindAtlas(name)) return {atlas};
  } else if (const AssetLoader* loader = LoaderFor(type)) {
    std::string file = FileOf(*loader, name);
    if (!file.empty()) {
      auto known = AssetCache::Find(type, file);
      return {known ? known : LoadFile(*loader, name, file)};
    }
  } else {
    LogError(Str("nothing is registered that loads a ", type));
  }
  LogError(Str("there is no ", type, " \"", name, "\""));
  return {};
}

bool Assets::Exists(std::string_view type, std::string_view name) {
  if (IsAtlas(type)) return FindAtlas(name) != nullptr;
  const AssetLoader* loader = LoaderFor(type);
  return loader && !FileOf(*loader, name).empty();
}

AssetLoad Assets::StartLoadOf(std::string_view type, std::string_view name) {
  auto state = std::make_shared<AssetLoad::State>();
  state->type = type;
  state->name = name;
  const AssetLoader* loader = LoaderFor(type);
  if (loader) state->hold.data = AssetCache::Find(type, FileOf(*loader, name));
  state->over = state->hold.data != nullptr;
  if (!state->over) {
    if (waiting->loads.empty()) MainThread::Post(GoOn);
    waiting->loads.push_back(state);
  }
  return AssetLoad(state);
}

void Assets::UnloadUnused() { AssetCache::GiveUpUnused(); }

void Assets::Put(std::string path, std::string bytes) {
  AssetCache::GiveUp(path);
  resources->made[std::move(path)] = std::move(bytes);
}

void Assets::SetFrameShare(double seconds) { waiting->frameShare = seconds; }

std::vector<std::string> Assets::AllFiles() {
  std::vector<std::string> all(resources->files.begin(), resources->files.end());
  for (auto& [file, bytes] : resources->made) {
    if (!resources->files.contains(file)) all.push_back(file);
  }
  for (const std::string& file : Files::List(Files::PathOf(Files::Folder::Content) / "bundles")) {
    Bundle* bundle = file.ends_with(".zip") ? BundleOf(file.substr(0, file.size() - 4)) : nullptr;
    if (!bundle) continue;
    for (const std::string& inner : bundle->Files()) all.push_back(Str(bundle->Name(), ":", inner));
  }
  return all;
}

const AssetLoader* Assets::LoaderOf(std::string_view file) {
  const AssetLoader* best = nullptr;
  size_t longest = 0;
  for (const AssetLoader& loader : Loaders()) {
    for (const std::string& ending : loader.endings) {
      if (file.ends_with(ending) && ending.size() > longest) {
        best = &loader;
        longest = ending.size();
      }
    }
  }
  return best;
}
