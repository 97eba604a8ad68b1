#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/remote/AppsFlyerManager.h"
#include "content/remote/FirebaseInit.h"
#include "engine/store/Preferences.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/GameInfoManager.h"
#include "foundation/player/LoginJson.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/LevelQuestions.h"
#include "level/plan/LostTries.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/WinCoins.h"
#include "level/turn/mainscript.h"

namespace {

template <class... Arguments>
void Report(RecordType type, Arguments... arguments) {
  if (!PlayMode::Played().counts.wins) return;
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, GameEventMessage{type, arguments...});
}

void RecordForOwner(const char* event, int level) {
  const std::string& own = PlayMode::Played().reports;
  if (!own.empty()) FirebaseRecordManager::RecordDataByEvent(Str(own, "_", event), {"LevelNum", level});
}

bool IsFirstChallengeTry(bool isFailedRecord) {
  return LevelData::GetDifficult() == LevelDifficult::CHALLENGE &&
         LevelModel::Instance().IsFirstChallengeLevel(false, false, isFailedRecord);
}

}  // namespace

void GameEvent::RecordWinEvents() {
  if (PlayMode::IsInDungeon()) {
    FirebaseRecordManager::RecordDataByEvent("Dungeon_Level_Succeed", {"LevelNum", currentLevel});
    return;
  }
  FirebaseRecordManager::RecordDataByEvent("Level_Success", {"LevelNum", currentLevel});
  if (IsFirstChallengeTry(false)) {
    GameUtils::Log("ChallengeLevel : 奖励关胜利");  // "won"
    FirebaseRecordManager::RecordDataByEvent("Challenge_Level_Success", {"LevelNum", currentLevel});
  }
}

void GameEvent::RecordFailEvents() {
  if (PlayMode::IsInDungeon()) {
    FirebaseRecordManager::RecordDataByEvent("Dungeon_Level_Failed", {"LevelNum", currentLevel});
    return;
  }
  FirebaseRecordManager::RecordDataByEvent("Level_Fail", {"LevelNum", currentLevel});
  if (IsFirstChallengeTry(true)) {
    GameUtils::Log("ChallengeLevel : 奖励关失败");  // "lost"
    FirebaseRecordManager::RecordDataByEvent("Challenge_Level_Fail", {"LevelNum", currentLevel});
  }
  RecordForOwner("Level_Fail", currentLevel);
}

// Stars are written before the coins they earn, and all of it reaches the disk together: a crash can't pay them twice.
void GameEvent::RecordLevelSuccessInfo() {
  Preferences::Together together;
  mainscript& play = *mainscript::Instance();
  int before = CommonModel::Instance().NowLevel();
  int mapLevels = LevelModel::Instance().LEVEL_NUM();
  play.stars = std::max(play.stars, 1);
  Report(RecordType::LEVEL_PASS);
  if (PlayMode::IsInDungeon()) {
    RecordDungeonLevel();
  } else {
    RecordMapLevel(play.currentLevel);
    if (play.currentLevel >= before && play.currentLevel > mapLevels) return;
  }
  int now = Preferences::GetInt("NowLevel");
  if (now > mapLevels + 1) {
    Preferences::SetInt("NowLevel", mapLevels + 1);
  } else if (now > before + 2) {
    Preferences::SetInt("NowLevel", before);
  }
  Preferences::Save();
}

void GameEvent::RecordMapLevel(int level) {
  CommonModel& player = CommonModel::Instance();
  FirebaseRecordManager::RecordDataByEvent("Level_Pass_Each", {"LevelNum", level});
  if (player.OpenLevel() == 60) FirebaseRecordManager::RecordDataByEvent("Level_Pass_Each60");
  RecordForOwner("Level_Pass_Each", player.OpenLevel());
  std::string scoreKey = Str("Score", level);
  if (Preferences::GetInt(scoreKey) < mainscript::maxScore) Preferences::SetInt(scoreKey, mainscript::maxScore);
  if (level >= Preferences::GetInt("NowLevel")) {
    LevelModel::Instance().isFirstPassLevel = true;
    if (level > LevelModel::Instance().LEVEL_NUM()) return WinCoins::Record(0, mainscript::Instance()->stars);
    RecordFirstPass(level);
    Preferences::SetInt("NowLevel", level + 1);
    AssetBundleManager::Instance().UpdateDownloadQueueInStage();
  } else if (PlayMode::Played().kind == PlayMode::Kind::Contest) {
    Report(RecordType::LEVEL_PASS_THREE_STAR);
  }
  int had = player.GetLevelStarsCount(level), won = mainscript::Instance()->stars;
  if (had < won) {
    if (IsFirstChallengeTry(false)) Preferences::SetInt("PassChallengeLevel", 1);
    player.SetLevelStarsCount(level, won);
    WinCoins::Record(had, won);
    if (won == 3) Report(RecordType::LEVEL_PASS_THREE_STAR);
  }
  if (lastStarNum == -1) lastStarNum = had;
  if (!LevelQuestions::isStarChestOnMap()) Balance::Change("TotalStars", won);
}

void GameEvent::RecordDungeonLevel() {
  constexpr const char* kFirstDungeon = "Dungeon";
  constexpr int kLastLevel = 15, kLevelsPerChest = 3;
  std::string dungeon = PlayMode::dungeon()->name;
  if (dungeon.empty()) {
    LogError("dungeon name is null");
    dungeon = kFirstDungeon;
  }
  std::string openKey = dungeon + "OpenLevel", nowKey = dungeon + "NowLevel";
  int level = Preferences::GetInt(openKey, 1), newest = Preferences::GetInt(nowKey, 1);
  int played = GameInfoManager::Instance().GetGameTempData(openKey, false, 1);
  if (played != level) level = std::max(level, std::min(newest, played));
  if (level >= newest) {
    LevelModel::Instance().isFirstPassLevel = true;
    Preferences::SetInt(nowKey, Balance::Sum(level, 1));
    GameUtils::Log(Str("Set", nowKey, level + 1), GameUtils::Color::red);
    if (dungeon == kFirstDungeon) Report(RecordType::PLAY_DUNGEON_F, 1, level);
    Report(RecordType::PLAY_DUNGEON, 1, level);
    if (level == kLastLevel) Report(RecordType::DUNGEON_PASS);
  }
  std::string starsKey = PlayMode::DungeonStarsKey(dungeon, level);
  int had = Balance::Of(starsKey), won = mainscript::Instance()->stars;
  if (had < won) {
    Preferences::SetInt(starsKey, won);
    if (level != 0 && had == 0 && level % kLevelsPerChest == 0) {
      Preferences::SetInt(dungeon + "ChestLevel", level / kLevelsPerChest);
    }
    WinCoins::Record(had, won);
  }
  if (lastStarNum == -1) lastStarNum = had;
}

void GameEvent::RecordFirstPass(int level) {
  constexpr int kLevelsOfInterest = 50, kHardLevel = 53, kManyBoughtMoves = 10;
  if (level == kHardLevel && Preferences::GetInt("MoreMoveCount") >= kManyBoughtMoves) {
    FirebaseRecordManager::RecordDataByEvent("FiftyThree_Win_Moremove_Ten");
    if (LevelQuestions::canPurchase()) FirebaseRecordManager::RecordDataByEvent("FiftyThree_Win_Moremove_Ten_Shop");
  }
  FirebaseRecordManager::RecordDataByEvent("First_Level_Pass_Each", {"LevelNum", level, "LeftMoves", limitAmount});
  if (level > kLevelsOfInterest) return;
  FirebaseRecordManager::RecordDataByEvent("First_Level_Pass", {"LevelNum", level});
  FirebaseInit::RecordMessageByEvent(Str("First_Level_Pass_", level));
  if (level == kLevelsOfInterest) AppsFlyerManager::SendEvent("First_Level_Pass_50");
}

void GameEvent::RecordWinInfo() {
  if (auto dungeon = PlayMode::dungeon()) {
    std::string lives = dungeon->name + "LifeNum";
    if (dungeon->hasGemLives) Balance::Change(lives, 1);
    return;
  }
  if (const std::string& lives = PlayMode::Played().lifeKey; !lives.empty()) {
    Balance::Change(lives, 1);
    return;
  }
  if ((currentLevel < 21 || currentLevel % 5 == 0) && currentLevel <= LevelModel::Instance().LEVEL_NUM()) {
    FirebaseRecordManager::RecordDataByEvent("Level_Pass", {"LevelNum", currentLevel});
  }
  if (LoginJson::isFirstDayPlay()) {
    FirebaseRecordManager::RecordDataByEvent("NewUser_FirstDay_Level_Pass", {"LevelNum", currentLevel});
  }
}

void GameEvent::ClearLevelFailTimes() {
  int level = CommonModel::Instance().OpenLevel();
  std::string fails = LostTries::TowardsOfferKey(level);
  if (Preferences::Has(fails)) Preferences::SetInt(fails, 0);
  if (LostTries::Of(level) != 0) {
    Preferences::SetInt("NoFirstPassLevelActivity", 1);
  } else {
    Preferences::Delete("NoFirstPassLevelActivity");
  }
  Preferences::Delete(LostTries::Key(level));
}
