// What the local advert service shows in place of a network's films and banners, above everything of the game: the
// game's own things that are open to the player, one after the other.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Asset.h"
#include "engine/core/Question.h"
#include "engine/objects/Object.h"

class Camera;
class Image;
class LocalizedText;
class Sprite;
class Text;
class UIRect;

class LocalAdverts : public Component {
 public:
  // Answered by the feature that is called so.
  static inline Question<bool(const std::string& title)> isYetToOpen;

  struct Subject {
    Asset<Sprite> picture;
    std::string title, line;  // terms
    FIELDS(Subject, picture, title, line)
  };

  std::vector<Subject> subjects;
  Ref<Camera> advertCamera;
  Ref<Object> fullScreen, rewardHint;
  Ref<Text> seconds;
  Ref<Image> progress;
  Ref<UIRect> banner;
  std::vector<Ref<Image>> pictures;  // of the banner and the full screen, as are the titles
  std::vector<Ref<LocalizedText>> titles;
  Ref<LocalizedText> line;
  FIELDS(LocalAdverts, subjects, advertCamera, fullScreen, rewardHint, seconds, progress, banner, pictures, titles,
         line)
  METHODS(LocalAdverts, Close)

  void Close();
  void Wake() override;
  void LateFrame() override;

 private:
  void ShowNext();
  size_t turn = 0;
};
