// A value on the blackboard that one feature leaves for another, declared once with its name, its type and its end:
//
//   inline const Note<int> hardRate{"HardLevelTaskTargetGetRate", Until::Map, 1};  // 1 where nobody has set it
//
// Nothing of it is saved. Without an end it stays until the program ends, so say one wherever it has one.
#pragma once

#include "foundation/player/GameInfoManager.h"

enum class Until {
  ProgramEnds,
  Map,  // the next return to the map clears it
};

template <class T>
class Note {
 public:
  explicit Note(const char* name, enum Until end = Until::ProgramEnds, T otherwise = {})
      : name_(name), end_(end), otherwise_(std::move(otherwise)) {}

  T Get() const { return Board().template GetGameTempData<T>(name_, false, otherwise_); }
  T Take() const { return Board().template GetGameTempData<T>(name_, true, otherwise_); }  // off the board
  void Set(T value) const {
    if (end_ == Until::Map) {
      Board().AddOnceGameTempData(name_, std::move(value));
    } else {
      Board().AddGameTempData(name_, std::move(value));
    }
  }
  void Clear() const { Board().RemoveGameTempData(name_); }

 private:
  static GameInfoManager& Board() { return GameInfoManager::Instance(); }

  const char* name_;
  enum Until end_;  // there is a function of that name, too
  T otherwise_;
};
