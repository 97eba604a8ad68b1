#include "program/tests/support/RandomFinger.h"

#include <algorithm>
#include <cctype>
#include <cmath>

#include "activities/starchest/StarChest.h"
#include "economy/InitScript.h"
#include "economy/RewardManager.h"
#include "economy/Rewards.h"
#include "economy/TopCoin.h"
#include "economy/TopLife.h"
#include "engine/app/App.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/draw/Screen.h"
#include "engine/store/Preferences.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "foundation/player/ConsoleWords.h"
#include "level/launcher/BubbleLauncher.h"
#include "level/plan/LevelData.h"
#include "level/tests/support/Wanderer.h"
#include "level/turn/LevelRules.h"
#include "level/turn/mainscript.h"
#include "map/LevelsMap.h"
#include "program/tests/support/Mishaps.h"
#include "ui/shell/ProcessManager.h"
#include "ui/shell/Unhurried.h"
#include "ui/shell/hub/MainMenu.h"

namespace {

constexpr int kShortestStretch = 50, kLongestStretch = 450;                          // touches
constexpr int kStepsToAMishap = 25, kTurnsToTheLastMove = 12, kStretchesToAWin = 3;  // on average
constexpr int kMostFaults = 40;
constexpr double kCuriosity = 1.5;  // 0: all buttons alike
constexpr double kPatience = 150;   // seconds for the way to the map
constexpr double kSlowFrame = 0.1;  // seconds; the longest that the game takes as it comes

constexpr const char* kAmounts[] = {"Gems", "Coin", "Life", "Num", "Count"};  // in the keys of saved values
constexpr const char* kTyped[] = {"Ada\n",
                                  "ada@example.com",
                                  "a long password\n",
                                  "\b\b\b\b",
                                  " \n",
                                  "<b>{[X]}%s'\"",
                                  "ｗｉｄｅ שלום ไทย and far too long for any field that is meant for a name"};

std::string WithoutNumbers(std::string path) {
  std::erase_if(path, [](unsigned char letter) { return std::isdigit(letter); });
  return path;
}

bool NamesAnAmount(const std::string& key) {
  return std::ranges::any_of(kAmounts, [&](const char* word) { return key.find(word) != std::string::npos; });
}

bool IsTurn(const LevelBench& level) { return !LevelsMap::Instance() && level.IsTurn(); }

bool IsACounter(const Sight::Reach& button) { return button.object->Get<TopCoin>() || button.object->Get<TopLife>(); }

bool ShowsAPrice(const Object& thing) {
  const Button* button = thing.GetAbove<Button>();
  return button && button->object->GetBelow<Unhurried>();
}

std::string PlaceText(Vec2 place) { return Str(std::lround(place.x), " ", std::lround(place.y)); }

}  // namespace

RandomFinger::RandomFinger(Options options) : level_(options.level), chance_(options.seed) {
  listener_ = AddLogListener([this](LogLevel level, const std::string&) {
    if (level == LogLevel::Error) ++faults_;
  });
}

RandomFinger::~RandomFinger() { RemoveLogListener(listener_); }

bool RandomFinger::Touch(int touches) {
  int goal = touches_ + touches;
  while (touches_ < goal && faults_ < kMostFaults) {
    KeepTheLevel();
    coins_ = InitScript::Gems();
    int end = std::min(goal, touches_ + chance_.Int(kShortestStretch, kLongestStretch));
    while (touches_ < end && faults_ < kMostFaults) TakeStep();
    EndStretch();
    if (touches_ >= goal) break;
    OneIn(kStretchesToAWin) ? PlayToAWin() : GiveSomethingToSpend();
  }
  LogInfo(Str("the finger has made ", touches_, " touches in ", stretches_, " stretches, on ", taps_.size(),
              " different buttons, up to level ", LevelsMap::NowLevel(), "; faults: ", faults_.load()));
  return faults_ == 0;
}

void RandomFinger::TakeStep() {
  if (OneIn(kStepsToAMishap)) {
    Mishaps::Mishap mishap = Mishaps::Draw(chance_);
    Tell(mishap.name);
    mishap.happen(bench_);
  } else if (IsTurn(bench_) && OneIn(kTurnsToTheLastMove)) {
    RunOutOfMoves();
  } else if (OneIn(20)) {
    ++touches_;
    Tell("back");
    bench_.Back();
  } else if (OneIn(12)) {
    DragAnywhere();
  } else if (OneIn(8)) {
    TapAnywhere();
  } else {
    TapAButton();
  }
  Linger();
  CheckSpending();
  StartAgainIfEnded();
  if (OneIn(10)) CheckBalances();
}

// The finger leaves a level long before it has used them up.
void RandomFinger::RunOutOfMoves() {
  BubbleLauncher& launcher = *mainscript::Instance()->launcher;
  bool holdsMoves = launcher.IsPropActive() || launcher.IfHavePowerBallWaitShoot();  // each has brought its own
  if (holdsMoves || LevelRules::Now().IsEndless() || LevelData::LimitAmount() <= 1) return;
  Tell("one move is left");
  LevelData::SetLimitAmount(1);
}

void RandomFinger::TapAButton() {
  // A level has few buttons, and most of them lead out of it.
  if (IsTurn(bench_) && OneIn(2)) return TapAnywhere();
  std::vector<Sight::Reach> buttons = Sight::Holes();
  if (buttons.empty() || OneIn(3)) buttons = Sight::Buttons();
  // While a reward flies there are only the counters: much of that time goes by untouched, or it would take most
  // touches.
  if (std::ranges::all_of(buttons, IsACounter) && !OneIn(4)) return bench_.Step(5, kSlowFrame);
  if (buttons.empty()) return TapAnywhere();
  const Sight::Reach& button = PickSeldomTapped(buttons);
  std::string path = button.object->Path();
  bool isField = button.object->Get<InputField>();
  const Sight::Reach& other = chance_.Pick(buttons);
  std::string otherPath = other.object->Path();
  ++taps_[WithoutNumbers(path)];
  Tap(button, path);
  if (isField) {
    std::string text = chance_.Pick(kTyped);
    Tell("type " + text);
    bench_.Type(text);
  } else if (OneIn(8)) {
    bench_.Step(chance_.Int(0, 60));
    Tap(button, "again " + path);
  } else if (OneIn(8)) {
    Tap(other, "at once " + otherPath);
  }
}

const Sight::Reach& RandomFinger::PickSeldomTapped(const std::vector<Sight::Reach>& buttons) {
  std::vector<double> sums;
  for (const Sight::Reach& button : buttons) {
    auto tapped = taps_.find(WithoutNumbers(button.object->Path()));
    double weight = std::pow(1 + (tapped == taps_.end() ? 0 : tapped->second), -kCuriosity);
    sums.push_back(weight + (sums.empty() ? 0 : sums.back()));
  }
  return buttons[std::ranges::lower_bound(sums, chance_.Value() * sums.back()) - sums.begin()];
}

void RandomFinger::TapAnywhere() {
  Sight::Reach any{.place = AnyPlace()};
  std::vector<PointerHit> hits = Pointers::At(any.place);
  if (!hits.empty()) any.object = hits.front().object;
  Tap(any, "anywhere");
}

void RandomFinger::DragAnywhere() {
  Vec2 from = AnyPlace(), to = AnyPlace();
  ++touches_;
  Tell(Str("drag ", PlaceText(from), " ", PlaceText(to)));
  bench_.Drag(from, to, chance_.Float(0.03, 0.15));
}

// What lies there by now may be something else.
void RandomFinger::Tap(const Sight::Reach& meant, const std::string& what) {
  ++touches_;
  Tell(Str("tap ", PlaceText(meant.place), " ", what));
  CheckSpending();  // by the tap before
  // With too few coins their shop opens first, and the price is taken as it closes.
  bool isInTheShop = ProcessManager::Instance().GetProcessForType(ProcessType::OpenNormalShop);
  hasMeantAPrice_ = (hasMeantAPrice_ && isInTheShop) || (meant.object && ShowsAPrice(*meant.object));
  bench_.Tap(meant.place);
}

// Mostly long enough for a panel to arrive; sometimes not at all, sometimes until all has come to rest.
void RandomFinger::Linger() {
  if (!OneIn(5)) bench_.Step(OneIn(20) ? chance_.Int(15, 50) : chance_.Int(1, 9), kSlowFrame);
}

void RandomFinger::EndStretch() {
  ++stretches_;
  Tell("the wanderer looks for the map");
  Wanderer wanderer;
  wanderer.patience = kPatience;
  bool isFree = wanderer.Advance(0);
  if (!isFree) {
    bench_.Kill("menu");
  } else if (!App::IsExiting()) {
    CheckTheMapAtRest();
  }
  StartAgainIfEnded();
  CheckBalances();
}

void RandomFinger::KeepTheLevel() {
  bench_.Step();  // a program that hasn't booted knows no player
  if (LevelsMap::NowLevel() >= level_) return;
  Tell(Str("the player is brought to level ", level_));
  ConsoleCall call{.print = [](const std::string&) {}};
  ConsoleWords::Run(Str("levelopen ", level_), call);
  Preferences::SetInt("PreviousBoxIndex", StarChest::TotalStars() / StarChest::kStars);  // he has had those chests
  bench_.Restart("menu");
}

// Else the finger would soon stand before every shop and event with an empty wallet.
void RandomFinger::GiveSomethingToSpend() {
  using enum TotalItemType;
  Tell("a gift");
  ItemPackage gift{{Coin, 2000}, {TreasureDig_Shell, 12}, {RandomProp, 1}, {RandomBoost, 1}};
  if (OneIn(3)) gift = {{EpicPack, 2}, {WildCard, 1}, {Life, 3}};
  Rewards::Give(gift, [] {});
}

// By itself the finger would seldom see what follows a win.
void RandomFinger::PlayToAWin() {
  Tell("the wanderer plays a level");
  auto isWon = [&] { return !LevelsMap::Instance() && bench_.State() == GameState::WinProccess; };
  int level = LevelsMap::NowLevel();
  Wanderer().AdvanceUntil([&] { return isWon() || LevelsMap::NowLevel() != level || App::IsExiting(); }, 1);
  StartAgainIfEnded();
}

// What a panel or a reward takes from the map, it must have given back.
void RandomFinger::CheckTheMapAtRest() {
  if (MainMenu::Instance()->IsOut()) LogError("the map's columns stay away");
  if (!TopCoin::canActive || !TopLife::canActive) LogError("the map's counters lead to no shop");
  if (RewardManager::ShownCoins() != InitScript::Gems()) LogError("the map's counter still waits for coins");
}

void RandomFinger::CheckSpending() {
  int coins = InitScript::Gems(), before = std::exchange(coins_, coins);
  bool hasDeletedAll = LevelsMap::NowLevel() < level_;
  if (coins < before && !hasMeantAPrice_ && !hasDeletedAll)
    LogError(Str(before - coins, " coins went without a price in sight"));
}

// The wallet reads whatever is saved below 0 as 0, and events count in records of their own: so it looks at what is
// saved and at what is shown.
void RandomFinger::CheckBalances() {
  for (const std::string& key : Preferences::Keys()) {
    int saved = Preferences::GetInt(key);
    if (saved < 0 && NamesAnAmount(key)) LogError(Str(key, " is saved as ", saved));
  }
  for (const Sight::ShownText& shown : Sight::Texts()) {
    if (ToNumber<int>(shown.text).value_or(0) >= 0) continue;
    std::string path = shown.object->Path();
    auto isIn = [&](const char* name) { return path.find(name) != std::string::npos; };
    bool isALoss = isIn("/Loss") || isIn("/Blow");  // of a life or of hammers; by a tower's blow
    if (!isALoss) LogError(Str(path, " shows ", shown.text));
  }
}

void RandomFinger::StartAgainIfEnded() {
  if (!App::IsExiting()) return;
  Tell("the game has ended, and is started again");
  bench_.Restart("menu");
}

Vec2 RandomFinger::AnyPlace() {
  int x = chance_.Int(0, Screen::Width());
  return Vec2(x, chance_.Int(0, Screen::Height()));
}

void RandomFinger::Tell(const std::string& step) const { LogInfo(Str("finger ", touches_, ": ", step)); }
