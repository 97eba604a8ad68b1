#include "activities/frame/Activities.h"
#include "engine/objects/TypeRegistry.h"
#include "features/ranks/panels/PersonRankGetRewardPanel.h"
#include "features/ranks/panels/RankBtn.h"
#include "features/ranks/panels/RankItem.h"
#include "features/ranks/peak/PeakRankActivity.h"
#include "features/ranks/peak/PeakRankMenuWinPanel.h"
#include "features/ranks/peak/PeakRankModel.h"
#include "features/ranks/peak/PeakRankPanel.h"
#include "features/ranks/person/PersonRankActivity.h"
#include "features/ranks/person/PersonRankPanel.h"
#include "foundation/player/ConsoleWords.h"
#include "level/plan/PlayMode.h"
#include "level/road/results/LostItems.h"
#include "map/MapFeatures.h"
#include "program/Subsystems.h"

void RegisterRanksTables();

namespace {

void AnswerQuestions() {
  using Peak = PeakRankActivity;
  PeakRankModel::AnswerArchive();
  PlayMode::ended.Answer(Peak::WinGame);
  LostItems::ownersItem.Answer([] {
    bool isPeak = PlayMode::Played().owner == Peak::kName;
    return isPeak ? std::optional(SubItemData(TotalItemType::PeakCup, 1)) : std::nullopt;
  });
  LostItems::isPersonRankPlay.Answer([] { return *PersonRankActivity::IsPersonkRankMenuPlay_PersonkRank; });
  MapFeatures::peakRankLevel.Answer(
      [] { return Peak::IsPeakRankActive() && Peak::IsShowLevelLocalBtn() ? Peak::CurLevelNum() : 0; });
  MapFeatures::openPeakRankReward.Answer([](const std::string& returnsTo) {
    if (!Peak::IsPeakRankActive()) return false;
    Peak::instance()->OpenNextCanGetRewardLevel(nullptr, returnsTo);
    return true;
  });
}

void AddWord(const std::string& word, std::function<void(int)> run, std::string says) {
  ConsoleWords::Add(word, [=](ConsoleCall& call) {
    run(call.Number(1).value_or(1));
    call.print(says);
    return true;
  });
}

// The person rank's words end with a "p".
template <class Rank>
void AddWords(const std::string& ending, bool serverWordResets) {
  auto reset = [](int) {
    if (Rank::instance()) Rank::instance()->ClearLocalAllPeakRankData(true);
  };
  AddWord("-pmld" + ending, reset, "移除当前玩家的数据成功");  // "the player's data removed"
  // Only a test rank may be deleted from the cloud, and neither is one.
  AddWord(
      "-pmsd" + ending,
      [=](int) {
        if (serverWordResets) reset(0);
      },
      "移除服务器上当前排行榜数据成功");                            // "the leaderboard removed from the server"
  AddWord("-par" + ending, Rank::AddRobot, "增加机器人成功");       // "robot added"
  AddWord("-pac" + ending, Rank::AddSelfCupCount, "增加奖杯成功");  // "cups added"
}

}  // namespace

void RegisterRanks(TypeRegistry& types) {
  RegisterRanksTables();
  types.Add<RankItem>();
  types.Add<PeakRankActivity>();
  types.Add<PeakRankPanel>();
  types.Add<PeakRankItem>();
  types.Add<PeakRankBtn>();
  types.Add<PeakRankMenuWinPanel>();
  types.Add<PersonRankActivity>();
  types.Add<PersonRankPanel>();
  types.Add<PersonRankItem>();
  types.Add<PersonRankBtn>();
  types.Add<PersonShowRewardPanel>();
  types.Add<PersonRankGetRewardPanel>();
  Activities::Add({.name = PeakRankActivity::kName, .lasting = {"PeakRank_*"}});
  Activities::Add(
      {.name = PersonRankActivity::kName, .lasting = {"Person*", "PresonRank_*", "CurRankTerm", "CurPlayerIndex"}});
  AnswerQuestions();
  PersonRankActivity::AddWayOfTasks();

  AddWords<PeakRankActivity>("", false);
  AddWords<PersonRankActivity>("p", true);
  AddWord(
      "-pct", [](int) {}, "修改期数成功");  // for a test rank only, too
}
