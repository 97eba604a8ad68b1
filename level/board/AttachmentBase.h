// What one kind of attachment does beyond its picture, as BallManager calls it.
#pragma once

#include <string>

#include "level/plan/AttachmentTypes.h"

class Ball;
class Object;

class AttachmentBase {
 public:
  virtual ~AttachmentBase() = default;
  std::string prefabName;  // of its object on a bubble
  int selfNum = 0;
  AttachmentTypes type = AttachmentTypes::None;

  virtual void Init() {}
  virtual int CheckBelonging(Ball&) { return 0; }
  virtual void RestoreBelonging(Ball&) {}
  virtual void BallStateRestore(Ball&, int) {}  // the state that was kept
  virtual void AttachmentCreate(Ball&) {}
  virtual void NewTurnAction() {}

  Object* GetAttachment(const Ball& ball) const;  // null when the bubble has none
  bool CheckCanActive(const Ball* ball) const;    // on a bubble in sight that stands
};
