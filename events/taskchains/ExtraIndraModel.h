// What is saved of the Indra event.
#pragma once

#include "engine/store/Preferences.h"

class ExtraIndraModel {
 public:
  // What the last level played has brought for the task.
  static int CurGameTaskNum() { return Preferences::GetInt(kCurGameTaskNum, 0); }
  static void SetCurGameTaskNum(int count) { Preferences::SetInt(kCurGameTaskNum, count); }

 private:
  static constexpr const char* kCurGameTaskNum = "CurIndraGameTaskNum";
};
