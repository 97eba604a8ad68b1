#include "level/around/props/Prop.h"

#include "content/FirebaseRecordManager.h"
#include "economy/InitScript.h"
#include "economy/PropsJson.h"
#include "engine/text/Text.h"
#include "foundation/player/CommonModel.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/props/PropKinds.h"
#include "level/around/props/PropShop.h"
#include "level/board/Square.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/GameEvent.h"
#include "level/plan/LevelData.h"
#include "level/plan/LevelModel.h"
#include "level/plan/PlayMode.h"
#include "level/turn/mainscript.h"
#include "ui/kit/anim/RouteAnimation.h"
#include "ui/shell/common/AnnotationController.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

// The bar takes a moment to slide away from an armed prop: a second tap in that time must not take another.
bool CanArm() {
  GameState state = GameEvent::State();
  return (state == GameState::Playing || state == GameState::PlayMenu) &&
         !mainscript::Instance()->launcher->IsPropActive();
}

void ReportUse(PropType type) {
  InitScript& wallet = *InitScript::Instance();
  FirebaseRecordManager::Arguments use{"PropName", PropKind::Of(type).useName,
                                       "LevelNum", CommonModel::Instance().OpenLevel(),
                                       "Modular",  wallet.GetModularName()};
  FirebaseRecordManager::Arguments withQuest = use;
  if (PlayMode::isLavaQuestOpen() && !wallet.IsInDungeon()) withQuest.insert(withQuest.end(), {"LavaQuest", 1});
  FirebaseRecordManager::RecordDataByEvent(Event::Prop_Use, withQuest);
  if (LevelData::GetDifficult() == LevelDifficult::CHALLENGE && LevelModel::Instance().IsFirstChallengeLevel())
    FirebaseRecordManager::RecordDataByEvent(Event::Challenge_Level_Prop_Use, use);
  if (PlayMode::IsInDungeon()) FirebaseRecordManager::RecordDataByEvent(Event::Dungeon_Prop_Use, use);
}

}  // namespace

void Prop::GetPropData() {
  bool isAllowed = PropKind::Of(propType).IsAllowed();
  int propNum = PropsJson::Count(propType);
  openGO->SetActive(isAllowed);
  propText->content = isAllowed ? Str(propNum) : "";
  addGO->SetActive(!isInfinity && propNum < 1);
  normalShow->SetActive(!isInfinity && propNum > 0);
  infinityShow->SetActive(isInfinity);
}

void Prop::OnClickProp() {
  const PropKind& kind = PropKind::Of(propType);
  if (!kind.IsAllowed()) {
    if (GameEvent::State() != GameState::Playing) return;  // it is just being introduced
    return AnnotationController::Instance()->CreateAnnotationToLevel("Unlock_at_Level_X", "BEAT_LEVELS",
                                                                     Str(kind.level));
  }
  if (onClickEvent) onClickEvent();
  SetProp();
  FirebaseRecordManager::RecordDataByEvent(Event::Prop_Click, {"PropName", kind.useName});
  GetPropData();
}

void Prop::SetProp() {
  if (!CanArm()) return;
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  if (isInfinity || PropsJson::Count(propType) > 0) return Arm();
  PropShop::Open(propType, [self = Ref(this)](int price, int buyNum) {
    if (self) self->BuyProp(self->propType, buyNum, price);
  });
}

void Prop::Arm() {
  SpendProp(propType, isInfinity);
  if (afterPropSet) afterPropSet(propType);
}

void Prop::SpendProp(PropType type, bool isFree) {
  LevelData::SetLimitAmount(LevelData::LimitAmount() + 1);
  mainscript::Instance()->SetPower(type);
  if (!isFree) PropsJson::UseProp(type);
  ReportUse(type);
}

void Prop::BuyProp(PropType type, int count, int price) {
  if (!PropShop::Pay(type, count, price)) return;
  if (!Square::waitForAnim && CanArm()) Arm();
  GetPropData();
}

void Prop::SetInfinity() {
  isInfinity = true;
  GetPropData();
}

void Prop::PunchByMenuShopProp() {
  GetPropData();
  RouteAnimation punch;
  punch.AddScaleChange(object, 0.08, 0.5, nullptr, nullptr);
  punch.AddScaleChange(object, 0.04, 1.15, nullptr, nullptr);
  punch.AddScaleChange(object, 0.02, 1, nullptr, nullptr);
  punch.ActiveRouteMove(object);
}
