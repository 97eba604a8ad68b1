// What is saved of the story: its ten chapters are filled in turn, with the fragments that tasks, the shop and the
// wheel bring. Each pays once. Chapters count from 0. No object, no panel.
#pragma once

#include <optional>
#include <string>

#include "foundation/plain/ItemPackage.h"

class ExtraIndraModel {
 public:
  static constexpr int chapterCount = 10;
  static constexpr int kCoinsPastTheEnd = 50;        // for a fragment that the whole story has no use for
  enum class Chapter { Locked, Now, Filled, Read };  // a filled one still has its prize

  static int GetCurrentLv();  // the one that is being filled; the last for ever
  static bool isLastLvComplete();
  static Chapter StateOf(int lv);
  static int lvNeedFrags(int lv);

  static int GetSurplusFrags();
  static void AddFrags(int count);  // inside the grant's save
  static bool CanFill();
  static std::optional<int> Fill();  // the present one, which it tells; none without the fragments

  static bool CheckIfHasLvReward();
  static ItemPackage RewardPack(int lv);
  static void RemoveCompletePlot(int lv);  // for the prize's save
  // The prizes of all that is filled, also by what the last tasks have just brought: credit them in the same save.
  static ItemPackage ClaimAll(int moreFrags);
};
