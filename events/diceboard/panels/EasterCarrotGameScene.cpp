/*
 * Counts a level's carrots on the screen. The listener set by ComeWithLevel loads this counter
 * with a game scene whose win would pay something; OnStart then fixes the limit and hides carrots
 * in bubbles. BallFall sends a found carrot flying and PlayUIAnim adds it on arrival, until FillUp
 * raises the count to the full sum at victory. It only displays: nothing here is saved.
 */
#include "events/diceboard/panels/EasterCarrotGameScene.h"

#include <algorithm>
#include <map>

#include "activities/levelicons/ActivityRewardModel.h"
#include "content/bundles/AssetBundleManager.h"
#include "engine/objects/Scenes.h"
#include "engine/text/Text.h"
#include "engine/time/Random.h"
#include "engine/time/Tween.h"
#include "events/diceboard/rules/EasterModel.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/sound/SoundBase.h"
#include "level/plan/LevelData.h"
#include "level/turn/mainscript.h"
#include "ui/kit/items/EffectManager.h"

namespace {

constexpr int kColumns = 11, kFewest = 12, kMost = 18;
constexpr double kRises = 0.35, kRisesBy = 0.35, kFlies = 0.55, kFills = 0.6;  // seconds; the world's units

Static<ListenerToken> sceneListener;

int CarrotsOfWin() {
  return ActivityRewardModel::Instance().GetActivityRewardNum(EasterModel::kEvent) * EasterModel::ExchangeDiceRatio;
}

}  // namespace

void EasterCarrotGameScene::ComeWithLevel() {
  // Takes back the listener of an earlier call; two of them would load two counters into one
  // level.
  Scenes::Loaded().Remove(sceneListener);
  sceneListener = Scenes::Loaded().Add([](const std::string& scene) {
    if (scene == "game" && CarrotsOfWin() > 0)
      AssetBundleManager::Instance().LoadObjectAsync("flyingchess", "EasterCarrotGameScene", [](Object&) {});
  });
}

std::vector<int> EasterCarrotGameScene::RandomCarrot(const std::vector<int>& map) {
  std::map<int, std::vector<int>> rows;
  for (int cell = 0; cell < std::ssize(map); ++cell) {
    if (map[cell] != 0) rows[cell / kColumns].push_back(cell);
  }
  std::vector<int> picked, left;
  for (int more = rows.empty() ? 0 : Random::Int(kFewest, kMost + 1); more > 0; --more) {
    // Each pass deals every row once, in random order, before a row comes again: with 5 rows and
    // 12 carrots, each row gets 2 or 3. A map without bubbles gives none.
    if (left.empty()) {
      for (const auto& [row, cells] : rows) left.push_back(row);
      Random::Shuffle(left);
    }
    picked.push_back(Random::Pick(rows[left.back()]));
    left.pop_back();
  }
  return picked;
}

void EasterCarrotGameScene::Observe(Observers& on) {
  on(NotifyType::BallFall, this, &EasterCarrotGameScene::BallFall);
  on(NotifyType::BallDestory, this, &EasterCarrotGameScene::BallFall);
}
void EasterCarrotGameScene::OnEnable() { ClientNotifier::Instance().Bind(this); }
void EasterCarrotGameScene::OnDisable() { ClientNotifier::Instance().Unbind(this); }

void EasterCarrotGameScene::OnStart() {
  DisappearAfterVictory::OnStart();
  if (mainscript* level = mainscript::Instance()) level->preFlyingUIEventHandle.Add(this, [this] { FillUp(); });
  most = CarrotsOfWin();
  ofOne = EasterModel::IsDoubleDay() ? 2 : 1;
  randomLevelBall = RandomCarrot(*LevelData::map);
}

void EasterCarrotGameScene::BallFall(const GameEventMessage& message) {
  int cell = message.Get<int>(0) * kColumns + message.Get<int>(1);
  // Erasing removes all copies of the cell and tells how many there were, so a cell picked twice
  // brings both at once, and a second message about the same bubble finds nothing.
  int hidden = static_cast<int>(std::erase(randomLevelBall, cell));
  if (hidden == 0 || recordNum >= most) return;
  Vec3 bubble = message.Get<Vec3>(2);
  Object* carrot = Instantiate(CarrotAnimPrefab.Get(), object);
  carrot->SetActive(true);
  carrot->SetPosition({bubble.x, bubble.y, CarrotIcon->Position().z});
  Sequence(this)
      .Append(MoveTo(carrot, carrot->Position() + Vec3(0, kRisesBy), kRises).SetEase(Ease::OutBack))
      .Append(MoveTo(carrot, CarrotIcon->Position(), kFlies).SetEase(Ease::InQuad))
      .Call([this, carrot = Ref(carrot), hidden] {
        Destroy(carrot);
        SoundBase::Instance()->PlaySound(AudioKind::Easter_SFX_CarrotGet);
        PlayUIAnim(hidden * ofOne);
      });
}

void EasterCarrotGameScene::PlayUIAnim(int carrots) {
  recordNum = std::min(recordNum + carrots, most);
  CarrotNumText->content = Str(recordNum);
  EffectManager::Instance().TryPunchTop(CarrotIcon.Get());
}

void EasterCarrotGameScene::FillUp() {
  // From now on bubbles no longer count. Carrots still in the air may land meanwhile, so only what
  // is above recordNum is added, and the number never runs back.
  ClientNotifier::Instance().Unbind(this);
  ValueTo(this, recordNum, most, kFills, [this](double now) {
    int carrots = static_cast<int>(std::lround(now));
    if (carrots > recordNum) PlayUIAnim(carrots - recordNum);
  });
}
