// A reward, a price or a shop's content: item types with their counts, in the order in which they were added. A type
// without a name in TotalItemType is dropped, with an analytics event, at the next read.
//
// A value, to be copied and passed like one. Holders that must see each other's changes share it through a
// std::shared_ptr.
#pragma once

#include <array>
#include <climits>
#include <functional>
#include <initializer_list>
#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "foundation/plain/ItemData.h"

enum class RecordType : int;
enum class TaskTarget : int;

class ItemPackage {
 public:
  bool isMultipleChaim = false;  // another feature ends the claim; the reward queue waits for its signal
  std::function<void()> ac;      // shows the package when its turn in the reward queue comes
  int packageId = 0;             // its key in the journal of pending rewards; kCredited: it is only shown
  static constexpr int kCredited = INT_MIN;
  bool IsCredited() const { return packageId == kCredited; }
  void MarkCredited() { packageId = kCredited; }

  // ----- what an item type is
  static constexpr std::array BoostTypes{TotalItemType::ElfBoost, TotalItemType::MoreMovesBoost,
                                         TotalItemType::EnergyBoost};
  static constexpr std::array InfiniteBoostTypes{TotalItemType::InfiniteElfboost, TotalItemType::InfiniteMoreMoveBoost,
                                                 TotalItemType::InfiniteEnergyBoost};
  static constexpr std::array PropTypes{TotalItemType::BombBallBoost, TotalItemType::LineEliminationBall,
                                        TotalItemType::StraightShockBalllBoost, TotalItemType::WildCardBall};

  static bool IsTotalItemTypeNormal(TotalItemType type);         // lives, coins, unlimited lives
  static bool IsTotalItemTypeSpecial(TotalItemType type);        // flies to a feature's own target
  static bool IsTotalItemTypeInfinity(TotalItemType type);       // minutes of an unlimited booster
  static bool IsTotalItemIsMiddle(TotalItemType type);           // neither booster nor prop
  static bool IsSepicalItem(TotalItemType type);                 // needs no name to be kept
  static bool IsTotalTypeRandom(TotalItemType type);             // its count is the most that may be drawn
  static TotalItemType GetRandomTypeOrigin(TotalItemType type);  // what such a draw gives
  static bool IsTotalTypeChest(TotalItemType type);              // its contents come from the chest table
  static bool IsUseFinishedCopyItemSlot(TotalItemType type);     // has a slot object of its own
  // The item that shows a task's counter.
  static TotalItemType TypeTrans(TaskTarget target);
  static TotalItemType TypeTrans(RecordType record);

  // ----- making one
  ItemPackage() = default;
  ItemPackage(std::initializer_list<SubItemData> entries);
  // Random boosters and props become one of their kinds; with isOpenRandom and notRepeat one that the package doesn't
  // hold yet, while there is any.
  explicit ItemPackage(std::span<const SubItemData> entries, bool isOpenRandom = false, bool notRepeat = false);
  explicit ItemPackage(std::span<const ItemData> entries, bool isOpenRandom = false, bool notRepeat = false);
  explicit ItemPackage(const ItemDataChest& chest, bool isOpenRandom = false, bool notRepeat = false);
  // The entries as they stand: random kinds are drawn when it is paid. For whoever shows a reward before.
  static ItemPackage Promised(std::span<const SubItemData> entries);
  static ItemPackage Promised(const ItemDataChest& chest);
  // Only what is above 0.
  explicit ItemPackage(int coinNum, int lifeNum = 0, int timeNum = 0, int propBombNum = 0, int propLineNum = 0,
                       int propStraightNum = 0, int propAllNum = 0, int boostElfNum = 0, int boostMoreMoveNum = 0,
                       int boostEnergyNum = 0);

  // ----- reading
  int GetItemNum(TotalItemType type) const;                   // 0 when absent
  bool Contains(std::span<const TotalItemType> types) const;  // an entry of any of them, whatever its count
  bool Contains(TotalItemType type) const { return Contains({&type, 1}); }
  int GetItemCount() const { return static_cast<int>(items().size()); }  // entries
  const std::vector<SubItemData>& items() const;                         // in order, until the package changes
  std::vector<SubItemData> GetItems() const;                             // without None
  SubItemData GetItem(int index) const;                                  // None past the end
  SubItemData GetFirstItem() const { return GetItem(0); }

  // ----- single counts by name; SetItemNum writes them
  int coinNum() const { return GetItemNum(TotalItemType::Coin); }
  int lifeNum() const { return GetItemNum(TotalItemType::Life); }
  int timeNum() const { return GetItemNum(TotalItemType::InfiniteLife); }
  int turnbackTimeNum() const { return GetItemNum(TotalItemType::TurnbackTime); }
  int shovelNum() const { return GetItemNum(TotalItemType::Shovel); }

  // ----- changing; counts are never clamped
  void SetItemNum(TotalItemType type, int num);
  void AddItem(TotalItemType type, int num);
  void AddItem(const SubItemData& entry) { AddItem(entry.type, entry.num); }
  void AddItem(std::string_view typeName, int num);  // an unknown name is logged
  void AddItemByData(TotalItemType type, int num);   // a random kind is drawn first
  // What falls to 0 goes; -1 takes all.
  void RemoveItem(TotalItemType type, int num);
  // The target takes the place of the origin, if there is at least one of that.
  bool TryReplaceItem(TotalItemType origin, TotalItemType target, int num);
  void AppendAllProp(int each);
  void AppendAllBoost(int each);
  ItemPackage& OpenRandom();

  // ----- for RewardManager (ItemPackageCredit.cpp)
  void AchieveAllPropAndBoost() const;
  void AchieveUnlimitedTime() const;
  void UnableItemChange();  // items of events that don't run become coins

  // ----- packages from packages: entries only
  ItemPackage Clone() const;
  friend ItemPackage operator+(const ItemPackage& a, const ItemPackage& b);
  friend ItemPackage operator-(const ItemPackage& a, const ItemPackage& b);
  friend ItemPackage operator*(const ItemPackage& a, int ratio);
  std::vector<ItemPackage> SplitPackage(int maxNum) const;  // in order, at most that many entries each

  // ----- as text
  std::optional<ItemDataChest> GetJsonData() const;                         // none for an empty one
  static std::string GetStringFromItemPackage(const ItemPackage& package);  // empty for an empty one
  std::string FieldText() const { return GetStringFromItemPackage(*this); }
  bool ReadFieldText(std::string_view text);

  // Nothing in the game calls these.
  std::vector<SubItemData> UnpackToArray() const { return items(); }
  std::vector<SubItemData> GetSpecialItems() const;          // those that fly to a feature's own target
  std::array<int, 3> GetNormals() const;                     // coins, lives, minutes of unlimited lives
  std::array<int, 3> GetBoosts() const;                      // as BoostTypes
  std::array<int, 4> GetProps() const;                       // as PropTypes
  std::array<int, 4> GetPropsFormally() const;               // bomb, wild, straight, line
  std::map<TotalItemType, int> GetInfinteBoostDict() const;  // minutes above 0, by the plain booster
  std::vector<std::string> GetAssetBundleRely() const;       // the bundles with its icons
  int boostElfUnlimitedTime() const { return GetItemNum(TotalItemType::InfiniteElfboost); }
  int boostMoreMoveUnlimitedTime() const { return GetItemNum(TotalItemType::InfiniteMoreMoveBoost); }
  int boostEnergyUnlimitedTime() const { return GetItemNum(TotalItemType::InfiniteEnergyBoost); }
  int stickNum() const { return GetItemNum(TotalItemType::Stick); }
  int MoleHammerNum() const { return GetItemNum(TotalItemType::MoleHammer); }
  int HatTrikHatNum() const { return GetItemNum(TotalItemType::HatTrick_Hat); }
  void AppendItemData(const ItemData& data, int num) { AddItemByData(data.Entry().type, num); }
  void AppendItemData(const SubItemData& data, int num) { AddItemByData(data.type, num); }
  void AddBoost(int index, int num);
  void AddProp(int index, int num);  // bomb, wild, straight, line
  void AddBoostUnlimitedTime(int index, int minutes);
  void AppendAllBoostUnlimitedTime(int minutes);
  void AppendRandomBoost(int num) { AddItemByData(TotalItemType::RandomBoost, num); }
  void AppendRandomProp(int num) { AddItemByData(TotalItemType::RandomProp, num); }
  void AppendRandomInfiniteBoost(int minutes) { AddItemByData(TotalItemType::RandomInfiniteBoost, minutes); }
  void TimeItemExchange(int num);  // divides all minutes
  void Print() const;
  static ItemPackage GetItemPackageFromString(std::string_view text);
  int propBombNum() const { return GetItemNum(TotalItemType::BombBallBoost); }
  int propLineNum() const { return GetItemNum(TotalItemType::LineEliminationBall); }
  int propStraightNum() const { return GetItemNum(TotalItemType::StraightShockBalllBoost); }
  int propAllNum() const { return GetItemNum(TotalItemType::WildCardBall); }
  int boostElfNum() const { return GetItemNum(TotalItemType::ElfBoost); }
  int boostMoreMoveNum() const { return GetItemNum(TotalItemType::MoreMovesBoost); }
  int boostEnergyNum() const { return GetItemNum(TotalItemType::EnergyBoost); }
  int DiceNum() const { return GetItemNum(TotalItemType::Dice); }
  int CarrotNum() const { return GetItemNum(TotalItemType::Carrot); }
  int MoleHammerPieceNum() const { return GetItemNum(TotalItemType::MoleHammerPieceNum); }
  std::string ToString() const;

 private:
  // An entry that was removed leaves a hole for the next new one, until somebody reads.
  void Settle() const;
  SubItemData* Find(TotalItemType type) const;
  void Erase(const SubItemData& entry);
  bool IsHole(size_t index) const;

  mutable std::vector<SubItemData> record_;
  mutable std::vector<size_t> holes_;
  mutable bool isSettled_ = true;
};
