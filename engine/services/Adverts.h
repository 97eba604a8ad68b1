// One network of adverts. Answers come on the main thread, some never do. The local form loads after a second and shows
// for five; what else can happen, a test, the console or a start option sets per type. Under a full-screen advert
// scaled time and sound stand still.
#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Enum.h"

ENUM(AdvertType, None, Banner, Interstitial, Reward, AppOpen, Native)

namespace Adverts {

enum class LoadAnswer { Loaded, NoFill, Failed };
enum class ShowAnswer {
  Shown,
  Paid,  // it was seen to its end
  Clicked,
  Revenue,  // what the view earned, in dollars
  Closed,   // the last word
  Failed    // it never showed: also the last word
};

void Load(AdvertType type, const std::string& unitId, std::function<void(LoadAnswer)> answer);
int Stock(AdvertType type);  // how many are loaded
inline bool IsReady(AdvertType type) { return Stock(type) > 0; }
void Drop(AdvertType type);  // all of them
// Uses up a loaded one; a banner stays until it is hidden, and can be shown again.
void Show(AdvertType type, std::function<void(ShowAnswer, double dollars)> answer);
void OpenBanner();  // its frame, which stands empty until one is shown
bool ShowsBanner();
void HideBanner();
int BannerHeight();  // of the frame, in pixels; 0 without one
void SetMuted(bool muted);

// ----- the local form
enum class Course {
  Good,
  NoFill,
  LoadFails,
  Silent,       // no answer to the load
  ClosedEarly,  // by the player, before it pays
  ShowFails,
  PaysTwice
};
struct Answers {
  std::map<AdvertType, Course> courses;  // Good where absent
  std::optional<Course> next;            // of the next full-screen advert alone
  double delay = 1;                      // seconds until a load answers
  double length = 5;                     // seconds that a full-screen advert takes
  double dollars = 0.01;                 // earned by a view
};
Answers& Pretend();
// By a word. "no-fill", "load-fails" and "silent" drop the stock and hold until "good"; "close-early", "show-fails" and
// "pay-twice" are for the next advert. False for any other.
bool Choose(std::string_view word);

// The full-screen advert on show, for who draws it.
struct Showing {
  AdvertType type;
  double secondsLeft;
};
std::optional<Showing> OnShow();
void CloseByPlayer();

// Nothing in the game calls these.
bool IsMuted();

}  // namespace Adverts
