/*
 * Keeps item types with their counts, where adding a type again raises the entry it already has.
 * Writers change record_, note removed positions in holes_ and clear isSettled_; the reading
 * methods get to Settle first, which closes the holes and drops types without a name. Code that
 * uses record_ directly must therefore have settled it, skip holes as Find does, or know that
 * there are none. The constructors that take entries draw random kinds through AddItemByData,
 * while Promised, Clone and the operators leave them undrawn. Only the entries go into the text
 * form, not packageId, ac or isMultipleChaim.
 */
#include "foundation/plain/ItemPackage.h"

#include <algorithm>
#include <climits>

#include "content/FirebaseRecordManager.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/time/Random.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/ItemTypeRange.h"
#include "foundation/plain/RecordType.h"
#include "foundation/plain/TaskTarget.h"

namespace {

using enum TotalItemType;

// The in-level props in the order of the prop bar.
constexpr std::array kPropBar{BombBallBoost, WildCardBall, StraightShockBalllBoost, LineEliminationBall};

template <size_t count>
std::array<int, count> CountsOf(const ItemPackage& package, const std::array<TotalItemType, count>& types) {
  std::array<int, count> counts;
  for (size_t i = 0; i < count; ++i) counts[i] = package.GetItemNum(types[i]);
  return counts;
}

// An index outside the list is ignored, so nothing is added for -1 or for 3 in a list of three.
template <class Types>
void AddAt(ItemPackage& package, const Types& types, int index, int num) {
  if (index >= 0 && index < static_cast<int>(types.size())) package.AddItem(types[index], num);
}

// The flags must stand in the order of the kinds that OpenRandomType draws from, which is why
// callers pass BoostTypes and its fellows and not kPropBar, whose order differs.
template <size_t count>
void OpenAvoiding(SubItemData& entry, const ItemPackage& package, const std::array<TotalItemType, count>& types) {
  std::array<bool, count> held;
  for (size_t i = 0; i < count; ++i) held[i] = package.GetItemNum(types[i]) != 0;
  entry.OpenRandomType(false, held);
}

std::vector<SubItemData> EntriesOf(std::span<const ItemData> data) {
  std::vector<SubItemData> entries;
  for (const ItemData& one : data) entries.push_back(one.Entry());
  return entries;
}

// A chest whose texts can't be read counts as one without entries, so the package made from it is
// empty.
std::vector<SubItemData> EntriesOf(const ItemDataChest& chest) {
  return EntriesOf(chest.GetItemDatas().value_or(std::vector<ItemData>()));
}

// What it draws isn't in the package yet.
void OpenAnother(SubItemData& entry, const ItemPackage& package) {
  if (entry.type == RandomBoost) OpenAvoiding(entry, package, ItemPackage::BoostTypes);
  if (entry.type == RandomProp) OpenAvoiding(entry, package, ItemPackage::PropTypes);
  if (entry.type == RandomInfiniteBoost) OpenAvoiding(entry, package, ItemPackage::InfiniteBoostTypes);
}

}  // namespace

// This and the next test compare enum numbers, so a new type belongs to a group or not by where
// its number is placed in TotalItemType.
bool ItemPackage::IsTotalItemTypeNormal(TotalItemType type) { return type >= Life && type <= InfiniteLife; }
bool ItemPackage::IsTotalItemTypeSpecial(TotalItemType type) { return type > InfiniteEnergyBoost; }
bool ItemPackage::IsTotalItemTypeInfinity(TotalItemType type) { return kInfiniteBoostItems.Holds(type); }
// Unlimited boosters count as neither, since 1100 to 1102 lies outside both 1000 to 1002 and 1003
// to 1006.
bool ItemPackage::IsTotalItemIsMiddle(TotalItemType type) {
  return !kBoostItems.Holds(type) && !kPropItems.Holds(type);
}
bool ItemPackage::IsTotalTypeRandom(TotalItemType type) { return kRandomItems.Holds(type); }
bool ItemPackage::IsTotalTypeChest(TotalItemType type) { return kChestItems.Holds(type); }
// Settle asks this before it looks for a name, so a type taken out of here is dropped from
// packages unless TotalItemType names it.
bool ItemPackage::IsSepicalItem(TotalItemType type) {
  bool isWorn = kWardrobeItems.Holds(type) && type != Special_HeadIconBar;
  return isWorn || type == MaxLife || type == Task_Item || type == Task_GoldenPassItem;
}
bool ItemPackage::IsUseFinishedCopyItemSlot(TotalItemType type) {
  return (type >= Gingersnap && type <= Star) || type == GoldenPassTaskAcc;
}
TotalItemType ItemPackage::GetRandomTypeOrigin(TotalItemType type) { return type == Coin_Random ? Coin : None; }

// Any target without a case of its own is shown as PopBubbles, so a new kind of task needs a case
// here to get another item.
TotalItemType ItemPackage::TypeTrans(TaskTarget target) {
  switch (target) {
    case TaskTarget::FallBall:
      return DropBubbles;
    case TaskTarget::PassLevel:
    case TaskTarget::PassLevelFirstTry:
    case TaskTarget::ChristmasPass_PassLevel:
      return PassLevels;
    case TaskTarget::GenerateEnergyBall:
      return CreateBluePower;
    case TaskTarget::GetLevelStar:
      return CollectStars;
    default:
      return PopBubbles;
  }
}

TotalItemType ItemPackage::TypeTrans(RecordType record) {
  switch (record) {
    case RecordType::FallBall:
      return DropBubbles;
    case RecordType::LEVEL_PASS:
      return PassLevels;
    case RecordType::GenerateEnergyBall:
      return CreateBluePower;
    case RecordType::LEVEL_PASS_THREE_STAR:
      return CollectStars;
    default:
      return PopBubbles;
  }
}

// ----- making one

ItemPackage::ItemPackage(std::initializer_list<SubItemData> entries) : ItemPackage(std::span(entries)) {}

// Each entry is copied, so a draw doesn't change the caller's list. Entries are added one by one
// because OpenAnother looks at what is already in: of two RandomBoost entries, the second avoids
// the kind that the first became. Without both flags AddItemByData still draws, but may hit a kind
// that is already held, and the counts then merge.
ItemPackage::ItemPackage(std::span<const SubItemData> entries, bool isOpenRandom, bool notRepeat) {
  for (SubItemData entry : entries) {
    if (isOpenRandom && notRepeat) OpenAnother(entry, *this);
    AddItemByData(entry.type, entry.num);
  }
}

ItemPackage::ItemPackage(std::span<const ItemData> entries, bool isOpenRandom, bool notRepeat)
    : ItemPackage(EntriesOf(entries), isOpenRandom, notRepeat) {}

ItemPackage::ItemPackage(const ItemDataChest& chest, bool isOpenRandom, bool notRepeat)
    : ItemPackage(EntriesOf(chest), isOpenRandom, notRepeat) {}

// AddItem in place of AddItemByData is what keeps a random kind undrawn here.
ItemPackage ItemPackage::Promised(std::span<const SubItemData> entries) {
  ItemPackage package;
  for (const SubItemData& entry : entries) package.AddItem(entry);
  return package;
}

ItemPackage ItemPackage::Promised(const ItemDataChest& chest) { return Promised(EntriesOf(chest)); }

// The list fixes the order of the entries, coins first. For example, 100, 0, 30 gives coins 100
// and InfiniteLife 30, with no entry for Life.
ItemPackage::ItemPackage(int coinNum, int lifeNum, int timeNum, int propBombNum, int propLineNum, int propStraightNum,
                         int propAllNum, int boostElfNum, int boostMoreMoveNum, int boostEnergyNum) {
  for (const SubItemData& entry : std::initializer_list<SubItemData>{{Coin, coinNum},
                                                                     {Life, lifeNum},
                                                                     {InfiniteLife, timeNum},
                                                                     {BombBallBoost, propBombNum},
                                                                     {LineEliminationBall, propLineNum},
                                                                     {StraightShockBalllBoost, propStraightNum},
                                                                     {WildCardBall, propAllNum},
                                                                     {ElfBoost, boostElfNum},
                                                                     {MoreMovesBoost, boostMoreMoveNum},
                                                                     {EnergyBoost, boostEnergyNum}}) {
    if (entry.num > 0) AddItem(entry);
  }
}

// ----- the entries

bool ItemPackage::IsHole(size_t index) const { return std::find(holes_.begin(), holes_.end(), index) != holes_.end(); }

// Const, yet it rewrites the mutable record_, so pointers from Find and references to entries
// don't outlive it. Holes are positions in the old record_ and must be cleared together with the
// swap. A nameless type is reported once for each time it was stored, because it is gone from
// record_ afterwards.
void ItemPackage::Settle() const {
  if (isSettled_) return;
  isSettled_ = true;
  std::vector<SubItemData> kept;
  for (size_t i = 0; i < record_.size(); ++i) {
    TotalItemType type = record_[i].type;
    if (IsHole(i)) continue;
    if (IsSepicalItem(type) || NamesOf<TotalItemType>().byValue.contains(static_cast<int>(type))) {
      kept.push_back(record_[i]);
    } else {
      FirebaseRecordManager::RecordDataByEvent(Str("HasNotSpriteReward_", type));
    }
  }
  record_ = std::move(kept);
  holes_.clear();
}

// A hole still holds its old type and count, so without the IsHole check a removed entry would
// come back to life. The pointer is good only until record_ grows or is settled.
SubItemData* ItemPackage::Find(TotalItemType type) const {
  for (size_t i = 0; i < record_.size(); ++i) {
    if (record_[i].type == type && !IsHole(i)) return &record_[i];
  }
  return nullptr;
}

// The position comes from the address, so the entry must be an element of record_ itself, not a
// copy. Nothing moves yet, which leaves the place free for SetItemNum.
void ItemPackage::Erase(const SubItemData& entry) {
  holes_.push_back(&entry - record_.data());
  isSettled_ = false;
}

// A new type takes the hole made last before the list grows. With A, B, C and B removed, adding D
// before any read gives A, D, C; after a read it gives A, C, D. A count of 0 is stored as an entry
// and doesn't remove one.
void ItemPackage::SetItemNum(TotalItemType type, int num) {
  if (SubItemData* entry = Find(type)) {
    entry->num = num;
  } else if (!holes_.empty()) {
    record_[holes_.back()] = {type, num};
    holes_.pop_back();
  } else {
    record_.emplace_back(type, num);
  }
  isSettled_ = false;
}

// The sum is made in 64 bits and held within the range of int, so INT_MAX plus 1 stays INT_MAX
// instead of overflowing.
void ItemPackage::AddItem(TotalItemType type, int num) {
  SubItemData* entry = Find(type);
  SetItemNum(type, static_cast<int>(std::clamp<int64_t>(int64_t{num} + (entry ? entry->num : 0), INT_MIN, INT_MAX)));
}

void ItemPackage::AddItem(std::string_view typeName, int num) {
  if (auto type = FromName<TotalItemType>(typeName)) {
    AddItem(*type, num);
  } else {
    LogError(Str("TotalItemType枚举不包含当前类型，TypeName：", typeName));  // "no such type"
  }
}

void ItemPackage::AddItemByData(TotalItemType type, int num) {
  SubItemData entry(type, num);
  entry.OpenRandomType();
  AddItem(entry);
}

// Taking 3 from 5 leaves 2, and taking 8 erases the entry without keeping a debt. With -1 the
// subtraction adds one, which doesn't matter because the entry is erased right after. A type that
// is absent is ignored.
void ItemPackage::RemoveItem(TotalItemType type, int num) {
  SubItemData* entry = Find(type);
  if (!entry) return;
  entry->num -= num;
  if (num == -1 || entry->num <= 0) Erase(*entry);
}

// The order matters: GetItemNum settles the package, so the only hole is the one RemoveItem then
// makes, and AddItem puts the target there. No read may come between the two. If the target
// already has an entry, its count grows there and the origin's place closes at the next read.
bool ItemPackage::TryReplaceItem(TotalItemType origin, TotalItemType target, int num) {
  if (GetItemNum(origin) < 1) return false;
  RemoveItem(origin, -1);
  AddItem(target, num);
  return true;
}

void ItemPackage::AppendAllProp(int each) {
  for (TotalItemType type : kPropBar) AddItem(type, each);
}
void ItemPackage::AppendAllBoost(int each) {
  for (TotalItemType type : BoostTypes) AddItem(type, each);
}

// Kinds that are absent are drawn with a count of 0 too, but TryReplaceItem refuses them, so the
// package stays as it was. The drawn kind takes the place of the random one or joins an entry of
// its type.
ItemPackage& ItemPackage::OpenRandom() {
  for (TotalItemType type : {RandomInfiniteBoost, RandomBoost, RandomProp}) {
    SubItemData drawn(type, GetItemNum(type));
    drawn.OpenRandomType();
    TryReplaceItem(type, drawn.type, drawn.num);
  }
  return *this;
}

// ----- reading

int ItemPackage::GetItemNum(TotalItemType type) const {
  Settle();
  const SubItemData* entry = Find(type);
  return entry ? entry->num : 0;
}

bool ItemPackage::Contains(std::span<const TotalItemType> types) const {
  Settle();
  return std::any_of(types.begin(), types.end(), [&](TotalItemType type) { return Find(type); });
}

const std::vector<SubItemData>& ItemPackage::items() const {
  Settle();
  return record_;
}

std::vector<SubItemData> ItemPackage::GetItems() const {
  std::vector<SubItemData> entries = items();
  std::erase_if(entries, [](const SubItemData& entry) { return entry.type == None; });
  return entries;
}

// GetItemCount settles the package before record_ is indexed, so the position never counts a hole.
SubItemData ItemPackage::GetItem(int index) const {
  return index >= 0 && index < GetItemCount() ? record_[index] : SubItemData();
}

// ----- packages from packages

ItemPackage ItemPackage::Clone() const { return Promised(items()); }

// The sum is marked credited only if neither side still owes something: credited plus empty stays
// credited, while credited plus an ordinary package with entries gets the default packageId of 0.
ItemPackage operator+(const ItemPackage& a, const ItemPackage& b) {
  ItemPackage sum;
  for (const SubItemData& entry : a.GetItems()) sum.AddItem(entry);
  for (const SubItemData& entry : b.GetItems()) sum.AddItem(entry);
  auto owesNothing = [](const ItemPackage& one) { return one.IsCredited() || one.items().empty(); };
  if (owesNothing(a) && owesNothing(b) && (a.IsCredited() || b.IsCredited())) sum.MarkCredited();
  return sum;
}

// What b holds beyond a is lost: coins 3 minus coins 5 leaves no coin entry, and types that a
// lacks are skipped.
ItemPackage operator-(const ItemPackage& a, const ItemPackage& b) {
  ItemPackage rest = a.Clone();
  for (const SubItemData& entry : b.GetItems()) rest.RemoveItem(entry.type, entry.num);
  return rest;
}

// Direct access to record_ works because a fresh clone has only had entries added and so has no
// holes. A ratio of 0 keeps the entries with counts of 0.
ItemPackage operator*(const ItemPackage& a, int ratio) {
  ItemPackage product = a.Clone();
  for (SubItemData& entry : product.record_) entry.num *= ratio;
  return product;
}

// Five entries with a maxNum of 2 give packages of 2, 2 and 1. Checking for a full package before
// adding avoids an empty one at the end, yet an empty package still gives one empty part. maxNum
// must be at least 1.
std::vector<ItemPackage> ItemPackage::SplitPackage(int maxNum) const {
  std::vector<ItemPackage> packages(1);
  for (const SubItemData& entry : items()) {
    if (packages.back().GetItemCount() == maxNum) packages.emplace_back();
    packages.back().AddItem(entry);
  }
  return packages;
}

// ----- as text

std::string ItemPackage::ToString() const {
  std::string text;
  for (const SubItemData& entry : items()) text += Str(ToName(entry.type), ":", entry.num, "\n");
  return text;
}

// The call to items() settles record_, which the loop then reads directly. Types 1000 and 1003
// with counts 2 and 5 become "1000,1003" and "2,5".
std::optional<ItemDataChest> ItemPackage::GetJsonData() const {
  if (items().empty()) return std::nullopt;
  std::vector<int> ids, nums;
  for (const SubItemData& entry : record_) {
    ids.push_back(static_cast<int>(entry.type));
    nums.push_back(entry.num);
  }
  return ItemDataChest{0, Join(ids, ","), Join(nums, ",")};
}

std::string ItemPackage::GetStringFromItemPackage(const ItemPackage& package) {
  auto data = package.GetJsonData();
  return data ? ToJson(*data) : "";
}

// The package is replaced only at the end, so a failed read leaves it untouched. Success resets
// packageId, ac and isMultipleChaim as well, and random kinds in the text are drawn.
bool ItemPackage::ReadFieldText(std::string_view text) {
  ItemDataChest chest;
  ContentProblems problems;
  if (!text.empty() && !FromJson(text, chest, &problems)) return false;
  // One list without the other is refused. Both may be empty, as for the empty text that an empty
  // package writes, but not if parsing reported problems.
  if (chest.ids.empty() != chest.nums.empty() || (chest.ids.empty() && !problems.empty())) return false;
  *this = ItemPackage(chest);
  return true;
}

// ----- nothing in the game calls these

void ItemPackage::AddBoost(int index, int num) { AddAt(*this, BoostTypes, index, num); }
void ItemPackage::AddProp(int index, int num) { AddAt(*this, kPropBar, index, num); }
void ItemPackage::AddBoostUnlimitedTime(int index, int minutes) { AddAt(*this, InfiniteBoostTypes, index, minutes); }

void ItemPackage::AppendAllBoostUnlimitedTime(int minutes) {
  for (TotalItemType type : InfiniteBoostTypes) AddItem(type, minutes);
}

// Whole division drops the remainder: 100 minutes by 3 become 33, and 2 by 3 leave an entry of 0.
// num must not be 0.
void ItemPackage::TimeItemExchange(int num) {
  for (TotalItemType type : {InfiniteElfboost, InfiniteEnergyBoost, InfiniteMoreMoveBoost, InfiniteLife}) {
    if (int minutes = GetItemNum(type); minutes > 0) SetItemNum(type, minutes / num);
  }
}

std::vector<SubItemData> ItemPackage::GetSpecialItems() const {
  std::vector<SubItemData> entries = items();
  std::erase_if(entries, [](const SubItemData& entry) { return !IsTotalItemTypeSpecial(entry.type); });
  return entries;
}

std::array<int, 3> ItemPackage::GetNormals() const { return CountsOf(*this, std::array{Coin, Life, InfiniteLife}); }
std::array<int, 3> ItemPackage::GetBoosts() const { return CountsOf(*this, BoostTypes); }
std::array<int, 4> ItemPackage::GetProps() const { return CountsOf(*this, PropTypes); }
std::array<int, 4> ItemPackage::GetPropsFormally() const { return CountsOf(*this, kPropBar); }

// Relies on BoostTypes and InfiniteBoostTypes listing their kinds in the same order: 30 minutes of
// InfiniteElfboost are filed under ElfBoost.
std::map<TotalItemType, int> ItemPackage::GetInfinteBoostDict() const {
  std::map<TotalItemType, int> minutes;
  for (size_t i = 0; i < BoostTypes.size(); ++i) {
    if (int num = GetItemNum(InfiniteBoostTypes[i]); num > 0) minutes[BoostTypes[i]] = num;
  }
  return minutes;
}

// One matching entry settles the answer, as they all need the same bundle.
std::vector<std::string> ItemPackage::GetAssetBundleRely() const {
  for (const SubItemData& entry : items()) {
    if (kNeedPortraits.Holds(entry.type)) return {"headiconsystem"};
  }
  return {};
}

void ItemPackage::Print() const {
  for (const SubItemData& entry : items()) GameUtils::Log(Str(ToName(entry.type), ":", entry.num));
}

ItemPackage ItemPackage::GetItemPackageFromString(std::string_view text) {
  ItemPackage package;
  if (!package.ReadFieldText(text)) LogError(Str("\"", text, "\" is no item package"));
  return package;
}
