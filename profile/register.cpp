#include "activities/frame/Activities.h"
#include "economy/CardQuestions.h"
#include "economy/RewardManager.h"
#include "engine/objects/TypeRegistry.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/ConsoleWords.h"
#include "foundation/runtime/CoroutineManager.h"
#include "level/plan/PlayMode.h"
#include "map/MapFeatures.h"
#include "profile/ChangeClotheSystem.h"
#include "profile/CharacterPacks.h"
#include "profile/HeadIconFit.h"
#include "profile/Wardrobe.h"
#include "profile/figures/CharacterControls.h"
#include "profile/figures/SpineAttachmentChange.h"
#include "profile/figures/WornFigure.h"
#include "profile/names/ChangeNamePanel.h"
#include "profile/names/NameEditors.h"
#include "profile/panels/ChangeCharacterFit.h"
#include "profile/panels/ChangeCharacterPanel.h"
#include "profile/panels/ChangeClothePanel.h"
#include "profile/panels/ChangeHeadIconPanel.h"
#include "profile/panels/CharacterBtn.h"
#include "profile/panels/CharacterOfferPanel.h"
#include "profile/panels/HeadInfoBtn.h"
#include "profile/panels/MyInfoPanel.h"
#include "profile/panels/NewChangeHeadIconPanel.h"
#include "profile/panels/QuickChoose.h"
#include "program/Subsystems.h"
#include "ui/shell/guide/TutorialQuickOpen.h"
#include "ui/shell/hub/MapMounts.h"
#include "ui/shell/hub/SortingBarSlotPanel.h"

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
  RewardManager::insteadOf.Answer(Wardrobe::InsteadOf);
  CommonModel::headIcon.Answer([](int index) {
    return index >= 0 && index < std::ssize(Wardrobe::data()) ? &Wardrobe::data()[index] : nullptr;
  });
  Wardrobe::AddCloudFields();
  ConsoleWords::Add("-gac", GetAllCharacters);
}

std::function<void()> WayToTheCards(int characterId) {
  constexpr double kPageArrives = 0.5;  // seconds
  if (characterId != static_cast<int>(TotalItemType::CharacterIcon_13) || !Cards::hasStarted()) return nullptr;
  return [] {
    auto go = [] {
      SortingBarSlotPanel* bar = SortingBarSlotPanel::Instance();
      bar->OnClick(SortingBarSlotPanel::kCard, false);
      CoroutineManager::StartDelayedCoroutine(bar, kPageArrives, [] { Cards::showSetTargets(); });
    };
    PlayMode::IsInDungeon() ? MapFeatures::quitDungeon(go) : go();
  };
}

std::function<void(int)> IfOnTheMap(void (ChangeClotheSystem::*call)(int)) {
  return [call](int index) {
    if (ChangeClotheSystem* wardrobe = ChangeClotheSystem::instance()) (wardrobe->*call)(index);
  };
}

void RegisterOnTheMap(TypeRegistry& types) {
  types.Add<ChangeClotheSystem>();
  types.Add<HeadInfoBtn>();
  Activities::Add({ChangeClotheSystem::kName});
  MapMounts::Add({MapPlace::SetInfoGuideBtn, 0, "", "Profile/InfoButton"});
  Wardrobe::characterUnlocked.Answer(IfOnTheMap(&ChangeClotheSystem::OnCharacterUnlocked));
  Wardrobe::characterGranted.Answer(IfOnTheMap(&ChangeClotheSystem::OnCharacterGranted));
  Wardrobe::headIconGranted.Answer(IfOnTheMap(&ChangeClotheSystem::OnHeadIconGranted));
  CharacterPacks::AddProducts();
  Wardrobe::wayTo.Answer(CharacterPacks::WayTo);
  Wardrobe::wayTo.Answer(WayToTheCards);
}

void RegisterPanels(TypeRegistry& types) {
  types.Add<MyInfoPanel>();
  types.Add<MyPropPanel>();
  types.Add<NewChangeHeadIconPanel>();
  types.Add<ChangeClothePanel>();
  types.Add<WardrobeDoor>();
  types.Add<ChangeHeadIconPanel>();
  types.Add<ChangeCharacterPanel>();
  types.Add<CharacterBtn>();
  types.Add<ChangeCharacterFit>();
  types.Add<CharacterPositionFix>();
  types.Add<ChangeAbleRemind>();
  types.Add<CharacterQuickChoose>();
  types.Add<HeadIconQuickChoose>();
  types.Add<CharacterOfferPanel>();
  types.Add<PreviewCharacterPanel>();
  MyInfoPanel::AnswerTheHub();
  TutorialQuickOpen::initToTarget.Answer(
      [](Object& panel, int row) { panel.Get<PreviewCharacterPanel>()->InitToTarget(row); });
}

void RegisterNames(TypeRegistry& types) {
  types.Add<ChangeNamePanel>();
  types.Add<PeakRankNameText>();
  types.Add<PeakRankChangeNamePanel>();
  types.Add<InfoChangeNamePanel>();
}

}  // namespace

void RegisterProfile(TypeRegistry& types) {
  RegisterWardrobe(types);
  RegisterCharacterControls(types);
  types.Add<SpineAttachmentChange>();
  types.Add<WornFigure>();
  Assets::AddRecord<SpineChangablePart>();
  RegisterOnTheMap(types);
  RegisterPanels(types);
  RegisterNames(types);
}
