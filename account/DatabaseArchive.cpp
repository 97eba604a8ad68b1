// The record's way between the device and the cloud.
#include "account/DatabaseArchive.h"

#include "account/CloudRecord.h"
#include "account/GameAccountSDKManager.h"
#include "account/panels/AccountNotice.h"
#include "account/panels/SelectProgressPanel.h"
#include "content/FirebaseRecordManager.h"
#include "content/remote/FirebaseInit.h"
#include "engine/app/App.h"
#include "engine/objects/Scenes.h"
#include "engine/services/Device.h"
#include "engine/store/Encoding.h"
#include "engine/time/Time.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/EquipmentIDUtil.h"
#include "shop/Buyer.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/common/AnnotationController.h"
#include "ui/shell/common/MenuLoading.h"
#include "ui/shell/panels/Panels.h"
#include "ui/shell/panels/PopupOrder.h"

namespace {

using Cloud::Answer;
using Cloud::Node;

constexpr const char* kJustRestored = "CloudJustRestored";
constexpr double kRetrySeconds = 20;

std::string WritersMark() { return Digest(DigestKind::Sha1, Device::UniqueId()) + "-"; }

// No count: the answer to the upload at the program's end never comes, so two records would get the same one.
std::string RevisionOf(const Node& record) {
  return WritersMark() + Digest(DigestKind::Sha1, CloudRecord::ToText(record));
}

bool IsOnMap() { return Scenes::ActiveName() == "map" && MenuManager::Instance(); }

}  // namespace

std::string DatabaseArchive::GuestId() {
  PlayerPrefLink<std::string>& id = CommonModel::Instance().PlayerGuidId;
  if (id.GetValue().empty()) id.SetValue(Digest(DigestKind::Md5, EquipmentIDUtil::GetDeviceID()));
  return id.GetValue();
}

void DatabaseArchive::SetPlayerName(const std::string& name) { CommonModel::Instance().SetPlayerName(name); }

void DatabaseArchive::Wake() {
  if (!Register()) return;
  m_userID = GameAccountSDKManager::IsSignedIn() ? SignIn::UserId() : GuestId();
  AddHandlers();
}

void DatabaseArchive::AddHandlers() {
  using enum MessageEnum;
  auto on = [this](MessageEnum message, Action action) {
    MessageCenter::Instance().AddAction(message, this, [action](const DataEvg&) { action(); });
  };
  on(UserLogin, [this] {
    isLoginWaiting = true;
    Preferences::Delete(kSeen);  // a guest may have played on since
    Send(LoginToFirebase);
  });
  on(LoginToFirebase, [this] {
    m_userID = SignIn::UserId();
    accountChanged.Raise();
    Send(DownLoadData);
  });
  on(DownLoadData, [this] { Download(); });
  on(FacebookOver, [this] {
    if (std::exchange(isLoginWaiting, false)) MenuLoading::instance()->LoadingClose();
  });
  on(OpenLoginSuccess, [] { AccountNotice::Show(AccountNotice::SignedIn); });
  on(OpenLoadSelectPanel, [this] { OpenChoice(); });
  MessageCenter::Instance().AddAction(SelectProgressForFB, this,
                                      [this](const DataEvg& data) { TakeSide(data.Get<bool>(0)); });
  on(PlayerPrefsSetting, [this] { Restore(); });
  on(MapSelectPogress, [this] {
    if (Action action = std::exchange(downloadCallback, nullptr)) action();
    AccountNotice::Show(AccountNotice::Restored);
  });
  // Always the whole record: one that is half new could hold both a reward and the right to claim it.
  for (MessageEnum part : {UploadAllData, LevelRecord, UpdateOtherSystemData, UpdateLoginData}) {
    on(part, [this] { Upload(); });
  }
}

void DatabaseArchive::Frame() {
  if (!playerRoot) return Connect();
  if (isLeaving) return;
  if (retryAt && Time::RealNow() >= *retryAt) {
    retryAt.reset();
    Send(MessageEnum::DownLoadData);
  }
  if (IsOnMap()) FollowMap();
  if (messages.empty()) return;
  auto [message, data] = std::move(messages.front());
  messages.pop_front();
  MessageCenter::Instance().ExeAction(message, data);
}

void DatabaseArchive::Connect() {
  playerRoot = FirebaseInit::GetDatabaseRef();
  if (!playerRoot) return;
  raceRoot = Cloud::Root("race");
  race_person_root = Cloud::Root("race_person");
  Send(MessageEnum::DownLoadData);
}

// What waits for the map: a level is never interrupted.
void DatabaseArchive::FollowMap() {
  if (Preferences::Has(kJustRestored)) {
    Preferences::Delete(kJustRestored);
    Send(MessageEnum::MapSelectPogress);
  }
  if (!otherSide || std::exchange(otherSide->shownInScene, Scenes::Switches()) == Scenes::Switches()) return;
  Send(HasSomethingToLose() ? MessageEnum::OpenLoadSelectPanel : MessageEnum::PlayerPrefsSetting);
}

void DatabaseArchive::OnQuit() { UploadPropertyData(false); }

void DatabaseArchive::OpenLogin() {
  if (GameAccountSDKManager::IsSignedIn()) return;
  FirebaseRecordManager::RecordDataByEvent(FirebaseRecordManager::RecordType::Open_Select_Login_Mode_Panel);
  Panels::Show({.name = "Account/LoginPanel"});
}

// ----- comparing

bool DatabaseArchive::IsCompared() const {
  return Preferences::GetText(kAccount) == m_userID && Preferences::Has(kSeen);
}

// No other device has written since this one saw that revision.
bool DatabaseArchive::IsKnown(const Node& record, const std::string& seen) {
  std::string revision = record[kRevision].Text();
  return !record.Exists() || (!seen.empty() && revision == seen) || revision.starts_with(WritersMark());
}

void DatabaseArchive::Download() {
  if (!GameAccountSDKManager::IsSignedIn() || otherSide || std::exchange(isDownloading, true)) return;
  OwnRecord().Read([self = Ref(this), id = m_userID](Answer answer, const Node& cloud) {
    if (!self) return;
    self->isDownloading = false;
    self->Send(MessageEnum::FacebookOver);
    if (id != self->m_userID) return;
    if (answer == Answer::Done) return self->Compare(cloud);
    self->retryAt = Time::RealNow() + kRetrySeconds;
    if (self->isLoginWaiting) AccountNotice::ShowTrouble(answer == Answer::Offline);
  });
}

void DatabaseArchive::Compare(const Node& cloud) {
  if (IsCompared() && IsKnown(cloud, Preferences::GetText(kSeen))) {
    if (Preferences::GetInt(kDirty) == 1) Send(MessageEnum::UploadAllData);
    return;
  }
  // What this device has kept of the account is newer than the cloud's, unless another one has written since.
  Node kept = CloudRecord::FromText(Preferences::GetText(KeptCopyKey(m_userID)));
  bool isKeptNewer = kept.Exists() && IsKnown(cloud, kept[kRevision].Text());
  otherSide = {.record = isKeptNewer ? kept : cloud, .revision = cloud[kRevision].Text(), .isKeptCopy = isKeptNewer};
  // A guest who has played on from that copy, and shows no less than it, has nothing to choose.
  bool goesOn = isKeptNewer && Preferences::GetText(kAccount) == m_userID &&
                CloudRecord::Summarize(kept).HasNoMoreThan(CloudRecord::Summarize(CloudRecord::Capture()));
  if (otherSide->record.Exists() && !goesOn) return;
  if (isLoginWaiting) Send(MessageEnum::OpenLoginSuccess);
  TakeSide(false);
}

// Asked on the map, not when the record comes: he may win a level in between.
bool DatabaseArchive::HasSomethingToLose() { return !CommonModel::Instance().IfNewUse() || Buyer::Rank() > 0; }

// The store holds what another account has left here. That one gets it back, while this one's own would be lost to it.
bool DatabaseArchive::IsLeftByAnother() {
  std::string owner = Preferences::GetText(kAccount);
  return !owner.empty() && owner != SignIn::UserId();
}

void DatabaseArchive::OpenChoice() {
  if (!otherSide) return;
  auto isChosen = std::make_shared<bool>();
  auto chosen = [self = Ref(this), isChosen](bool isAccounts) {
    *isChosen = true;
    if (self) self->Send(MessageEnum::SelectProgressForFB, {isAccounts});
  };
  auto opened = [chosen, account = CloudRecord::Summarize(otherSide->record)](Object& panel) {
    CloudRecord::Summary device = CloudRecord::Summarize(CloudRecord::Capture());
    bool isDeviceMarked = device.IsFurtherThan(account) && !IsLeftByAnother();
    panel.Get<SelectProgressPanel>()->Show(device, account, isDeviceMarked, chosen);
  };
  auto closed = [isChosen] {
    if (*isChosen) return;
    GameAccountSDKManager::Instance().SignOut();
    AnnotationController::Instance()->CreateAnnotation("Account_SignedOut");
  };
  PanelRequest request{.name = "Account/SelectProgressPanel", .opened = opened, .closed = closed};
  // He has just signed in, or tapped something in the settings, and waits for it.
  if (!IsCompared() || (IsOnMap() && MenuManager::Instance()->IfMenuSettingActive())) return Panels::Show(request);
  request.priority = PopupOrder::kOwed;  // whatever else pops up may give what the other side has given already
  Panels::Open(request);
}

void DatabaseArchive::TakeSide(bool isAccounts) {
  if (!otherSide) return;
  if (isAccounts) return Send(MessageEnum::PlayerPrefsSetting);
  RenewKeptCopy();
  Adopt(std::exchange(otherSide, std::nullopt)->revision);
  Send(MessageEnum::UploadAllData);
}

// From now on the store is the account's progress, and goes in place of that revision.
void DatabaseArchive::Adopt(const std::string& revision) {
  Preferences::Together together;
  Preferences::SetText(kAccount, SignIn::UserId());
  Preferences::SetText(kSeen, revision);
  Preferences::SetInt(kDirty, 1);
  Preferences::Delete(KeptCopyKey(SignIn::UserId()));
}

// The store changes while nothing of the game runs, so that nobody keeps, or writes back, what he had read of the old.
void DatabaseArchive::Restore() {
  if (!otherSide) return;
  isLeaving = true;
  App::StartAfresh("menu", [apply = CloudRecord::Decode(otherSide->record), side = *otherSide] {
    Preferences::Together together;
    RenewKeptCopy();
    apply();
    Adopt(side.revision);
    Preferences::SetInt(kDirty, side.isKeptCopy);
    if (!side.isKeptCopy) Preferences::SetInt("DownloadPlayerKey", 1);
    Preferences::SetInt(kJustRestored, 1);
  });
}

// ----- uploading

void DatabaseArchive::UploadPropertyData(bool loginjudge) {
  if (!loginjudge) return Upload();
  if (!GameAccountSDKManager::IsSignedIn()) return OpenLogin();
  MenuLoading::instance()->ShowLoadPanel(true);
  Upload([](Answer answer) {
    MenuLoading::instance()->LoadingClose();
    if (answer == Answer::Cancelled) return;
    if (answer != Answer::Done) return AccountNotice::ShowTrouble(answer == Answer::Offline);
    ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::ACCOUNT_DATA_SAVE});
    AccountNotice::Show(AccountNotice::Saved);
  });
}

// Never over what another device has written: the player chooses first, and the answer is Cancelled.
void DatabaseArchive::Upload(std::function<void(Answer)> done) {
  if (!done) done = [](Answer) {};
  if (!GameAccountSDKManager::IsSignedIn() || isLeaving) return done(Answer::Cancelled);
  Preferences::SetInt(kDirty, 1);
  if (otherSide) return done(Answer::Cancelled);
  if (!playerRoot || !IsCompared()) return done(Device::IsReachable() ? Answer::Failed : Answer::Offline);
  Node record = CloudRecord::Capture();
  std::string seen = Preferences::GetText(kSeen), revision = RevisionOf(record);
  record.children[kRevision].value = revision;
  Preferences::Save();  // the cloud never holds what a kill could take from the device
  OwnRecord().Transaction(
      [record, seen](const Node& cloud) { return IsKnown(cloud, seen) ? std::optional(record) : std::nullopt; },
      [self = Ref(this), id = m_userID, revision, done](Answer answer, const Node& cloud) {
        if (!self || id != self->m_userID) return done(Answer::Cancelled);
        if (answer != Answer::Done) {
          self->retryAt = Time::RealNow() + kRetrySeconds;
          return done(answer == Answer::Offline ? answer : Answer::Failed);
        }
        if (cloud[kRevision].Text() != revision) {
          if (!self->otherSide) self->Compare(cloud);
          return done(Answer::Cancelled);
        }
        Preferences::Together together;
        Preferences::SetText(kSeen, revision);
        Preferences::SetInt(kDirty, 0);
        done(Answer::Done);
      });
}

// ----- nothing in the game calls these

void DatabaseArchive::SetDownloadCallback(Action action) {
  downloadCallback = [before = std::move(downloadCallback), action = std::move(action)] {
    if (before) before();
    action();
  };
}
