// Makes the content that the game can't start without be there. All of it ships with the game.
#pragma once

class AssetBundleManager {
 public:
  static void Init() {}
  static bool IsCompleteState() { return true; }    // the game may start
  static bool IsWaiting() { return false; }         // for the player to begin a download
  static void BeginVitalDownload() {}               // or, without a network, goes on with what is there
  static double TotalAssetPackSize() { return 0; }  // in megabytes; 0 while nobody knows
  static double DownloadProgressVaule() { return 1; }
};
