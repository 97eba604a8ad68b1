// The download dialog waits for its turn among all popups. The shell, which has their queue, answers.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Question.h"

class Object;

namespace PopupTurns {

inline constexpr const char* kTipPanel = "AssetBundleTipPanel";

inline Question<void(const std::string& name, std::function<void()> show)> takeNow;
inline Question<void(const std::string& name, std::function<void()> show, int priority)> waitForTurn;
inline Question<void(const std::string& name)> end;

inline Question<void(Object& spinner, bool isShown)> showSpinner;  // of a load, over all of them

}  // namespace PopupTurns
