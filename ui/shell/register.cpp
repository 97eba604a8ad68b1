#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"
#include "ui/shell/CameraSize.h"
#include "ui/shell/GameLoading.h"
#include "ui/shell/Loading.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/MenuScene.h"
#include "ui/shell/ProcessBlockPanel.h"

void RegisterShell(TypeRegistry& types) {
  types.Add<CameraSize>();
  types.Add<GameLoading>();
  types.Add<Loading>();
  types.Add<MenuManager>();
  types.Add<MenuScene>();
  types.Add<ProcessBlockPanel>();
}
