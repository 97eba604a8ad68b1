#include "level/road/start/LevelEntry.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "engine/objects/Scenes.h"
#include "engine/store/DeviceKeys.h"
#include "engine/time/Time.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelNotes.h"
#include "level/plan/PlayMode.h"
#include "level/road/start/MenuPlay.h"
#include "ui/shell/LoadTimer.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kEventRefill = 4 * 3600;  // seconds
constexpr int kWatchedLevel = 60;       // has events of its own
// Of the device: a phone that takes the progress over from the cloud has cut no level off.
PlayerPrefLink<LevelEntry::Entered> Saved() {
  return PlayerPrefLink<LevelEntry::Entered>(Str(Preferences::kOfTheDevice, "LevelEntered"));
}

Static<int> leftScene{-1};  // by the count of switches

void SpendLife() {
  const PlayMode::Level& level = PlayMode::Played();
  if (auto dungeon = PlayMode::dungeon(); dungeon && dungeon->hasGemLives) {
    Balance::Change(dungeon->name + "LifeNum", -1);
    // Until when it rests if this one is lost, whenever the player comes back.
    if (Balance::Of(dungeon->name + "LifeNum") == 0)
      PlayerPrefLink<DateTime>(dungeon->name + "CloseTime").SetValue(DateTimeExpend::Now().Date().AddDays(1));
  } else if (!level.lifeKey.empty()) {
    Balance::Change(level.lifeKey, -1);
    if (Balance::Of(level.lifeKey) == 0)
      PlayerPrefLink<DateTime>(level.refillKey).SetValue(DateTimeExpend::Now().AddSeconds(kEventRefill));
  } else if (level.costsLife) {
    InitScript::Instance()->SpendLife(1);
  }
}

void ReportStart(bool isChallenge) {
  if (PlayMode::IsInDungeon()) {
    return FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Level_Start,
                                                    {"DungeonLevelNum", LevelEntry::DungeonLevel()});
  }
  GameInfoManager& notes = GameInfoManager::Instance();
  int level = CommonModel::Instance().OpenLevel();
  FirebaseRecordManager::RecordDataByEvent(Event::Level_Start, {"LevelNum", level});
  if (isChallenge) {
    GameUtils::Log("ChallengeLevel : 进入奖励关");
    FirebaseRecordManager::RecordDataByEvent(Event::Challenge_Level_Start, {"LevelNum", level});
  }
  if (notes.GetGameTempData("LastCurrentLevel", false, 0) == level) {
    FirebaseRecordManager::RecordDataByEvent(Event::Level_Restart, {"LevelNum", level});
    if (level == kWatchedLevel) FirebaseRecordManager::RecordDataByEvent(Event::Level_Restart60);
  }
  if (level == kWatchedLevel) FirebaseRecordManager::RecordDataByEvent(Event::Level_Start60);
  notes.AddGameTempData("LastCurrentLevel", level);
}

void NoteIfNewest() {
  if (auto dungeon = PlayMode::dungeon()) {
    if (LevelEntry::DungeonLevel() != Preferences::GetInt(dungeon->name + "NowLevel", 1)) return;
    LevelNotes::isNewestOfDungeon.Set(true);
    GameInfoManager::Instance().AddOnceGameTempData(Str("Is", dungeon->name, "NewestLevel"), true);
  } else if (CommonModel::Instance().OpenLevel() == std::max(1, CommonModel::Instance().NowLevel())) {
    LevelNotes::isNewest.Set(true);
  }
}

}  // namespace

LevelEntry::Lack LevelEntry::Check() {
  if (PlayMode::IsInGemDungeon())
    return Balance::Of(PlayMode::dungeon()->name + "LifeNum") > 0 ? Lack::None : Lack::OwnLife;
  const PlayMode::Level& level = PlayMode::Played();
  if (!level.lifeKey.empty()) return Balance::Of(level.lifeKey) > 0 ? Lack::None : Lack::OwnLife;
  return !level.costsLife || InitScript::GetLife() > 0 || InitScript::GetUnlimitedLifeTime() > 0 ? Lack::None
                                                                                                 : Lack::WalletLife;
}

void LevelEntry::Pay(Way way) {
  // A failure in here doesn't keep the player out of the level.
  Guarded("StartGameAfterCheckAd fail", [way] {
    Preferences::Together together;
    StartLoadTimer("MapToGame");
    InitScript::isGameToMap = false;
    if (MenuPlay* panel = MenuPlay::OfHub()) panel->UseBoost();
    bool isChallenge = way != Way::Direct && LevelData::GetDifficult() == LevelDifficult::CHALLENGE &&
                       LevelModel::Instance().IsFirstChallengeLevel();
    // Of a level that was left.
    InitScript::Instance()->isSpeedLife = false;
    LevelNotes::boughtMoves.Clear();
    if (way != Way::Admitted) {
      SpendLife();
      ReportStart(isChallenge && MenuPlay::levelDifficult() == LevelDifficult::CHALLENGE);
    }
    if (way == Way::Panel) NoteIfNewest();
    Saved().SetValue({PlayMode::Played()});
    GameInfoManager::Instance().AddEnterGameTime();
    if (isChallenge) LevelModel::Instance().SetChallengeLevelResult(LevelModel::Started);
  });
}

void LevelEntry::NoteEnd(PlayMode::End end) {
  if (!Saved().HasKey()) return;
  Entered entered = Saved().GetValue();
  if (entered.end != PlayMode::End::UnderWay) return;
  Preferences::Together together;
  entered.end = end;
  Saved().SetValue(entered);
}

bool LevelEntry::TakeUnfinished() {
  bool isUnfinished = Saved().HasKey() && Saved().GetValue().end == PlayMode::End::UnderWay;
  if (isUnfinished) NoteEnd(PlayMode::End::CutOff);
  return isUnfinished;
}

std::optional<LevelEntry::Entered> LevelEntry::TakeEnded(const std::string& owner) {
  if (!Saved().HasKey()) return std::nullopt;
  Entered entered = Saved().GetValue();
  if (entered.level.owner != owner) return std::nullopt;
  Saved().RemoveKey();
  return entered;
}

int LevelEntry::DungeonLevel() { return std::max(1, PlayMode::DungeonLevel()); }

bool LevelEntry::IsLeaving() { return leftScene == Scenes::Switches(); }

bool LevelEntry::ClaimExit() { return std::exchange(*leftScene, Scenes::Switches()) != Scenes::Switches(); }

void LevelEntry::StartLoadTimer(const std::string& label) {
  LoadTimer& timer = LoadTimer::Instance();
  if (timer.PreviousTime() == 0)
    timer.RecordLoadSceneStart(Time::RealNow(), label, CommonModel::Instance().OpenLevel());
}
