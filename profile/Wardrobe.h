// The figures and portraits that the player owns and wears. It reads and writes saved values only, so it may be asked
// in any scene. An index counts from the first row of its table: ID - 1701 for figures, ID - 1401 for portraits.
//
// To give one, put its item into a reward; ChangeClotheSystem is what happens on the map then.
#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Question.h"
#include "foundation/plain/CharacterJsonData.h"
#include "foundation/plain/HeadIconJsonData.h"
#include "foundation/plain/ItemTypeRange.h"

class ItemPackage;
class Object;

class Wardrobe {
 public:
  static constexpr int CharacterStartFlag = 1701, HeadIconStartFlag = 1401;
  static constexpr const char* ASSET_BUNDLE_NAME = "headiconsystem";

  // Saved numbers. The first two are 1 while something granted hasn't been looked at; the others are a Reminder.
  static constexpr const char *kNewHeadIcon = "GetNewHeadIcon", *kNewCharacter = "GetNewCharaIcon";
  static constexpr const char *kHeadIconReminder = "HeadIconTutorial", *kCharacterReminder = "CharacterTutorial";
  enum Reminder { kNothing, kPending, kGuided, kGuideDue, kSeen };

  // ----- told inside the save that causes them
  static inline Question<void(int index)> characterUnlocked;  // in whichever way: shops take their offer away
  static inline Question<void(int index)> characterGranted, headIconGranted;

  // Answered by the feature that gives a figure, while it runs: what opens its panel. The map is in front by then.
  static inline Question<std::function<void()>(int characterId)> wayTo;
  // Some dungeon or event has this item among its prizes, whether it runs or not. Until one does, the panels say that
  // it is yet to come.
  static inline Question<bool(TotalItemType)> hasGiver;
  static void AddPrize(TotalItemType prize);  // in the register.cpp of the one who gives it
  // What any reward brings in place of one that he has already; none for what he lacks.
  static std::optional<ItemPackage> InsteadOf(TotalItemType item);

  // ----- kinds and rows
  static bool IsHeadIconType(TotalItemType type) { return kHeadIconItems.Holds(type); }
  static bool IsCharacterType(TotalItemType type) { return kCharacterItems.Holds(type); }
  static bool IsChangeAble();  // the wardrobe's bundle is on the device
  static const std::vector<HeadIconJsonData>& data();
  static std::vector<CharacterJsonData> Characters();
  static std::string AccessTerm(const CharacterJsonData& row);  // tells how to get it
  static std::string AccessTerm(const HeadIconJsonData& row);
  static std::string SeenKey(const CharacterJsonData& row);  // saved once the panels have shown it as his
  static std::string SeenKey(const HeadIconJsonData& row);
  // What a dungeon's chest holds in place of its usual reward, for as long as the player lacks it.
  static std::optional<ItemPackage> GetDungeonReward(const std::string& dungeonName, int chestLevel);

  // ----- what is owned: the first of each always, and nothing is ever taken away
  static bool IsCharacterAble(int index);
  static bool IsCharacterAble(TotalItemType type) { return IsCharacterAble(int(type) - CharacterStartFlag); }
  static bool IsHeadIconIDAble(int index);
  static bool IsHeadIconIDAble(TotalItemType type) { return IsHeadIconIDAble(HeadIconIndex(type)); }
  static bool Owns(TotalItemType type);  // false for what is neither figure nor portrait
  static int headIconAcquiredNum();
  static void SetCharacterAble(int index);
  static void SetHeadIconIdAble(int index);

  // ----- the end of a reward's road. Counts mean nothing here.
  static bool Credit(TotalItemType type);  // false for what is neither
  static void HasBuyTargetItemComplete(TotalItemType type);
  static void HasBuyCharacterComplete(TotalItemType type);

  // ----- what is worn
  static int useCharacterId();  // an ID; 0 before the first map
  static int useHeadIconId();   // an index
  static void InitNowCharacter();
  static void SetTargetCharacter(int id);
  static void SetTargetCharacterName(const std::string& name);
  static void SetHeadIconId(int index);
  // Hears of each change of the portrait. One action an object, and none once that is destroyed.
  static void RegisterChangeMessage(Object& sceneObject, std::function<void()> action);
  static void UnregisterChangeMessage(const Object& sceneObject);

  // ----- what is owned as a short text, a byte a row (WardrobeBlobs.cpp). Restoring only adds; false, and nothing
  // changes, for a damaged text.
  static std::string GetHeadIconCompressStringData();
  static std::string GetCharacterCompressStringData();
  static bool DepressHeadIconStringToLocalData(const std::string& text);
  static bool DepressCharacterStringToLocalData(const std::string& text);
  static void AddCloudFields();

  // Nothing in the game calls these.
  static bool IsContainRelyResource(const ItemPackage& package);  // it holds one of either
  static int characterAcquiredNum();
  static void DataClear();  // the figures only
  static void DataApplyItemPackage(const ItemPackage& package);
  static int useHeadIconBorderId();

 private:
  static int HeadIconIndex(TotalItemType type);
  static void UnlockCharacter(int index);
};
