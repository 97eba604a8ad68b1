// The energy lamp beside the launcher: popped bubbles fill it, and a full one becomes an energy bubble. A tap feeds it
// the bubble that is ready to shoot.
#pragma once

#include "foundation/runtime/Singletons.h"
#include "level/plan/Kinds.h"

class Ball;
class Image;
class ParticleSystem;
class Square;
class Text;

class EnergySupple : public ComponentSingleton<EnergySupple> {
 public:
  static bool IsInOpenedLevel();  // the first few have no lamp, also when they are played again

  float energyPercent = 0;                             // 100 or more: full
  float temp = 0;                                      // earned, still to be taken to the lamp
  float totalAddEnergyPercent = 0;                     // earned, not yet in the lamp
  bool isEnergyBallFly = false;                        // the energy bubble is on its way to the launcher
  bool isGuide = false;                                // its lesson is on screen
  ItemColor eliminatiedBallColor = ItemColor::random;  // of the bubble fed to it last

  Ref<Object> SuppleUI;          // all of its display
  OptionalRef<Image> lamp;       // is filled as the lamp is
  OptionalRef<Object> lampFill;  // hidden until there is energy
  OptionalRef<Object> lampSide;  // the energy's upper edge, between the two points
  OptionalRef<Object> minPoint, maxPoint;
  OptionalRef<Text> percentText;
  OptionalRef<Object> tipsImg, addEnergyEffect;
  OptionalRef<ParticleSystem> lightningEffect;  // goes with the energy bubble
  OptionalRef<Square> catapultSquare;           // of the bubble that is ready to shoot
  Powerups powerup = Powerups::ENERGY;          // of the energy bubble
  FIELDS(EnergySupple, SuppleUI, lamp, lampFill, lampSide, minPoint, maxPoint, percentText, tipsImg, addEnergyEffect,
         lightningEffect, catapultSquare, powerup)
  METHODS(EnergySupple, OnClick)

  // ----- energy
  void AddEnergy(float percent);
  // Into the lamp: `count`, which a flight brings, or with `outside` off all that waits.
  void Apply(bool outside, float count);
  void ReSetLampPercent(float percent);  // at once
  void Reset();
  bool WillBeFull() const;                         // with what is on its way: that is one more shot
  static double AppealTargetPercent(double part);  // what is drawn: a lamp short of full never looks full

  // ----- display
  bool IsShown() const { return SuppleUI && SuppleUI->Active(); }
  // Where the level has a lamp and no energy bubble waits; `reSet` shows it all the same then.
  void ShowSupple(bool reSet);
  void HideSupple();
  void SetLampPercent(double part);
  void SetPercentText(float percent);  // none near empty and full
  void HideAddEnergyEff() { SetActive(addEnergyEffect, false); }
  void ShowTipsImg(bool shown);
  void ShowHandTip(bool shown);
  void AddChangeBallCount(int count);
  void SetIsGuide(bool value) { isGuide = value; }

  void OnClick();

  void OnStart() override;
  void Frame() override;

 private:
  void SetEnergyPercent(float percent);
  void ShowEmpty();
  void Point(bool shown);
  void ShowAddition();
  bool CanMakeBall();
  Routine TakeIn(Ball& fed);
  void OnComplete();
  void OnClickFilled();
  Routine MakeEnergyBall(bool wasReady);
  Ball* CreateEnergyBall();
  Routine FlyToLauncher(Ref<Ball> energy);
  void Arrive(Ball& energy);

  double fillSpeed = 0;  // a frame; 0: it rests
  int changeBallCount = 0;
  bool hasPointed = false;  // in this level
  bool isclick = false;     // a bubble is on its way into the lamp
};
