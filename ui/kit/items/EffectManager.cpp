#include "ui/kit/items/EffectManager.h"

#include "engine/core/Static.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/objects/SetLayer.h"
#include "engine/time/Tween.h"

namespace {

constexpr double kBurstLife = 10;

Static<Ref<EffectManager>> instance;

void Burst(const Asset<Template>& effect, Object* parent, double size, Vec3 place) {
  Object* burst = Instantiate(effect, parent);
  if (parent) EffectManager::ChangeAllChildrenLayer(*burst, parent->layer);
  burst->SetLocalPosition(place);
  burst->SetLocalScale(size);
  burst->SetActive(true);
  if (auto* particles = burst->GetBelow<ParticleSystem>()) particles->Play();
  Destroy(burst, kBurstLife);
}

}  // namespace

EffectManager& EffectManager::Instance() {
  if (!*instance) instance = Instantiate(Assets::Load<Template>("Prefabs/Rewards/EffectManager"))->Get<EffectManager>();
  return **instance;
}

void EffectManager::PunchAnimPlayInTarget(Object* parent, double size, Vec3 delta) {
  Burst(punchEffect, parent, size, delta);
}

void EffectManager::PunchAnimPlayInTop(Object* parent, double size, Vec3 delta) {
  Burst(topEffect, parent, size, delta);
}

void EffectManager::PunchAnimPlayFullEffect(Object* parent, double size, Vec3 delta) {
  Burst(fullEffect, parent, size, delta);
}

void EffectManager::LevelUpdate(Object* parent) { Burst(levelUpdateEffect, parent, 3, {0.1, 0.2, 0}); }

Object* EffectManager::GetPunchImageTransform(Object* target) {
  Object* image = target->Find("Image");
  if (!image) image = target->Find("Icon");
  if (!image) return target;
  Object* own = image->Find("PunchImage");
  return own ? own : image;
}

void EffectManager::TryPunchTop(Object* target, int count) {
  if (!target) return;
  if (count % 2 == 0) {
    if (auto* particles = target->GetBelow<ParticleSystem>(Inactive::Include)) {
      SetActive(particles->object->Parent(), true);
      particles->Stop();
      particles->Play();
    } else {
      PunchAnimPlayInTop(GetPunchImageTransform(target));
    }
  }
  target->SetLocalScale({0.75, 0.8, 0});
  Sequence().Append(ScaleTo(target, 0.85, 0.01)).Append(ScaleTo(target, 1, 0.1));
}

Asset<Template> EffectManager::SearchForItemEffect(TotalItemType type) const {
  for (const ItemEffect& entry : itemEffects) {
    if (entry.type == type) return entry.effect;
  }
  return nullptr;
}

Asset<Template> EffectManager::GetSpriteFromTotalItemType(TotalItemType type) const {
  Asset<Template> own = SearchForItemEffect(type);
  return own ? own : normalEffect;
}

void EffectManager::ChangeParticleLayer(Object& parent, int sortingOrderDelta) {
  for (Drawable* drawable : parent.GetAllBelow<Drawable>()) drawable->sortingOrder += sortingOrderDelta;
}

void EffectManager::ChangeAllChildrenLayer(Object& target, int layer) { SetLayerWithChildren(target, layer); }
