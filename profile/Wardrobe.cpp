/*
 * Holds what the player owns and wears of figures and portraits, and tells others when it changes.
 * Ownership is a saved flag per index. A reward goes from Credit through the HasBuy methods to
 * that flag, then to the mark for something new, then to the granted question. The worn figure and
 * portrait lie in CommonModel, and the figure's name is saved beside them and copied to
 * VidirAimControl. Choosing a portrait saves it, notifies the clients and then runs the registered
 * actions. InitNowCharacter has to run before the worn figure's ID can be relied on, as it
 * replaces 0 with the first row's ID.
 */
#include "profile/Wardrobe.h"

#include <algorithm>

#include "account/review/PlayerReviewSystem.h"
#include "content/FirebaseRecordManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/tables/CharacterTemplateManager.h"
#include "content/tables/HeadIconTemplateManager.h"
#include "economy/InitScript.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/ItemPackage.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "level/around/VidirAimControl.h"

namespace {

using Event = FirebaseRecordManager::RecordType;
using Orbis::Config::CharacterTemplateManager;

constexpr const char* kCharacterName = "NowCharacterName";
// Indexes, not IDs: 1 and 7 are the items 1702 and 1708.
constexpr int kWorthARating[] = {1, 7};  // the figures that take most playing to win
constexpr int kPrizeChest = 5;
constexpr int kBombsIfOwned = 4;
constexpr std::pair<const char*, TotalItemType> kDungeonPrizes[] = {
    {"DungeonMunarvagr", TotalItemType::CharacterIcon_2}, {"DungeonCracken", TotalItemType::HeadIcon_28}};
// Access methods of the two tables.
constexpr int kFigureFromADungeon = 1, kPortraitFromADungeon = 3, kPortraitFromAnEvent = 4;
constexpr const char* kYetToCome = "Profile_YetToCome";

struct Listener {
  Ref<Object> owner;
  std::function<void()> action;
};
Static<std::vector<Listener>> headIconChange;

// The index is part of the saved key: figure 1708 has Character_7_Able. With another format or
// other numbers, owned figures would look locked.
std::string CharacterKey(int index) { return Str("Character_", index, "_Able"); }
std::string HeadIconKey(int index) { return Str("HeadIcon_", index, "_Able"); }

}  // namespace

// ----- kinds and rows

bool Wardrobe::IsChangeAble() { return AssetBundleManager::Instance().CheckAssetPackAvailable(ASSET_BUNDLE_NAME); }

const std::vector<HeadIconJsonData>& Wardrobe::data() {
  return Orbis::Config::HeadIconTemplateManager::Instance().GetData();
}

std::vector<CharacterJsonData> Wardrobe::Characters() { return CharacterTemplateManager::Instance().GetData(); }

// A figure with access method 1 gives Profile_YetToCome until some giver answers for it, and
// CharacterAccess_1 from then on. The other methods don't ask.
std::string Wardrobe::AccessTerm(const CharacterJsonData& row) {
  if (row.AccessMethod == kFigureFromADungeon && !hasGiver(TotalItemType(row.ID))) return kYetToCome;
  return Str("CharacterAccess_", row.AccessMethod);
}

std::string Wardrobe::AccessTerm(const HeadIconJsonData& row) {
  bool isPrize = row.AccessMethod == kPortraitFromADungeon || row.AccessMethod == kPortraitFromAnEvent;
  if (isPrize && !hasGiver(TotalItemType(row.ID))) return kYetToCome;
  return Str("HeadIconAccess_", row.AccessMethod);
}

// Figures are told apart by their index here, portraits below by their HeadName, so the two saved
// keys aren't built alike.
std::string Wardrobe::SeenKey(const CharacterJsonData& row) {
  return Str("Character_", row.ID - CharacterStartFlag, "_NewGet");
}

std::string Wardrobe::SeenKey(const HeadIconJsonData& row) { return Str("HeadIcon_", row.HeadName, "_NewGet"); }

// For DungeonCracken and chest 5 this gives one HeadIcon_28 while the player lacks it. Another
// chest, another dungeon or an owned prize gives none.
std::optional<ItemPackage> Wardrobe::GetDungeonReward(const std::string& dungeonName, int chestLevel) {
  for (auto [dungeon, prize] : kDungeonPrizes) {
    if (dungeonName == dungeon && chestLevel == kPrizeChest && !Owns(prize)) return ItemPackage{{prize, 1}};
  }
  return std::nullopt;
}

// The answer holds for this one item, so a giver with two prizes calls this twice.
void Wardrobe::AddPrize(TotalItemType prize) {
  hasGiver.Answer([prize](TotalItemType type) { return type == prize; });
}

std::optional<ItemPackage> Wardrobe::InsteadOf(TotalItemType item) {
  return Owns(item) ? std::optional(ItemPackage{{TotalItemType::BombBallBoost, kBombsIfOwned}}) : std::nullopt;
}

// The item that shows an empty frame stands for the second portrait.
int Wardrobe::HeadIconIndex(TotalItemType type) {
  // Other items count from 1401, so 1429 gives 28. The range isn't checked here; Credit and Owns
  // test the type before they come this way.
  return type == TotalItemType::Special_HeadIconBar ? 1 : static_cast<int>(type) - HeadIconStartFlag;
}

// ----- what is owned

bool Wardrobe::IsCharacterAble(int index) { return index == 0 || Preferences::GetInt(CharacterKey(index)) == 1; }
// Index 0 needs no flag, so a new player already has a portrait to wear. For the others a missing
// flag means locked.
bool Wardrobe::IsHeadIconIDAble(int index) { return index == 0 || Preferences::GetInt(HeadIconKey(index)) == 1; }

bool Wardrobe::Owns(TotalItemType type) {
  return IsCharacterType(type) ? IsCharacterAble(type) : IsHeadIconType(type) && IsHeadIconIDAble(type);
}

// Goes through the table's rows and not the saved flags, so a flag for a row that this table lacks
// isn't counted.
int Wardrobe::headIconAcquiredNum() {
  return std::ranges::count_if(data(), [](auto& row) { return IsHeadIconIDAble(row.GetOrder()); });
}

// Shared by rewards and by restoring from the cloud. The reminder is decided before the flag is
// written, because afterwards the figure would always count as owned. Only the reminder depends on
// that: the records and the question are repeated for a figure that he already had. The question
// comes last, so those who answer it find the figure unlocked.
void Wardrobe::UnlockCharacter(int index) {
  if (!IsCharacterAble(index)) Preferences::SetInt(kCharacterReminder, kPending);
  Preferences::SetInt(CharacterKey(index), 1);
  int id = index + CharacterStartFlag;
  FirebaseRecordManager::RecordDataByEvent(Event::Skin_Unlock, {"SkinId", id});
  FirebaseRecordManager::RecordDataByEvent(Event::Skin_State_Level_Coins,
                                           {"SkinId", id, "LevelNum", Preferences::GetInt("NowLevel"), "CoinNum",
                                            InitScript::Gems(), "ShowCount", Preferences::GetInt("SkinPanelShowed")});
  characterUnlocked(index);
}

void Wardrobe::SetCharacterAble(int index) {
  UnlockCharacter(index);
  if (std::ranges::count(kWorthARating, index)) PlayerReviewSystem::SetOpenReviewRequest(ReviewRequestType::SKIN);
}

// As with figures, the reminder must be decided before the flag is set.
void Wardrobe::SetHeadIconIdAble(int index) {
  if (!IsHeadIconIDAble(index)) Preferences::SetInt(kHeadIconReminder, kPending);
  Preferences::SetInt(HeadIconKey(index), 1);
}

// ----- the end of a reward's road

bool Wardrobe::Credit(TotalItemType type) {
  if (IsHeadIconType(type)) HasBuyTargetItemComplete(type);
  if (IsCharacterType(type)) HasBuyCharacterComplete(type);
  return IsHeadIconType(type) || IsCharacterType(type);
}

// The guard lives until the method returns, so what headIconGranted sets off belongs to the same
// save as the flag and the mark.
void Wardrobe::HasBuyTargetItemComplete(TotalItemType type) {
  Preferences::Together together;
  SetHeadIconIdAble(HeadIconIndex(type));
  Preferences::SetInt(kNewHeadIcon, 1);
  headIconGranted(HeadIconIndex(type));
}

// Two questions are asked on this way: characterUnlocked inside SetCharacterAble, before the mark
// is set, and characterGranted after it. A figure restored from the cloud brings only the first.
void Wardrobe::HasBuyCharacterComplete(TotalItemType type) {
  Preferences::Together together;
  int index = static_cast<int>(type) - CharacterStartFlag;
  SetCharacterAble(index);
  Preferences::SetInt(kNewCharacter, 1);
  characterGranted(index);
}

// ----- what is worn

int Wardrobe::useCharacterId() { return CommonModel::Instance().CharacterPortrait(); }
int Wardrobe::useHeadIconBorderId() { return CommonModel::Instance().HeadPortraitFrame(); }

// A record from the cloud may come from a version with more portraits.
int Wardrobe::useHeadIconId() {
  int index = CommonModel::Instance().HeadPortrait();
  // The saved number itself stays as it is, so it counts again once the table has that row.
  return index >= 0 && index < std::ssize(data()) ? index : 0;
}

void Wardrobe::InitNowCharacter() {
  CharacterJsonData first = CharacterTemplateManager::Instance().GetCharacterByOrder(0);
  if (useCharacterId() == 0) CommonModel::Instance().SetCharacterPortrait(first.ID);
  // An ID that the table doesn't have falls back to the first row here, but the saved ID isn't
  // replaced.
  CharacterJsonData chosen = CharacterTemplateManager::Instance().GetCharacter(useCharacterId()).value_or(first);
  // The name saved by the last choice goes before the row's name, which serves only while none is
  // saved.
  VidirAimControl::nowCharacterName = Preferences::GetText(kCharacterName, chosen.CharacterName);
  for (const std::string& key : {SeenKey(first), SeenKey(data().front())}) Preferences::SetInt(key, 1);  // never new
}

// An unknown ID is turned down before anything is written. The ID and the name are then saved
// together, so that they can't come apart.
void Wardrobe::SetTargetCharacter(int id) {
  std::optional<CharacterJsonData> row = CharacterTemplateManager::Instance().GetCharacter(id);
  if (!row) return LogError(Str("there is no figure ", id, " to choose"));
  Preferences::Together together;
  CommonModel::Instance().SetCharacterPortrait(id);
  GameUtils::Log(Str("CommonModel.Instance.CharacterPortrait:", id));
  SetTargetCharacterName(row->CharacterName);
}

void Wardrobe::SetTargetCharacterName(const std::string& name) {
  VidirAimControl::nowCharacterName = name;
  Preferences::SetText(kCharacterName, name);
}

void Wardrobe::SetHeadIconId(int index) {
  if (index < 0 || index >= std::ssize(data())) return LogError(Str("there is no portrait ", index, " to choose"));
  {
    // The inner block ends the save before the registered actions run below. The notice to the
    // clients still falls inside it.
    Preferences::Together together;
    CommonModel::Instance().SetHeadPortrait(index);
    // The frame follows from the portrait's rarity, so it is saved with each choice. The range
    // check above also guards this access.
    CommonModel::Instance().SetHeadPortraitFrame(data()[index].RareLevel);
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::CHANGE_HEAD_ICON});
  }
  GameUtils::Log(Str("CommonModel.Instance.HeadPortrait:", index));
  // It runs over a copy, because an action may register or unregister and so change the list. The
  // owner is tested at its turn, since an earlier action may have destroyed it.
  for (const Listener& listener : std::vector(*headIconChange)) {
    if (listener.owner && listener.action) listener.action();
  }
}

void Wardrobe::RegisterChangeMessage(Object& sceneObject, std::function<void()> action) {
  // Taking out the former entry first keeps it at one action an object, even if a component is
  // enabled twice.
  UnregisterChangeMessage(sceneObject);
  headIconChange->push_back({Ref(&sceneObject), std::move(action)});
}

void Wardrobe::UnregisterChangeMessage(const Object& sceneObject) {
  // Entries whose owner is gone are swept out too, so objects that never unregistered don't pile
  // up.
  std::erase_if(*headIconChange, [&](auto& one) { return !one.owner || one.owner.Get() == &sceneObject; });
}

// ----- nothing in the game calls these

bool Wardrobe::IsContainRelyResource(const ItemPackage& package) {
  return std::ranges::any_of(package.GetItems(),
                             [](auto& item) { return IsHeadIconType(item.type) || IsCharacterType(item.type); });
}

int Wardrobe::characterAcquiredNum() {
  return std::ranges::count_if(Characters(), [](auto& row) { return IsCharacterAble(row.ID - CharacterStartFlag); });
}

void Wardrobe::DataClear() {
  // The first figure stays owned even so, as it needs no flag. What is worn, the marks and the
  // reminders are left alone.
  for (int index = 0, rows = std::ssize(Characters()); index < rows; ++index) Preferences::Delete(CharacterKey(index));
}

void Wardrobe::DataApplyItemPackage(const ItemPackage& package) {
  // The result of Credit is dropped, so items of other kinds are passed over.
  for (const SubItemData& item : package.GetItems()) Credit(item.type);
}
