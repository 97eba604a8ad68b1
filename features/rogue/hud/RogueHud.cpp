#include "features/rogue/hud/RogueHud.h"

#include <algorithm>

#include "content/bundles/AssetBundleManager.h"
#include "engine/objects/Template.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Image.h"
#include "features/rogue/run/RogueSystem.h"
#include "level/board/Ball.h"
#include "level/plan/LevelEditorBase.h"
#include "level/specials/BallManager.h"
#include "ui/kit/bars/BaseFillBar.h"

// ----- points

void RogueUI_HP::OnStart() {
  RogueSystem* system = RogueSystem::Instance();
  if (!system) return object->SetActive(false);
  RenewData(system->run.player);
  system->playerChanged.Add(this, [this, system] { RenewData(system->run.player); });
}

void RogueUI_HP::RenewData(const RoguePlayerData& data) {
  if (data.nowHp < lastHp) ShowDamageNum(data.nowHp - lastHp);
  lastHp = data.nowHp;
  text_HP->content = Str(data.nowHp, "/", data.maxHp);
  fillBar->SetFillBarShow(data.nowHp, data.maxHp);
}

void RogueUI_HP::ShowDamageNum(int delta) {
  constexpr double kRise = 20, kSeconds = 0.3;
  Object* number = Instantiate(copyShowText->object, text_HP->object);
  number->Get<Text>()->content = Str(delta);
  number->SetActive(true);
  MoveLocalYTo(number, number->LocalPosition().y + kRise, kSeconds).OnDone([shown = Ref(number)] { Destroy(shown); });
}

// ----- new rows

void RogueDownCountText::Frame() {
  RogueSystem* system = RogueSystem::Instance();
  int left = system ? system->run.NextStageBeforeShoots() : before;
  if (left == before) return;
  showText->content = Str(before = left);
  alarm->SetActive(left <= 1);
}

void RogueStageBar::OnStart() {
  RogueSystem* system = RogueSystem::Instance();
  if (!system) return object->SetActive(false);
  system->linesLoaded.Add(this, [this] { Renew(); });
  system->bossChanged.Add(this, [this] { Renew(); });
  Renew();
}

void RogueStageBar::Renew() {
  const RogueRun& run = RogueSystem::Instance()->run;
  label->SetParameter("LEVEL_NUM", Str(run.nowStage));
  object->SetActive(run.IsStageShown());
}

// ----- what he has learned

void RogueLearned::OnEnable() {
  for (const Ref<Object>& icon : std::exchange(shown, {})) Destroy(icon);
  RogueSystem* system = RogueSystem::Instance();
  if (!system) return;
  for (auto [skill, times] : system->run.skills.owned) {
    shown.push_back(Instantiate(origin->object, origin->object->Parent()));
    auto picture =
        AssetBundleManager::Instance().LoadAsset<Sprite>(RogueSystem::kBundle, Str("RogueSkill_Icon_", ToName(skill)));
    shown.back()->Get<Image>()->sprite = picture;
    shown.back()->SetActive(true);
  }
  hint->SetActive(shown.empty());
}

// ----- new kinds

void RogueGuideTip::OnStart() {
  constexpr double kRowsArrive = 1.1;  // seconds
  transparent->alpha = 0;
  RogueSystem* system = RogueSystem::Instance();
  if (!system) return;
  auto look = [this, system] {
    CallAfter("tip", system->run.IsStageShown() ? kRowsArrive : 0, [this] { TryShowBallTip(); });
  };
  system->linesLoaded.Add(this, look);
  system->bossChanged.Add(this, [this, system] {
    if (system->boss && !std::exchange(hasToldOfLord, true)) SetShow(true);
  });
  look();  // the first rows hang already
}

void RogueGuideTip::TryShowBallTip() {
  // Places in the catalogue, of bubbles that every player knows. Apples were told of before the first run.
  static constexpr int kNormalBalls[] = {1,  2,  3,  4,  5,  7,  11, 12, 13, 14, 15, 38, 23, 41,
                                         40, 39, 22, 29, 30, 31, 32, 44, 45, 46, 49, 50, 51, 52};
  for (auto& ball : BallManager::instance()->GetLastLinesBalls(RogueSystem::Instance()->run.lines)) {
    if (!ball || !ball->ItemKind || ball->powerUp == Powerups::APPLE) continue;
    int place = LevelEditorBase::THIS()->IndexOf(ball->ItemKind);
    bool isNormal = ball->IsType(ItemTypes::Simple) || std::ranges::count(kNormalBalls, place) > 0;
    if (!isNormal && hasShowedSets.insert(ball->ItemKind->itemType).second) return SetShow();
    const AttachmentKindRef& attached = ball->attachmentKind();
    if (attached && hasShowedAttachSets.insert(attached->attachmentType).second) return SetShow();
  }
}

void RogueGuideTip::SetShow(bool isOfLord) {
  constexpr Vec3 kBegins{0, 255};
  constexpr double kEnds = 50, kFalls = 1, kStays = 2, kFades = 1;
  text->SetTerm(isOfLord ? "Rogue_BeatLord" : "Rogue_NewKinds");
  kinds->SetActive(!isOfLord);
  lord->SetActive(isOfLord);
  KillTweens(object);
  transparent->alpha = 1;
  object->SetLocalPosition(kBegins);
  MoveLocalYTo(object, kEnds, kFalls);
  FadeTo(transparent.Get(), 0, kFades).SetDelay(kFalls + kStays);
}
