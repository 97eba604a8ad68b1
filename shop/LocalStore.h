// The dialogue in which the local store asks, above everything of the game. It lives as long as the question.
#pragma once

#include "engine/objects/Object.h"

class Image;
class LocalizedText;
class Text;

class LocalStore : public Component {
 public:
  Ref<LocalizedText> question;
  Ref<Image> picture;
  Ref<Text> coins;  // on a plate that is seen when the product brings some
  FIELDS(LocalStore, question, picture, coins)
  METHODS(LocalStore, Buy, Close)

  void Buy() { Answer(true); }
  void Close() { Answer(false); }
  void OnEnable() override;

 private:
  void Answer(bool buys);
};
