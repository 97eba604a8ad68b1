#include "level/around/MenuTargetManager.h"

#include "engine/draw/ParticleSystem.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "level/around/Counter.h"
#include "level/plan/LevelData.h"

namespace {
constexpr double kFadeSeconds = 1;
constexpr double kRescueWidth = 56, kRescueScale = 0.75;  // between the creature's wing and the slash
}  // namespace

void MenuTargetManager::OnStart() {
  auto icon = icons.find(LevelData::GetTarget());
  Image* picture = targetIcon ? targetIcon->Get<Image>() : nullptr;
  if (picture && icon != icons.end()) picture->sprite = icon->second;
  if (LevelData::GetTarget() == TargetType::RescuePets) AdjustTargetNumPosForRescueMode();
  // It was written before the level's text was read, which may be a form on trial.
  if (Counter* total = totalTargetNum ? totalTargetNum->Get<Counter>() : nullptr) total->SetEnabled(true);
}

void MenuTargetManager::DragonIconBright() {
  if (targetIcon) {
    Object* icon = targetIcon.Get();
    Sequence()
        .Append(TurnTo(icon, 30, 0.2))
        .Append(TurnTo(icon, -22, 0.2))
        .Append(TurnTo(icon, 12, 0.2))
        .Append(TurnTo(icon, -7, 0.2))
        .Append(TurnTo(icon, 0, 0.05));
  }
  if (!m_particle) return;
  m_particle->SetActive(true);
  if (ParticleSystem* sparks = m_particle->Get<ParticleSystem>()) sparks->Play();
}

void MenuTargetManager::AdjustTargetNumPosForRescueMode() {
  UIRect* number = UIRect::Of(targetNum.Get());
  if (!number) return;
  number->SetWidth(kRescueWidth);
  number->object->SetLocalScale(kRescueScale);
  if (Text* text = number->object->Get<Text>()) text->alignment = Alignment::MiddleRight;
}

// ----- nothing in the game calls these

void MenuTargetManager::ChangeTargetAlpha(double alpha) {
  for (Object* part : {targetBg.Get(), targetNum.Get(), targetIcon.Get(), totalTargetNum.Get()}) {
    if (!part || (part == totalTargetNum.Get() && !part->Active())) continue;
    if (Graphic* shown = part->Get<Graphic>()) FadeTo(shown, alpha, kFadeSeconds);
  }
}
