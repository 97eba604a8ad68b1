// Knows where the picture of a thing lives: of an item, a pile of coins, a product, a task, a level's button.
//
// Pictures come through a callback: inside the call when they are at hand, later when they must be loaded, never when
// there is none, which is logged. A callback that may come late captures Refs and tests them.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "economy/ItemTypeExpendDic.h"
#include "engine/core/Asset.h"
#include "foundation/runtime/Singletons.h"
#include "ui/kit/items/LevelFont.h"

class Image;
class Sprite;
enum class ShopItemType : int;
enum class TaskTarget : int;

ENUM(LevelColorType, Gray, Blue, Violet, Red, ThreeStar)

// Made at its first use in a scene; what features have registered goes with that scene.
class SpriteManager : public ComponentSingleton_AutoCreate<SpriteManager> {
 public:
  using Callback = std::function<void(Asset<Sprite>)>;
  struct ItemThumbnail {
    TotalItemType type = TotalItemType::None;
    Asset<Sprite> thumbnail;
    FIELDS(ItemThumbnail, type, thumbnail)
  };
  struct Location {
    std::string bundle, atlas, sprite;
  };

  // ----- for features whose items have pictures of their own
  ItemTypeExpendDic<std::function<Asset<Sprite>(TotalItemType, bool)>> extraGetDic;  // read by the features alone
  ItemTypeExpendDic<std::function<bool(TotalItemType, Callback)>> extraGetDicAsync;
  ItemTypeExpendRangeDic<std::function<Object*(TotalItemType, bool noOutLine)>> extraSpecialGetDic;

  // ----- items
  void GetSpriteByTotalItemTypeFromABAsync(TotalItemType type, Callback callback);
  void GetSpriteByItemTypeAsync(TotalItemType type, int num, Callback callback);  // coins: a pile that fits the amount
  // A registered object under `useParent` in place of the image, or else the item's icon on it.
  void GetSpriteSpecialFromTotalItemType(Image& targetImage, Object* useParent, TotalItemType type, bool noOutLine);
  void ShowIcon(Ref<Image> image, TotalItemType type);  // on the image, if that is still there
  Location GetNameByType(TotalItemType type) const;
  std::string GetItemName(TotalItemType type) const;
  static int GetCoinImgIndex(int num);  // 0 to 3
  static int GetCoinImgIndex();         // by the coins on the reward panel

  // ----- other things
  // What is among the built-in icons and map pictures needs no bundle.
  static void GetABAtlasSpriteAsync(const std::string& abName, const std::string& atlasName,
                                    const std::string& spriteName, Callback callback);
  static void GetShopSpriteAsync(ShopItemType type, Callback action);
  static void GetChestSpriteByIDAsync(int index, Callback callback);  // a closed box, 1 to 5
  static void GetSpriteFormTaskTypeAsync(TaskTarget type, Callback callback);

  // ----- the buttons of the map; a level's state is 0 locked, 1 normal, 2 hard, 3 heroic
  static void GetLevelStateSpriteAsync(bool isDungeon, bool isFull, int levelStateNum, Callback callback);
  Color GetLevelShadowColor(int levelStateNum, bool isFull) const;
  Color GetLevelOutline(LevelColorType type) const { return levelOutline.at(static_cast<size_t>(type)); }
  Asset<Font> GetFont(LevelFontType type) const;  // none: the text keeps its own

  std::vector<Color> levelShadow = LineColors(), levelOutline = LineColors();  // the last: with three stars
  std::vector<LevelFont> levelFonts;
  FIELDS(SpriteManager, levelShadow, levelOutline, levelFonts)

  // Nothing in the game calls these.
  static bool IsTurntableChance(TotalItemType type) { return kTurntableChanceItems.Holds(type); }

 private:
  static std::vector<Color> LineColors();
};
