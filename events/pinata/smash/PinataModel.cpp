#include "events/pinata/smash/PinataModel.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/remote/ConfigManager.h"
#include "foundation/plain/Balance.h"

namespace {

constexpr const char* kHitPoints = "RoadPinataHp";
constexpr int kFull = -1;
constexpr double kAtOnce = 0.01;  // seconds
constexpr int kBegun = 1, kFinished = 2;

std::string KeyOf(int level) { return Str("PinataLevelComplete_", level); }

}  // namespace

int PinataModel::StickAbleCount() { return Balance::Of(kSticks); }

void PinataModel::GetStick(int num, std::function<void()> arrived) {
  Rewards::Give({{TotalItemType::Stick, num}}, nullptr,
                {.source = kSource, .quickGet = kAtOnce, .done = std::move(arrived)});
}

bool PinataModel::HasBegun(int level) { return Preferences::GetInt(KeyOf(level)) != 0; }
bool PinataModel::IsFinished(int level) { return Preferences::GetInt(KeyOf(level)) == kFinished; }

void PinataModel::Begin(int level) {
  if (HasBegun(level)) return;
  Preferences::Together together;
  Preferences::SetInt(KeyOf(level), kBegun);
  Preferences::SetInt(kHitPoints, kFull);
  Balance::Change(kSticks, kFreeSticks);
}

PinataFight PinataModel::Resume(const RoadHogPinataLevelData& pinata) {
  return {pinata, Preferences::GetInt(kHitPoints, kFull),
          ConfigManager::Instance().GetValue<float>(RemoteConfigType::PINATA_STRIKE_SCOPE)};
}

Grant PinataModel::PayStrike(int level, const PinataFight& fight, const PinataFight::Strike& strike) {
  auto mark = [&] {
    Balance::Change(kSticks, -1);
    strike.hasSmashed ? Finish(level) : Preferences::SetInt(kHitPoints, fight.HitPoints());
  };
  ItemPackage prize = strike.hasSmashed ? SmashReward(fight.Pinata()) : ItemPackage{strike.reward};
  return Rewards::Credit(prize, mark, kSource);
}

void PinataModel::Finish(int level) {
  Preferences::Together together;
  Preferences::SetInt(KeyOf(level), kFinished);
  Preferences::SetInt(kHitPoints, kFull);
}

ItemPackage PinataModel::SmashReward(const RoadHogPinataLevelData& pinata) {
  ItemPackage prize = ItemPackage::Promised(pinata.smashReward);
  if (AssetBundleManager::Instance().CanGetCardReward()) return prize;
  for (TotalItemType pack : {TotalItemType::CommonPack, TotalItemType::RarePack, TotalItemType::EpicPack})
    prize.RemoveItem(pack, -1);
  return prize;
}
