#include "account/RaceGroups.h"

#include "engine/core/Str.h"
#include "foundation/plain/Balance.h"

void RaceGroups::DrawSerial(const Cloud::Reference& term, Cloud::Reply reply) {
  auto next = [](const Cloud::Node& total) { return Cloud::Node{Balance::Sum(total.Int().value_or(0), 1), {}}; };
  term.Child("TotalPlayerNum").Transaction(next, std::move(reply));
}

void RaceGroups::ForEachMember(const Cloud::Node& members, int group,
                               const std::function<void(int, const Cloud::Node&)>& visit) {
  for (int index = 1; index <= kSize; ++index) {
    if (const Cloud::Node& member = members[Str(index)]; member.Exists()) visit(index + kSize * (group - 1), member);
  }
}
