// Shows a word of praise after a big clear; each level has one word.
#pragma once

#include "engine/objects/Object.h"

class LocalizedText;
class Observers;

class Perfect : public Component {
 public:
  Ref<LocalizedText> targetImage;
  std::vector<std::string> words;  // terms
  FIELDS(Perfect, targetImage, words)

  bool showing = false;
  bool outSideShow = false;  // a combo is on screen

  void ShowEncourage();

  void Observe(Observers& on);
  void OnEnable() override;
  void OnDisable() override;

 private:
  Routine Encourage();
  void ComboBegins() { outSideShow = true; }
  void ComboEnds() { outSideShow = false; }
};
