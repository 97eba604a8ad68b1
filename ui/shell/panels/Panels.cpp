#include "ui/shell/panels/Panels.h"

#include <list>
#include <map>

#include "content/bundles/AssetBundleManager.h"
#include "engine/objects/Thrown.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Rehearsal.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/runtime/DelegateX.h"
#include "level/plan/PlayMode.h"
#include "ui/shell/TapKeeper.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/MenuPanel.h"

namespace {

// A panel's first frames, in which an exception leaves it half set up, maybe without a way out.
constexpr int kOpeningFrames = 2;

constexpr int kMostTogether = 2;  // of what comes by itself and may wait, on one return to the map

// News and offers come as the player sits down, after so long without a window, and then only after so many levels
// without any.
constexpr int kQuietLevels = 5;
constexpr double kQuietMinutes = 30;

PlayerPrefLink<DateTime> lastWindow("LastWindow");  // saved: a phone may end a game that he has left for a moment
Static<int> levelsThen;                             // entered in this run

int Levels() { return GameInfoManager::Instance().EnterGameTime; }
bool HasPaused() { return (DateTimeExpend::Now() - lastWindow.GetValue()).Duration().TotalMinutes() >= kQuietMinutes; }

// One request, from its turn to its end.
struct Showing {
  PanelRequest request;
  bool comesByItself = false;
  std::function<void()> endProcess;
  Ref<Object> panel;
  int frames = 0;
  bool hasThrown = false;
  bool hasSaidClosed = false;
  std::optional<TouchHold> hold;        // until it is there: what is tapped now comes after it
  std::optional<TouchHold::Rest> rest;  // nobody could close it under a hold

  bool IsClosed() const { return !panel || (!panel->Active() && (!request.mayHide || hasSaidClosed)); }
  void End() {
    hold.reset();
    rest.reset();
    endProcess();
    DelegateX::InvokeSafely(request.closed);
  }
  void Close() {
    if (auto* base = panel ? panel->Get<MenuPanel>() : nullptr) base->CloseObj();
    SetActive(panel, false);
  }
  void Fail() {
    if (panel) DestroyNow(panel.Get());
    DelegateX::InvokeSafely(request.failed);
    End();
  }
};
using ShowingRef = std::shared_ptr<Showing>;

std::string NameOf(const PanelRequest& request) {
  return request.panel ? request.panel->name : request.name.substr(request.name.rfind('/') + 1);
}

Object* ParentFor(const PanelRequest& request) {
  return request.parent ? request.parent.Get() : MenuHub::PopupParent();
}

// Keeps a scene's panels and watches the open ones.
class PanelKeeper : public ComponentSingleton_AutoCreate<PanelKeeper> {
 public:
  Ref<Object>& Kept(const std::string& bundle, const std::string& name) { return kept[{bundle, name}]; }
  void Show(const ShowingRef& showing);
  void CloseAll();
  bool HasRoom(const PanelRequest& request) const {
    bool isQuiet = HasPaused() || Levels() >= levelsThen + kQuietLevels;
    return haveCome < kMostTogether && (isQuiet || sitsDown || request.isUrgent) && !TapKeeper::KeepsPlay() &&
           !PlayMode::IsInDungeon();
  }
  void NoteCome() {
    ++haveCome;
    lastWindow.SetValue(DateTimeExpend::Now());
    levelsThen = Levels();
  }

  void OnEnable() override;
  void LateFrame() override;

 private:
  void Make(const ShowingRef& showing, const Asset<Template>& source);
  void PresentSoon(const ShowingRef& showing);
  Routine PresentWhenReady(ShowingRef showing);
  void Present(const ShowingRef& showing);
  void EndClosed();

  std::map<std::pair<std::string, std::string>, Ref<Object>> kept;
  std::list<ShowingRef> open;
  bool sitsDown = HasPaused();
  int haveCome = 0;  // by themselves
};

void PanelKeeper::Show(const ShowingRef& showing) {
  const PanelRequest& request = showing->request;
  showing->panel = request.panel ? request.panel : Kept(request.bundle, request.name);
  if (showing->panel) return PresentSoon(showing);
  auto come = [self = Ref(this), showing](const Asset<Template>& source) {
    if (self) self->Make(showing, source);
  };
  auto missing = [self = Ref(this), showing] {
    if (!self) return;
    LogError(
        Str("the panel ", showing->request.name, " of the bundle \"", showing->request.bundle, "\" can't be loaded"));
    showing->Fail();
  };
  if (!request.bundle.empty()) {
    AssetBundleManager::Instance().LoadAssetAsync<Template>(request.bundle, request.name, come, missing);
  } else if (Asset<Template> source = Assets::Load<Template>(request.name)) {
    come(source);
  } else {
    missing();
  }
}

void PanelKeeper::Make(const ShowingRef& showing, const Asset<Template>& source) {
  const PanelRequest& request = showing->request;
  Ref<Object>& panel = Kept(request.bundle, request.name);
  if (!panel) {  // another request may have made it while this one loaded
    panel = InstantiateAsleep(&source->Original(), ParentFor(request));
    panel->name = NameOf(request);
    panel->SetActive(false);
    panel->Activate();  // it has its place now, and wakes when it is shown
  }
  showing->panel = panel;
  PresentSoon(showing);
}

void PanelKeeper::PresentSoon(const ShowingRef& showing) {
  if (showing->panel->Active() || Rehearsal::IsReady(*showing->panel)) {
    Present(showing);
  } else {
    StartRoutine(PresentWhenReady(showing));
  }
}

Routine PanelKeeper::PresentWhenReady(ShowingRef showing) {
  do co_await NextFrame();
  while (showing->panel && !Rehearsal::IsReady(*showing->panel));
  if (showing->panel) {
    Present(showing);
  } else {
    showing->End();
  }
}

void PanelKeeper::Present(const ShowingRef& showing) {
  const PanelRequest& request = showing->request;
  Ref<Object> panel = showing->panel;
  std::optional<Preferences::Together> save;  // what comes by itself was seen now, whenever the game is closed
  if (request.priority) save.emplace();
  // Of a locked process, or left over from the one before: nobody could close the panel under it.
  if (!request.process.empty()) MenuHub::BlockTouches(false);
  showing->hold.reset();
  showing->rest.emplace();
  open.push_back(showing);
  // The panel before a level is his way on.
  if (showing->comesByItself && !request.leavesRoom && request.process != ToName(ProcessType::OpenPlay)) NoteCome();
  if (showing->comesByItself) TapKeeper::KeepPressed();
  AnnotationController::Instance()->MakeWay();
  bool isSetUp = Guarded(Str("opening the panel ", panel->name), [&] {
    if (auto* base = panel->Get<MenuPanel>(); base && request.mayHide)
      base->AddCallback([showing] { showing->hasSaidClosed = true; });
    panel->SetAsLastSibling();
    if (request.waking) request.waking(*panel);
    panel->SetActive(true);
    if (request.opened && panel && !showing->hasThrown) request.opened(*panel);
  });
  if (!isSetUp) showing->hasThrown = true;
  if (panel) Rehearsal::IsReady(*panel);  // begins what was added: nothing of a panel is seen yet as its motion starts
}

void PanelKeeper::OnEnable() {
  ComponentThrew().Add(this, [this](Component& component) {
    for (const ShowingRef& showing : open) {
      if (showing->frames < kOpeningFrames && showing->panel && component.object->IsBelow(showing->panel.Get()))
        showing->hasThrown = true;
    }
  });
}

void PanelKeeper::LateFrame() {
  for (const ShowingRef& showing : open) ++showing->frames;
  EndClosed();
}

void PanelKeeper::CloseAll() {
  for (const ShowingRef& showing : std::list(open.rbegin(), open.rend())) {
    showing->Close();
    EndClosed();
  }
}

void PanelKeeper::EndClosed() {
  for (const ShowingRef& showing : std::list(open)) {
    if (!showing->hasThrown && !showing->IsClosed()) continue;
    if (open.remove(showing) == 0) continue;  // ended by what the end of another has led to
    if (showing->hasThrown) {
      showing->Fail();
    } else {
      showing->End();
    }
  }
}

void ShowAtOnce(PanelRequest request, bool comesByItself) {
  auto showing = std::make_shared<Showing>();
  showing->comesByItself = comesByItself;
  showing->endProcess = ProcessManager::Instance().EndOf(request.process);
  showing->request = std::move(request);
  bool isWanted = false;
  Guarded(Str("asking for the panel ", showing->request.name), [&] {
    const PanelRequest& asked = showing->request;
    isWanted = !(asked.yieldsToPlay && TapKeeper::KeepsPlay()) && (!asked.wanted || asked.wanted());
  });
  if (isWanted) {
    if (comesByItself) showing->hold.emplace();
    PanelKeeper::Instance()->Show(showing);
  } else {
    showing->End();
  }
}

}  // namespace

void Panels::Show(PanelRequest request) {
  bool isOfProcess = !request.process.empty();
  ShowAtOnce(std::move(request), isOfProcess);
}

bool Panels::HasRoom(const PanelRequest& request) { return PanelKeeper::Instance()->HasRoom(request); }
void Panels::NoteCome() { PanelKeeper::Instance()->NoteCome(); }

bool Panels::Open(PanelRequest request) {
  using enum PanelRequest::Turn;
  if (request.process.empty()) request.process = NameOf(request);
  ProcessManager& queue = ProcessManager::Instance();
  bool isForced = !request.priority && request.turn == Forced;
  if (!isForced && queue.PreventSameClick(request.process)) return false;
  auto show = [request] {
    bool isDue = !request.priority || !request.mayWait || Panels::HasRoom(request);
    bool comesByItself = request.priority || request.turn == Next;
    isDue ? ShowAtOnce(request, comesByItself) : DelegateX::InvokeSafely(request.postponed);
    return isDue;
  };
  if (request.priority) {
    queue.Register(request.process, show, *request.priority, true);
  } else {
    queue.InsertRegister(request.process, show, nullptr, false, true, isForced, request.turn != Next);
  }
  return true;
}

void Panels::CloseAll() { PanelKeeper::Instance()->CloseAll(); }

Object* Panels::Find(const std::string& bundle, const std::string& name) {
  return PanelKeeper::Instance()->Kept(bundle, name).Get();
}
