// Plays groups of animators, clips and effects, each after its own delay, when its object is enabled, has its first
// frame or is clicked, or when it is told to by a type. Playing a type again cancels what of it still waits.
#pragma once

#include <functional>
#include <limits>
#include <map>
#include <set>
#include <string>
#include <vector>

#include "engine/objects/Template.h"
#include "engine/time/ClipPlayer.h"
#include "engine/ui/Pointers.h"
#include "ui/kit/anim/CyAnimatorTotalCommander.h"

inline namespace CyAnimation {

ENUM(CommonTriggerType, OnEnable, OnClick, OnStart, OnToggleOn, OnToggleOff, Custom1 = 101, Custom2, Custom3, Custom4,
     Custom5)

class CyAnimationCommonTrigger : public Component, public ClickHandler {
 public:
  ENUM_IN_CLASS(FxUIDepthType, Front, Behind, Default)

  struct CyAnimTrigger_CyAnim {
    OptionalRef<CyAnimatorTotalCommander> fpTotalCommander;
    Asset<Template> fromTemplate;  // in its place: made at the first use, and it animates the trigger's object
    double delay = 0;
    FIELDS(CyAnimTrigger_CyAnim, fpTotalCommander, fromTemplate, delay)
  };
  struct CyAnimTrigger_Clip {
    OptionalRef<ClipPlayer> animation;
    std::string targetClip;  // empty: its default one
    double delay = 0;
    FIELDS(CyAnimTrigger_Clip, animation, targetClip, delay)
  };
  struct CyAnimTrigger_FxObject {
    OptionalRef<Object> fxObject;
    Asset<Template> fromTemplate;  // in its place: made at the first use, before or behind the trigger's object
    double delay = 0;
    FxUIDepthType fxLayer = FxUIDepthType::Front;
    FIELDS(CyAnimTrigger_FxObject, fxObject, fromTemplate, delay, fxLayer)
  };
  struct CyAnimTrigger {
    bool useTimeScale = true;
    double playSpeed = 1;
    CommonTriggerType triggerType = CommonTriggerType::OnEnable;
    std::vector<CyAnimTrigger_CyAnim> fpTotalCommanderList;
    std::vector<CyAnimTrigger_Clip> clipList;
    std::vector<CyAnimTrigger_FxObject> fxObjectList;
    FIELDS(CyAnimTrigger, useTimeScale, playSpeed, triggerType, fpTotalCommanderList, clipList, fxObjectList)
  };

  bool ForceCyAnimTargetSelf = false;  // every group animates this object
  std::vector<CyAnimTrigger> TriggerList;
  FIELDS(CyAnimationCommonTrigger, ForceCyAnimTargetSelf, TriggerList)
  METHODS(CyAnimationCommonTrigger, PlayType, ResetAll, FinishAll)

  using Action = std::function<void()>;
  // Gives the type's entries the speed, then plays them.
  void PlayAll(CommonTriggerType type, Action onFinishCallBack = {}, double playSpeed = 1, bool useTimeScale = true);
  void PlayType(CommonTriggerType type) { PlayAll(type); }  // for buttons and toggles
  // Here the speed counts only for the call at the end.
  void Play(CommonTriggerType type, Action onFinishCallBack = {}, double playSpeed = 1, bool useTimeScale = true);
  void SetTriggerPlaySpeed(CommonTriggerType type, double playSpeed, bool useTimeScale);
  void ResetAll(CommonTriggerType type) { Settle(type, false); }
  void FinishAll(CommonTriggerType type) { Settle(type, true); }
  double GetTriggerTypeAnimLength(CommonTriggerType type);

  void OnEnable() override;
  void OnStart() override { PlayAll(CommonTriggerType::OnStart); }
  void OnPointerClick(const PointerEvent&) override { PlayAll(CommonTriggerType::OnClick); }
  void OnDisable() override;

 private:
  std::vector<CyAnimTrigger*> EntriesOf(CommonTriggerType type);
  void InitTypeAnims(CommonTriggerType type);
  void MakeCommander(CyAnimTrigger_CyAnim& group);
  void PrepareEffect(CyAnimTrigger_FxObject& effect);
  void PlayEntry(const CyAnimTrigger& entry);
  void After(double delay, const CyAnimTrigger& entry, Action start);
  void Settle(CommonTriggerType type, bool atEnd);
  void ResetTimerHandlers(CommonTriggerType type);

  std::set<CommonTriggerType> initedTypesSet;
  std::map<CommonTriggerType, std::vector<RoutineHandle>> _timerCoroutineHandlers;
  double lastEnableAnimTime = -std::numeric_limits<double>::infinity();
};

}  // namespace CyAnimation
