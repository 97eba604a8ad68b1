#include "ui/shell/CannotSaveNotice.h"

#include <utility>

#include "engine/objects/Template.h"
#include "engine/store/Preferences.h"
#include "foundation/runtime/ApplicationManager.h"

void CannotSaveNotice::Watch() {
  ApplicationManager::s_OnApplicationUpdate->Add([wasTold = false]() mutable {
    if (!Preferences::SavingFails() || std::exchange(wasTold, true)) return;
    Instantiate(Assets::Load<Template>("Panels/CannotSave"))->KeepAcrossScenes();
  });
}
