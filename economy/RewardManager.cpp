#include "economy/RewardManager.h"

#include <climits>

#include "content/tables/ChestTemplateManager.h"
#include "economy/InitScript.h"
#include "economy/RetrieveManager.h"
#include "engine/objects/Scenes.h"
#include "engine/time/Random.h"
#include "foundation/plain/GameStrings.h"
#include "ui/kit/rewards/SignInSpineChest.h"

using enum TotalItemType;

namespace {

constexpr int kDeepestChest = 4;  // a table might put a chest into itself

int Capped(int64_t number) { return static_cast<int>(std::min<int64_t>(number, INT_MAX)); }

TotalItemType FirstWhere(const ItemPackage& package, bool (*test)(TotalItemType)) {
  for (const SubItemData& entry : package.items()) {
    if (test(entry.type)) return entry.type;
  }
  return None;
}

TotalItemType FirstChest(const ItemPackage& package) { return FirstWhere(package, ItemPackage::IsTotalTypeChest); }

const Orbis::Config::ChestTemplate* RowOf(TotalItemType chest) {
  return Orbis::Config::ChestTemplateManager::Instance().GetChestTemplate(static_cast<int>(chest));
}

}  // namespace

RewardManager::RewardManager() {
  // Before the next scene's objects are enabled, and name themselves.
  Scenes::Unloaded().Add([this](const std::string&) {
    triggers->clear();
    ReleaseCounters();
  });
}

// ----- crediting

Grant RewardManager::Credit(const ItemPackage& package, bool isConfirm, Counters counters) {
  if (package.IsCredited()) return {package, {}, {}};
  bool isImmediate = counters == Counters::FollowAtOnce;
  Grant grant;
  Unpack(package, grant, grant.items, 0);
  Preferences::Together together;
  for (Grant::OpenedChest& chest : grant.chests) {
    grant.unopened = grant.unopened + Pay(chest.contents, isImmediate);
    chest.contents.MarkCredited();
  }
  grant.unopened = grant.unopened + Pay(grant.items, isImmediate);
  grant.items.MarkCredited();
  // As it was written down, not as it was paid.
  if (!isConfirm) RetrieveManager::Instance().ComfirmItems(package);
  return grant;
}

void RewardManager::Unpack(const ItemPackage& package, Grant& grant, ItemPackage& into, int depth) {
  ItemPackage drawn = package.Clone();
  drawn.UnableItemChange();
  RandomUnpack(drawn.OpenRandom());
  for (SubItemData entry : drawn.GetItems()) {
    if (auto instead = entry.num > 0 ? insteadOf(entry.type) : std::nullopt) {
      into = into + *instead;
      continue;
    }
    if (!ItemPackage::IsTotalTypeChest(entry.type)) {
      if (entry.num > 0) into.AddItem(SubItemDataVerification(entry));
      continue;
    }
    for (int i = 0; i < entry.num && depth < kDeepestChest; ++i) {
      ItemPackage contents;
      Unpack(GetChestData(entry.type), grant, contents, depth + 1);
      grant.chests.push_back({entry.type, contents});
    }
  }
}

void RewardManager::DataChangeApply(const ItemPackage& package, bool isImmediate, bool isConfirm) {
  if (package.IsCredited()) return;
  Preferences::Together together;
  Pay(package, isImmediate);
  if (!isConfirm) RetrieveManager::Instance().ComfirmItems(package);
}

ItemPackage RewardManager::Pay(const ItemPackage& package, bool isImmediate) {
  PayWallet(package, isImmediate);
  ItemPackage unopened;
  for (const SubItemData& entry : package.GetItems()) {
    bool isTaken = entry.num <= 0 || creditItem(entry.type, entry.num) || immediateProcessDic.ReachItem(entry.type);
    if (!isTaken && kCardPackItems.Holds(entry.type)) unopened.AddItem(entry);
  }
  for (auto [type, handler] : immediateProcessDic.Entries()) {
    if (int num = package.GetItemNum(type); num > 0) handler->TriggerImmediateGet(num, type);
  }
  for (const SubItemData& entry : package.GetItems()) {
    if (auto handler = dataProcessDic.find(entry.type); handler != dataProcessDic.end() && handler->second)
      handler->second(entry.type, entry.num);
  }
  package.AchieveAllPropAndBoost();
  package.AchieveUnlimitedTime();
  return unopened;
}

void RewardManager::PayWallet(const ItemPackage& package, bool isImmediate) {
  InitScript& wallet = *InitScript::Instance();
  if (!isImmediate) HoldCounters();
  if (int coins = package.coinNum(); coins > 0) {
    if (!isImmediate) coinsOnTheirWay = Capped(int64_t{coinsOnTheirWay} + coins);
    wallet.AddGems(coins);
  }
  if (package.GetItemNum(MaxLife) > 0) {
    if (!isImmediate) InitScript::allowLifeTextRenew = false;
    InitScript::RestoreLifes();
  }
  if (int lives = package.lifeNum(); lives > 0) {
    if (!isImmediate) InitScript::allowLifeTextRenew = false;
    wallet.AddRewardLifeNoLevel(lives);
  }
  if (int minutes = package.timeNum(); minutes > 0) {
    wallet.AddUnlimitedTime(Capped(int64_t{minutes} * 60));
    if (isImmediate) wallet.AddUnlimitedTimeApply();
  }
  if (int undos = package.turnbackTimeNum(); undos > 0) wallet.AddTurnbackTime(undos);
}

// ----- what is in a package

ItemPackage& RewardManager::RandomUnpack(ItemPackage& target) {
  TotalItemType type = FirstWhere(target, ItemPackage::IsTotalTypeRandom);
  if (type == None) return target;
  int most = target.GetItemNum(type);
  target.RemoveItem(type, -1);
  target.AddItem(ItemPackage::GetRandomTypeOrigin(type), Random::Int(0, Capped(int64_t{most} + 1)));
  return target;
}

SubItemData& RewardManager::SubItemDataVerification(SubItemData& data) {
  if (!kCardPackItems.Holds(data.type) || isItemInUse(data.type)) return data;
  data.type = data.type == EpicPack   ? StraightShockBalllBoost
              : data.type == RarePack ? LineEliminationBall
                                      : BombBallBoost;
  return data;
}

ItemPackage RewardManager::AsPaidNow(const ItemPackage& promised) {
  ItemPackage paid;
  for (SubItemData item : promised.GetItems()) {
    if (std::optional<ItemPackage> instead = insteadOf(item.type)) {
      paid = paid + *instead;
    } else {
      paid.AddItem(SubItemDataVerification(item));  // what is random in it stays so
    }
  }
  return paid;
}

RewardManager::SlotTexts RewardManager::GetUseTypeNameDic(const ItemPackage& package) {
  SlotTexts texts;
  for (const SubItemData& entry : package.GetItems()) {
    if (!ItemPackage::IsTotalTypeRandom(entry.type)) texts.emplace_back(entry.type, GameStrings::ToSlotString(entry));
  }
  for (const SubItemData& entry : package.GetItems()) {
    if (!ItemPackage::IsTotalTypeRandom(entry.type)) continue;
    TotalItemType origin = ItemPackage::GetRandomTypeOrigin(entry.type);
    auto place = std::find_if(texts.begin(), texts.end(), [=](auto& text) { return text.first == origin; });
    if (place == texts.end()) place = texts.emplace(place, origin, "");
    place->second = GameStrings::ToSlotString(origin, package.GetItemNum(origin), entry.num);
  }
  return texts;
}

bool RewardManager::ItemPackageNeedSeparateChest(const ItemPackage& package) { return FirstChest(package) != None; }

ItemPackage RewardManager::SeparateChest(const ItemPackage& package) {
  return GetChestData(ItemPackageNeedSeparateChest(package) ? FirstChest(package) : Spring_Chest);
}

ItemPackage RewardManager::RemoveChest(const ItemPackage& package, int removeNum) {
  ItemPackage rest = package.Clone();
  if (ItemPackageNeedSeparateChest(package)) rest.RemoveItem(FirstChest(package), removeNum);
  return rest;
}

ItemPackage RewardManager::GetChestData(TotalItemType type) {
  auto* row = RowOf(type);
  if (!row) {
    LogError(Str("the table of chests has no row for ", ToName(type)));
    return {};
  }
  ItemPackage contents = ToPackage(row->Rewards);
  for (const Orbis::Config::DrawnEntry& drawn : row->Draws)
    contents.AddItem(drawn.Name,
                     drawn.Least + drawn.Step * Random::Int(0, (drawn.Most - drawn.Least) / drawn.Step + 1));
  return contents;
}

std::string RewardManager::GetTargetChest(const ItemPackage& package) {
  return ItemPackageNeedSeparateChest(package) ? GetTargetChest(FirstChest(package)) : "";
}

std::string RewardManager::GetTargetChest(TotalItemType type) {
  auto* row = RowOf(type);
  if (!row) return "";
  if (row->ChestName == "GoldenPass_Chest") passChest.Set(row->ChestParam);
  if (row->ChestName == "SignIn_Chest") SignInSpineChest::color.Set(row->ChestParam);
  return row->ChestName;
}
