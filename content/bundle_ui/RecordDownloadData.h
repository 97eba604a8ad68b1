// How often the player began to download a bundle, counted anew in each version of the game: a bundle that needs many
// tries is reported.
#pragma once

#include <map>
#include <string>

#include "engine/core/Fields.h"

struct RecordDownloadData {
  std::string Version;
  std::map<std::string, int> RecordTimeOutDict;
  FIELDS(RecordDownloadData, Version, RecordTimeOutDict)

  void RecordTimeOut(const std::string& abName);
};
