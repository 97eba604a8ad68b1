// The pictures of what tasks count, and the slot that shows one.
#pragma once

#include <vector>

#include "foundation/plain/RecordType.h"
#include "ui/kit/items/ItemSlot.h"

struct TaskSprite {
  RecordType recordType = RecordType::NONE;
  Asset<Sprite> useSprite;
  bool useNative = false;  // as large as it was drawn
  float yDelta = 0;
  FIELDS(TaskSprite, recordType, useSprite, useNative, yDelta)
};

struct TaskSpriteModel {
  std::vector<TaskSprite> data;
  FIELDS(TaskSpriteModel, data)

  static const TaskSpriteModel& Shipped();                    // "Tasks/Records"
  TaskSprite GetTargetTaskSpriteData(RecordType type) const;  // an empty one when there is none

  // Nothing in the game calls these.
  bool GetTargetTaskSpriteUseNative(RecordType type) const { return GetTargetTaskSpriteData(type).useNative; }
  float GetTargetTaskSpriteYdelta(RecordType type) const { return GetTargetTaskSpriteData(type).yDelta; }
  Asset<Sprite> GetTargetTaskSprite(RecordType type) const { return GetTargetTaskSpriteData(type).useSprite; }
};

class TaskItemSlot : public ItemSlot {
 public:
  Vec2 iconAutoSize{120, 120};
  float iconAutoY = 0;
  FIELDS_ON(ItemSlot, iconAutoSize, iconAutoY)

  using ItemSlot::SetImage;
  void SetImage(RecordType type);
};
