#include "features/ranks/person/PersonRankModel.h"

#include "engine/core/Str.h"
#include "features/ranks/core/RankRobots.h"
#include "features/ranks/core/RankTerm.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"

namespace {

constexpr int kPointsAMedal = 100, kPointsATerm = 125, kFirstPointsAPlace = 10;
constexpr int kPointsABucket = 1000, kMiddleBucket = 3, kBuckets = 6;

}  // namespace

bool PersonRankData::IsSelf() const { return SerialNumber == PersonRankModel::Instance().CurPlayerIndex.GetValue(); }

std::string PersonRankModel::PlayerName() const { return CommonModel::Instance().PlayerName(); }

void PersonRankModel::ClearData() {
  RecordLastRankTerm.SetValue(0);
  CurPlayerIndex.SetValue(0);
  RankRobots::Forget(RankType);
}

PersonRankData PersonRankModel::LocalPlayerData() const {
  PersonRankData own = GetPlayerLocalData().value_or(PersonRankData{CurPlayerIndex.GetValue(), ""});
  own.Name = PlayerName();
  own.HeadPortrait = CommonModel::Instance().HeadPortrait();
  return own;
}

void PersonRankModel::SavePlayerDataToLocal(int count) {
  Preferences::Together together;
  PersonRankData own = LocalPlayerData();
  own.SerialNumber = CurPlayerIndex.GetValue();
  own.MedalCount = count;
  SavePlayerLocalData(own);
  LocalAllPlayerList();  // finds his new place among the others as they were last read
}

PersonRankModel::Group PersonRankModel::LocalAllPlayerList() {
  Group list = GetAllPlayerLocalData();
  if (list.empty()) list.push_back(LocalPlayerData());
  OrderPlayerRankDatas(list);
  return list;
}

void PersonRankModel::SetLocalAllPlayerList(Group list) {
  OrderPlayerRankDatas(list);
  SaveAllPlayerLocalDatas(list);
}

void PersonRankModel::RenewRobots() {
  Preferences::Together together;
  Group list = GetAllPlayerLocalData();
  if (RankRobots::Renew(list, RankType, PersonRankTerm(RecordLastRankTerm.GetValue()))) SetLocalAllPlayerList(list);
}

void PersonRankModel::OrderPlayerRankDatas(Group& list) {
  if (list.empty()) return;
  PersonRankData own = OrderGroup(list, LocalPlayerData());
  SavePlayerLocalData(own);
  ClientNotifier::Instance().NotifyAll(NotifyType::AddMedal);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::PERSON_RANK, 1, own.Rank});
}

void PersonRankModel::SaveScore(int rank, int rewardCount) {
  Preferences::Together together;
  int won = kPointsAMedal * rewardCount;
  score.SetValue(hasScore.GetValue() != 0 ? score.GetValue() + won - rank * rank + kPointsATerm
                                          : won - kFirstPointsAPlace * rank);
  hasScore.SetValue(1);
}

void PersonRankModel::Balance() {
  PersonRankData own = LocalPlayerData();
  SaveScore(own.Rank, own.MedalCount);
}

std::string PersonRankModel::PlayerScoreType() const {
  if (!score.HasKey()) return "";
  GameUtils::Log(Str("RecordScore: ", score.GetValue()));
  return Str("PersonScore_", std::clamp(score.GetValue() / kPointsABucket + kMiddleBucket, 1, kBuckets));
}
