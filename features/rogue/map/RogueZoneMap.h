// The picture of one zone, "Rogue_Zone_<number>", with a mark on each chapter that is complete.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class RogueZoneMap : public Component {
 public:
  int belongTo = 0;
  std::vector<Ref<Object>> chapterCompleteMark;  // by chapters
  FIELDS(RogueZoneMap, belongTo, chapterCompleteMark)

  void Init();
  float GetNowMarkYdelta() const;  // to where its parent has to go, so that the next chapter stands in the middle

 private:
  int CompleteChapters() const;
};
