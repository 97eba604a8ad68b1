// The dialogue in which the local store asks, above everything of the game. It lives as long as the question.
#pragma once

#include "engine/objects/Object.h"

class Image;
class LocalizedText;

class LocalStore : public Component {
 public:
  Ref<LocalizedText> question;
  Ref<Image> picture;
  FIELDS(LocalStore, question, picture)
  METHODS(LocalStore, Buy, Close)

  void Buy() { Answer(true); }
  void Close() { Answer(false); }
  void OnEnable() override;

 private:
  void Answer(bool buys);
};
