// Boosters with their unlimited times, and the counters of other items.
#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/EventItems.h"
#include "economy/InitScript.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

std::string BoostKey(int index) { return Str("BoostNum_", index); }
std::string CounterKey(TotalItemType type) { return EventItem{.item = type}.Key(); }

// Unlimited uses are told apart by an index of 3 and more.
void ReportBoostUse(const InitScript& wallet, int index) {
  FirebaseRecordManager::Arguments use{
      "BoostIndex", index, "LevelNum", CommonModel::Instance().OpenLevel(), "Modular", wallet.GetModularName()};
  FirebaseRecordManager::Arguments told = use;
  if (PlayMode::isLavaQuestOpen() && !wallet.IsInDungeon()) told.insert(told.end(), {"LavaQuest", 1});
  FirebaseRecordManager::RecordDataByEvent(Event::Use_Boost, told);
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel()) {
    GameUtils::Log("ChallengeLevel : 使用开局道具");  // "uses boosters"
    FirebaseRecordManager::RecordDataByEvent(Event::Challenge_Level_Use_Boost, use);
  }
  if (PlayMode::IsInDungeon()) FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Boost_Use, use);
}

}  // namespace

int InitScript::boostNum(int iBoostIndex) { return Balance::Of(BoostKey(iBoostIndex)); }
void InitScript::SaveBoostNum(int iBoostIndex, int count) { Balance::Set(BoostKey(iBoostIndex), count); }
void InitScript::AddBoost(int iBoostIndex, int count) { Balance::Change(BoostKey(iBoostIndex), count); }

void InitScript::AddBoostsByThree(int firstBoost, int secondBoost, int thirdBoost) {
  Preferences::Together together;
  for (int index = 0; int count : {firstBoost, secondBoost, thirdBoost}) AddBoost(index++, std::max(0, count));
}

void InitScript::SpendBoost(int iBoostIndex, int count) {
  bool isFree = CheckIfBoostInUnlimitedTime(iBoostIndex);
  if (!isFree) {
    Preferences::Together together;
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::USE_BOOST});
    AddBoost(iBoostIndex, -count);
  }
  ReportBoostUse(*this, isFree ? iBoostIndex + kOwnedBoosts : iBoostIndex);
}

std::string InitScript::GetEndTimeString(int iBoostIndex) { return Str("boostUnlimitedEndTime_", iBoostIndex); }

DateTime InitScript::boostUnlimitedEndTime(int iBoostIndex) {
  return DateTime::Parse(Preferences::GetText(GetEndTimeString(iBoostIndex))).value_or(DateTime::MinValue());
}

bool InitScript::CheckIfBoostInUnlimitedTime(int iBoostIndex) const {
  return boostUnlimitedEndTime(iBoostIndex) > DateTimeExpend::Now();
}

void InitScript::AddBoostUnlimitedTime(int iBoostIndex, int minutes) {
  DateTime start = std::max(boostUnlimitedEndTime(iBoostIndex), DateTimeExpend::Now());
  TimeSpan added = std::min(TimeSpan::FromMinutes(minutes), DateTime::MaxValue() - start);
  Preferences::SetText(GetEndTimeString(iBoostIndex), (start + added).Text());
  Preferences::Save();
}

int InitScript::GetItemTypeNum(TotalItemType type) { return Balance::Of(CounterKey(type)); }
void InitScript::SetItemTypeNum(TotalItemType type, int num) { Balance::Set(CounterKey(type), num); }

void InitScript::ChangeItemTypeNum(TotalItemType type, int num) {
  Balance::Change(CounterKey(type), num);
  GameUtils::Log("发布广播");                                                // "sends the notice"
  ClientNotifier::Instance().NotifyAll(NotifyType::Update_HatTrick_HatGet);  // every counter's display listens to this
}

bool InitScript::ConsumeItemType(TotalItemType type, int num) {
  if (num < 0 || GetItemTypeNum(type) < num) return false;
  ChangeItemTypeNum(type, -num);
  return true;
}

void InitScript::AddTurnbackTime(int count) { Balance::Change("LeftTurnbackTime", count); }
