/*
 * Holds one table of pictures for each BallSpriteType and answers lookups by id. The first two
 * tables are drawn from the catalogue's items and attachments, the other two from fixed lists of
 * names.
 */
#include "tools/editor/LeveLEditorSpriteData.h"

#include <array>

#include "engine/assets/Assets.h"
#include "engine/core/Static.h"
#include "engine/draw/Sprite.h"
#include "level/plan/LevelEditorBase.h"

namespace {

using LeveLEditorSpriteData::Table;

template <class Kind>
Table PicturesOf(const std::vector<Kind>& kinds) {
  Table table;
  for (int i = 0; i < std::ssize(kinds); ++i) {
    // A kind without a sprite gets no entry, but the others keep their own index as key, so ids
    // still match the catalogue. The editorUI picture goes before the sprite.
    if (kinds[i].sprite) table[i] = kinds[i].editorUI ? kinds[i].editorUI : kinds[i].sprite;
  }
  return table;
}

Table Named(std::initializer_list<const char*> names) {
  Table table;
  // The size before the insertion is the key, so the names are numbered from 0 in the order given.
  for (const char* name : names) table.emplace(static_cast<int>(table.size()), Assets::Load<Sprite>(name));
  return table;
}

struct PictureTables {
  // The order must follow BallSpriteType, whose value is the index here: PropSprite is 2 and
  // RandomColor 3.
  std::array<Table, 4> byType{PicturesOf(LevelEditorBase::THIS()->items),
                              PicturesOf(LevelEditorBase::THIS()->attachments),
                              Named({"Icons/炸弹球", "Icons/直冲球", "Icons/横消球", "Icons/彩虹球"}),
                              Named({"Board/Bubble_Red", "Board/Bubble_Yellow", "Board/Bubble_Green",
                                     "Board/Bubble_Blue", "Board/Bubble_Violet"})};
};

StaticObject<PictureTables> tables;

}  // namespace

const Table& LeveLEditorSpriteData::GetSpriteDict(BallSpriteType type) {
  return tables->byType.at(static_cast<size_t>(type));
}

Asset<Sprite> LeveLEditorSpriteData::GetSprite(BallSpriteType type, int id) {
  const Table& table = GetSpriteDict(type);
  auto found = table.find(id);
  return found == table.end() ? Asset<Sprite>() : found->second;
}
