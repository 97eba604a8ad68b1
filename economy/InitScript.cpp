#include "economy/InitScript.h"

#include "content/FirebaseRecordManager.h"
#include "economy/PropsJson.h"
#include "engine/objects/Template.h"
#include "engine/ui/Input.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/GameUtils.h"
#include "foundation/plain/Balance.h"
#include "foundation/plain/RecordType.h"
#include "foundation/player/ClientNotifier.h"
#include "foundation/player/CommonModel.h"
#include "foundation/player/LoginJson.h"
#include "foundation/sound/SoundBase.h"
#include "level/around/Counter.h"
#include "ui/shell/MenuManager.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kFirstLives = 5, kFirstOfEachItem = 3;

void RenewCoinsOfTheMap() {
  UIPositionUnit* unit = MainMenu::GetUnit("Gems");
  Object* shown = unit ? unit->GetOriginUI() : nullptr;
  if (Counter* counter = shown ? shown->GetBelow<Counter>() : nullptr) counter->RenewLabelText();
}

}  // namespace

InitScript* InitScript::Instance() {
  if (!PersistentComponentSingleTon::Instance()) Instantiate(Assets::Load<Template>("InitScript"));
  return PersistentComponentSingleTon::Instance();
}

void InitScript::Wake() {
  if (!Register()) return;
  if (Preferences::GetInt("Lauched") == 0) LaunchFirstTime();
  CheckLanguage();
  Input::SetMultiTouch(false);
  AddUnlimitedTimeApply();
}

void InitScript::LaunchFirstTime() {
  Preferences::Together together;
  DateTime now = DateTimeExpend::Now();
  CommonModel::Instance().RecordFirstTime.SetValue(now);
  GameUtils::Log(Str("RecordFirstTime:", now.Text()));
  FirstTime = !Preferences::Has("OpenLevel");  // a save from before there was a wallet goes on where it was
  if (FirstTime) FirebaseRecordManager::RecordDataByEvent(Event::Level_Start, {"LevelNum", 1});
  GameUtils::Log("gamebegin");
  SetLifes(kFirstLives);
  Preferences::SetInt("Lauched", 1);
  if (FirstTime) Preferences::SetFloat("Music", 1);
  for (int boost = 0; boost < kOwnedBoosts; ++boost) SaveBoostNum(boost, kFirstOfEachItem);
  PropsJson::SaveData({kFirstOfEachItem, kFirstOfEachItem, kFirstOfEachItem, kFirstOfEachItem});
}

int InitScript::nowLevel() { return CommonModel::Instance().NowLevel(); }

int InitScript::Gems() { return Balance::Of("Gems"); }

void InitScript::AddGems(int count) {
  if (count < 0) return;
  Balance::Change("Gems", count);
  ClientNotifier::Instance().NotifyAll(NotifyType::RecordData, {RecordType::COIN_GAIN, count});
}

bool InitScript::SpendGems(int count) {
  if (count < 0) {
    LogError(Str("a price of ", count, " coins"));
    return false;
  }
  if (Gems() < count) {
    BuyGems();
    return false;
  }
  SoundBase::Instance()->PlaySound(AudioKind::Coins);
  Balance::Change("Gems", -count);
  return true;
}

void InitScript::TrySpendGems(int cost, std::function<void()> buySucess, std::function<bool()> isStillSold,
                              std::function<void()> returnAction) {
  auto buy = [cost, buySucess, isStillSold] {
    if (Gems() < cost || (isStillSold && !isStillSold())) return;
    Preferences::Together together;  // the price and what it buys
    if (!Instance()->SpendGems(cost)) return;
    RenewCoinsOfTheMap();
    if (buySucess) buySucess();
  };
  if (Gems() >= cost) return buy();
  TryLogFirstNoCoinBuy();
  QueueCoinShop([buy, returnAction] {
    if (returnAction) returnAction();
    buy();
  });
}

void InitScript::BuyGems() {
  SoundBase::Instance()->PlaySound(AudioKind::Click);
  if (MenuManager* hub = MenuManager::Instance()) hub->openType = "GemsClick";
  QueueCoinShop(nullptr);
}

void InitScript::QueueCoinShop(std::function<void()> closed) {
  auto open = [] {
    MenuManager* hub = MenuManager::Instance();
    if (hub) hub->OpenNormalShop();
    return hub;
  };
  ProcessManager::Instance().InsertRegister(ProcessType::OpenNormalShop, open, std::move(closed), false, true);
}

void InitScript::TryLogFirstNoCoinBuy() {
  constexpr const char* kJumps = "FirstDay_NewUser_FirstDay_NoCoin_Jump_Shop";
  if (!LoginJson::isFirstDayPlay()) return;
  Balance::Change(kJumps, 1);
  FirebaseRecordManager::RecordDataByEvent(Event::NewUser_FirstDay_NoCoin_Jump_Shop, {"Count", Balance::Of(kJumps)});
}
