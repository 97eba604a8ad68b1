#include "engine/assets/Assets.h"
#include "engine/objects/TypeRegistry.h"
#include "ui/kit/fx/Appearances.h"
#include "ui/kit/fx/CyclePool.h"
#include "ui/kit/fx/Dragging.h"
#include "ui/kit/fx/Floating.h"
#include "ui/kit/fx/Followers.h"
#include "ui/kit/fx/PictureEffects.h"
#include "ui/kit/fx/Pulses.h"
#include "ui/kit/fx/ScatterUpAnimation.h"
#include "ui/kit/fx/ScrollHelpers.h"
#include "ui/kit/fx/SelfBreathEffect.h"
#include "ui/kit/fx/ShinySweeps.h"
#include "ui/kit/items/UIData.h"

void RegisterKitEffects(TypeRegistry& types) {
  types.Add<AutoFadeInOut>();
  types.Add<CustomOutGlow>();
  types.Add<CyclePool>();
  types.Add<CyclePoolSlot>();
  types.Add<DelayAppearanceAnimation>();
  types.Add<DragAbleItem>();
  types.Add<DragManager>();
  types.Add<DragScaleTarget>();
  types.Add<DragSetButton>();
  types.Add<ImageBreathEffect>();
  types.Add<ImageGhostExtension>();
  types.Add<LocalPositionMove>();
  types.Add<LoopListAnchor>();
  types.Add<MeshRendererSortingOrderSet>();
  types.Add<MotiveEffectControl>();
  types.Add<MyDepthOfField>();
  types.Add<RandomFloatImage>();
  types.Add<Rigid2DFollowTarget>();
  types.Add<RotateMyself>();
  types.Add<ScatterUpAnimation>();
  types.Add<ScrollMoveObject>();
  types.Add<ScrollRectActive>();
  types.Add<ScrollViewObjectControl>();
  types.Add<ScrollViewQuickTrans>();
  types.Add<SelfAnimation>();
  types.Add<SelfBreathEffect>();
  types.Add<SelfRotate>();
  types.Add<SimulateShadowFollow>();
  types.Add<StraightFloatImage>();
  types.Add<UIBeat>();
  types.Add<UIEffectPartCapturedImage>();
  types.Add<UIShiny_Cycle>();
  types.Add<UIShiny_Syn>();
  types.Add<scrollControlBar>();
  Assets::AddRecord<UIData>();
}
