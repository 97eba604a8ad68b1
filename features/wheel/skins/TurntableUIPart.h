// The look of one wheel, on the template that its row names: body, pointer, highlight, eight areas, title, lamps.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/Object.h"
#include "features/wheel/skins/TurntableArea.h"
#include "foundation/plain/ItemData.h"

class Skeleton;

class TurntableUIPart : public Component {
 public:
  std::vector<Ref<Object>> imageBody, aboveBody;
  Ref<TurntablePointer> pointer;  // its first child is its head
  OptionalRef<Object> select;
  std::vector<Ref<TurntableArea>> areas;
  bool firstAreaBlock = false;                    // the first area stays as the template made it
  Ref<Object> followTitleTextAnchore, titleText;  // the title swings around the first
  FIELDS(TurntableUIPart, imageBody, aboveBody, pointer, select, areas, firstAreaBlock, followTitleTextAnchore,
         titleText)
  int id = 0;  // of its wheel

  void SetBodyActive(bool value);
  virtual void InitAreas(const std::vector<SubItemData>& rewards, double timeDelay);  // with a delay: one by one
  void FadeAreas(double seconds);
  Routine FlyIcon(int area, Ref<Object> target);  // of that prize, which then goes
  void ChangeSelectToArea(int areaFlag);

  virtual void UISelectChange(bool value, int flag);  // the pointer enters or leaves that area
  virtual void OnCreateComplete() {}
  virtual void RotateStart() {}
  virtual void TitleTextFollow(Skeleton&) { titleText->SetActive(true); }   // when the wheel opens
  virtual void UpdateTextFollow(Skeleton&) { titleText->SetActive(true); }  // when another has turned into it
  virtual void ResetUI() {}
  virtual void LoadEffect() {}
};

// With sixteen lamps around it. They chase each other in four groups; in a spin they also follow the pointer.
class TurntableUIPartRunningHorse : public TurntableUIPart {
 public:
  Ref<Object> lightEffectPanel;
  FIELDS_ON(TurntableUIPart, lightEffectPanel)

  std::vector<Ref<Skeleton>> lightsEffect;  // two for each area
  bool isReadyToChange = false;             // the chase gives way to the pointer

  void StartAutoRunningHorse(int group);
  void StopRunningHorse();  // for good
  void ShutDownRunningHorseLight();

  void UISelectChange(bool value, int flag) override;
  void OnCreateComplete() override { StartAutoRunningHorse(0); }
  void RotateStart() override;
  void OnMade() override;

 private:
  Routine Chase(int group);
  void ActiveAreaLightEffect(int area, bool value);
  void SwitchLight(int light, bool value);

  RoutineHandle chase;
  int formerLightAreaFlag = -1;
  bool isAutoRunningHouse = true;
};

// ----- what a skin may add

class ITurntableTransformPrePare {  // it can turn into another
 public:
  virtual ~ITurntableTransformPrePare() = default;
  virtual void PrepareTransform() = 0;
};

class ITurntableTransform {  // another can turn into it
 public:
  virtual ~ITurntableTransform() = default;
  virtual double UpdateTransform() = 0;  // answers its seconds
  virtual std::string GetTransformName() const { return "02"; }
  virtual std::string GetTransformPointerName() const { return "02"; }
};

class ITurntableSpineCreate {  // it opens with animations of its own
 public:
  virtual ~ITurntableSpineCreate() = default;
  virtual std::string GetBgCreateName() const { return "03"; }
  virtual std::string GetCreatePointerName() const { return "03"; }
};
