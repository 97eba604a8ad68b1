#include "level/plan/FirstLevels.h"

#include "level/plan/LevelData.h"
#include "level/plan/LevelEditorBase.h"
#include "level/plan/LevelModel.h"

FirstLevels FirstLevels::Find() {
  const LevelEditorBase& catalogue = *LevelEditorBase::THIS();
  FirstLevels first;
  for (int number = 1; number <= LevelModel::GetAllLevelNum(); ++number) {
    LevelText level =
        ReadLevelText(LevelData::GetLevelstring(number), catalogue.ItemCount(), catalogue.AttachmentCount()).level;
    for (int item : level.map) first.ofItem.try_emplace(item, number);
    for (int attachment : level.attachMap) first.ofAttachment.try_emplace(attachment, number);
  }
  first.ofItem.erase(0);
  first.ofAttachment.erase(0);
  return first;
}
