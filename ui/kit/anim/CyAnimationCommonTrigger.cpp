/*
 * Turns a trigger type into running animations. PlayAll writes the speed into the type's entries
 * and calls Play, which cancels what still waits, prepares the type and then starts its groups,
 * clips and effects through After. Settle takes the same first two steps but puts things at their
 * start or end instead. Waits are kept by type in _timerCoroutineHandlers, so one type can be
 * cancelled without touching another.
 */
#include "ui/kit/anim/CyAnimationCommonTrigger.h"

#include <algorithm>

#include "engine/draw/ParticleSystem.h"
#include "engine/time/Time.h"
#include "engine/ui/UIRect.h"
#include "foundation/data/TransformX.h"
#include "foundation/runtime/Defer.h"
#include "foundation/runtime/DelegateX.h"

namespace {

constexpr double kEnableGuard = 0.1;  // real seconds in which a second enabling plays nothing

Object* MakeNamed(const Asset<Template>& source, Object* parent) {
  Object* made = Instantiate(source, parent);
  made->name = source->Original().name;
  return made;
}

// An empty object that is drawn just before another, at its place.
Object* MakeRootBehind(Object& front, const std::string& name) {
  Object* root = Object::Create(name + "_Root", front.Parent());
  root->layer = front.layer;
  root->SetSiblingIndex(front.SiblingIndex());
  root->SetPosition(front.Position());
  return root;
}

std::vector<ClipPlayer::State*> DefaultClipsBelow(const Object& effect) {
  std::vector<ClipPlayer::State*> clips;
  for (ClipPlayer* player : effect.GetAllBelow<ClipPlayer>()) {
    if (ClipPlayer::State* clip = player->Of()) clips.push_back(clip);
  }
  return clips;
}

void ShowMoment(ClipPlayer& player, double part) {
  player.Stop();
  for (const auto& [name, clip] : player.clips) {
    ClipPlayer::State* state = player.Of(name);
    if (!state) continue;
    state->SetPart(part);
    player.Sample(name);
  }
}

}  // namespace

// The pointers lead into TriggerList, so they hold only until that list changes.
auto CyAnimationCommonTrigger::EntriesOf(CommonTriggerType type) -> std::vector<CyAnimTrigger*> {
  std::vector<CyAnimTrigger*> entries;
  for (CyAnimTrigger& entry : TriggerList) {
    if (entry.triggerType == type) entries.push_back(&entry);
  }
  return entries;
}

void CyAnimationCommonTrigger::InitTypeAnims(CommonTriggerType type) {
  // A second call for the type does nothing, so templates are copied once; entries that join the
  // type later are not prepared.
  if (!initedTypesSet.insert(type).second) return;
  for (CyAnimTrigger* entry : EntriesOf(type)) {
    for (CyAnimTrigger_CyAnim& group : entry->fpTotalCommanderList) MakeCommander(group);
    for (CyAnimTrigger_FxObject& effect : entry->fxObjectList) PrepareEffect(effect);
  }
}

void CyAnimationCommonTrigger::MakeCommander(CyAnimTrigger_CyAnim& group) {
  if (group.fpTotalCommander || !group.fromTemplate) return;
  if (!ForceCyAnimTargetSelf)
    LogError(Where() + ": a group from a template animates this object; set ForceCyAnimTargetSelf");
  group.fpTotalCommander = MakeNamed(group.fromTemplate, object)->Get<CyAnimatorTotalCommander>();
  if (group.fpTotalCommander) group.fpTotalCommander->SetTarget(object);
}

void CyAnimationCommonTrigger::PrepareEffect(CyAnimTrigger_FxObject& effect) {
  if (!effect.fxObject && effect.fromTemplate) {
    // Front and Default both hang the effect below this object; only Behind needs a root beside
    // it.
    bool behind = effect.fxLayer == FxUIDepthType::Behind;
    Object* parent = behind ? MakeRootBehind(*object, effect.fromTemplate->Original().name) : object;
    effect.fxObject = MakeNamed(effect.fromTemplate, parent);
    if (!UIRect::Of(effect.fxObject.Get())) TransformX::Reset(*effect.fxObject);
  }
  if (!effect.fxObject) return;
  for (ParticleSystem* sparks : effect.fxObject->GetAllBelow<ParticleSystem>(Inactive::Include))
    sparks->withCanvas = true;
  effect.fxObject->SetActive(false);
}

void CyAnimationCommonTrigger::SetTriggerPlaySpeed(CommonTriggerType type, double playSpeed, bool useTimeScale) {
  for (CyAnimTrigger* entry : EntriesOf(type)) {
    entry->playSpeed = playSpeed;
    entry->useTimeScale = useTimeScale;
  }
}

// The values stay in the entries: a call with the defaults replaces a set-up speed by 1, and a
// later bare Play uses what was last written.
void CyAnimationCommonTrigger::PlayAll(CommonTriggerType type, Action onFinishCallBack, double playSpeed,
                                       bool useTimeScale) {
  SetTriggerPlaySpeed(type, playSpeed, useTimeScale);
  Play(type, std::move(onFinishCallBack), playSpeed, useTimeScale);
}

void CyAnimationCommonTrigger::Play(CommonTriggerType type, Action onFinishCallBack, double playSpeed,
                                    bool useTimeScale) {
  ResetTimerHandlers(type);
  // Must come before PlayEntry, which copies the references into its waiting calls; a commander or
  // effect made later would not reach them.
  InitTypeAnims(type);
  for (CyAnimTrigger* entry : EntriesOf(type)) PlayEntry(*entry);
  if (!onFinishCallBack) return;
  // Kept with the type's other waits, so playing or settling the type before the end also cancels
  // this call.
  RoutineHandle end = Defer::Seconds(GetTriggerTypeAnimLength(type), DelegateX::GetSafelyAction(onFinishCallBack),
                                     playSpeed, useTimeScale);
  _timerCoroutineHandlers[type].push_back(end);
}

void CyAnimationCommonTrigger::After(double delay, const CyAnimTrigger& entry, Action start) {
  if (delay <= 0) return start();
  RoutineHandle waiting = Defer::Seconds(delay, std::move(start), entry.playSpeed, entry.useTimeScale);
  _timerCoroutineHandlers[entry.triggerType].push_back(waiting);
}

void CyAnimationCommonTrigger::PlayEntry(const CyAnimTrigger& entry) {
  double speed = entry.playSpeed, clipDivisor = entry.useTimeScale ? 1 : speed;
  Ref<Object> forced = ForceCyAnimTargetSelf ? object : nullptr;
  for (const CyAnimTrigger_CyAnim& group : entry.fpTotalCommanderList) {
    // Copies are captured because the call may run long after this one returns; by then the
    // commander may be gone, hence the test.
    After(group.delay, entry, [commander = group.fpTotalCommander, forced, speed, scaled = entry.useTimeScale] {
      if (!commander) return;
      if (forced) commander->SetTarget(forced.Get());
      commander->SetPlaySpeed(speed);
      commander->SetUseTimeScale(scaled);
      commander->PlayAll();
    });
  }
  for (const CyAnimTrigger_Clip& clip : entry.clipList) {
    ClipPlayer::State* state = clip.animation ? clip.animation->Of(clip.targetClip) : nullptr;
    if (!state) continue;
    state->speed /= clipDivisor;
    After(clip.delay, entry, [clip] {
      if (clip.animation) clip.animation->Play(clip.targetClip);
    });
  }
  for (const CyAnimTrigger_FxObject& effect : entry.fxObjectList) {
    After(effect.delay, entry, [shown = effect.fxObject, clipDivisor] {
      if (!shown) return;
      for (ClipPlayer::State* state : DefaultClipsBelow(*shown)) state->speed /= clipDivisor;
      // Off first, so that an effect still showing from an earlier play is enabled anew.
      SetActive(shown, false);
      SetActive(shown, true);
    });
  }
}

// The latest end among the type's parts: a group with delay 0.5 and length 1 ends at 1.5, a clip
// with delay 1 and length 0.3 at 1.3, so the result is 1.5. Nothing is prepared here, so templates
// count only after a first Play or Settle.
double CyAnimationCommonTrigger::GetTriggerTypeAnimLength(CommonTriggerType type) {
  double longest = 0;
  auto count = [&](double seconds) { longest = std::max(longest, seconds); };
  for (CyAnimTrigger* entry : EntriesOf(type)) {
    for (const CyAnimTrigger_CyAnim& group : entry->fpTotalCommanderList) {
      if (group.fpTotalCommander) count(group.delay + group.fpTotalCommander->GetAnimationLength());
    }
    for (const CyAnimTrigger_Clip& clip : entry->clipList) {
      if (auto* state = clip.animation ? clip.animation->Of(clip.targetClip) : nullptr)
        count(clip.delay + state->Length());
    }
    for (const CyAnimTrigger_FxObject& effect : entry->fxObjectList) {
      if (!effect.fxObject) continue;
      for (ClipPlayer::State* state : DefaultClipsBelow(*effect.fxObject)) count(effect.delay + state->Length());
    }
  }
  return longest;
}

void CyAnimationCommonTrigger::Settle(CommonTriggerType type, bool atEnd) {
  ResetTimerHandlers(type);
  // A type never played is prepared here too, so that its template groups can show their start or
  // end values.
  InitTypeAnims(type);
  for (CyAnimTrigger* entry : EntriesOf(type)) {
    for (const CyAnimTrigger_CyAnim& group : entry->fpTotalCommanderList) {
      if (group.fpTotalCommander) atEnd ? group.fpTotalCommander->FinishAll() : group.fpTotalCommander->ResetAll();
    }
    for (const CyAnimTrigger_Clip& clip : entry->clipList) {
      if (clip.animation) ShowMoment(*clip.animation, atEnd ? 1 : 0);
    }
    for (const CyAnimTrigger_FxObject& effect : entry->fxObjectList) SetActive(effect.fxObject, false);
  }
}

void CyAnimationCommonTrigger::ResetTimerHandlers(CommonTriggerType type) {
  for (const RoutineHandle& waiting : std::exchange(_timerCoroutineHandlers[type], {})) Defer::StopSeconds(waiting);
}

void CyAnimationCommonTrigger::OnEnable() {
  // Measured from the last enabling that played: after one at 10.0 s, one at 10.08 is ignored and
  // does not move the mark, so one at 10.15 plays. The first passes because the mark starts at
  // minus infinity.
  if (Time::RealNow() - lastEnableAnimTime <= kEnableGuard) return;
  // Shows the start values of groups that still have a delay to wait out.
  ResetAll(CommonTriggerType::OnEnable);
  lastEnableAnimTime = Time::RealNow();
  PlayAll(CommonTriggerType::OnEnable);
}

void CyAnimationCommonTrigger::OnDisable() {
  // Settle inserts into this very set, but only a type already in it, so the loop stays valid. An
  // effect behind the object hangs from a root beside it and would not vanish with the object;
  // this hides it.
  for (CommonTriggerType type : initedTypesSet) ResetAll(type);
}
