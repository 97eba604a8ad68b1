#include "features/cards/CardCloud.h"

#include <functional>

#include "features/cards/CardCollection.h"
#include "features/cards/CardSystemTaskModel.h"
#include "foundation/data/CompressString.h"

namespace {

template <class Row, class Read>
std::string Pack(const std::vector<Row>& rows, Read read) {
  std::vector<int> values;
  for (const Row& row : rows) values.push_back(std::invoke(read, row));
  return CompressIntsToString::CompressIntsToCompressString(values);
}

// Rows beyond the text's end get 0.
template <class Row, class Write>
CloudRecord::Apply Unpack(std::string_view text, const std::vector<Row>& rows, Write write) {
  auto values = CompressIntsToString::DepressionStringToInts(text);
  if (!values) return nullptr;
  values->resize(rows.size());
  return [=] {
    for (size_t i = 0; i < rows.size(); ++i) std::invoke(write, rows[i], (*values)[i]);
  };
}

void AddText(const char* code, std::string (*write)(), CloudRecord::Apply (*decode)(std::string_view),
             const char* keys) {
  auto restore = [decode](const Cloud::Node& field, const Cloud::Node&) { return decode(field.Text()); };
  CloudRecord::Add(code, write, restore, {keys});
}

}  // namespace

std::string CardCloud::GetCardsCompressStringData() { return Pack(CardCollection::cardData(), &Card::GetLocalNum); }

std::string CardCloud::GetCardsRewardCompressStringData() {
  return Pack(CardCollection::cardSetData(), &CardSet::IsGetReward);
}

CloudRecord::Apply CardCloud::DepressStringToLocalData(std::string_view text) {
  return Unpack(text, CardCollection::cardData(), &Card::SetLocalNum);
}

CloudRecord::Apply CardCloud::DepressStringToRewardData(std::string_view text) {
  return Unpack(text, CardCollection::cardSetData(),
                [](const CardSet& set, int paid) { set.SetIsGetReward(paid == 1); });
}

void CardCloud::AddFields() {
  AddText("CA", GetCardsCompressStringData, DepressStringToLocalData, "Card_*_Num");
  AddText("CR", GetCardsRewardCompressStringData, DepressStringToRewardData, "CardSet_*_FullRewardGet");
  auto claims = [](std::string_view text) -> CloudRecord::Apply {
    return [text = std::string(text)] { CardSystemTaskModel::DepressSaveData(text); };
  };
  AddText("CT", CardSystemTaskModel::GetSaveData, claims, CardSystemTaskModel::kClaimsKey);
}
