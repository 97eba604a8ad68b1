#include "features/rogue/map/RogueZoneMap.h"

#include <algorithm>

#include "features/rogue/tables/RogueTables.h"

int RogueZoneMap::CompleteChapters() const {
  return Orbis::Config::RogueChapterTemplateManager::Instance().GetTargetBelongChaptersProgress(belongTo);
}

void RogueZoneMap::Init() {
  for (int i = 0; const Ref<Object>& mark : chapterCompleteMark) mark->SetActive(i++ < CompleteChapters());
}

float RogueZoneMap::GetNowMarkYdelta() const {
  size_t next = std::min<size_t>(CompleteChapters(), chapterCompleteMark.size() - 1);
  return static_cast<float>(-chapterCompleteMark.at(next)->LocalPosition().y);
}
