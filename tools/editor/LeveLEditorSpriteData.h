// The pictures by which editor and generator show the catalogue's kinds and a level's switches, looked up once a run.
#pragma once

#include <map>

#include "engine/core/Asset.h"

class Sprite;

enum class BallSpriteType { BasicSprite, AttachSprite, PropSprite, RandomColor };

namespace LeveLEditorSpriteData {

using Table = std::map<int, Asset<Sprite>>;  // by the place in the catalogue, or in the level's line of flags

const Table& GetSpriteDict(BallSpriteType type);
Asset<Sprite> GetSprite(BallSpriteType type, int id);  // none when there is no such kind

}  // namespace LeveLEditorSpriteData
