// The figures that can stand beside the launcher.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "content/tables/ConfigSingle.h"
#include "foundation/plain/CharacterJsonData.h"

class Image;

namespace Orbis::Config {

struct CharacterTemplate : IGeneratorObject<CharacterTemplate> {
  int ID = 0;  // its TotalItemType
  std::string CharacterName;
  int RareLevel = 0, AccessMethod = 0;
  FIELDS(CharacterTemplate, ID, CharacterName, RareLevel, AccessMethod)
};

// An order is a place in the table, from 0.
class CharacterTemplateManager
    : public ConfigSingleExtend<CharacterTemplateManager, CharacterTemplate, &CharacterTemplate::ID> {
 public:
  static constexpr int CharacterStartFlag = 1701;  // the one that everybody has

  static CharacterJsonData TransferData(const CharacterTemplate& row);
  std::vector<CharacterJsonData> GetData() const { return Each(TransferData); }
  std::optional<CharacterJsonData> GetCharacter(int id) const;
  CharacterJsonData GetCharacterByOrder(int flag) const { return TransferData(*Indexed().at(flag)); }
  int GetIdByString(std::string_view targetName) const;  // 0 when none has that name

  // The one to show: the player's own for no name or 0, the table's first when it can't be shown.
  CharacterJsonData GetNowCharacter(std::string_view targetName) const;
  CharacterJsonData GetNowCharacter(int targetId) const;

  // The bundle with its figure, and whether that is on the device.
  static std::string GetTargetCharacterABName(int flag);
  std::string GetNowCharacterABName(std::string_view targetName) const;
  static bool IsTargetCharacterDataAble(int flag);
  static bool IsTargetCharacterDataAbleByOrder(int order) {
    return IsTargetCharacterDataAble(order + CharacterStartFlag);
  }

  // Shows its small picture, in that picture's own size, once it has come; hides the image until then.
  void SetSpriteToTargetImage(int order, Image& image) const;
};

}  // namespace Orbis::Config
