#include "activities/tasks/TaskItemSlot.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/ui/Image.h"
#include "engine/ui/UIRect.h"

namespace {
Static<Asset<DataAsset<TaskSpriteModel>>> shipped;
}

const TaskSpriteModel& TaskSpriteModel::Shipped() {
  static const TaskSpriteModel none;
  if (!*shipped) shipped = Assets::LoadRecord<TaskSpriteModel>("Tasks/Records");
  return *shipped ? (*shipped)->value : none;
}

TaskSprite TaskSpriteModel::GetTargetTaskSpriteData(RecordType type) const {
  auto found = std::ranges::find(data, type, &TaskSprite::recordType);
  return found == data.end() ? TaskSprite() : *found;
}

void TaskItemSlot::SetImage(RecordType type) {
  TaskSprite picture = TaskSpriteModel::Shipped().GetTargetTaskSpriteData(type);
  if (!SetImage(picture.useSprite, picture.useNative)) return;
  UIRect& rect = *UIRect::Of(iconImage->object);
  if (!picture.useNative) rect.SetSize(iconAutoSize);
  rect.SetAnchoredY(picture.yDelta + iconAutoY);
}
