// A place of the town, which grows by a step with each hammer. Its sign shows whether there is one; when all steps are
// done it goes.
#pragma once

#include <functional>
#include <vector>

#include "engine/objects/Object.h"

class AlphaGroup;
class Button;
class DataModel_Decorate;
class Image;
class Sprite;

class DecorateLocalDataItem : public Component {
 public:
  int place = 1;
  Ref<Image> buttonIcon;                                  // the sign
  Asset<Sprite> ableButtonSprite, disableButtonSprite;    // with and without a hammer
  Ref<Object> targetSwitchPanel;                          // its children are the steps
  Ref<Object> plot;                                       // where nothing stands yet
  std::vector<Ref<Object>> decorateEffects;               // while it is built
  std::vector<Ref<Object>> completeEffects;               // when the step stands
  double decorateAnimTime = 0.8, completeAnimTime = 0.6;  // seconds
  FIELDS(DecorateLocalDataItem, place, buttonIcon, ableButtonSprite, disableButtonSprite, targetSwitchPanel, plot,
         decorateEffects, completeEffects, decorateAnimTime, completeAnimTime)
  METHODS(DecorateLocalDataItem, OnDecorateClick)

  const DataModel_Decorate* dataModel = nullptr;  // none: the town is only shown
  std::function<void()> begun;                    // a hammer is spent
  std::function<void()> decorated;                // a step stands

  void Refresh();
  void InitShow();
  void OnDecorateClick();
  virtual Routine PlayDecorateAnim(int from, int to);  // children; -1: the first step

 private:
  AlphaGroup* Step(int index) const;

  bool isBuilding = false;
};
