#include "features/ranks/core/RankTerm.h"

#include <algorithm>

#include "features/ranks/tables/RankTables.h"
#include "foundation/data/DateTimeExpend.h"

using namespace Orbis::Config;

namespace {

constexpr double kDaysToClaim = 7;

DateTime MomentOf(const PeakRankTime& time) { return {time.Year, time.Month, time.Day, time.Hour}; }
DateTime MomentOf(const TableDay& day) { return {day.Year, day.Month, day.Day}; }

template <class Day>
void SetWindow(RankTerm& term, int number, const std::optional<Day>& first, const std::optional<Day>& last) {
  term.Term = number;
  if (!first || !last) return;
  term.StartTime = MomentOf(*first);
  term.EndTime = MomentOf(*last).AddDays(1);
}

template <class Term>
std::optional<Term> WithRow(int number) {
  Term term(number);
  return term.Temp ? std::optional(term) : std::nullopt;
}

}  // namespace

bool RankTerm::IsInTimeExtent() const {
  DateTime now = DateTimeExpend::Now();
  return StartTime <= now && now <= EndTime;
}

bool RankTerm::IsOver() const { return EndTime != DateTime::MinValue() && DateTimeExpend::Now() >= EndTime; }

bool RankTerm::IsLongOver() const { return (DateTimeExpend::Now() - EndTime).TotalDays() >= kDaysToClaim; }

PeakRankTerm::PeakRankTerm(const PeakRankTemplate* row) : Temp(row) {
  if (row) SetWindow(*this, row->Term, row->StartTime_Android, row->EndTime_Android);
}

PeakRankTerm::PeakRankTerm(int term) : PeakRankTerm(PeakRankTemplateManager::Instance().GetPeakRankTemplate(term)) {}

PersonRankTerm::PersonRankTerm(const PersonRankTemplate* row) : Temp(row) {
  if (row) SetWindow(*this, row->Term, row->StartTime, row->EndTime);
}

PersonRankTerm::PersonRankTerm(int term)
    : PersonRankTerm(PersonRankTemplateManager::Instance().GetPersonRankTemplate(term)) {}

bool OverTerms::Contains(int term) const { return std::ranges::count(terms.GetValue(), term) > 0; }

void OverTerms::Add(int term) {
  if (term < 1) return;
  std::vector<int> all = terms.GetValue();
  all.push_back(term);
  terms.SetValue(all);
}

std::optional<PeakRankTerm> PeakRankTermUtil::GetPeakRankTerm(int term) { return WithRow<PeakRankTerm>(term); }

std::optional<PersonRankTerm> PersonRankTermUtil::GetPersonRankTerm(int term) { return WithRow<PersonRankTerm>(term); }

// ----- nothing in the game calls these

int PersonRankTerm::PanelNum() const { return Temp ? Temp->PanelVersion : 0; }
