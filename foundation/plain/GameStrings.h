// The short texts that panels share: counts on item slots, clocks, stored lists; and the keys of the remote settings.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"
#include "engine/time/DateTime.h"
#include "foundation/plain/ItemColor.h"
#include "foundation/plain/ItemData.h"

// A remote field of an event, by its kind.
ENUM(ActivityRemoteStringType, NONE, START_TIME, END_TIME, REWARDS, DURATION, LEVEL_LIMITED)

class GameStrings {
 public:
  // ----- counts and amounts
  // "1h30m", "90m"; loose: "1 h30 m", "90 m", "2 hr".
  static std::string ConvertMinutesToText(int minutes, bool isTight, bool isHrAndMin);
  // Tight, as every slot shows it: "x5", "12,500" coins, "1h30m", "25%", nothing for head icons and characters.
  static std::string ToSlotString(TotalItemType type, bool isTight, int tempNum);
  static std::string ToSlotString(const SubItemData& shotData) {
    return ToSlotString(shotData.type, true, shotData.num);
  }
  static std::string ToSlotString(TotalItemType type, int tempNum);              // "x 5", also for coins
  static std::string ToSlotString(TotalItemType type, int tempNum, int subNum);  // "x1.2k~1.5k", subNum above
  static std::string ToShopSlotString(TotalItemType type, int tempNum);          // "30M", "5000"
  static std::string GetNumString(int num);                                      // "998", "1k", "12.3k"

  // ----- times
  static std::string GetTimeSpanFormalString(TimeSpan timeSpan, bool forceWholeFormat = false);  // "59:59", "01:00:05"
  // The minimum when there is no date; text that is none is logged.
  static DateTime TryGetDateTimeFromPref(std::string_view prefName);
  static DateTime TryGetDateTimeFromString(std::string_view temp);

  // ----- lists
  // "3,10,7". Text that is no such list is logged and reads as empty.
  static std::vector<int> ConvertStringToIntArray(std::string_view temp);
  static std::string ConvertIntArrayToString(const std::vector<int>& temp);

  // ----- names
  static std::string GetActivityRemoteString(ActivityRemoteStringType stringType);  // follows an event's name
  static ItemColor ConvertCharToItemColor(char c);

  // An aim ray's first hit that isn't set yet.
  static constexpr Vec2 defaultFirstHitPos{10000, 10000};

  // ----- keys of the remote settings
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_SPIN = "IfShowSpin";
  static constexpr const char* REMOTE_CONFIG_LEVEL_WITHOUT_ADDS = "LevelWithOutAds";
  static constexpr const char* REMOTE_CONFIG_TUTORIAL_WAIT_TIME = "TutorialWaitTime";
  static constexpr const char* REMOTE_CONFIG_CHAPTER_SELECT = "ChapterSelect";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_ENERGY_TIPS = "IfShowEnergyTips";
  static constexpr const char* REMOTE_CONFIG_NATIVE_BANNER_ENABLE = "NativeBannerEnableReal";
  static constexpr const char* REMOTE_CONFIG_LEVEL_WITHOUT_ADS_NATIVE_BANNER = "LevelWithOutAds_NativeBanner";
  static constexpr const char* REMOTE_CONFIG_TEST_LEVELS = "TestLevels";
  static constexpr const char* REMOTE_CONFIG_NEW_STORE = "NewStore";
  static constexpr const char* REMOTE_CONFIG_SPIN_INTERVAL_TIME = "SpinIntervalTime";
  static constexpr const char* REMOTE_CONFIG_ADMOB_INTERSTITIAL_RATE = "AdmobInterstitialRate";
  static constexpr const char* REMOTE_CONFIG_BEGINER_PACKAGE = "BeginerPackage";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_LOADING_ANIMATION = "IfShowLoadingAnimation";
  static constexpr const char* REMOTE_CONFIG_START_COINS = "StartCoins";
  static constexpr const char* REMOTE_CONFIG_IF_SHOOT_RANGE_LIMIT = "IfShootRangeLimit";
  static constexpr const char* REMOTE_CONFIG_SPIN_TIMES_LIMIT = "SpinTimesLimit";
  static constexpr const char* REMOTE_CONFIG_LEVEL_WITHOUT_ADS_ADAPTIVE_BANNER = "LevelWithOutAds_AdaptiveBanner";
  static constexpr const char* REMOTE_CONFIG_MAP_ADAPTIVE_BANNER_ENABLE = "mapAdptiveBannerEnable";
  static constexpr const char* REMOTE_CONFIG_GAME_ADAPTIVE_BANNER_ENABLE = "gameAdptiveBannerEnable";
  static constexpr const char* REMOTE_CONFIG_IF_ENERGY_BALL_CREATE_ENERGY = "IfEnergyBallCreateEnergy";
  static constexpr const char* REMOTE_CONFIG_COLOR_CHANGING_BALL_ELIMINATE_DOUBLE_COLOR_BALL_ONCE =
      "ColorChangingBallEliminateDoubleColorBall";
  static constexpr const char* REMOTE_CONFIG_SHOW_AD_LOWEST_FPS = "ShowAdLowestFPS";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_MORE_MOVES_BEFORE_GAME = "IfShowMoreMovesBeforeGame";
  static constexpr const char* REMOTE_CONFIG_MORE_MOVES_TIMES_LIMIT = "MoreMovesTimesLimit";
  static constexpr const char* REMOTE_CONFIG_MORE_MOVES_BEOFRE_GAME_TIMES_LIMIT = "MoreMovesBeforeGameTimesLimit";
  static constexpr const char* REMOTE_CONFIG_NEW_DRAGON_ANIMATION = "NewDragonAnimation";
  static constexpr const char* REMOTE_CONFIG_NEW_FRACTION_POP = "NewFractionPop";
  static constexpr const char* REMOTE_CONFIG_NEW_BALL_FALL = "NewBallFall";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_GUIDE = "IfShowGuide";
  static constexpr const char* REMOTE_CONFIG_IF_THREE_TIMES_PRICE = "IfThreeTimesPrice";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_FAIL_INTERSTIAL = "IfShowFailInterstitial";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_MAP_ANIM = "IfShowMapAnim";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_ADS_BUTTON = "IfUseNewAdsButton";
  static constexpr const char* REMOTE_CONFIG_SHOW_RATE_LEVEL = "ShowRateLevel";
  static constexpr const char* REMOTE_CONFIG_USE_BALL_ABSORB = "UseBallAbsorb";
  static constexpr const char* REMOTE_CONFIG_ADS_COIN_TIMES_LIMIT = "AdsCoinTimesLimit";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_MENU_WIN_SHOP = "IfShowMenuWinShop";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_RATE_MENU = "IfShowRateMenu";
  static constexpr const char* REMOTE_CONFIG_SHOP_CLOSE_PACKAGE_REINIT_TIME = "ShopClosePackageReinitTime";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_WIN_ANIM = "IfUseNewWinAnim";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_DAILY_REWARD = "IfUseNewDailyReward";
  static constexpr const char* REMOTE_CONFIG_TARGET_FRAME_RATE = "TargetFrameRate";
  static constexpr const char* REMOTE_CONFIG_IF_USE_REMOTE_DUNGEON_DATA = "UseRemoteDungeonData";
  static constexpr const char* REMOTE_CONFIG_REMOTE_DUNGEON_DATA = "RemoteDungeonData";
  static constexpr const char* REMOTE_CONFIG_REMOTE_MIDSUMMER_CHEST_DATA = "RemoteMidsummerChestData";
  static constexpr const char* REMOTE_CONFIG_REMOTE_MIDSUMMER_END_DATE = "RemoteMidsummerEndDate";
  static constexpr const char* REMOTE_CONFIG_IF_RATE_END_ALL = "IfRateEndAll";
  static constexpr const char* REMOTE_CONFIG_IF_USE_SHOP_COIN_ASCENDING_ORDER = "IfUseShopCoinAscendingOrder";
  static constexpr const char* REMOTE_CONFIG_SHOW_DUNGEON_LEVEL = "ShowDungeonLevel";
  static constexpr const char* REMOTE_CONFIG_IF_USE_REMOTE_DUNGEON_CHEST_DATA = "IfUseRemoteDungeonChestData";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_TURNTABLE = "IfUseNewTurntable";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_TUTORIAL = "IfUseNewTutorial";
  static constexpr const char* REMOTE_CONFIG_SHOW_FAIL_ADS_LEFT_STEPS = "ShowFailAdsLeftSteps";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_COIN_REMOVE_ADS = "IfShowCoinRemoveAds";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_RATE = "IfUseNewRate";
  static constexpr const char* REMOTE_CONFIG_IF_USE_DIRECT_GOOGLE_RATE = "IfUseDirectGoogleRate";
  static constexpr const char* REMOTE_CONFIG_IF_HADS_BUY_HIDE_BEGINNER_PACKAGE = "IfHadBuyHideBeginnerPackage";
  static constexpr const char* REMOTE_CONFIG_CAN_SKIP_LEVEL = "CanSkipLevel";
  static constexpr const char* REMOTE_CONFIG_IF_USE_EXPENSIVE_WEEK_SUBSCRIPTION_PRICE =
      "IfUseExpensiveWeekSubscriptionPrice";
  static constexpr const char* REMOTE_CONFIG_UPDATE_VERSION = "UpdateVersion";
  static constexpr const char* REMOTE_CONFIG_IF_ACTIVE_TURNTABLE_POPULARIZATION = "IfActiveTurntablePopularization";
  static constexpr const char* REMOTE_CONFIG_IF_ACTIVE_TREASUREDIGACTIVITY = "IfActiveTreasureDigActivity";
  static constexpr const char* REMOTE_CONFIG_IF_ACTIVE_FACEBOOK = "IfActiveFacebook";
  static constexpr const char* REMOTE_CONFIG_IF_USE_SLOW_ELF_FLY = "IfUseSlowElfFly";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_PLAYER_REWARD = "IfUseNewPlayerReward";
  static constexpr const char* REMOTE_CONFIG_IF_ACTIVE_TURNTABLE_VIP_PRIVILEGE = "IfActiveTurntableVipPrivilege";
  static constexpr const char* REMOTE_CONFIG_IF_FACEBOOK_RECORD_LEVEL = "IfFacebookRecordLevel";
  static constexpr const char* REMOTE_CONFIG_IF_FACEBOOK_SIMPLE_RECORD = "IfFacebookSimpleRecord";
  static constexpr const char* REMOTE_CONFIG_IF_USE_RANDOM_INTERSTITIAL = "IfUseRandomInterstitial";
  static constexpr const char* REMOTE_CONFIG_IF_ENABLE_GHOST_SOUND = "IfEnableGhostSound";
  static constexpr const char* REMOTE_CONFIG_IF_KOREAN_DEVICE_USE_ENGLISH = "IfKoreanDeviceUseEnglish";
  static constexpr const char* REMOTE_CONFIG_IF_AUTO_USE_AFTER_BUY_COIN = "IfAutoUseAfterBuyCoin";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_VIP_SPIN_TO_EVERYBODY_EVERYDAY =
      "IfShowVipSpinToEverybodyEveryday";
  static constexpr const char* REMOTE_CONFIG_LEVEL_SHOW_FIRST_VIP_SPIN = "LevelShowFirstVipSpin";
  static constexpr const char* REMOTE_CONFIG_IF_HIDE_SMALL_COIN_PACKAGE = "IfHideSmallCoinPackage";
  static constexpr const char* REMOTE_CONFIG_THE_PROBABILITY_OF_RANDOM_INTERSTITIAL_ADS =
      "TheProbabilityOfRandomInterstitialAds";
  static constexpr const char* REMOTE_CONFIG_IF_QUICKLY_POP_UP_NEXT_LEVEL = "IfQuicklyPopUpNextLevel";
  static constexpr const char* REMOTE_CONFIG_IF_MASTER_PACKAGE_TEST = "IfMasterPackageTest";
  static constexpr const char* REMOTE_CONFIG_IF_PINATA_ACTIVITY_OPEN = "IfPinataActivityOpen";
  static constexpr const char* REMOTE_CONFIG_PINATA_STRIKE_SCOPE = "PinataStrikeScope";
  static constexpr const char* REMOTE_CONFIG_ANNIVERSARY_BACK_STARTTIME = "Anniversary_Back_ActivityStartTime";
  static constexpr const char* REMOTE_CONFIG_ANNIVERSARY_BACK_ENDTIME = "Anniversary_Back_ActivityEndTime";
  static constexpr const char* REMOTE_CONFIG_ANNIVERSARY_BACK_DURATION = "Anniversary_Back_ActivityDuration";
  static constexpr const char* REMOTE_CONFIG_ANNIVERSARY_BACK_BOUNDARYTIME = "Anniversary_Back_Boundary_Time";
  static constexpr const char* REMOTE_CONFIG_IF_USE_THREECARD_DAILYREWARD = "If_Use_ThreeCard_DailyReward";
  static constexpr const char* REMOTE_CONFIG_IF_USE_BUY_MORE_STEPS_COIN_RISE = "If_Use_Buy_More_Steps_Coin_Rise";
  static constexpr const char* REMOTE_CONFIG_MULTIPLE_OF_GOLD_PRIZE = "Multiple_Of_Gold_Prize";
  static constexpr const char* REMOTE_CONFIG_GULLINBURSTI_OPEN_LEVEL = "Gullinbursti_Open_Level";
  static constexpr const char* REMOTE_CONFIG_SHOOT_GUIDE_TIME = "Shoot_Guide_Time";
  static constexpr const char* REMOTE_CONFIG_PASS_LEVELS_FORCE_GO_MAP = "Pass_Levels_Force_Go_Map";
  static constexpr const char* REMOTE_CONFIG_PASS_LEVELS_UNLOCK_ADSFORMOREMONEY = "Pass_Levels_Unlock_AdsForMoreMoney";
  static constexpr const char* REMOTE_CONFIG_IF_USE_VERSION_RELEASE_NOTE = "If_Use_Version_Release_Note";
  static constexpr const char* REMOTE_CONFIG_EXTRA_TREASURE_DIG_LEVEL_LIMITED = "Extra_Treasure_Dig_Level_Limited";
  static constexpr const char* REMOTE_CONFIG_IF_USE_SHOP_WITH_TURNBACK = "If_Use_Shop_With_Turnback";
  static constexpr const char* REMOTE_CONFIG_IF_USE_REFLECTION_GUIDE = "If_Use_Reflection_Guide";
  static constexpr const char* REMOTE_CONFIG_IF_USE_GAME_LOADING = "If_Use_Game_Loading";
  static constexpr const char* REMOTE_CONFIG_USE_GAME_LOADING_LEVEL = "Use_Game_Loading_Level";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_NEW_ADS_BOOST_ON_MAP = "IfShowNewAdsBoostOnMap";
  static constexpr const char* REMOTE_CONFIG_IF_PUT_SHOOT_GUIDE_BELOW = "IfPutShootGuideBelow";
  static constexpr const char* REMOTE_CONFIG_IF_SHOW_REMOVE_ADS_POPUP = "IfShowRemoveAdsPopup";
  static constexpr const char* REMOTE_CONFIG_SAME_COLOR_REDUCTION_RATIO = "SameColorReductionRatio";
  static constexpr const char* REMOTE_CONFIG_SHOW_ADS_BOOST_ON_MAP_LEVEL = "ShowAdsBoostOnMapLevel";
  static constexpr const char* REMOTE_CONFIG_TUTORIAL_LEVEL_ENERGY_SUPPLY = "TutorialLevelEnergySupply";
  static constexpr const char* REMOTE_CONFIG_IF_USE_TUTORIAL_TURNTABLE = "IfUseTutorailTurntable";
  static constexpr const char* REMOTE_CONFIG_IF_USE_WELCOMEBACKSYSTEM = "IfUseWelcomeBackSystem";
  static constexpr const char* REMOTE_CONFIG_USE_EXTRA_GAME_MOREMOVE_MODE = "UseExtraGameMoremoveMode";
  static constexpr const char* REMOTE_CONFIG_WELCOMEBACK_INTERVAL = "WelcomeBack_Interval";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_TYPE_BALL = "If_Use_New_Type_Ball";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_SHOOT_GUIDE = "If_Use_New_Shoot_Guide";
  static constexpr const char* REMOTE_CONFIG_RANDOM_TWO_CHANGE_RATE = "Random_Two_Change_Rate";
  static constexpr const char* REMOTE_CONFIG_ELF_ATTACH_RATE = "Elf_Attach_Rate";
  static constexpr const char* REMOTE_CONFIG_RANDOM_COLOR_RATE = "Random_Color_Rate";
  static constexpr const char* REMOTE_CONFIG_IF_USE_LEVEL_DIFFICULTY_SETTING = "If_Use_Level_Difficulty_Setting";
  static constexpr const char* REMOTE_CONFIG_IF_REMOVE_ENERGY_FULL_BLINK = "If_Remove_Engery_Full_Blink";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_CHAPTER_ONE_BG = "If_Use_New_Chapter_One_Bg";
  static constexpr const char* REMOTE_CONFIG_IF_USE_TURNTABLE_NOFIFICATION = "If_Use_Turntable_Notification";
  static constexpr const char* REMOTE_CONFIG_IF_USE_LIFE_NOFIFICATION = "If_Use_Life_Notification";
  static constexpr const char* REMOTE_CONFIG_IF_USE_ST_NOADS_BUY = "If_Use_St_NoAds_Buy";
  static constexpr const char* REMOTE_CONFIG_INTERSTITIAL_LOAD_CAPACITY = "Interstitial_Load_Capacity";
  static constexpr const char* REMOTE_CONFIG_IF_USE_OLD_GUIDE = "If_Use_Old_Guide";
  static constexpr const char* REMOTE_CONFIG_IF_USE_LOCAL_DETECTION = "If_Use_Local_Detection";
  static constexpr const char* REMOTE_CONFIG_IF_USE_CHAPTER_ASSET_DELIVERY = "If_Use_Chapter_Asset_Delivery";
  static constexpr const char* REMOTE_CONFIG_IF_USE_GOLDENPASS_TIP = "If_Use_GoldenPass_Tip";
  static constexpr const char* REMOTE_CONFIG_GOLDENPASS_UNLOCK_LEVEL = "GoldenPass_Unlock_Level";
  static constexpr const char* REMOTE_CONFIG_IF_TEST_LEVEL = "If_Use_Test_Level";
  static constexpr const char* REMOTE_CONFIG_IF_USE_DESIGNATED_LEVEL = "If_Use_Designated_Test_Level";
  static constexpr const char* REMOTE_CONFIG_IF_USE_ROADHOGPINATA = "If_Use_RoadHogPinata";
  static constexpr const char* REMOTE_CONFIG_IF_OPEN_LEVELDIFFCULTCHANGE = "If_Open_LevelDiffcultyChange";
  static constexpr const char* REMOTE_CONFIG_IF_USE_SECONDARY_GERMAN = "If_Use_Secondary_German";
  static constexpr const char* REMOTE_CONFIG_IF_USE_BIG_LEVEL_MODEL = "If_Use_Big_Level_Model";
  static constexpr const char* REMOTE_CONFIG_IF_USE_CUSTOM_EVENT = "If_Use_Custom_Event";
  static constexpr const char* REMOTE_CONFIG_IF_USE_CUSTOM_EVENT_BANNER = "If_Use_Custom_Event_Banner";
  static constexpr const char* REMOTE_CONFIG_IF_NONUSE_CHARACTER_WALKER = "If_Nonuse_Character_Walk";
  static constexpr const char* REMOTE_CONFIG_IF_OUT_MOVE_NONUSE_WHATCH_VIDEO = "If_Out_Move_Nonuse_Whatch_Video";
  static constexpr const char* REMOTE_CONFIG_IF_USE_150_SECOND_BANNER_Id = "Use_150_Second_Banner_Id";
  static constexpr const char* REMOTE_CONFIG_IF_USE_ALLADS_TURNTABLE = "If_Use_AllAds_Turntable";
  static constexpr const char* REMOTE_CONFIG_CARD_PACK_INTERVAL = "Card_Pack_Interval";
  static constexpr const char* REMOTE_CONFIG_APP_UPDATE_TYPE = "App_Update_Type";
  static constexpr const char* REMOTE_CONFIG_SPECIAL_DEVICES_FORBID_BANNER = "Special_Devices_Forbid_Banner";
  static constexpr const char* REMOTE_CONFIG_SPECIAL_DEVICES_FORBID_INTERSTITIAL =
      "Special_Devices_Forbid_Interstitial";
  static constexpr const char* REMOTE_CONFIG_RANDOM_CONTINUE_ADS_SHOW = "Random_Continue_Ads_Show";
  static constexpr const char* REMOTE_CONFIG_IF_USE_GOLDENPASS_BLACKMASK = "If_Use_GoldenPass_BlackMask";
  static constexpr const char* REMOTE_CONFIG_IF_USE_GOLDENPASS_RANDOMFLOAT = "If_Use_GoldenPass_RandomFloat";
  static constexpr const char* REMOTE_CONFIG_IF_USE_NEW_SIGN_IN = "If_Use_New_Sign_In";
  static constexpr const char* REMOTE_CONFIG_MENU_ADS_BONUS_RATIO = "Menu_Ads_Bouns_Ratio";
  static constexpr const char* REMOTE_CONFIG_IF_QUEUE_ADD_ADS = "If_Queue_Add_Ads";
  static constexpr const char* REMOTE_CONFIG_GAME_LOADING_MIN_TIME = "Game_Loading_Min_Time";
  static constexpr const char* REMOTE_CONFIG_IS_OPEN_BEGINNER_TASK = "Is_Open_Beginner_Task";
  static constexpr const char* REMOTE_CONFIG_IF_BUYER_GIFT_CARD = "If_Buyer_Gift_Card";
  static constexpr const char* REMOTE_CONFIG_IF_USE_ASSET_DELIVERY_DOWNLOADER = "If_Use_Asset_Delivery_Downloader";
  static constexpr const char* REMOTE_CONFIG_GAME_QUICKSPEED = "Game_QuickSpeed";
  static constexpr const char* REMOTE_CONFIG_IF_OPEN_ONE_TIME_PACKAGE_ENTRANCE = "If_Open_One_Time_Package_Entrance";
  static constexpr const char* REMOTE_CONFIG_LEVEL_SHOW_RETRY_ADS_BUTTON = "Level_Show_Retry_Ads_Button";
  static constexpr const char* REMOTE_CONFIG_IF_USE_ADS_CONTROL = "If_Use_Ads_Control";
  static constexpr const char* REMOTE_CONFIG_IF_RV_CD = "If_Open_RV_CD";
  static constexpr const char* REMOTE_CONFIG_IF_USE_WHEN_WINNING_STREAK_RATE = "If_Use_When_Winning_Streak_Rate";
  static constexpr const char* REMOTE_CONFIG_SHOW_RATE_WINNING_STREAK = "ShowRateWinningStreak";
  static constexpr const char* REMOTE_CONFIG_IF_OPEN_HELPSHIFT = "If_Open_Helpshift";
  static constexpr const char* REMOTE_CONFIG_IF_OPEN_COUPONS_SHOP = "If_Open_Coupons_Shop";
  static constexpr const char* REMOTE_CONFIG_NO_TUTORIAL_LEVEL = "No_Tutorial_Level";
  static constexpr const char* REMOTE_CONFIG_OPEN_PERSONRANK = "Open_PersonRank";
  static constexpr const char* REMOTE_CONFIG_NORMALWHEEL_JACKPOTPROBABILITY_RAISE =
      "Normalwheel_Jackpotprobability_Raise";
  static constexpr const char* REMOTE_CONFIG_IF_USE_PATRICK_TURNTABLE_999 = "If_Use_Patrick_Turntable_999";
  static constexpr const char* REMOTE_CONFIG_ENDLESS_TREASURE_USE_REWARD_DATA = "EndlessTreasure_UseRewardData";
  static constexpr const char* FLAG_DEFEREDBUY_ACTIVATE = "Flag_DeferedBuy_Activate";
};
