#include "features/castle/board/CastleBattleFloor.h"

#include <numeric>

#include "engine/objects/Template.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"

namespace {

constexpr double kBeforeBattle = 0.2, kUntilBlow = 0.45, kUntilResult = 0.8, kUntilEnemyGoes = 0.4;
constexpr double kUntilNextEnemy = 0.6, kJump = 0.3, kAfterJump = 0.35;
constexpr double kBlowSize = 170;
constexpr int kModels = 4;

void PlayOnce(Object& figure, std::string_view animation) {
  Skeleton* skeleton = figure.GetBelow<Skeleton>();
  if (!skeleton) return;
  skeleton->Play(animation);
  skeleton->Queue("idle", true);
}

}  // namespace

bool CastleBattleDragOnSpace::DragOn(DragAbleItem& fromTarget) {
  fromTarget.object->SetPosition(playerPosition->Position());
  if (afterDragOn) afterDragOn();
  return true;
}

// ----- the enemies

void CastleBattleFloor::Init(const CastleBattleLevelData::CastleBattleFloorData& floor) {
  data = floor;
  InitEnermySlot(*enermySlot_1, data.enermy[0]);
  size_t stand = data.enermy[0].modelId > 1 ? 3 : 0;
  if (data.enermy.size() > 1) {
    InitEnermySlot(*enermySlot_2, data.enermy[1]);
    stand = 1;
  }
  dragControlArea->playerPosition = characterPositions[stand];
}

void CastleBattleFloor::InitEnermySlot(Object& anchor, const CastleBattleLevelData::CastleBattleEnermyData& enemy) {
  int model = std::clamp(enemy.modelId, 1, kModels);
  Object* figure = Instantiate(Assets::Load<Template>(Str("castlebattle:CastleBattleEnermy_", model)), &anchor);
  figure->Get<ItemSlot>()->SetText(Str(enemy.modelNum));
}

int CastleBattleFloor::GetEnermyNum(size_t index) const {
  return index < data.enermy.size() ? data.enermy[index].modelNum : 0;
}

// ----- the choice

void CastleBattleFloor::TryActiveChooseAble() {
  if (!dragControlArea->canDragOn) return;
  selectEffect->object->SetActive(true);
  SetNowFocus(false);
}

void CastleBattleFloor::HideChoice() { selectEffect->object->SetActive(false); }

void CastleBattleFloor::SetNowFocus(bool isUnderFinger) {
  if (selectEffect->object->Active()) selectEffect->Play(isUnderFinger ? "02" : "01", true);
}

// ----- the fights

void CastleBattleFloor::ActiveBattle(int playerNum, Ref<ExtraExtendItemSlot> hero, AfterBattle afterBattle,
                                     PowerGain enermyPowerResult) {
  StartRoutine(Battle(playerNum, hero, std::move(afterBattle), std::move(enermyPowerResult)));
}

Routine CastleBattleFloor::Battle(int playerNum, Ref<ExtraExtendItemSlot> hero, AfterBattle afterBattle,
                                  PowerGain enermyPowerResult) {
  co_await Seconds(kBeforeBattle);
  for (size_t target = data.enermy.size(); target > 0; --target) {
    Ref<Object> enemy = &GetSlot(target);
    PlayOnce(*hero->object, "active");
    co_await Seconds(kUntilBlow);
    PlayAttackAnim(*hero->object, *enemy);
    co_await Seconds(kUntilResult);
    int power = GetEnermyNum(target - 1);
    if (playerNum < power) co_return afterBattle(false);
    EnermyFailed(*enemy);
    playerNum += power;
    enermyPowerResult(power);
    if (target == 1) break;
    co_await Seconds(kUntilNextEnemy);
    PlayOnce(*hero->object, "jump");
    MoveXTo(hero->object, characterPositions[2]->Position().x, kJump);
    co_await Seconds(kAfterJump);
  }
  afterBattle(true);
}

void CastleBattleFloor::PlayAttackAnim(Object& hero, Object& enemy) {
  SoundBase::Instance()->PlaySound(AudioKind::CastleBlow);
  double middle = (object->ToLocal(hero.Position()).x + object->ToLocal(enemy.Position()).x) / 2;
  EffectManager::Instance().PunchAnimPlayInTarget(object, kBlowSize, {middle, 0, 0});
  PlayOnce(enemy, "active");
}

void CastleBattleFloor::EnermyFailed(Object& enemy) {
  if (Skeleton* skeleton = enemy.GetBelow<Skeleton>()) skeleton->Play("die");
  SetActive(enemy.GetBelow<ItemSlot>()->rewardText->object->Parent(), false);
  Sequence(&enemy).Wait(kUntilEnemyGoes).Call([enemy = Ref(&enemy)] { enemy->SetActive(false); });
}

// ----- nothing in the game calls these

int CastleBattleFloor::EnermyPower() const {
  return std::accumulate(data.enermy.begin(), data.enermy.end(), 0,
                         [](int sum, const auto& enemy) { return sum + enemy.modelNum; });
}
