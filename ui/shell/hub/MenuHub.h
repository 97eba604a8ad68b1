// What a panel or a feature asks of the menu hub. Only who builds the screen around a level, or opens one of the hub's
// own menus, needs the whole of it: ui/shell/MenuManager.h.
#pragma once

#include <functional>
#include <string>

#include "engine/core/Ref.h"

class Guide;
class Image;
class Object;
class ProcessAction;
namespace PlayMode {
struct Level;
}

namespace MenuHub {

// ----- the panel before a level. It comes in front of what the queue shows, unless that one is locked
void QueuePlay(const PlayMode::Level& level);
void QueuePlay(ProcessAction open);  // for who has more to prepare at its turn: it ends in OpenPlay
void OpenPlay(const PlayMode::Level& level);
void OpenPlay(int levelNum);  // of the map, or of the dungeon that is entered

// ----- the screen. Where the scene has no hub nothing happens, and there is none of its parts
Object* Root();
Object* PopupParent();
Object* PagesLayer();          // of the map: the bottom bar's pages go under it
void BlockTouches(bool isOn);  // for the queue, and not counted: the last call wins. All others take a TouchHold
bool AreTouchesBlocked();      // by either
void SetBlurOn(double seconds, Object& panel);  // right behind it
void SetBlurOff(double seconds);
void HideColumns();  // of the map, with their buttons
void ShowColumns();
void ForceColumnsIn();  // though they may be on their way out

// ----- the guide, which all panels share. ui/shell/guide/Guide.h tells what else it can be asked for
struct GuideLook {
  bool hand = false, okButton = false;
  bool isRect = false;              // the hole is the target's rectangle
  bool letsTouchesThrough = false;  // after a moment they do their work below
  bool yieldsToPlay = false;        // who has tapped PLAY doesn't get it, and the callback doesn't run
};
// Takes the place of what it showed. Without a target it shows nothing, and the callback runs at once.
Guide* PointAt(Image* target, const std::string& term, GuideLook look = {}, std::function<void()> callback = nullptr);
Ref<Guide> SharedGuide();
bool IsGuideShown();
void HideGuide();

}  // namespace MenuHub
