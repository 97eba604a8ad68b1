/*
 * Sells two independent ladders of talents, normal and special, whose highest owned levels are
 * kept in two saved integers. A model works out on construction how far the completed chapters let
 * both ladders climb, and that limit stays fixed for its lifetime. The state of a level comes from
 * comparing it with this limit, then with the next step of its ladder, and last with the coins. A
 * purchase repeats that check before it takes the price and moves the ladder.
 */
#include "features/rogue/skills/RogueDataModel.h"

#include <algorithm>
#include <array>
#include <ranges>

#include "economy/EventItems.h"
#include "engine/core/Str.h"
#include "features/rogue/RogueTalentType.h"
#include "features/rogue/tables/RogueTables.h"
#include "foundation/data/PlayerPrefLink.h"
#include "foundation/plain/Balance.h"

using namespace Orbis::Config;

namespace {

PlayerPrefLink<int> Ladder(bool isSpecial) {
  return PlayerPrefLink<int>(isSpecial ? "Rogue_Special_TalentLevel" : "Rogue_Normal_TalentLevel");
}

const std::vector<const RogueTalentTemplate*>& Talents() { return RogueTalentTemplateManager::Instance().GetData(); }

// The special ladder climbs in fives: with 5 saved its next level is 10, while the normal one goes
// from 5 to 6.
int NextOf(bool isSpecial) { return Ladder(isSpecial).GetValue() + (isSpecial ? RogueDataModel::spcialAbleNum : 1); }

}  // namespace

int RogueDataModel::normalTalentLevel() { return Ladder(false).GetValue(); }
int RogueDataModel::specialTalentLevel() { return Ladder(true).GetValue(); }

void RogueDataModel::Reset() {
  for (bool isSpecial : {false, true}) Ladder(isSpecial).SetValue(0);
}

// Builds a fresh model, so that chapters completed in the meantime count.
bool RogueDataModel::HasWaitingTalent() {
  RogueDataModel model;
  return std::ranges::any_of(std::array{false, true}, [&](bool isSpecial) {
    return model.GetTargetLevelTalentState(NextOf(isSpecial), isSpecial) == State::CanBuy;
  });
}

RogueDataModel::RogueDataModel() {
  if (Talents().empty()) return;
  last = Talents().back()->TalentLevel;
  auto waits = [](const RogueTalentTemplate* row) {
    std::optional<RogueTalentLimit> limit = row->Limit();
    return limit &&
           RogueChapterTemplateManager::Instance().GetTargetBelongChaptersProgress(limit->zone) < limit->chapters;
  };
  // The first waiting row in table order stops both ladders just below it: if it has level 11,
  // limited becomes 10, even when later rows wait for nothing.
  auto blocked = std::ranges::find_if(Talents(), waits);
  limited = blocked == Talents().end() ? last : (*blocked)->TalentLevel - 1;
}

const RogueTalentTemplate* RogueDataModel::GetTargetTalent(int talentLevel, bool isSpecial) const {
  // Rows of one level keep their table order, so dropping one leaves the special talent, or
  // nothing where the level has a single row.
  auto ofLevel = Talents() | std::views::filter([=](auto* row) { return row->TalentLevel == talentLevel; }) |
                 std::views::drop(isSpecial ? 1 : 0);
  return ofLevel.begin() == ofLevel.end() ? nullptr : *ofLevel.begin();
}

bool RogueDataModel::IsTargetLevelCanBuy(int talentLevel, bool isSpecial) const {
  return talentLevel == NextOf(isSpecial);
}

bool RogueDataModel::CanBuyTarget(int talentLevel, bool isSpecial) const {
  const RogueTalentTemplate* talent = GetTargetTalent(talentLevel, isSpecial);
  return talent && EventItems::Owned(TotalItemType::RogueCoin) >= talent->Price;
}

RogueDataModel::State RogueDataModel::GetTargetLevelTalentState(int talentLevel, bool isSpecial) const {
  // With 5 saved on the normal ladder and no limit near, level 3 is Owned, 6 depends on the coins
  // and 7 is NotAvailable.
  if (talentLevel > limited || talentLevel > NextOf(isSpecial)) return State::NotAvailable;
  if (!IsTargetLevelCanBuy(talentLevel, isSpecial)) return State::Owned;
  return CanBuyTarget(talentLevel, isSpecial) ? State::CanBuy : State::NotAvailable;
}

bool RogueDataModel::TryBuyTarget(int talentLevel, bool isSpecial) {
  if (GetTargetLevelTalentState(talentLevel, isSpecial) != State::CanBuy) return false;
  Preferences::Together save;
  // CanBuy has proved that the row exists, so its price is read without a null test.
  Balance::Change(EventItems::Of(TotalItemType::RogueCoin).Key(), -GetTargetTalent(talentLevel, isSpecial)->Price);
  Ladder(isSpecial).SetValue(talentLevel);
  return true;
}

std::string RogueDataModel::GetTargetLevelLimitedText(int talentLevel) const {
  for (const RogueTalentTemplate* row : Talents()) {
    if (row->TalentLevel == talentLevel && !row->Limited.empty()) return row->Limited;
  }
  return {};
}

std::string RogueDataModel::GetTargetTalentShowText(const RogueTalentTemplate& row) {
  using enum RogueTalentType;
  bool takesOff = std::ranges::count(std::array{DEFEND_NORMAL, DEFEND_SPECIAL, COMBO_PROTECT}, row.Type()) > 0;
  return Str(takesOff ? "−" : "+", static_cast<int>(row.EffectLevel));
}
