#include "events/treasuredig/rules/DigSite.h"

#include <algorithm>

#include "content/FirebaseRecordManager.h"
#include "engine/time/Random.h"
#include "events/treasuredig/rules/DigShovels.h"
#include "events/treasuredig/rules/DigTables.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/plain/Balance.h"
#include "foundation/player/GameInfoManager.h"

namespace {

using Event = FirebaseRecordManager::RecordType;

constexpr int kEmptyCells = 2;  // of a board
constexpr int kNotWatched = 0, kWatched = 1;

// The list begins with the layouts that are easiest to guess.
using Bands = std::vector<SerialIntList::Band>;
const Bands kAllBands{{1, 4}, {3, 4}, {6, 9}};
Bands BandsFor(int chestsOpened, int daysRunning) {
  if (chestsOpened < 3) return {{1, 4}};
  if (chestsOpened < 8) return {{3, 4}, {7, 4}};
  return daysRunning < 14 ? Bands{{1, 4}, {3, 4}, {6, 4}} : kAllBands;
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

}  // namespace

DigSite::DigSite(const DigRules& dig, DateTime eventStart, bool isReturn)
    : dig(dig), eventStart(eventStart), isReturn(isReturn) {
  if (!CanBeFinished(Cells())) CreateNewSerial();
}

PlayerPrefLink<std::vector<int>> DigSite::SavedBoard() const {
  return PlayerPrefLink<std::vector<int>>(dig.keys.board);
}
PlayerPrefLink<int> DigSite::AdvertState() const { return PlayerPrefLink<int>(dig.keys.advert); }

Grant DigSite::Pay(const ItemPackage& items, const std::string& of) const {
  return Rewards::Credit(items, nullptr, dig.source + of);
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

int DigSite::ChestsOpened() const { return Balance::Of(dig.keys.chestsOpened); }
int DigSite::Shovels() const { return DigShovels::Owned(dig); }

bool DigSite::HasAdvert() const { return AdvertState().GetValue() != kWatched; }

DigStage DigSite::Stage() const { return DigStage::Current(dig, ChestsOpened()); }
DigStage DigSite::ComingStage() const { return DigStage::Coming(dig, ChestsOpened()); }
ItemPackage DigSite::RewardOf(DigStage stage) const {
  return DigTables::GetOpenChestRewardData(dig, stage.RewardIndex());
}

std::optional<DigSite::Find> DigSite::Dig(int card) {
  std::vector<int> board = SavedBoard().GetValue();
  if (card < 0 || card >= std::ssize(board) || DigCell{board[card]}.IsDug() || IsChestReady()) return std::nullopt;

  Preferences::Together together;
  if (!DigShovels::Spend(dig)) return std::nullopt;
  Find find{.cell = {++board[card]}, .coins = {}};
  SavedBoard().SetValue(board);
  auto [fewest, most] = find.cell.IsGold() ? dig.underGold : dig.underNothing;
  if (!find.cell.Part() && most > 0) find.coins = Pay(ItemPackage(Random::Int(fewest, most + 1)), "Slot");
  return find;
}

std::optional<DigSite::OpenedChest> DigSite::OpenChest() {
  if (!IsChestReady()) return std::nullopt;

  Preferences::Together together;
  Balance::Change(dig.keys.chestsOpened, 1);
  CreateNewSerial();
  if (dig.reportsCounts)
    FirebaseRecordManager::RecordDataByEvent(Event::TreasureDig_Chest_Open_Total, {"Num", ChestsOpened()});

  OpenedChest chest{Pay(DigTables::GetDigRewardData(dig)), DigStage::OfLastChest(dig, ChestsOpened()), {}};
  if (chest.stage.IsComplete()) chest.stageReward = Pay(CoinsAndShovelsOf(RewardOf(chest.stage)));
  return chest;
}

Grant DigSite::GiveBoughtDigs() { return Rewards::Credit({{TotalItemType::Shovel, kExtraDigs}}); }
Grant DigSite::GiveAdvertDigs() {
  return Rewards::Credit({{TotalItemType::Shovel, kExtraDigs}}, [this] { AdvertState().SetValue(kWatched); });
}

void DigSite::CreateNewSerial() {
  Preferences::Together together;
  PlayerPrefLink<int> lastLayout(dig.keys.lastLayout);
  int drawn = 0, daysRunning = (DateTimeExpend::Now() - eventStart).Days();
  auto bands = isReturn ? kAllBands : BandsFor(ChestsOpened(), daysRunning);
  SerialIntList::Layout layout = DigTables::Layouts().GetRandomSerial(bands, drawn, lastLayout.GetValue(-1));
  lastLayout.SetValue(drawn);
  SavedBoard().SetValue(Fill(layout));
  if (dig.hasAdvertEachBoard) AdvertState().SetValue(kNotWatched);
}
