#include "features/rogue/map/RogueMapUI.h"

#include "activities/frame/ActivityRun.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "economy/InitScript.h"
#include "features/rogue/map/RogueMainPanel.h"
#include "features/rogue/map/RogueStoryPanel.h"
#include "features/rogue/run/RogueResult.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/LevelNotes.h"
#include "level/road/start/MenuPlayHooks.h"
#include "ui/shell/hub/MenuHub.h"
#include "ui/shell/panels/Panels.h"

namespace {

constexpr int kMoreDays = 14, kDaysAway = 1;
constexpr double kBeforeStory = 0.2;  // seconds
constexpr int kFirstRows = 95001;     // the text that the level's panel reads; a run draws its rows from many

Static<MenuPlayJoin> joined;  // not the event's own: it goes with the map

// The window's first day; none on a day without.
std::optional<DateTime> FirstDay() {
  PlayerPrefLink<DateTime> opened("RogueOpenTime");
  DateTime today = DateTimeExpend::Now().Date();
  DateTime last = opened.GetValue(today).AddDays(kMoreDays);
  if (!opened.HasKey() || today > last.AddDays(kDaysAway)) opened.SetValue(today);
  if (today > last && today <= last.AddDays(kDaysAway)) return std::nullopt;
  return opened.GetValue();
}

void ForgetTarget() { GameInfoManager::Instance().RemoveGameTempData(RogueMapUI::CheckTempDataName); }

void PayForRun() {
  joined->Clear();
  InitScript::Instance()->SpendGems(RogueMapUI::kRunCost);
  RogueResult::Open(PlayMode::Played().shownNumber, RogueMapUI::kRunCost);
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Coin_Spend,
                                           {"Num", RogueMapUI::kRunCost, "Source", RogueMapUI::kName});
}

Asset<Template> MenuPiece(const char* name) {
  return AssetBundleManager::Instance().LoadAsset<Template>(RogueMapUI::kBundle, name);
}

}  // namespace

void RogueMapUI::Init(DateTime, DateTime) {
  std::optional<DateTime> first = FirstDay();
  if (!first) return StayAway();
  DateTime last = first->AddDays(kMoreDays);
  ActivityWindow window = ActivityWindow::OfDays(*first, last);
  BaseActivity::Init(window.start, window.end);
  // The clock runs out as the last day begins; its button stays until that is over.
  MountMapButton(last, [this] { Open(); });
}

void RogueMapUI::OnLevelEnded(const PlayMode::Level& played, PlayMode::End end) {
  if (end == PlayMode::End::CutOff) return;  // he comes anew, and not from the tower
  auto chapter = Orbis::Config::RogueChapterTemplateManager::Instance().GetRogueChapter(played.shownNumber);
  if (chapter) zoneBack = chapter->belong;
}

void RogueMapUI::Open() {
  PopMountUI(opens, nullptr, [this] { RenewBadge(); });
}

PanelRequest RogueMapUI::RequestForPage() { return RequestForZone(zoneBack); }

void RogueMapUI::InstantiateMainPanel(int zone) { Panels::Open(RequestForZone(zone)); }

PanelRequest RogueMapUI::RequestForZone(int zone) {
  auto show = [this, zone](Object& panel) {
    isStartingRun = false;
    panel.Get<RogueMainPanel>()->Init(zone);
  };
  auto closed = [this] {
    if (!isStartingRun) Open();
  };
  return RequestFor("RogueMainPanel", show, closed);
}

void RogueMapUI::PlayStory(const std::vector<int>& story, std::function<void()> seen) {
  if (story.empty()) return;
  CallAfter("story", kBeforeStory, [=, this] {
    PopMountUI("RogueStoryPanel", [=](Object& panel) {
      panel.Get<RogueStoryPanel>()->Init(story);
      seen();
    });
  });
}

void RogueMapUI::StartRun(const RogueChapter& chapter) {
  PlayMode::Level run{.number = kFirstRows, .owner = kName, .shownNumber = chapter.id, .modular = kName};
  run.showsScore = run.costsLife = run.mayRestart = run.offersAdvertMoves = false;
  run.paysCoins = run.teaches = run.difficultyCounts = false;
  run.ownCounts = PlayMode::Counts{.wins = false};
  run.lossTip = {kBundle, "Rogue_LossTip"};
  run.scenery = Str("BattleScene_tower", chapter.belong);

  isStartingRun = true;
  MenuHub::QueuePlay([run, self = Ref(this), zone = chapter.belong] {
    joined->Set(PayForRun, [self, zone] {
      joined->Clear();
      ForgetTarget();
      if (self) self->InstantiateMainPanel(zone);
    });
    MenuPlayHooks::LevelLocalBtnType = LevelLocalBtnType::Rogue;
    *MenuPlayHooks::extraBaseUIFromAB = {kBundle, "MenuPlay_Border"};
    *MenuPlayHooks::extraTitleFromAB = {kBundle, "MenuPlay_Title"};
    *MenuPlayHooks::extraHeadFromAB = {kBundle, "Towers"};
    *MenuPlayHooks::extraGetTarget = [] { return MenuPiece("Rogue_MenuPlay_Target"); };
    *MenuPlayHooks::extraButton = [] { return MenuPiece("Rogue_MenuPlay_Button"); };
    // The coins are taken with the level's start, in one save.
    *MenuPlayHooks::extraStartGameCheck = [] {
      if (InitScript::Gems() < kRunCost) InitScript::Instance()->BuyGems();
      return InitScript::Gems() >= kRunCost;
    };
    GameInfoManager::Instance().AddGameTempData(CheckTempDataName, run.shownNumber);
    LevelNotes::hidesAdvert.Set(1);
    MenuHub::OpenPlay(run);
  });
}
