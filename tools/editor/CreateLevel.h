// The generator's panel. Sliders only change the settings; the start button and a new seed make a level and write it.
#pragma once

#include <string>

#include "engine/objects/Object.h"
#include "tools/editor/LeveLEditorSpriteData.h"
#include "tools/editor/LevelDraft.h"

class EditorScrollView;
class InputField;
class Slider;
class Text;

class CreateLevel : public Component {
 public:
  static constexpr int StartLevelNum = 50000;  // of what it writes

  Ref<InputField> randomSeedInput;
  Ref<Slider> blockProbSlider, symmetryValueSlider, rowRangeBar, attachItemsProbSlider;
  Ref<Text> randomSeedText, blockProbText;
  Ref<Text> blockProbNumber, symmetryValue, rowRangeNumber, attachItemProbNumber, curRowsText, status;
  Ref<Object> allBasicBalls, attachmentSet, usedBasicBalls, usedAttachItems;
  Ref<EditorScrollView> gameMiddleView;
  FIELDS(CreateLevel, randomSeedInput, blockProbSlider, symmetryValueSlider, rowRangeBar, attachItemsProbSlider,
         randomSeedText, blockProbText, blockProbNumber, symmetryValue, rowRangeNumber, attachItemProbNumber,
         curRowsText, status, allBasicBalls, attachmentSet, usedBasicBalls, usedAttachItems, gameMiddleView)
  METHODS(CreateLevel, Generate, LeftSeedButtonClick, RightSeedButtonClick, RandomSeedEndEdit, SetParams, ClearChoice)

  void Show();
  void Generate();
  void LeftSeedButtonClick();
  void RightSeedButtonClick();
  void RandomSeedEndEdit(const std::string& text);
  void SetParams();  // takes the shares and the rows from their sliders
  void ClearChoice();

 private:
  void Build();
  void ShowItems(BallSpriteType type, Object* units);
  void UpdateUsedItems(BallSpriteType type, Object* badges);
  void ShowSettings();

  LevelDraft level_;
};
