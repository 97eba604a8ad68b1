// The land of a chapter: "Land.ChapterLand.json" in its bundle, written with its pictures by tools/art/lands.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "engine/core/Math.h"

struct ChapterLand {
  Vec2 pageSize;                   // design pixels
  std::vector<std::string> pages;  // from the bottom up; by name, so that only those in sight need be loaded
  std::vector<Vec2> levels;        // on the road, from the bottom middle of the first page
  std::vector<Vec2> chests;        // of an island: where its five stand, beside the road
  FIELDS(ChapterLand, pageSize, pages, levels, chests)
};
