// What the hub's openers and guides ask of the features behind them. A feature answers in its register.cpp:
//
//   HubFeatures::showRate.Answer([](Object& panel) { panel.Get<MenuRateUs>()->ShowRate(); });
//
// The hub loads and shows the panel, and sees to the process and the map's columns: to close, a panel only hides or
// destroys its root. While nobody answers a "show...", its opener shows nothing and ends its process.
#pragma once

#include <functional>

#include "engine/core/Enum.h"
#include "engine/core/Question.h"
#include "foundation/player/Note.h"

class Image;
class Object;
enum class ShopItemType : int;
enum class TurntableType : int;

ENUM(DungeonPanelTextType, Null = -1, start, clear, tommorow, fail)

// A prize wheel of an event.
struct WheelVisit {
  TurntableType kind{};
  int id = 0;  // in the table Spins, of a wheel that has no kind of its own
  std::function<void()> freeSpin =
      nullptr;                             // given: the first spin costs nothing, and what this saves is saved with it
  std::function<void()> closed = nullptr;  // also when it couldn't be opened. Captures Refs
};

namespace HubFeatures {

using Shown = Question<void(Object& panel)>;
using PartOf = Question<Image*(Object& panel)>;

inline Shown showAdsCoin;                // "uicommon", "MenuAdsCoin"
inline Question<void()> playAdForCoins;  // the same advert without the menu

inline Question<Object*()> lifeShopPanel;  // its holder makes it at the first use
inline Question<void(std::function<void()> closed)> setLifeShopCloseCallback;

inline Shown showRate;      // "mapui", "MenuRateUs"
inline Shown showSettings;  // "mapui", "MenuGridSettings"

inline Shown showChapterSelect;  // "chapterselect", "ChapterSelect"

// "headiconsystem", "MyInfoPanel". It also takes the red point off its button.
inline Question<void(Object& panel, bool isShowGuide)> showInfo;
inline Shown showPortraits, showCharacters;
inline PartOf portraitButton, skinButton;
inline const Note<int> guidedProfilePage{"InfoGuideTarget"};  // the guides that lead there go on to it

inline Question<void(Object& panel, TurntableType type)> showWheel;  // "turntable", "Turntable"
inline PartOf spinButton;
inline Question<void()> wheelFetched;
inline Question<void(WheelVisit visit)> openWheel;      // as a tap does
inline Question<void(ShopItemType product)> storeSpin;  // one to keep, of the wheel whose spins that product buys
inline Question<bool(ShopItemType product)> hasSpin;    // the normal wheel would take such a one next

inline Shown showDailyReward;              // "mapui", "MenuDailyReward_ThreeCard"
inline Question<bool()> claimDailyReward;  // as its button does; false when the scene has none

inline Shown showStarChest;                                   // "Prefabs/UI/MenuStarChest"
inline Question<void(Object& panel, bool isRetry)> showQuit;  // "gameui", "MenuQuit"

// "<name>Panel" in the bundle "<name>".
inline Question<void(Object& panel, DungeonPanelTextType type)> showDungeonText;
inline Question<bool()> showsNormalChapter;  // the map does, though a dungeon is entered

enum class PinataPart { StrikeButton, Pointer, HealthPanel };
inline Question<Image*(PinataPart part)> pinataPart;

}  // namespace HubFeatures
