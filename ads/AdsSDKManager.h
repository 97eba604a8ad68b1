// The game's one way to adverts: when the pop-up kinds may show, and the showing of all kinds. It comes with the boot
// screen and stays; where there is none, nothing is loaded and every call answers no.
#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/core/Question.h"
#include "foundation/plain/RewardType.h"
#include "foundation/runtime/Singletons.h"

class AdsLoader;
enum class AdvertType : int;
enum class GameState : int;

class AdsSDKManager : public PersistentComponentSingleTon<AdsSDKManager> {
 public:
  using Action = std::function<void()>;
  static AdsSDKManager* instance() { return Instance(); }

  static bool IsNoAds();                     // banners, interstitials and app-open adverts were bought off
  static inline Static<int> SeeAdsTimes{0};  // interstitials in this run
  // A store's dialogue or a sign-in is open: no advert pops up, and the return from it isn't one to the foreground.
  static inline Question<bool()> isBusyOutside;
  static void SetApplicationMuted(bool muted);

  // ----- full screen. Each has its last call on every path.
  // Also true where an interstitial can stand in.
  static bool IsRewardedVideoLoaded(RewardType = RewardType::None);
  // `paid` comes at most once, after the advert has closed, and `ended` after that.
  static void ShowRewarded(Action start, Action paid, Action ended);
  static inline Static<bool> isForReward{false};  // the one on show pays at its end, of whatever kind it is
  static void ShowInterstitial(const std::string& place, Action done = nullptr);
  static void ShowAfterLevel(const std::string& place, Action done = nullptr);  // once, and not after the first levels
  static void ShowAppOpen(std::function<void(bool ready, const std::string& text)> action = nullptr);

  // ----- the map's banner. Force also changes the wish to have it shown.
  static void ShowMapBanner(bool isForce);
  static void HideMapBanner(bool isForce);
  static bool IsMapBannerDisplay();
  static int GetHeightInPixels();  // 0 while none shows
  static int GetNowHeight();       // to keep clear

  static std::string Report();  // of the stock and the load queue

  void Wake() override;
  void Frame() override;
  void OnPause(bool paused) override;

 private:
  void OnSceneLoaded(const std::string& scene);
  void OnStatus(GameState coming);
  void UpdateBanner();
  static bool MayPopUp(AdvertType type);
  void Show(AdvertType type, std::function<void(bool shown, bool paid)> over);

  std::shared_ptr<AdsLoader> loader;
  Ref<Object> card;
  bool isShowing = false;  // from the request for a full-screen advert to its last word
  bool isBannerWished = true, isBannerHidden = false;
  bool hadRewarded = false;
  bool hasLevelHadAdvert = false;
  bool hasPaidForNext = false;  // watched one for a reward, which spares him the next after a level
  bool leftByItself = false;    // the game went to the background, and not for an advert or a purchase
};
