/*
 * Finds the figure to show, the bundle that holds it and its small picture. Names are turned into
 * IDs first, and 0 stands for no figure in particular. Bundle and picture names come from an ID's
 * distance to CharacterStartFlag, so the IDs of the table must follow on from that number.
 */
#include "content/tables/CharacterTemplateManager.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/core/Str.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Image.h"
#include "foundation/player/CommonModel.h"

using namespace Orbis::Config;

CharacterJsonData CharacterTemplateManager::TransferData(const CharacterTemplate& row) {
  return {row.ID, row.CharacterName, row.RareLevel, row.AccessMethod};
}

std::optional<CharacterJsonData> CharacterTemplateManager::GetCharacter(int id) const {
  const CharacterTemplate* row = GetItemTemplate(id);
  return row ? std::optional(TransferData(*row)) : std::nullopt;
}

int CharacterTemplateManager::GetIdByString(std::string_view targetName) const {
  // Goes through the rows in file order, so of two figures with one name the first is found.
  for (const CharacterTemplate* row : Indexed()) {
    if (row->CharacterName == targetName) return row->ID;
  }
  return 0;
}

CharacterJsonData CharacterTemplateManager::GetNowCharacter(std::string_view targetName) const {
  // A name that no row has also becomes 0 and so leads to the player's own figure, just as an
  // empty one does.
  return GetNowCharacter(targetName.empty() ? 0 : GetIdByString(targetName));
}

CharacterJsonData CharacterTemplateManager::GetNowCharacter(int targetId) const {
  if (targetId == 0) targetId = CommonModel::Instance().CharacterPortrait();
  auto character = GetCharacter(targetId);
  // The figure must be in the table and its bundle on the device. The fallback isn't tested in the
  // same way, and it needs at least one row, since at() throws on an empty table.
  return character && IsTargetCharacterDataAble(character->ID) ? *character : GetCharacterByOrder(0);
}

std::string CharacterTemplateManager::GetTargetCharacterABName(int flag) {
  // 1701 gives "gameui" and 1703 gives "character_2".
  return flag == CharacterStartFlag ? "gameui" : Str("character_", flag - CharacterStartFlag);
}

// A name that no figure has must not make a bundle's name that doesn't exist.
std::string CharacterTemplateManager::GetNowCharacterABName(std::string_view targetName) const {
  // Unlike in GetNowCharacter, an unknown name leads to the starting figure here, not to the
  // player's own.
  int id = GetIdByString(targetName);
  return GetTargetCharacterABName(id ? id : CharacterStartFlag);
}

bool CharacterTemplateManager::IsTargetCharacterDataAble(int flag) {
  // The starting figure counts as present without a question to the bundle manager.
  return flag == CharacterStartFlag ||
         AssetBundleManager::Instance().CheckAssetPackAvailable(GetTargetCharacterABName(flag));
}

void CharacterTemplateManager::SetSpriteToTargetImage(int order, Image& image) const {
  int number = GetCharacterByOrder(order).ID - CharacterStartFlag;
  // Comes before the request, so that a picture delivered at once isn't hidden again.
  image.SetEnabled(false);
  // The picture may come after the image is gone, so the lambda holds a Ref and tests it before
  // use. The size is set after the sprite because it is taken from it.
  auto show = [image = Ref(image)](const Asset<Sprite>& icon) {
    if (!image) return;
    image->sprite = icon;
    image->SetNativeSize();
    image->SetEnabled(true);
  };
  AssetBundleManager::Instance().GetABAtlasSpriteAsync("chooseicon", "ChooseIcon",
                                                       number == 0 ? "ChooseIcon" : Str("ChooseIcon_", number), show);
}
