// The sign-in calendar on the map: its row in the events hub, and its popup after a level.
#pragma once

#include <optional>

#include "activities/frame/PermanentActivity.h"
#include "activities/hub/IActivityMessage.h"

class ItemPackage;

class SignInSystem : public PermanentActivity, public IActivityMessage {
 public:
  static constexpr const char* kName = "SignIn";

  bool IsInActivity() override;
  void InitActivity() override;

  std::string GetActivityName() override { return kName; }
  bool IsActivityActive() override;
  DateTime ActivityEndTime() override { return DateTime::MinValue(); }
  void EnterActivity() override;
  int GetSortingPriority() override { return 0; }
  ActivityTabLook GetTabLook() override;

  void RegisterSignReward(bool isInsert);  // isInsert: for a tap; else it pops up where its rules say so

  // A button beside the map, until today's reward is claimed. No map has one at present.
  void CreateSignBtn();
  void DestroySignInEntrance() { Destroy(SignInBtn); }

  // A gift for who has been away, on his first map; where WelcomeBackSystem is on, that has better ones.
  static void RegisterRegressionReward();
  static std::optional<ItemPackage> CheckRegression();

 private:
  bool PopUp(bool isInsert);
  PanelRequest ContinuouSignPanel(Action callback);

  Ref<Object> SignInBtn;
};
