#include "account/review/PlayerReviewSystem.h"

#include "account/review/MenuRateUs.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/ConfigManager.h"
#include "economy/InitScript.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Review.h"
#include "engine/store/Preferences.h"
#include "foundation/sound/SoundBase.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/panels/Panels.h"

namespace {

using Event = FirebaseRecordManager::RecordType;
using enum RemoteConfigType;

constexpr int kPriority = 95;
constexpr int kPingSeconds = 1;
constexpr const char *kToday = "TodayShowRate", *kCount = "ShowReview_Count";
enum Today { kMayAsk = 0, kAsked = 2 };  // 1: he has rated

// In the order of ReviewRequestType.
constexpr RemoteConfigType kSwitches[] = {
    If_Use_Review_StarChest,     If_Use_Review_RankMatch, If_Use_Review_Skin,    If_Use_Review_LevelClear,
    If_Use_Review_ThousandClear, If_Use_Review_Turntable, If_Use_Review_CardSet, If_Use_Review_ActivityReward};

Static<bool> hasOccasion{false};  // it waits for its turn, also over a level

ConfigManager& Settings() { return ConfigManager::Instance(); }
bool MayAskToday() { return Preferences::GetInt(kToday) == kMayAsk; }
bool HasRequestsLeft() { return Preferences::GetInt(kCount) < Settings().GetValue_int(ShowReview_CountMax); }
void CountRequest() { Preferences::SetInt(kCount, Preferences::GetInt(kCount) + 1); }

bool IsOnStreak() {
  return HasRequestsLeft() && Settings().GetValue_bool(IF_SHOW_RATE_MENU) &&
         Preferences::GetInt("DontJumpRateMenu") != 1 &&
         *MenuManager::winningStreak >= Settings().GetValue_int(SHOW_RATE_WINNING_STREAK);
}

void ShowDialog() {
  auto opened = [](Object& panel) {
    CountRequest();
    FirebaseRecordManager::RecordDataByEvent(Event::Rate_Menu_Show);
    SoundBase::Instance()->PlaySound(AudioKind::UIOpen);
    panel.Get<MenuRateUs>()->ShowRate([] { MenuManager::Instance()->ChangeUISidePanelForceShow(); });
  };
  Panels::Show({.bundle = "mapui", .name = "MenuRateUs", .process = ProcessType::PopUpRate, .opened = opened});
}

void ShowStoresSheet() {
  auto end = ProcessManager::Instance().EndOf(ProcessType::PopUpRate);
  InitScript::Instance()->PreCheckInternetConnection(kPingSeconds, [end](bool isOnline) {
    if (!isOnline) FirebaseRecordManager::RecordDataByEvent(Event::Rate_Stars_Popup_No_Connection);
    if (!isOnline || Scenes::ActiveName() != "map") return end();
    Review::Show([end](bool isDone) {
      if (isDone) {
        CountRequest();
        PlayerReviewSystem::MarkAskedToday();
        FirebaseRecordManager::RecordDataByEvent(Event::Rate_By_GooglePlay_InAppReview);
      }
      end();
    });
  });
}

bool Ask() {
  if (!Panels::HasRoom()) return false;  // the next map asks again
  bool isOccasion = std::exchange(*hasOccasion, false) && HasRequestsLeft();
  if (!MayAskToday()) return false;
  if (IsOnStreak()) {
    MenuManager::winningStreak = 0;
    ShowDialog();
  } else if (!isOccasion) {
    return false;
  } else if (Settings().GetValue_bool(IS_USE_IN_APP_REVIEW)) {
    ShowStoresSheet();
  } else {
    ShowDialog();
  }
  return true;
}

void Queue(bool startsQueue) {
  ProcessManager& queue = ProcessManager::Instance();
  if (!queue.GetProcessForType(ProcessType::PopUpRate))
    queue.Register(ProcessType::PopUpRate, Ask, kPriority, startsQueue);
}

}  // namespace

void PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType type) {
  if (!Settings().GetValue_bool(kSwitches[static_cast<int>(type)]) || !MayAskToday() || !HasRequestsLeft()) return;
  hasOccasion = true;
  if (Scenes::ActiveName() == "map") Queue(true);
}

void PlayerReviewSystem::OnMapEntered() {
  if (MayAskToday() && (hasOccasion || IsOnStreak())) Queue(false);
}

void PlayerReviewSystem::MarkAskedToday() {
  if (MayAskToday()) Preferences::SetInt(kToday, kAsked);
}
