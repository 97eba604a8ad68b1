#include "engine/objects/TypeRegistry.h"
#include "ui/shell/fit/BannerFollowers.h"
#include "ui/shell/fit/LayoutFitters.h"
#include "ui/shell/fit/ViewportClipping.h"

void RegisterFitters(TypeRegistry& types) {
  types.Add<AdaptiveLayout>();
  types.Add<AdjustResolution>();
  types.Add<AdjustResolutionAttached>();
  types.Add<AdjustResolutionRectSingle>();
  types.Add<AdjustScrollViewResolution>();
  types.Add<ChristmasAdjustResolution>();
  types.Add<GrowsWithRoom>();
  types.Add<RectHide>();
  types.Add<RectMaskLimit>();
  types.Add<ResizeByScreen>();
  types.Add<ScaleRestore>();
  types.Add<ScrollViewResolutionAdjust>();
  types.Add<SelfRectControl>();
  types.Add<TopPanelRelocate>();
}
