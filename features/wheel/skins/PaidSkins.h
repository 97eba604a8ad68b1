// The skins of the better wheels and of events. They differ in how their titles and their flourishes arrive.
#pragma once

#include "features/wheel/skins/TitleCurve.h"
#include "features/wheel/skins/TurntableUIPart.h"

// Rays behind it and stars around it, which the template leaves switched off.
class TurntableUIPartWithEffects : public TurntableUIPartRunningHorse, public ITurntableTransform {
 public:
  OptionalRef<Object> starEffectPanel, backEffect;
  Ref<Skeleton> flourish, pointerFlourish;  // play the animations that the skin names
  FIELDS_ON(TurntableUIPartRunningHorse, starEffectPanel, backEffect, flourish, pointerFlourish)

  void TitleTextFollow(Skeleton& sync) override;
  void UpdateTextFollow(Skeleton& sync) override;
  void ResetUI() override;
  void LoadEffect() override;
  double UpdateTransform() override;

 protected:
  virtual TitleCurve OpeningCurve() const { return TransformCurve(); }
  virtual TitleCurve TransformCurve() const { return TitleCurve::Pop5; }
};

class TurntableUIPart_VIP : public TurntableUIPartWithEffects {
 protected:
  TitleCurve OpeningCurve() const override { return TitleCurve::Pop3; }
};

class turntableUIPart_Advanced : public TurntableUIPart_VIP {};

class TurntableUIPart_ActivityDefault : public TurntableUIPartWithEffects, public ITurntableSpineCreate {
 public:
  std::string spinTransformAnimName = "02", pointerTransformAnimName = "02";
  std::string spineCreateAnimName = "03", pointerCreateAnimName = "03";
  FIELDS_ON(TurntableUIPartWithEffects, spinTransformAnimName, pointerTransformAnimName, spineCreateAnimName,
            pointerCreateAnimName)

  std::string GetTransformName() const override { return spinTransformAnimName; }
  std::string GetTransformPointerName() const override { return pointerTransformAnimName; }
  std::string GetBgCreateName() const override { return spineCreateAnimName; }
  std::string GetCreatePointerName() const override { return pointerCreateAnimName; }
};

// Its lamps don't chase. The first area has a cover, which goes when the wheel stands.
class TurntableUIPart_STpartrick : public TurntableUIPartWithEffects, public ITurntableSpineCreate {
 public:
  std::string GetTransformPointerName() const override { return "04"; }
  void OnCreateComplete() override { SetActive(areas.at(0)->object->Child(0), false); }
};

class TurntableUIPart_EasterGreen : public TurntableUIPartWithEffects, public ITurntableSpineCreate {};

class TurntableUIPart_AnnSec_Food : public TurntableUIPartWithEffects, public ITurntableSpineCreate {
 public:
  std::string GetTransformName() const override { return "01"; }
  std::string GetTransformPointerName() const override { return "01"; }
  std::string GetBgCreateName() const override { return "01"; }
  std::string GetCreatePointerName() const override { return "01"; }

 protected:
  TitleCurve TransformCurve() const override { return TitleCurve::FoodSwing; }
};
