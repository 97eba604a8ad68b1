// What a level must know of the dig, whose object stays behind on the map.
#pragma once

#include "foundation/runtime/Singletons.h"

class TreasureDigModel : public SingleTon<TreasureDigModel> {
 public:
  static constexpr const char* kActivityName = "TreasureDig";

  TreasureDigModel();

  bool isActivity = false;  // the level that is played pays shovels
  bool isShowReward() const;

  void SetShowsShells(bool shows);  // in place of shovels, in this scene and the following

 private:
  bool showsShells = false;
};
