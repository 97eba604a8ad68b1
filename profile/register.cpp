#include "account/CloudRecord.h"
#include "economy/RewardManager.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleWords.h"
#include "profile/HeadIconFit.h"
#include "profile/Wardrobe.h"
#include "profile/names/ChangeNamePanel.h"
#include "profile/names/NameEditors.h"
#include "program/Subsystems.h"

namespace {

bool GetAllCharacters(ConsoleCall& call) {
  constexpr int kWithThoseToCome = 20;
  for (int index = 0; index < kWithThoseToCome; ++index) Wardrobe::SetCharacterAble(index);
  call.print("FillComplete");
  return true;
}

void RegisterWardrobe(TypeRegistry& types) {
  types.Add<HeadIconFit>();
  types.Add<HeadIconSpriteFit>();
  RewardManager::creditItem.Answer([](TotalItemType type, int) { return Wardrobe::Credit(type); });
  CommonModel::headIcon.Answer([](int index) {
    return index >= 0 && index < std::ssize(Wardrobe::data()) ? &Wardrobe::data()[index] : nullptr;
  });
  Wardrobe::AddCloudFields();
  ConsoleWords::Add("-gac", GetAllCharacters);
}

void RegisterNames(TypeRegistry& types) {
  types.Add<ChangeNamePanel>();
  types.Add<PeakRankNameText>();
  types.Add<PeakRankChangeNamePanel>();
  types.Add<InfoChangeNamePanel>();
  CloudRecord::KeepForGuest({"EditNameNum", ChangeNamePanel::kShownKey});
}

}  // namespace

void RegisterProfile(TypeRegistry& types) {
  RegisterWardrobe(types);
  RegisterNames(types);
}
