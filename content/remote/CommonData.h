// Plain data assets: a few values that a template or a manager refers to by name.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Fields.h"

struct CommonDataSetting {
  int IntData = 0;
  std::string StrData;
  float FloatData = 0;
  std::vector<int> ListIntDatas;
  std::vector<std::string> ListStrDatas;
  std::vector<float> ListFloatDatas;
  FIELDS(CommonDataSetting, IntData, StrData, FloatData, ListIntDatas, ListStrDatas, ListFloatDatas)
};

struct CommonDataTable {
  std::vector<std::string> Strings;
  std::vector<int> Ints;
  std::vector<float> Floats;
  FIELDS(CommonDataTable, Strings, Ints, Floats)
};
