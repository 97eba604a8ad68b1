#include "economy/PropsJson.h"

#include "content/FirebaseRecordManager.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/plan/LevelDifficultyManager.h"
#include "level/plan/PlayMode.h"

namespace {

using Stock = PropsJson::DateMessage;

constexpr const char* kKey = "PropData";
constexpr int kScoreOfUse = 4;  // what using a prop has added to the player's behaviour score
PlayerPrefLink<int> readyProp{"ReadyProp"};

struct Kind {
  PropType type;
  int Stock::*count;
  RecordType use;
  int weekendNumber;  // as the weekend's report has them
};
constexpr Kind kKinds[] = {
    {PropType::BombBallBoost, &Stock::BombNum, RecordType::USE_PROP_BOMB, 3},
    {PropType::WildCardBallBoost, &Stock::UniversalNum, RecordType::USE_PROP_WILD, 1},
    {PropType::StraightShockBallBoost, &Stock::VerticalNum, RecordType::USE_PROP_STRAIGHT, 0},
    {PropType::LineEliminationBallBoost, &Stock::HorizontalNum, RecordType::USE_PROP_LINE, 2},
};

const Kind* KindOf(PropType type) {
  for (const Kind& kind : kKinds) {
    if (kind.type == type) return &kind;
  }
  return nullptr;
}

}  // namespace

Stock PropsJson::GetData() { return PlayerPrefLink<Stock>(kKey).GetValue(); }

void PropsJson::SaveData(const Stock& stock) {
  Preferences::SetText(kKey, ToJson(stock, true));
  Preferences::Save();
}

int PropsJson::Count(PropType type) {
  const Kind* kind = KindOf(type);
  return kind ? std::max(0, GetData().*kind->count) : 0;
}

void PropsJson::AddProp(PropType type, int num) {
  const Kind* kind = KindOf(type);
  if (!kind) return;
  Stock stock = GetData();
  stock.*kind->count = Balance::Sum(stock.*kind->count, num);
  SaveData(stock);
}

void PropsJson::AddBalls(int bombNum, int horizontalNum, int verticalNum, int universalNum) {
  Preferences::Together together;
  AddBombBall(bombNum);
  AddHorizontalBall(horizontalNum);
  AddVerticalBall(verticalNum);
  AddUniversalBall(universalNum);
}

void PropsJson::UseProp(PropType type) {
  const Kind* kind = KindOf(type);
  if (!kind) return;
  Preferences::Together together;
  AddProp(type, -1);
  readyProp.SetValue(static_cast<int>(type));
  for (RecordType record : {kind->use, RecordType::USE_PROP})
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {record});
  if (const std::string& own = PlayMode::Played().reports; !own.empty()) {
    FirebaseRecordManager::RecordDataByEvent(
        own + "_Rush_Prop_Use", {"LevelNum", CommonModel::Instance().OpenLevel(), "PropType", kind->weekendNumber});
  }
}

void PropsJson::ForgetReadyProp() {
  if (!readyProp.HasKey()) return;
  Preferences::Together atOnce;
  readyProp.RemoveKey();
}

void PropsJson::ReturnPropNum() {
  if (!readyProp.HasKey()) return;
  Preferences::Together together;
  AddProp(static_cast<PropType>(readyProp.GetValue()), 1);
  readyProp.RemoveKey();
  LevelDifficultyManager::Instance().RemoveChange(kScoreOfUse);
}
