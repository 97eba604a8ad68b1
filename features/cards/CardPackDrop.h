// Every so many starts a level carries a pack. It shows itself there, is lost with the level, and after a win waits in
// a saved value for the next map.
#pragma once

#include <optional>

#include "foundation/plain/TotalItemType.h"
#include "foundation/runtime/Singletons.h"

class Image;
class Observers;
class GameEventMessage;

class CardPackDrop : public SingleTon<CardPackDrop> {
 public:
  CardPackDrop();

  void CheckGameStart();  // a level of the map begins
  static bool IsCardDataAvaliable();
  static TotalItemType GetTargetPackId();

  static std::optional<TotalItemType> Carried();  // by the level that is played
  static void Forget();
  static std::optional<TotalItemType> Won();  // and not yet given
  static void ClearWon();

 private:
  static void OnWin(int level);
};

// In a level that carries a pack: the pack comes out of one of the first bubbles that pop, and settles at the side.
class CardPackGameScene : public Component {
 public:
  Ref<Object> centerPoint, endPoint;
  Ref<Image> obejctSlot;
  FIELDS(CardPackGameScene, centerPoint, endPoint, obejctSlot)

  void Observe(Observers& on);
  void OnEnable() override;
  void OnStart() override;
  void OnDisable() override;

 private:
  void BallFall(const GameEventMessage& message);
  int countDown = 0;  // bubbles
};
