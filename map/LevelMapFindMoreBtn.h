// The button of an event's panel that leads to the next level with that event's item. Whatever level opens that way, it
// counts as Marked.
#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/objects/Component.h"
#include "level/road/start/MenuPlayHooks.h"

class LevelMapFindMoreBtn : public Component {
 public:
  LevelLocalBtnType levelLocalBtnType = LevelLocalBtnType::Normal;
  std::string activityName;
  FIELDS(LevelMapFindMoreBtn, levelLocalBtnType, activityName)
  METHODS(LevelMapFindMoreBtn, OnClick)

  // By the event's name: opens that level's panel. For an event without one the newest level is opened.
  static inline Static<std::map<std::string, std::function<void()>>> handlers;

  void OnClick();
};
