// A stretch of the road: its pictures and its levels' buttons. The map's own are made from their lands; a dungeon
// brings a template with a class derived from this one. Places are design pixels from the chapter's own origin.
#pragma once

#include <vector>

#include "engine/objects/Object.h"

class Image;
class MapLevel;
struct ChapterLand;

class Chapter : public Component {
 public:
  int chapternum = 0;            // below 0: a dungeon's
  std::vector<Vec2> path;        // that the figure walks; none: from button to button
  std::vector<Ref<Image>> maps;  // from the top down
  FIELDS(Chapter, chapternum, path, maps)

  std::vector<Ref<MapLevel>> levels;  // along the path
  Rect bounds;                        // what the camera may show; unless it is set, the box around the pictures

  static Chapter& Make(int number, const ChapterLand& land);

  void LoadLevels(bool isDungeon);            // once; a dungeon's count from 1
  MapLevel* GetTargetLevel(int level) const;  // null when it has none of that number
  virtual void UpdateAllLevelState();

  void OnStart() override;

 private:
  Rect BoundsOfPictures() const;
};
