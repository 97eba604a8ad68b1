/*
 * Switches between two objects by the answers of NetworkReflect. OnEnable and then LateFrame put
 * the question, Ask passes it on with a waiting time that depends on the state shown, and
 * RefreshState takes the answer and swaps the objects. Where the remote switch is off, the object
 * turns itself off instead.
 */
#include "content/network/NetworkRelyText.h"

#include "content/network/NetworkReflect.h"
#include "content/remote/ConfigManager.h"
#include "engine/text/Text.h"
#include "engine/time/Time.h"
#include "foundation/AdvertQuestions.h"

namespace {
constexpr double kWhileConnected = 60, kWhileOffline = 10;  // seconds between two pings
constexpr int kFrames = 10;                                 // between two questions
}  // namespace

void NetworkRelyText::OnEnable() {
  if (ConfigManager::Instance().GetValue<bool>(RemoteConfigType::If_Use_Offline_Block)) {
    Ask();
  } else {
    object->SetActive(false);
  }
}

void NetworkRelyText::LateFrame() {
  if (selfState && targetText && synText && targetText->object->ActiveInHierarchy())
    synText->content = targetText->content;
  if (Time::FrameNumber() % kFrames == 0) Ask();
}

void NetworkRelyText::Ask() {
  // The answer may come after this component is gone, so the lambda holds a Ref and tests it
  // before the call.
  auto answer = [self = Ref(this)](bool value) {
    if (self) self->RefreshState(value);
  };
  NetworkReflect::Instance().IsNetworkAble(answer, selfState ? kWhileConnected : kWhileOffline);
}

void NetworkRelyText::RefreshState(bool value) {
  // An answer equal to the state shown touches nothing, so until the first positive one both
  // objects stay as they were set up.
  if (value == selfState) return;
  selfState = value || AdvertQuestions::isRewardedVideoLoaded();
  if (ableObject) ableObject->SetActive(selfState);
  if (disableObject) disableObject->SetActive(!selfState);
}

void NetworkRelyText::OnDisableStateClick() { showNote("Please check your internet connection."); }
