// Posts: offers that come by themselves, and never the same one twice in a row. One comes onto the map when three
// levels were won, one may lie below a panel (PostLoads.h), and a special one comes before a hard level. All ask the
// OfferGate for their turn.
#pragma once

#include "activities/frame/BaseActivity.h"
#include "ui/shell/panels/Panels.h"

class PostSystem : public BaseActivity<PostSystem> {
 public:
  static constexpr const char *kName = "PostSystem", *kBundle = "postsystem";
  // By number. What 0 and 2 sell is for who has never bought, 1 and 3 are for buyers.
  static constexpr int kNoPost = -1, kNoAds = 4, kExtra = 5;  // 5: a panel's own offer

  static bool Suits(int post);
  static int GetNextPostId(bool hasExtra);  // drawn; kNoPost when none is left
  static int lastShow();
  static void SetLastShow(int post);
  static PanelRequest PanelOf(int post);

  static bool IsUsed();       // on the map, and with it the beginner's package before a hard level
  static void WinGameData();  // a level was won

  void Init(DateTime start, DateTime end) override;
  // Before the player's newest level. `callback` runs when the offer is done with, and what was bought is shown.
  bool TryOpenHardLevelPost(Action callback);

 private:
  bool OfferNoAds();
  void OfferPost();
  Routine GoOn(Action callback);
};
