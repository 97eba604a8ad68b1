#include "content/remote/CommonData.h"
#include "content/remote/FirebaseInit.h"
#include "content/remote/RemoteSwitches.h"
#include "content/tables/TableCheck.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/objects/TypeRegistry.h"
#include "program/Subsystems.h"

void RegisterContent(TypeRegistry& types) {
  types.Add<ConfigItemCheck>();
  types.Add<ConfigSpriteChange>();
  types.Add<FirebaseCheckItem>();
  types.Add<FirebaseImageSwitch>();
  types.Add<FirebaseInit>();
  types.Add<FirebaseObjectSwitch>();
  Assets::AddRecord<CommonDataSetting>();
  Assets::AddRecord<CommonDataTable>();
  ContentCheck::Add("configuration tables", CheckTables);
}
