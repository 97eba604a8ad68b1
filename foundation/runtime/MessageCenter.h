// The orders of the cloud archive by name: who can carry one out joins it here.
#pragma once

#include <map>

#include "engine/core/Enum.h"
#include "engine/core/Signal.h"
#include "foundation/player/GameEventMessage.h"
#include "foundation/runtime/Singletons.h"

ENUM(MessageEnum, UserLogin, UploadAllData, DownLoadData, LevelRecord, UpdateLoginData, PlayerPrefsSetting,
     OpenLoadSelectPanel, FacebookOver, MapSelectPogress, OpenLoginSuccess, SelectProgressForFB, UpdateOtherSystemData,
     LoginToFirebase, PeakRankPlayerGroupDatas, PeakRankPlayerData)

using DataEvg = GameEventMessage;

class MessageCenter : public SingleTon<MessageCenter> {
 public:
  using Action = Signal<const DataEvg&>::Call;

  ListenerToken AddAction(MessageEnum actionName, Action actionAndData) {
    return dic_[actionName].Add(std::move(actionAndData));
  }
  // Ends with its owner.
  ListenerToken AddAction(MessageEnum actionName, const Referable* owner, Action actionAndData) {
    return dic_[actionName].Add(owner, std::move(actionAndData));
  }
  void ExeAction(MessageEnum actionName, const DataEvg& data = {}) { dic_[actionName].Raise(data); }

  // Nothing in the game calls these.
  void RemoveAction(MessageEnum actionName, ListenerToken action) { dic_[actionName].Remove(action); }

 private:
  std::map<MessageEnum, Signal<const DataEvg&>> dic_;
};
