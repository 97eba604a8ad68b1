// Reports what the player does, as named events. Those recorded before the service is ready are sent, in order, once it
// is.
//
//   FirebaseRecordManager::RecordDataByEvent(RecordType::Turntable_Spin, {"Level", level, "Kind", kind});
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <type_traits>
#include <variant>
#include <vector>

#include "engine/core/Enum.h"
#include "engine/core/Json.h"

enum class RemoteConfigType : int;

// A name or value of an event. The service takes no flags, 64-bit numbers or doubles: say what they become.
class RecordArgument {
 public:
  RecordArgument(int number) : value(number) {}
  RecordArgument(float number) : value(number) {}
  RecordArgument(const char* text) : value(text) {}
  RecordArgument(std::string_view text) : value(std::string(text)) {}
  RecordArgument(std::string text) : value(std::move(text)) {}
  template <class E>
    requires std::is_enum_v<E>
  RecordArgument(E number) : value(static_cast<int>(number)) {}
  template <class T>
    requires std::is_arithmetic_v<T>
  RecordArgument(T) = delete;

  std::variant<int, float, std::string> value;
};

class FirebaseRecordManager {
 public:
  // Names and values in turn.
  using Arguments = std::vector<RecordArgument>;

  ENUM_IN_CLASS(
      RecordType, Level_Pass, One_Day_Pass_New_Level, Level_Start, Get_More_Moves_Start_Coins, Out_Move_On_Ads_Or_Coin,
      Get_Moves_Before_Game_Start, Get_Moves_Before_Game_Complete, Start_Game_With_Ads_Boost_Click,
      Start_Game_With_Ads_Boost_Complete, Level_Fail, Level_Failed, Quit_Game_By_QuitButton, Level_Success,
      Level_Succeed, First_Level_Pass, First_Level_Pass_Each, Ads_For_DoubleCoin_Start, Ads_For_DoubleCoin_Complete,
      Ads_For_Moremove_Show, FourBonusReward_Show_Count, FourBonusReward_Ads_Start, FourBonusReward_Ads_End,
      FourBonusReward, Level_Restart, Out_Of_Moves, Level_Out_Of_Move, Level_Out_Of_Moves, Get_Moves_Before_Game_Popup,
      Ads_Game_ExtraMoremove, Get_Moves_Start_Ads, Get_Moves_Complete_Ads, Out_Move_Spend_Coin_Get_ExtraMoremove,
      Continue_With_Card_Record, Streak_Win_Levels, Dungeon_Level_Start, Dungeon_Level_Failed, Dungeon_Level_Succeed,
      Dungeon_Life_Use, Dungeon_Boost_Use, Dungeon_Prop_Use, Dungeon_Level_Retry, Dungeon_Get_Chest,
      Dungeon_Get_Extra_Moves, Dungeon_Icon_Click, Dungeon_Clearance_Success, Dungeon_Clearance_Fail,
      Dungeon_Rechallenge_By_Coin, Snowpeak_Rush_Icon_Click, Snowpeak_Rush_Get_Extra_Moves, Snowpeak_Rush_Prop_Use,
      Snowpeak_Level_Start, Snowpeak_Level_Fail, Snowpeak_Level_Pass_Each, Snowpeak_Level_Click_Guide,
      Snowpeak_Level_Start_Guide, Snowpeak_First_Icon_Show, Snowpeak_Icon_Show, Peak_Rank_Level_Pass,
      FiftyThree_Win_Moremove_Ten, FiftyThree_Win_Moremove_Ten_Shop, LevelThirty_Fail, AlmostWin, Easy_Pass, Use_Boost,
      Prop_Click, Prop_Use, Guide_Trigger_Turnback, Turnback_Click, Challenge_Level_Start,
      Challenge_Start_Ads_Boost_Complete, Challenge_Level_Fail, Challenge_Level_Success, Challenge_Level_Use_Boost,
      Challenge_Level_Prop_Use, Challenge_Level_Turnback_Click, Challenge_Level_Out_Move_On_Coin,
      Challenge_Level_Get_Moves_Popup, Challenge_Level_Get_Moves_Complete_Ads, Start_Game_With_Ulimited_Life,
      Start_Game_With_Single_Life, Ads_For_Energy_Show, Get_Energy_Ads, Get_Energy_Complete_Ads, In_App_Purchase,
      Daliy_Purchased_User, Buy_Purchase_Success, First_Charge_Package_Show, Shop_Close_Package_Show,
      Buy_One_TimePackage_Success, Coupon_Go_Shop, Coupon_Use, No_Ads_Buy_Succsee, No_Ads_Buy, SpinDaily_Luxury_Purchse,
      Turntable_Spin, Anniversary_2st_Turntable_Spin, Anniversary_2st_Turntable_Food_Spin, Ocean_Turntable_Spin,
      WhackAMole_Turntable_Spin, Easter_Red_Turntable_Spin, Easter_Green_Turntable_Spin, ST_Turntable_Spin,
      ST_Turntable_Spin999, Football_Turntable_Spin, Football_Purchaser_Big, Football_Purchaser_Small,
      LabourDay_Small_Package, LabourDay_Medium_Package, LabourDay_Big_Package, LabourDay_Turntable_Spin,
      ThanksGiving_Turntable_Spin, Christmas_Turntable_Spin, Indra_Turntable_Spin, Hard_Level_Package_Show,
      Hard_Level_Package_Purchase, Super_Level_Package_Show, Super_Level_Package_Purchase, Subscribe_Success,
      Subscribe_Enter, App_Store_Subscription_Cancel, App_Store_Subscription_Convert, Subscription_Price_Test,
      Subscribe_Buy_Try, Subscribe_Buy_Fail, App_Store_Subscription_Renew, Not_Enough_Coin_Buy, Coin_Shop_Click,
      Shop_Free_Coin_Ad, Prop_Buy, Buy_Boost_Success, One_Day_Coin_Buy_Turnback_Time, Ads_For_Free_Ads_Prop,
      Life_Shop_Buy, Life_Shop_Free_Ads_Life, Ads_For_FreeLife_Start, Ads_For_FreeLife_Complete, FoodRecipe_New,
      Labor_Day_Mission, Labor_Day_Construct, TreasureDig_Shovel_Get_Total, TreasureDig_Chest_Open_Total,
      TreasureDig_Shop, Road_Stick_Buy_Success, Road_Stick_Buy_Fail, Get_Extra_Stick, Pinata_Critical_Count,
      Castle_Battle_Success, Castle_Battle_Retry, Easter_Egg_Ads_Start, Gullinbursti_Activity_Open,
      Gullinbursti_First_Full_Hours, Gullinbursti_Activity_Ads, Ads_For_Gullinbursti_Coin, Gullinbursti_Buy_Success,
      Valentine_Day_Task, WelcomeBack_Trigger, WelcomeBack_GetReward, WelcomeBack_AfterLogin, Endless_Treasure_Claim,
      Xmas_Calendar_Claim, Xmas_Town_Task, Xmas_Tree_Task, Day_Challenge_Task_Compelete, Day_Challenge_Reward_Get,
      Day_Challenge_Pack_Purchase, Indra_Pack_Purchase, Indra_Skin_Task, Indra_Skin_Plot, Magic_Hat_Stage,
      Magic_Hat_Prize_Jester, Magic_Hat_Skip_Jester, Unlock_One_Recipe, Recipe_Task, Apple_Tree_Task,
      Pumpkin_Light_Tree_Task, World_Cup_Active, World_Cup_Join, Lucky_Egg_Icon_Click, Lucky_Egg_Clearance_Success,
      Lucky_Egg_Clearance_Fail, Lucky_Egg_Rechallenge_By_Coin, LaveQuest_First_Open, LaveQuest_Challenge_Success,
      LaveQuest_Challenge_Fail, LaveQuest_Challenge_Start, Golden_Pass_Purchase, Golden_Pass_Purchase_Levels,
      Gold_Task_Number, GoldenPass_Full_Claim, GoldenPass_Christmas_Full_Claim, Christmas_Gold_Task_Number, Coupon_Get,
      Show_RewardAds, Show_RewardAds_Mediation, Reward_Ads_Complete, AdLTV_OneDay_Top50Percent,
      AdLTV_OneDay_Top40Percent, AdLTV_OneDay_Top30Percent, AdLTV_OneDay_Top20Percent, AdLTV_OneDay_Top10Percent,
      InGame_FreeCoins_Ads_Start, InGame_FreeCoins_Ads_End, One_Day_Ads_Coin_Time, On_Interstitial_Loaded,
      Show_Interstitial, Show_Interstitial_Fail, Show_Interstitial_Success, Show_Interstitial_Mediation,
      Start_Request_Interstitial1, Start_Request_Interstitial2, Ads_Intertitial_Exception_Event, Start_Request_Native,
      Is_LowMachine1536, Is_LowMachine1024, OnAppOpenAdLoaded, ShowAppOpenAdMediation, TotalShowAppOpenAdCount,
      TotalCanShowAppOpenAdCount, RecordSevenDayAdsId, One_Day_Normal_Spin_Time, Spin_Play_ByAds, Spin_Double,
      Turntable_Result, Turntable_Btn_Click_New, Turntable_Btn_Click_Old, Spin_Play_ByCoins_Normal,
      Spin_Play_ByCoins_Upgrade, Normal_Spin_Progress_Rewards, Skin_State_Level_Coins, Skin_Unlock, Skin_Change,
      Redeem_Code, Redeem_Success, Redeem_Fail, App_Exit, Coin_Get, Coin_Spend, Level_Tools_Get, Activity_User_JoinIn,
      MoreGames_Open, MoreGames_Install, Open_Select_Login_Mode_Panel, Login_Successful_By_Apple,
      Login_Successful_By_Google, Login_Successful_By_FaceBook, Att_Agree, Att_Refuse, Att_Get_Tracking_Authorization,
      First_Enter_Game, First_Purchase_Level, NewUser_FirstDay_Level_Pass, NewUser_FirstDay_RV_Times,
      NewUser_FirstDay_Wheel_Times, NewUser_FirstDay_NoCoin_Jump_Shop, NewUser_FirstDay_Out_Of_Moves_Times,
      Level_Pass_Each, User_Play_Days, User_Retention, New_User_Retention_2, Edit_Name_Count,
      AssetBundle_Start_Download, AssetBundle_Download_Success, AssetBundle_Download_Success_AssetDelivery,
      AssetBundle_Download_Fail_AssetDelivery, AssetBundle_Download_Success_Cdn, AssetBundle_Download_Fail_Cdn,
      AssetBundle_Download_Fail_FirebaseStorage, Get_AssetBundle_Exception, Rate_FiveStar, Rate_Menu_Show,
      Rate_Menu_Close, Rate_Stars, Rate_Result, Rate_Stars_Popup_No_Connection, Rate_Stars_No_Connection,
      Rate_By_GooglePlay_InAppReview, Rate_By_GooglePlay_Popup, Card_Set_Collect, Card_Recast, Card_Recast_Skip_CD,
      Prepare_Turntable_Notification, Prepare_Life_Full_Notification, Star_Chest_Claim, Enter_Game_By_Notification,
      Enter_Game_By_Relax_Evening_Notification, Enter_Game_By_Life_Full_Notification, Enter_Game_By_Test_Notification,
      Enter_Game_By_Eleven_Moon_Notification, Enter_Game_By_Eight_Morning_Notification, Person_Rank_Data_Upload,
      Person_Rank_Data_Download, Person_Rank_Data_Download_Success, Person_Rank_Data_Download_Failed_reward,
      Peak_Rank_Data_Download_Failed_reward, Low_FPS, Untal_FPS, Coupon_Popup, Coupon_Activated_Click, No_Ads_Popup,
      CycleShop_Ads, DateTimeFormatError, Level_Start60, Level_Restart60, Level_Pass_Each60, FirebaseDeepLink,
      Sign_In_Day_GetReward, Sign_In_Month_GteReward, Sign_In_WatchAd_DoubleReward, Card_Set_Task_Claim,
      Tokens_Merge_To_WildCard, WildCard_Convert_To_MissCard_Set, WildCard_Convert_To_MissCard_Wild,
      Start_Game_Life_Pack_Purchase, Start_Game_Golden_Pass_Purchase, Life_Shop_Life_Pack_Purchase,
      Life_Shop_Golden_Pass_Purchase, SaveServiceData)

  static void RecordDataByEvent(RecordType type, const Arguments& arguments = {});
  static void RecordDataByEvent(std::string_view name, const Arguments& arguments = {});
  // Once per installation.
  static void RecordDataByEventOnce(RecordType type, const Arguments& arguments = {});

  // A remote setting's key in the service. The empty text, with a log line, for one that its table lacks.
  static std::string GetTargetDictString(RemoteConfigType type);
  // A remote setting that is a record in JSON. None when there is none, or it can't be read.
  template <class T>
  static std::optional<T> GetJson(const std::string& key) {
    T record;
    std::string text = RemoteText(key);
    if (text.empty() || !FromJson(text, record)) return std::nullopt;
    return record;
  }

  // For the start-up, when the service has become ready.
  static void CheckRecordBufferPool();

 private:
  static std::string RemoteText(const std::string& key);
};
