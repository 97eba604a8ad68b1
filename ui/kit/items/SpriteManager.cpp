/*
 * Turns an item type, a shop product, a task target, a chest number or a level state into the
 * names of a bundle, an atlas and a sprite, and lets GetABAtlasSpriteAsync fetch the picture. That
 * function tries the built-in assets before the bundle. Requests for items first ask the loaders
 * that features have registered, and use the names worked out here when there is none. Atlas and
 * sprite name are chosen by separate functions that test the same item groups, so the two must
 * stay in step.
 */
#include "ui/kit/items/SpriteManager.h"

#include <map>

#include "content/bundles/AssetBundleManager.h"
#include "economy/EventItems.h"
#include "economy/display/MenuShop.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "foundation/plain/ShopItemType.h"
#include "foundation/plain/TaskTarget.h"

namespace {

constexpr const char* kCommon = "uicommon";
constexpr const char* kCommonAtlas = "ABcommonAtlas 1";
constexpr const char* kTaskAtlas = "TaskIconAtlas";

// Icons that aren't called as their item is.
const std::map<TotalItemType, std::string>& OwnNames() {
  using enum TotalItemType;
  // GetItemName falls back on the enum's own name for a type that isn't listed here. The task
  // icons have no such fallback: GetSpriteFormTaskTypeAsync reads them with at(), which throws if
  // PopBubbles, DropBubbles, PassLevels, CreateBluePower or CollectStars is taken out.
  static const std::map<TotalItemType, std::string> names{
      {ElfBoost, "Approach-32"},
      {InfiniteElfboost, "Approach-32"},
      {MoreMovesBoost, "3步3"},
      {InfiniteMoreMoveBoost, "3步3"},
      {EnergyBoost, "新能量球"},
      {InfiniteEnergyBoost, "新能量球"},
      {BombBallBoost, "炸弹球"},
      {WildCardBall, "彩虹球"},
      {StraightShockBalllBoost, "直冲球"},
      {LineEliminationBall, "横消球"},
      {Life, "Life_186x145"},
      {InfiniteLife, "InfinityLife_186x145"},
      {TurnbackTime, "回退转盘图标"},
      {TurntableChance_Food_Fest, "进度转盘周年庆 1"},
      {Shovel, "shavel"},
      {TreasureDig_Shell, "贝壳"},
      {Dice, "FHJ_HD_saiz"},
      {MoleHammer, "吊板锤子"},
      {MoleHammerPieceNum, "吊板锤子"},
      {PersonMedal, "箭_失败中途退出"},
      {MATERIAL_PACK_1, "FoodPack"},
      {PopBubbles, "击落球"},
      {DropBubbles, "掉落球"},
      {PassLevels, "通关"},
      {CreateBluePower, "能量球蓄满"},
      {CollectStars, "通关星星"},
      {STpartrick_SmallChest, "Spring_Chest"},
      {STpartrick_BigChest, "ChestViolet"},
      {EggHunt_SmallChest, "ChestBlue"},
      {EggHunt_BigChest, "ChestRed"},
  };
  return names;
}

// The first group that holds the type wins. Head icons, characters and card packs are named by
// their place in the group, so GetItemName has to test these in the same order, or a name would be
// sought in the wrong atlas.
const char* AtlasOf(TotalItemType type) {
  if (kHeadIconItems.Holds(type)) return "HeadIconAtlas";
  if (kCharacterItems.Holds(type)) return "CharacterIconAtlas";
  if (kTurntableChanceItems.Holds(type)) return "TurntableEnterBtn";
  if (kCardPackItems.Holds(type)) return "cardpackage";
  return kTaskItems.Holds(type) ? kTaskAtlas : kCommonAtlas;
}

// Piles count from 0 in the code and from 1 in the atlas: index 2 is "jinbi-3".
std::string CoinPile(int index) { return Str("jinbi-", index + 1); }

int ShopPicture(ShopItemType type) {
  using enum ShopItemType;
  // The picture's number follows from the enum's value, so moving a package within ShopItemType
  // changes its picture. Products that no line here names get picture 13.
  if (type >= BeginerPackage && type <= GiantPackage) return static_cast<int>(type) + 10;
  if (type == SmallCoins) return 19;
  if (type == MiddleCoinsNew) return 20;
  if (type == ExtraMiddleCoins || type == BigCoins) return 21;
  return type == ExtraBigCoins || type == HugeCoins ? 22 : 13;
}

const char* LevelPicture(int state) {
  return state == 1 ? "普通三星" : state == 2 ? "困难关卡" : state == 3 ? "超难关卡" : "未解锁关卡";
}

}  // namespace

// The order is that of LevelColorType, gray to three stars, because GetLevelOutline uses the
// enum's value as an index. Shadows and outlines both start from these five.
std::vector<Color> SpriteManager::LineColors() {
  std::vector<Color> colors;
  for (const char* line : {"#3f4960", "#0f3a7c", "#3a1670", "#3f0519", "#8a4607"})
    colors.emplace_back().ReadFieldText(line);
  return colors;
}

void SpriteManager::GetABAtlasSpriteAsync(const std::string& abName, const std::string& atlasName,
                                          const std::string& spriteName, Callback callback) {
  std::string builtIn = Str(abName == "mapui" ? "Map/" : "Icons/", spriteName);
  // Here the callback runs before the function returns, so a caller must be ready for it by then.
  // Other bundles skip this test even if a built-in icon has the same name.
  if ((abName == kCommon || abName == "mapui") && Assets::Exists<Sprite>(builtIn))
    return DelegateX::InvokeSafely(callback, Assets::Load<Sprite>(builtIn));
  // The lambda copies the three names, since the caller's strings may be gone by the time a
  // failure is known.
  AssetBundleManager::Instance().GetABAtlasSpriteAsync(abName, atlasName, spriteName, callback, [=] {
    LogError(Str("there is no picture \"", spriteName, "\" in atlas \"", atlasName, "\" of bundle \"", abName, "\""));
  });
}

// ----- items

std::string SpriteManager::GetItemName(TotalItemType type) const {
  using enum TotalItemType;
  // Group members are named by index: index 2 gives "HI_2" or "CI_2", but "3" for a card pack.
  if (kHeadIconItems.Holds(type)) return Str("HI_", kHeadIconItems.IndexOf(type));
  if (kCharacterItems.Holds(type)) return Str("CI_", kCharacterItems.IndexOf(type));
  if (kCardPackItems.Holds(type)) return Str(kCardPackItems.IndexOf(type) + 1);
  if (type == Coin) return CoinPile(GetCoinImgIndex());
  // An event item's own icon function goes before the table and the enum's name.
  if (const EventItem& item = EventItems::Of(type); item.icon) return item.icon();
  auto own = OwnNames().find(type);
  return own == OwnNames().end() ? ToName(type) : own->second;
}

SpriteManager::Location SpriteManager::GetNameByType(TotalItemType type) const {
  return {kCommon, AtlasOf(type), GetItemName(type)};
}

// Each limit belongs to the larger pile: 99 gives 0, 100 gives 1, 1000 gives 2 and 100000 gives 3.
// Negative amounts give 0.
int SpriteManager::GetCoinImgIndex(int num) { return num < 100 ? 0 : num < 1000 ? 1 : num < 100000 ? 2 : 3; }

int SpriteManager::GetCoinImgIndex() {
  int coins = MenuShop::CoinsOnDisplay();
  // With no coins on display it takes index 2, the pile "jinbi-3".
  return coins > 0 ? GetCoinImgIndex(coins) : 2;
}

void SpriteManager::GetSpriteByTotalItemTypeFromABAsync(TotalItemType type, Callback callback) {
  // A registered loader takes over the whole request, and the names from GetNameByType aren't
  // tried after it.
  if (auto loader = extraGetDicAsync.ReachItem(type)) {
    loader(type, std::move(callback));
    return;
  }
  Location place = GetNameByType(type);
  GetABAtlasSpriteAsync(place.bundle, place.atlas, place.sprite, std::move(callback));
}

void SpriteManager::GetSpriteByItemTypeAsync(TotalItemType type, int num, Callback callback) {
  // The amount matters for coins alone, and these bypass the registered loaders: 500 coins give
  // index 1 and so "jinbi-2".
  if (type != TotalItemType::Coin) return GetSpriteByTotalItemTypeFromABAsync(type, std::move(callback));
  GetABAtlasSpriteAsync(kCommon, kCommonAtlas, CoinPile(GetCoinImgIndex(num)), std::move(callback));
}

void SpriteManager::ShowIcon(Ref<Image> image, TotalItemType type) {
  // The image keeps its former sprite until the new one arrives. The captured Ref is tested then,
  // because the image may have been destroyed in the meantime.
  GetSpriteByTotalItemTypeFromABAsync(type, [image](Asset<Sprite> icon) {
    if (image) image->sprite = icon;
  });
}

void SpriteManager::GetSpriteSpecialFromTotalItemType(Image& targetImage, Object* useParent, TotalItemType type,
                                                      bool noOutLine) {
  auto build = extraSpecialGetDic.ReachItem(type);
  Object* special = build ? build(type, noOutLine) : nullptr;
  // Set in both directions, so that an image which once gave way to a special object is switched
  // on again for a plain icon. A builder that returns null also leads to the plain icon.
  targetImage.SetEnabled(!special);
  if (!special) return ShowIcon(targetImage, type);
  // The parent comes first, because the scale and position that follow are relative to it.
  special->SetParent(useParent, Place::KeepLocal);
  special->SetLocalScale(1);
  special->SetLocalPosition({});
}

// ----- other things

void SpriteManager::GetShopSpriteAsync(ShopItemType type, Callback action) {
  GetABAtlasSpriteAsync(kCommon, kCommonAtlas, Str("shop-", ShopPicture(type)), std::move(action));
}

void SpriteManager::GetChestSpriteByIDAsync(int index, Callback callback) {
  GetABAtlasSpriteAsync(kCommon, kCommonAtlas, Str("TreasureBox", index), std::move(callback));
}

void SpriteManager::GetSpriteFormTaskTypeAsync(TaskTarget type, Callback callback) {
  // Capturing by reference is enough, as this helper is used only before the function returns. The
  // callback itself is passed on as a copy.
  auto load = [&](TotalItemType item) { GetABAtlasSpriteAsync(kCommon, kTaskAtlas, OwnNames().at(item), callback); };
  switch (type) {
    case TaskTarget::DestroyBall:
      return load(TotalItemType::PopBubbles);
    case TaskTarget::FallBall:
      return load(TotalItemType::DropBubbles);
    case TaskTarget::PassLevel:
      return load(TotalItemType::PassLevels);
    case TaskTarget::GenerateEnergyBall:
      return load(TotalItemType::CreateBluePower);
    case TaskTarget::GetLevelStar:
    case TaskTarget::PassLevelFirstTry:
      return load(TotalItemType::CollectStars);
    case TaskTarget::ChristmasPass_PassLevel:
      return GetABAtlasSpriteAsync(kCommon, kCommonAtlas, ToName(type), callback);
    default:
      // The callback isn't called for such a target.
      LogError(Str("the task target ", ToName(type), " has no icon"));
  }
}

// ----- the buttons of the map

void SpriteManager::GetLevelStateSpriteAsync(bool isDungeon, bool isFull, int levelStateNum, Callback callback) {
  const char* inDungeon = levelStateNum < 1 ? "副本关卡锁" : "副本关卡";
  // A dungeon goes before three stars, and three stars before the difficulty: a full level of
  // state 2 shows the three-star picture, but in a dungeon the ordinary dungeon one.
  const char* picture = isDungeon ? inDungeon : isFull ? "三星关卡" : LevelPicture(levelStateNum);
  GetABAtlasSpriteAsync("mapui", "MapAtlas2", picture, std::move(callback));
}

Color SpriteManager::GetLevelShadowColor(int levelStateNum, bool isFull) const {
  // The last colour is kept for three stars, whatever the state: with the five defaults, state 2
  // reads index 2 and a full level index 4. A state beyond the list makes at() throw.
  return levelShadow.at(isFull ? levelShadow.size() - 1 : levelStateNum);
}

Asset<Font> SpriteManager::GetFont(LevelFontType type) const {
  // If a type is listed twice, the first entry counts.
  for (const LevelFont& entry : levelFonts) {
    if (entry.LevelFontType == type) return entry.Font;
  }
  return nullptr;
}
