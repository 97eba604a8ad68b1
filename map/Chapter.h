// A stretch of the road: its pictures and its levels' buttons, made from its land; a dungeon brings templates of its own,
// with classes derived from these. Places are design pixels from the chapter's own origin.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"

class Image;
class MapLevel;
struct ChapterLand;

// The templates that a chapter is made of. The root has a Chapter and an object "Pages".
struct ChapterParts {
  std::string root = "MapParts/Chapter", levelButton = "MapParts/LevelButton";
};

class Chapter : public Component {
 public:
  int chapternum = 0;            // below 0: a dungeon's
  std::vector<Vec2> path;        // that the figure walks; none: from button to button
  std::vector<Ref<Image>> maps;  // from the top down
  FIELDS(Chapter, chapternum, path, maps)

  std::vector<Ref<MapLevel>> levels;  // along the path
  Rect bounds;                        // what the camera may show; unless it is set, the box around the pictures

  static Chapter& Make(int number, const ChapterLand& land, const ChapterParts& parts = {});

  void LoadLevels(bool isDungeon);            // once; a dungeon's count from 1
  MapLevel* GetTargetLevel(int level) const;  // null when it has none of that number
  virtual void UpdateAllLevelState();

  void OnStart() override;
  void LateFrame() override;

 private:
  Rect BoundsOfPictures() const;
};
