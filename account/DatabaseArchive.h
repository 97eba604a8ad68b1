// Keeps a signed-in player's progress in the cloud, and brings it to another device. Its object survives every scene
// change. The record's way stands in DatabaseArchive.cpp, signing out in DatabaseArchiveLeaving.cpp, the leaderboards'
// groups in DatabaseArchiveRace.cpp.
#pragma once

#include <deque>
#include <functional>
#include <optional>
#include <vector>

#include "engine/core/Question.h"
#include "engine/services/Cloud.h"
#include "engine/time/DateTime.h"
#include "foundation/runtime/MessageCenter.h"

class DatabaseArchive : public PersistentComponentSingleTon<DatabaseArchive> {
 public:
  using Action = std::function<void()>;

  // ----- who
  std::string m_userID;     // the account's id; a guest has one of his own
  Signal<> accountChanged;  // he has signed in or out
  static void SetPlayerName(const std::string& name);

  // ----- what the settings' buttons do
  void OpenLogin();
  void AskSignOut();
  void AskDeleteAccount();  // twice; then the program ends
  // With `loginjudge` it is the player's wish: a guest is asked to sign in, and a note tells how it went.
  void UploadPropertyData(bool loginjudge);

  // ----- the record
  void UploadProgress() { Send(MessageEnum::LevelRecord); }
  void Send(MessageEnum message, DataEvg data = {}) { messages.emplace_back(message, std::move(data)); }
  void ForgetAccount();  // he was signed out

  // ----- the leaderboards. `rankType` is one of the game's own names; a term is a rank's number, 0 for none
  struct RaceEntry {
    int PlayerIndex = 0;  // the serial
    std::string PlayerName;
    int CupCount = 0, HeadPortrait = 0;
  };
  static inline Question<void(const RaceEntry& own)> saveOwnRaceEntry;
  static inline Question<std::optional<int>()> ownCups;
  static inline Question<void(const std::vector<RaceEntry>& group)> raceGroupRead;
  std::optional<Cloud::Reference> race_person_root;  // none until the services are ready
  bool IsRaceOrNotNull() const { return raceRoot.has_value(); }
  void SyncPlayerDataToServerGroup(const std::string& rankType, int term, int cups, const std::string& name,
                                   bool isSelf,
                                   Action finish);  // joins
  void SaveCurPlayerDataToServerGroup(const std::string& rankType, int term, int cups, const std::string& name,
                                      int serial, bool isSelf, bool notify, Action finish);
  void SyncServerCurGroupAllPlayerDatas(const std::string& rankType);
  void ClearRaceAllDatas(const std::string& rankType, Action action);

  void Wake() override;
  void Frame() override;
  void OnQuit() override;

  // Nothing in the game calls these.
  void SetDownloadCallback(Action action);  // runs once, on the first map after a restore
  static void SavePlayerName(const std::string& name) { SetPlayerName(name); }

 private:
  // Whose progress the store holds, also after his sign-out, and which of the cloud's records it has grown from: none
  // until the two have been compared.
  static constexpr const char *kAccount = "CloudAccount", *kSeen = "CloudSeen", *kDirty = "CloudDirty";
  static constexpr const char* kRevision = "RV";  // in the record: its writer's mark, and a digest of the rest
  static std::string KeptCopyKey(const std::string& id);
  static void KeepCopy(const std::string& id, const std::string& revision);
  static void RenewKeptCopy();
  static bool IsKnown(const Cloud::Node& record, const std::string& seen);

  static std::string GuestId();
  void AddHandlers();
  void Connect();
  void FollowMap();
  bool IsCompared() const;
  Cloud::Reference OwnRecord() const { return playerRoot->Child("Players").Child(m_userID); }
  void Download();
  void Compare(const Cloud::Node& cloud);
  static bool HasSomethingToLose();  // by taking the other side
  static bool IsLeftByAnother();
  void Upload(std::function<void(Cloud::Answer)> done = nullptr);
  void OpenChoice();
  void TakeSide(bool isAccounts);
  static void Adopt(const std::string& revision);
  void Restore();
  void SignOut();
  void DeleteAccount();

  std::optional<Cloud::Reference> playerRoot, raceRoot;
  std::deque<std::pair<MessageEnum, DataEvg>> messages;
  // The account's progress, while it differs from the device's and neither has been taken.
  struct OtherSide {
    Cloud::Node record;
    std::string revision;     // of the cloud's record at that time
    bool isKeptCopy = false;  // of what it had here, also as a guest
    int shownInScene = -1;
  };
  std::optional<OtherSide> otherSide;
  bool isDownloading = false, isLeaving = false;
  bool isLoginWaiting = false;    // the player looks at the spinner
  std::optional<double> retryAt;  // in real seconds: the cloud couldn't be reached
  Action downloadCallback;
  std::optional<DateTime> joinBegan;
};
