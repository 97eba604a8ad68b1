// Holds the templates that bubbles, power-ups and scores create in a level, and answers which one fits. What is pooled
// lies in the pool group "game".
#pragma once

#include <functional>

#include "engine/objects/Template.h"
#include "foundation/runtime/Singletons.h"
#include "level/board/PopupScoreInfo.h"
#include "level/plan/Kinds.h"
#include "level/plan/PropType.h"

class Ball;

// Above everything, with the goal, at the bottom, free, with the board's top, with the bubbles, at the top border.
ENUM(GameSceneAttachPosition, NONE, UP_TARGET, BOTTOM_TARGET, CHARACTER, GAME_FOLLOW, BALL_FOLLOW, UP_TOP)

class GameSceneFactory : public ComponentSingleton<GameSceneFactory> {
 public:
  Asset<Template> twoColorChangeBlue, twoColorChangeGreen, twoColorChangeYellow, twoColorChangeRed,
      twoColorChangeViolet;         // a bubble of two colours loses one
  Asset<Template> cloneBallEffect;  // a bubble takes another colour
  Asset<Template> elfPrefab, Three_eliminationPrefab, powerfulRunePrefab;
  Asset<Template> popupScoreBlue, popupScoreGreen, popupScoreYellow, popupScoreRed, popupScorePurple;
  Asset<Template> flyexp, LineEffect, shootCirceGoPrefab, StraightShotEffect;
  Asset<Template> cloud1, cloud2, cloud3;                                       // over hidden bubbles
  Asset<Template> propBallBomb, propBallColor, propBallStraight, propBallLine;  // around an armed prop
  Asset<Sprite> propBomb, propColor, propStraight, propLine;                    // the props themselves
  Asset<Template> splitBomb;                                                    // a piece of a bomb that splits
  Asset<Template> cubPrefab, fireworkMissile, fireworkBlowEffect, octopusOutside, octopusInside;
  Asset<Template> gullinburstiBallEffect, gullinburstiBallExplode;
  std::vector<Asset<Template>> prefabs;  // the first is the squirrel
  std::vector<Asset<Sprite>> extraBallSprites;
  FIELDS(GameSceneFactory, twoColorChangeBlue, twoColorChangeGreen, twoColorChangeYellow, twoColorChangeRed,
         twoColorChangeViolet, cloneBallEffect, elfPrefab, Three_eliminationPrefab, powerfulRunePrefab, popupScoreBlue,
         popupScoreGreen, popupScoreYellow, popupScoreRed, popupScorePurple, flyexp, LineEffect, shootCirceGoPrefab,
         StraightShotEffect, cloud1, cloud2, cloud3, propBallBomb, propBallColor, propBallStraight, propBallLine,
         propBomb, propColor, propStraight, propLine, splitBomb, cubPrefab, fireworkMissile, fireworkBlowEffect,
         octopusOutside, octopusInside, gullinburstiBallEffect, gullinburstiBallExplode, prefabs, extraBallSprites)

  Asset<Template> GetTwoColorChangeEff(ItemColor color) const;  // none but for the five colours of play
  Asset<Template> GetPopUpScoreScore(const ItemKind& kind) const;
  Asset<Template> GetPopupTemplate(PopupColor color) const;
  Object* GetPopupScore(const Asset<Template>& number, Vec3 position);  // from the pool
  Asset<Template> GetCloudGameOject() const;                            // one of the three
  Asset<Template> GetPropEffect(Powerups power) const;                  // none for powers that aren't props
  Asset<Template> GetPropEffectByBoostType(PropType prop) const;
  Asset<Sprite> GetPropByBoostType(PropType prop) const;
  const Asset<Template>& GetSpiltBomb() const { return splitBomb; }

  // Other pictures of plain bubbles, one a colour, and of those of two colours; none where there is no such.
  Asset<Sprite> GetAnotherSprite(const Ball& ball) const;

  // ----- more of the interface: where it hangs
  Object* ExtraUIAttach(const Asset<Template>& prefab, GameSceneAttachPosition position);
  // To be waited for; over at once while the boar isn't there. One that doesn't come counts as skipped.
  Routine StartGullinburstiShowOut(bool isCanSkip, std::function<void()> skipAction);
  Ref<Object> gullinbursti;  // made at its first show

  // ----- the pop of a colour
  Object* GetBallDestroyEffect(const ItemKind& kind, Vec3 position);    // null when there is none
  void RecycleBallDestroyEffect(const ItemKind& kind, Object* effect);  // a second later
  void PreCreateBallDestroyEffect(ItemColor color, int num);
};
