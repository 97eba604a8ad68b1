// The short bursts that go with rewards, and the bump of a counter that something has reached. Bursts are drawn one
// unit large, so their size is in the units of what they are put under: design pixels on a panel.
#pragma once

#include <vector>

#include "engine/objects/Template.h"
#include "foundation/plain/TotalItemType.h"

class EffectManager : public Component {
 public:
  static constexpr double kIconSize = 120;
  // Made from "Prefabs/Rewards/EffectManager" at its first use in a scene.
  static EffectManager& Instance();

  struct ItemEffect {
    TotalItemType type = TotalItemType::None;
    Asset<Template> effect;
    FIELDS(ItemEffect, type, effect)
  };
  std::vector<ItemEffect> itemEffects;
  Asset<Template> normalEffect, punchEffect, topEffect, levelUpdateEffect, fullEffect;
  FIELDS(EffectManager, itemEffects, normalEffect, punchEffect, topEffect, levelUpdateEffect, fullEffect)

  // ----- bursts; each removes itself
  void PunchAnimPlayInTarget(Object* parent, double size = kIconSize, Vec3 delta = {});
  void PunchAnimPlayInTop(Object* parent, double size = kIconSize, Vec3 delta = {});
  void PunchAnimPlayFullEffect(Object* parent, double size = kIconSize, Vec3 delta = {});
  void LevelUpdate(Object* parent);

  // For the n-th of a run of items that reach a counter: a bump, and a burst at every second one.
  void TryPunchTop(Object* target, int count = 0);
  static Object* GetPunchImageTransform(Object* target);

  // ----- the shine behind an item; may be none
  Asset<Template> GetSpriteFromTotalItemType(TotalItemType type) const;
  Asset<Template> SearchForItemEffect(TotalItemType type) const;

  // ----- above or inside a panel
  static void ChangeParticleLayer(Object& parent, int sortingOrderDelta);
  static void ChangeAllChildrenLayer(Object& target, int layer);
};

// A burst for an animation's event or a button.
class EffectShine : public Component {
 public:
  Ref<Object> target;
  double size = EffectManager::kIconSize;
  FIELDS(EffectShine, target, size)
  METHODS(EffectShine, TriggerShine)

  void TriggerShine() { EffectManager::Instance().PunchAnimPlayInTarget(target.Get(), size); }
};
