#include "features/ranks/person/PersonRankPanel.h"

#include "features/ranks/panels/RankItem.h"
#include "features/ranks/person/PersonRankActivity.h"
#include "features/ranks/person/PersonRankModel.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/common/CommonSettingPanel.h"

namespace {
PersonRankModel& Model() { return PersonRankModel::Instance(); }
}  // namespace

void PersonShowRewardPanel::ShowPanel(Vec3 position, const ItemPackage& package) {
  object->SetActive(true);
  ModuleItemSlotPanel->InitItemSlotPanel(package);
  ModuleItemSlotPanel->object->SetPosition(position);
}

void PersonRankPanel::Init(bool isOver) {
  RankPanel::Init(isOver);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::PLAY_PERSON_RANK});
}

std::vector<RankEntry> PersonRankPanel::LoadGroup() { return EntriesOf(Model().LocalAllPlayerList()); }
void PersonRankPanel::RenewRobots() { Model().RenewRobots(); }
RankEntry PersonRankPanel::OwnEntry() { return Model().LocalPlayerData().Entry(); }
ItemPackage PersonRankPanel::RewardOf(int rank) { return PersonRankActivity::GetBalanceReward(rank); }
PlayerPrefLink<DateTime>& PersonRankPanel::SyncGroupDateTime() { return Model().SyncGroupDateTime; }
bool& PersonRankPanel::IsPlayAnim() { return Model().IsPlayAnim; }
// "the medal race ended oddly; rank"
void PersonRankPanel::LogUnreadEnd(int rank) { GameUtils::Log(Str("个人赛非正常结束，排行rank：", rank)); }

std::optional<DateTime> PersonRankPanel::TermEnd() {
  auto term = PersonRankActivity::RecordLastTerm();
  return term && PersonRankActivity::IsRankOpen() ? std::optional(term->EndTime) : std::nullopt;
}

void PersonRankPanel::Play() {
  if (auto* activity = PersonRankActivity::instance()) activity->OpenNextCanGetRewardLevel();
}

void PersonRankPanel::Fetch() {
  auto read = [] { Model().GetAllPlayerServerData(); };
  Model().CurPlayerIndex.GetValue() > 0 ? read() : Model().SyncPlayerDataServerData(read);
}

void PersonRankPanel::Claim(int rank, bool isHaveReward) {
  if (auto* activity = PersonRankActivity::instance())
    activity->Claim(rank, isHaveReward ? RewardOf(rank) : PersonRankActivity::GetConsolatReward(), isHaveReward);
}

std::function<void()> PersonRankPanel::ExplainAction() {
  return [this] { EasterSettingPanel->ShowPanel(true); };
}

void PersonRankPanel::Prepare(RankItem& row) {
  row.action = [this](Vec3 place, const ItemPackage& package) { PersonShowRewardPanel->ShowPanel(place, package); };
}
