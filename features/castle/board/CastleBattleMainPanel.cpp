#include "features/castle/board/CastleBattleMainPanel.h"

#include <ranges>

#include "economy/display/MenuShop.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/UIRect.h"
#include "features/castle/CastleBattleManager.h"
#include "features/castle/board/CastleBattleFloor.h"
#include "foundation/sound/SoundBase.h"
#include "ui/kit/items/EffectManager.h"
#include "ui/kit/items/ItemSlot.h"
#include "ui/kit/items/ModuleItemSlotPanel.h"
#include "ui/shell/TouchHold.h"
#include "ui/shell/common/CommonTipsManager.h"
#include "ui/shell/hub/MenuHub.h"

namespace {

constexpr const char* kHasShownGuide = "CastleBattle_HasShowGuide";

constexpr double kFloorFalls = 0.3, kChoiceStays = 0.3, kBeforeStageEnds = 0.4, kNextStage = 0.5, kAfterDeath = 0.5;
constexpr double kPunchBy = 0.4, kPunchSeconds = 0.2, kGainBurst = 200;
constexpr double kQuickGet = 0.01;

Vec3 Raised(const Object& object, double height) { return object.LocalPosition() + Vec3{0, height, 0}; }

}  // namespace

// ----- the towers

void CastleBattleMainPanel::Init(const std::vector<CastleBattleLevelData>& stages) {
  allData = stages;
  flag = 0;
  nowPlayerTower = MakeTower(playerTowerPrefab, towerPositions[0]->LocalPosition());
  nowEnermyTower = MakeTower(enermyTowerPrefab, towerPositions[1]->LocalPosition());
  FillTower(*nowEnermyTower, MainData());
  playerNum = MainData().basicLife;
  ShowPower(false);
  Hero().dragStartAction = [this] { StartDrag(); };
  Hero().dragEndAction = [this] { EndDrag(); };
  if (!Preferences::Has(kHasShownGuide)) ShowGuide();
}

CastleBattleTower& CastleBattleMainPanel::MakeTower(const Asset<Template>& tower, Vec3 position) {
  Object* made = Instantiate(tower, towerPositions[0]->Parent());
  made->SetLocalPosition(position);
  return *made->Get<CastleBattleTower>();
}

void CastleBattleMainPanel::FillTower(CastleBattleTower& tower, const CastleBattleLevelData& stage) {
  nowEnermyTower = tower;
  for (const auto& floor : stage.floors | std::views::reverse) InsertEnermyFloor(floor);
}

void CastleBattleMainPanel::InsertEnermyFloor(const CastleBattleLevelData::CastleBattleFloorData& data) {
  nowEnermyTower->AddFloor([&](Object& made) {
    Ref<CastleBattleFloor> floor = made.Get<CastleBattleFloor>();
    floor->Init(data);
    floor->SetAfterDragOn([this, floor] { StartBattle(*floor); });
    floor->dragControlArea->canDragOn = true;
  });
}

void CastleBattleMainPanel::ShowGuide() {
  SetActive(guideImage->object, true);
  // What it asks for is a drag, and that is to count already.
  MenuHub::PointAt(guideImage.Get(), "CastleBattle_Guide", {.isRect = true, .letsTouchesThrough = true},
                   [image = guideImage] {
                     Preferences::SetInt(kHasShownGuide, 1);
                     if (image) image->object->SetActive(false);
                   });
}

void CastleBattleMainPanel::ShowPower(bool isPunched) {
  playerObject->SetText(Str(playerNum));
  if (!isPunched) return;
  Object* number = playerObject->rewardText->object;
  CompleteTweens(number);
  PunchScale(number, {kPunchBy, kPunchBy, kPunchBy}, kPunchSeconds);
  EffectManager::Instance().PunchAnimPlayInTarget(playerObject->object, kGainBurst);
}

// ----- dragging

void CastleBattleMainPanel::StartDrag() {
  isDragging = true;
  for (const Ref<Object>& layer : nowEnermyTower->towerLayer) {
    if (CastleBattleFloor* floor = layer->Get<CastleBattleFloor>()) floor->TryActiveChooseAble();
  }
}

void CastleBattleMainPanel::Frame() {
  if (!isDragging) return;
  CastleBattleFloor* under = nullptr;
  for (const PointerHit& hit : Pointers::At(Input::PointerPosition())) {
    under = hit.object ? hit.object->Get<CastleBattleFloor>() : nullptr;
    if (under) break;
  }
  if (under != lastActive.Get()) TryActiveFocus(under);
}

void CastleBattleMainPanel::TryActiveFocus(CastleBattleFloor* floor) {
  if (lastActive) lastActive->SetNowFocus(false);
  if (floor) floor->SetNowFocus(true);
  lastActive = floor;
}

void CastleBattleMainPanel::EndDrag() {
  isDragging = false;
  Sequence(this).Wait(kChoiceStays).Call([this] {
    if (isDragging || !nowEnermyTower) return;
    for (const Ref<Object>& layer : nowEnermyTower->towerLayer) {
      if (CastleBattleFloor* floor = layer->Get<CastleBattleFloor>()) floor->HideChoice();
    }
  });
}

CastleBattleDragablePlayer& CastleBattleMainPanel::Hero() const {
  return *playerObject->object->Get<CastleBattleDragablePlayer>();
}

// ----- a fight

void CastleBattleMainPanel::StartBattle(CastleBattleFloor& floor) {
  if (nowEnermyFloor) LeaveFloor(floor);
  CastleBattleManager::NoteFight();
  nowEnermyFloor = floor;
  Hero().isDragAble = false;
  floor.ActiveBattle(
      playerNum, playerObject, [this](bool hasWon) { EndBattle(hasWon); },
      [this](int enermyPower) {
        playerNum += enermyPower;
        ShowPower(true);
      });
}

// The floors above the one that he leaves come down, and he with them.
void CastleBattleMainPanel::LeaveFloor(CastleBattleFloor& next) {
  Object& hero = *playerObject->object;
  if (next.object->Position().y > nowEnermyFloor->object->Position().y)
    MoveLocalYTo(&hero, Raised(hero, -nowEnermyTower->FloorHeight()).y, kFloorFalls);
  SoundBase::Instance()->PlaySound(AudioKind::CastleFloorFalls);
  nowEnermyTower->CrashEnermyFloor(*nowEnermyFloor->object);
  nowPlayerTower->AddFloor(nullptr);
}

void CastleBattleMainPanel::EndBattle(bool hasWon) {
  if (!hasWon) return GameFail();
  nowEnermyFloor->dragControlArea->canDragOn = false;
  Hero().isDragAble = true;
  CheckWin();
}

// ----- a tower's end

void CastleBattleMainPanel::CheckWin() {
  constexpr size_t kTopAndLastFloor = 2;
  if (nowEnermyTower->towerLayer.size() != kTopAndLastFloor) return;
  Hero().isDragAble = false;
  if (flag + 1 == allData.size()) {
    auto win = [this] { CastleBattleManager::WinLevel(MainData().activeLevel); };
    grant = Rewards::Credit(MainData().reward.value_or(ItemPackage()), win, "CastleBattle");
  }
  StartRoutine(EndStage());
}

Routine CastleBattleMainPanel::EndStage() {
  TouchHold hold;
  co_await Seconds(kBeforeStageEnds);
  if (++flag == allData.size()) {
    ShowReward();
  } else {
    co_await TurnToNextStage();
  }
}

// The old tower of the hero stays behind, off to the left.
Routine CastleBattleMainPanel::TurnToNextStage() {
  double first = towerPositions[0]->LocalPosition().x, second = towerPositions[1]->LocalPosition().x;
  Vec3 place = nowPlayerTower->object->LocalPosition();
  auto at = [place](double x) { return Vec3{x, place.y, place.z}; };
  Ref<CastleBattleTower> old = nowPlayerTower;
  Destroy(nowEnermyTower->object);
  nowEnermyFloor = nullptr;
  nowPlayerTower = MakeTower(playerTowerPrefab, at(second));
  FillTower(MakeTower(enermyTowerPrefab, at(towerPositions[2]->LocalPosition().x)), allData[flag]);

  double way = second - first;
  MoveLocalXTo(playerObject->object, playerObject->object->LocalPosition().x - way, kNextStage);
  MoveLocalXTo(old->object, first - way, kNextStage);
  MoveLocalXTo(nowPlayerTower->object, first, kNextStage);
  MoveLocalXTo(nowEnermyTower->object, second, kNextStage);
  co_await Seconds(kNextStage);
  Hero().isDragAble = true;
}

// It is his already: all this only shows it.
void CastleBattleMainPanel::ShowReward() {
  SoundBase::Instance()->PlaySound(AudioKind::Aplauds);
  rewardItems->InitItemSlotPanel(grant.items);
  rewardPrefab->SetActive(true);
}

void CastleBattleMainPanel::ClaimReward() {
  ClosePanel();
  MenuShop::Instance()->ShowReward(grant, {.quickGet = kQuickGet});
  if (CastleBattleManager* castles = CastleBattleManager::Instance()) castles->RefreshMapButton(true);
}

// ----- a lost fight

void CastleBattleMainPanel::GameFail() {
  Skeleton& hero = *playerObject->object->GetBelow<Skeleton>();
  hero.Play("die");
  double falls = hero.Current()->Length();
  hero.Queue("idle", true, kAfterDeath + falls);
  CallAfter("retry", falls, [this] {
    CastleBattleManager::Instance()->ShowRetryPanel([this] { GameReset(); }, [this] { ClosePanel(); },
                                                    [this] { ClosePanel(); }, MainData());
  });
}

void CastleBattleMainPanel::GameReset() {
  DestroyNow(nowEnermyTower->object);
  DestroyNow(nowPlayerTower->object);
  nowEnermyFloor = nullptr;
  Init(std::vector(allData));
  playerObject->object->SetPosition(nowPlayerTower->towerLayer[1]->Position());
  Hero().isDragAble = true;
}

// ----- leaving

void CastleBattleMainPanel::OnCloseBtnClick() {
  if (rewardPrefab->Active()) return ClaimReward();
  if (!Hero().isDragAble) return;  // the fight comes to its end first
  CommonTipsManager& tips = *CommonTipsManager::instance();
  tips.SetTip("CastleBattle_InGameQuitTip", nullptr, [self = Ref(this)] {
    if (self) self->ClosePanel();
  });
  tips.SetButtonText("CastleBattle_ContinueButton", "CastleBattle_InGameQuitButton");
  tips.WarnOf(tips.RightBtn);
  tips.ShowTips(true);
}

void CastleBattleMainPanel::ClosePanel() { Destroy(object); }

void CastleBattleMainPanel::OnInfoClick() { CastleBattleManager::Instance()->ShowTipPanel(); }
