/*
 * Changes scenes in a separate step instead of inside the call that asks. Load and
 * LoadInBackground only put a request into the shared state; Step later picks one and hands it to
 * Switch, which empties the old scene, copies the new one from its template and raises the
 * signals. A plain load goes before those in the background, which take their turn in the order
 * they were asked for.
 */
#include "engine/objects/Scenes.h"

#include <algorithm>
#include <optional>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/objects/Copier.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"

// Shared between the list of loads and the SceneLoad handles, so a handle can still ask after Step
// has dropped the load.
struct SceneLoad::State {
  std::string scene;
  AssetRequest<Template> load;
  bool held = false, ready = false, over = false;
};

namespace {

constexpr double kHeldProgress = 0.9;
// Indexed by the value of LoadingPriority, so both must keep the same order: BelowNormal takes
// 0.004.
constexpr double kFrameShares[] = {0.002, 0.004, 0.01, 0.012};  // seconds of a frame, by priority
const std::string kEmptyScene = "Null";

struct State {
  std::string active = kEmptyScene;
  int switches = 0;
  std::optional<std::string> next;  // of a plain load
  std::vector<std::shared_ptr<SceneLoad::State>> loads;
  LoadingPriority priority = LoadingPriority::BelowNormal;
  Signal<const std::string&> unloaded, loaded;
  Signal<const std::string&, const std::string&> activeChanged;
};
StaticObject<State> state;

std::string FileOf(const std::string& scene) { return "Scenes/" + scene; }

bool IsKnown(const std::string& scene) {
  if (scene == kEmptyScene || Assets::Exists<Template>(FileOf(scene))) return true;
  LogError(Str("there is no scene \"", scene, "\""));
  return false;
}

// All are disabled before the first is destroyed. What that creates goes too; if it never ends, the rest follows
// without.
void TakeDown(Scene& scene) {
  for (int round = 0; round < 100 && !scene.Roots().empty(); ++round) {
    // A copy of the list, by reference: disabling and destroying change the scene's roots, and one
    // root's calls may destroy another.
    std::vector<Ref<Object>> roots(scene.Roots().begin(), scene.Roots().end());
    for (auto& root : roots) {
      if (root) root->SetActive(false);
    }
    for (auto& root : roots) DestroyNow(root.Get());
  }
}

// One copier serves all roots and points references inward after the last copy, so that a root may
// refer to another.
void Fill(Template& source) {
  Copier copier;
  std::vector<Object*> roots;
  for (Object* child : source.Original().Children()) roots.push_back(copier.Copy(*child, nullptr));
  copier.PointInward();
  Object::ActivateTogether(roots);
}

void Switch(const std::string& to) {
  Asset<Template> source;
  if (to != kEmptyScene) source = Assets::Load<Template>(FileOf(to));
  World& world = World::Get();
  Scene& old = world.ActiveScene();
  TakeDown(old);
  ++state->switches;
  world.SetActiveScene(world.AddScene(to));
  world.RemoveScene(old);
  world.FreeMemory();
  std::string from = std::exchange(state->active, to);
  state->unloaded.Raise(from);
  state->activeChanged.Raise(from, to);
  if (source) Fill(*source);
  state->loaded.Raise(to);
  // Let go before the unused assets are unloaded, or this template would still count as used.
  source = nullptr;
  Assets::UnloadUnused();
}

}  // namespace

// Half a load reads 0.45; 1 comes only once Step has ended it.
double SceneLoad::Progress() const {
  if (IsOver()) return 1;
  return state_->ready ? kHeldProgress : kHeldProgress * state_->load.Progress();
}

bool SceneLoad::IsOver() const { return !state_ || state_->over; }

void SceneLoad::Hold() {
  if (state_) state_->held = true;
}

void SceneLoad::Release() {
  if (state_) state_->held = false;
}

const std::string& Scenes::ActiveName() { return state->active; }
int Scenes::Switches() { return state->switches; }

bool Scenes::Load(const std::string& name) {
  if (!IsKnown(name)) return false;
  state->next = name;
  return true;
}

SceneLoad Scenes::LoadInBackground(const std::string& name) {
  if (!IsKnown(name)) return SceneLoad();
  auto load = std::make_shared<SceneLoad::State>(SceneLoad::State{
      name, name == kEmptyScene ? AssetRequest<Template>(AssetLoad()) : Assets::StartLoad<Template>(FileOf(name))});
  state->loads.push_back(load);
  return SceneLoad(load);
}

LoadingPriority Scenes::Priority() { return state->priority; }

void Scenes::SetPriority(LoadingPriority priority) {
  state->priority = priority;
  Assets::SetFrameShare(kFrameShares[static_cast<int>(priority)]);
}

Signal<const std::string&>& Scenes::Unloaded() { return state->unloaded; }
Signal<const std::string&, const std::string&>& Scenes::ActiveChanged() { return state->activeChanged; }
Signal<const std::string&>& Scenes::Loaded() { return state->loaded; }

void Scenes::Step() {
  if (state->next) {
    for (auto& load : std::exchange(state->loads, {})) load->over = true;
    // The request is emptied before the switch, so a Load called by a signal's listener stays for
    // the next step.
    Switch(*std::exchange(state->next, std::nullopt));
    return;
  }
  if (state->loads.empty()) return;
  auto load = state->loads.front();
  if (load->ready && !load->held) {
    std::erase(state->loads, load);
    load->over = true;
    Switch(load->scene);
  } else {
    // Being ready is noted in one step and acted on in a later one, so the switch comes a step
    // after the load is done at the earliest.
    load->ready = load->load.IsOver();
  }
}
