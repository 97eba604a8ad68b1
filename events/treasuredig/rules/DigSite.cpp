#include "events/treasuredig/rules/DigSite.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "economy/Balance.h"
#include "engine/time/Random.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/DigTables.h"
#include "events/treasuredig/rules/TreasureDigActivityPref.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/player/GameInfoManager.h"

namespace {

using enum TreasureDigActivityPref;
using Event = FirebaseRecordManager::RecordType;

constexpr int kFewestCoins = 5, kMostCoins = 9;  // under a card
constexpr int kEmptyCells = 2;                   // they only look so, and pay like the others

constexpr int kNotWatched = 0, kWatched = 1;
PlayerPrefLink<int> AdvertState() { return PlayerPrefLink<int>(TREASUREDIG_STATE); }

PlayerPrefLink<std::vector<int>> SavedBoard() { return PlayerPrefLink<std::vector<int>>(TREASUREDIG_TREASURESERIAL); }

// The list begins with the layouts that are easiest to guess.
std::vector<SerialIntList::Band> BandsFor(int chestsOpened, int daysRunning) {
  if (chestsOpened < 3) return {{1, 4}};
  if (chestsOpened < 8) return {{3, 4}, {7, 4}};
  return {{1, 4}, {3, 4}, {6, daysRunning < 14 ? 4 : 9}};
}

std::vector<int> Fill(const SerialIntList::Layout& layout) {
  std::vector<int> parts, others(DigTables::kCards - DigTables::kParts, DigCell::kGold), board;
  for (int part = 1; part <= DigTables::kParts; ++part) parts.push_back(DigCell::OfPart(part));
  std::fill_n(others.begin(), kEmptyCells, DigCell::kEmpty);
  Random::Shuffle(parts);
  Random::Shuffle(others);
  auto part = parts.begin(), other = others.begin();
  for (int mark : layout) board.push_back(mark == 1 ? *part++ : *other++);
  return board;
}

bool CanBeFinished(const std::vector<DigCell>& cells) {
  return cells.size() <= DigTables::kCards &&
         std::ranges::all_of(cells, [](DigCell cell) { return cell.value >= 0; }) &&
         std::ranges::count_if(cells, &DigCell::Part) == DigTables::kParts;
}

// The board shows no other items in a stage's reward.
ItemPackage CoinsAndShovelsOf(const ItemPackage& package) {
  return {{TotalItemType::Coin, package.coinNum()}, {TotalItemType::Shovel, package.shovelNum()}};
}

Grant Pay(const ItemPackage& items, const char* source) { return Rewards::Credit(items, nullptr, source); }

}  // namespace

DigSite::DigSite(DateTime start) : eventStart(start) {
  if (!CanBeFinished(Cells())) CreateNewSerial();
}

std::vector<DigCell> DigSite::Cells() const {
  std::vector<DigCell> cells;
  for (int value : SavedBoard().GetValue()) cells.push_back({value});
  return cells;
}

int DigSite::PartsFound() const {
  return static_cast<int>(std::ranges::count_if(Cells(), [](DigCell cell) { return cell.Part() && cell.IsDug(); }));
}

bool DigSite::IsChestReady() const { return PartsFound() == DigTables::kParts; }

int DigSite::ChestsOpened() const { return Balance::Of(ToName(TREASUREDIG_CHESTOPENNUM)); }

bool DigSite::HasAdvert() const { return AdvertState().GetValue() != kWatched; }

std::optional<DigSite::Find> DigSite::Dig(int card) {
  std::vector<int> board = SavedBoard().GetValue();
  if (card < 0 || card >= std::ssize(board) || DigCell{board[card]}.IsDug() || IsChestReady()) return std::nullopt;

  Preferences::Together together;
  if (!DigShovels::Spend()) return std::nullopt;
  Find find{.cell = {++board[card]}, .coins = {}};
  SavedBoard().SetValue(board);
  if (!find.cell.Part()) find.coins = Pay(ItemPackage(Random::Int(kFewestCoins, kMostCoins + 1)), "TreasureDigSlot");
  return find;
}

std::optional<DigSite::OpenedChest> DigSite::OpenChest() {
  if (!IsChestReady()) return std::nullopt;

  Preferences::Together together;
  Balance::Change(ToName(TREASUREDIG_CHESTOPENNUM), 1);
  CreateNewSerial();
  FirebaseRecordManager::RecordDataByEvent(Event::TreasureDig_Chest_Open_Total, {"Num", ChestsOpened()});

  OpenedChest chest{Pay(DigTables::GetDigRewardData(), "TreasureDig"), DigStage::OfLastChest(ChestsOpened()), {}};
  if (chest.stage.IsComplete()) {
    ItemPackage reward = DigTables::GetOpenChestRewardData(chest.stage.RewardIndex());
    chest.stageReward = Pay(CoinsAndShovelsOf(reward), "TreasureDig");
  }
  return chest;
}

Grant DigSite::GiveBoughtDigs() { return Rewards::Credit({{TotalItemType::Shovel, kExtraDigs}}); }
Grant DigSite::GiveAdvertDigs() {
  return Rewards::Credit({{TotalItemType::Shovel, kExtraDigs}}, [] { AdvertState().SetValue(kWatched); });
}

void DigSite::CreateNewSerial() {
  Preferences::Together together;
  PlayerPrefLink<int> lastLayout(TREASUREDIG_SERIALNUM);
  int drawn = 0, daysRunning = (DateTimeExpend::Now() - eventStart).Days();
  SerialIntList::Layout layout =
      DigTables::Layouts().GetRandomSerial(BandsFor(ChestsOpened(), daysRunning), drawn, lastLayout.GetValue(-1));
  lastLayout.SetValue(drawn);
  SavedBoard().SetValue(Fill(layout));
  AdvertState().SetValue(kNotWatched);
}
