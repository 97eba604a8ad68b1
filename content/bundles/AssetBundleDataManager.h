// The list of all bundles: where each lives, what it holds, from which level on it is wanted.
#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"

ENUM(ABType, None, Audio, Activity, Card, Chapter, Charater, Common, Level, SepaActivity, Separate, Other)
// Stream: ships with the game. DownLoad: fetched from a server. None: not delivered at all.
ENUM(ABPostion, None, Stream, DownLoad)
// NewUseMenu and Menu: needed before the first scene, by everybody or only past level 1. Else wanted once the player's
// level has passed the mark.
ENUM(ABLevelType, NewUseMenu = -3, Menu, NoNeedDownLoad, Level0 = 0, Level10 = 10, Level30 = 30, Level70 = 70,
     Level210 = 210, Level360 = 360, Level510 = 510, Level660 = 660, Level810 = 810, Level960 = 960)
// Among bundles of one mark.
ENUM(ABLevelOrder, Order_0, Order_111, Order_222, Order_333, Order_444, Order_555, Order_666, Order_777, Order_888,
     Order_999, Order_1000)

struct AssetBundleVersionData {
  std::string Name, MD5, Version;
  float ABSize = 0;  // in megabytes
  ABType AbType = ABType::None;
  ABPostion PostionType = ABPostion::None;
  ABLevelType LoadLevelType = ABLevelType::Level0;
  ABLevelOrder DowenloadOrder = ABLevelOrder::Order_0;
  bool AbNoUpdate = false;
  std::string Content;
  FIELDS(AssetBundleVersionData, Name, MD5, Version, ABSize, AbType, PostionType, LoadLevelType, DowenloadOrder,
         AbNoUpdate, Content)

  bool IsNeeded() const { return LoadLevelType != ABLevelType::NoNeedDownLoad; }
  bool IsDownload() const { return PostionType == ABPostion::DownLoad && IsNeeded(); }
};

class AssetBundleDataManager {
 public:
  using Names = std::vector<std::string>;

  static const AssetBundleVersionData* GetVersionDataByName(std::string_view abName);  // null when it isn't listed
  static bool IsStreamAssetAB(std::string_view abName);
  // In megabytes; each listed bundle counts once.
  static float TotalLoadABSize(const Names& abs);
  // The folder under which servers hold the bundles of this build.
  static std::string nowAppVersion();

  // ----- in the list's order
  static Names GetAllCommonABs();
  static Names GetAllCardABs();
  static Names GetAllDownLoadABList();
  static Names GetNewUseMenuDownloadABs();
  static Names GetMenuDownloadABs();  // and that of the player's character, listed or not
  // By level mark, then by order.
  static Names GetlAllNeedDownLoadABListAndOrderByLevel(int level);

  // ----- which version of a bundle was downloaded: a saved note, nothing is decided by it
  static std::string GetLocalMD5(std::string_view abName);  // the list's; empty when it isn't listed
  static void RecordABMD5(const std::string& abName);
  static void RemoveMD5(const std::string& abName);
  static bool IsMD5Validate(const std::string& abName);

  // Nothing in the game calls these.
  static const std::vector<AssetBundleVersionData>& CurAssetBundleVersionDatas();
  static bool IsActivityAB(std::string_view abName);
  static Names GetAllABsName();
  static Names GetAllActivityABs();
  static Names GetAllSeparateABs();
  static Names GetAllCharacterABs();
  static Names GetAllNeedDeleteAbs();
  static Names GetAllDownLoadABList_Level0();
  static Names GetAllNeedDownLoadABListByLevel(int level);
  // Frees the space of bundles that are no longer wanted.
  static void DeleteLocalNoNeedAssetBundle();
  static std::map<std::string, std::string> GetAllABMD5();  // of the list, by name
  static void ClearAllABsMD5();         // the list then takes every note for outdated, until the game ends
  static Names GetNoNeedDownloadABs();  // all others
};
