// What the player owns of the wardrobe, as the cloud keeps it.
#include "account/CloudRecord.h"
#include "engine/store/Encoding.h"
#include "foundation/data/CompressString.h"
#include "profile/Wardrobe.h"

namespace {

// A later version's table may be longer than ours, but has no more rows than there are items for.
constexpr size_t kMostRows = kHeadIconItems.max - kHeadIconItems.min + 1;

std::string Pack(size_t rows, bool (*isOwned)(int)) {
  std::vector<int> flags;
  for (size_t index = 0; index < rows; ++index) flags.push_back(isOwned(index));
  return CompressIntsToString::CompressIntsToCompressString(flags);
}

std::optional<std::string> Unpack(const std::string& text) {
  return text.empty() ? "" : Gunzip(FromBase64(text).value_or(""), kMostRows);
}

bool Restore(const std::string& text, size_t rows, void (*unlock)(int)) {
  std::optional<std::string> flags = Unpack(text);
  for (size_t index = 0; flags && index < std::min(rows, flags->size()); ++index) {
    if ((*flags)[index] == 1) unlock(index);
  }
  return flags.has_value();
}

void AddField(const char* code, std::string (*write)(), bool (*restore)(const std::string&)) {
  auto decode = [restore](const Cloud::Node& field, const Cloud::Node&) -> CloudRecord::Apply {
    if (!Unpack(field.Text())) return nullptr;
    return [restore, text = field.Text()] { restore(text); };
  };
  CloudRecord::Add(code, [write] { return Cloud::Value(write()); }, decode, {"*_Able"});
}

}  // namespace

std::string Wardrobe::GetHeadIconCompressStringData() { return Pack(data().size(), IsHeadIconIDAble); }
std::string Wardrobe::GetCharacterCompressStringData() { return Pack(Characters().size(), IsCharacterAble); }

bool Wardrobe::DepressHeadIconStringToLocalData(const std::string& text) {
  return Restore(text, data().size(), SetHeadIconIdAble);
}

// Getting a figure back is no moment to ask for a rating.
bool Wardrobe::DepressCharacterStringToLocalData(const std::string& text) {
  return Restore(text, Characters().size(), UnlockCharacter);
}

void Wardrobe::AddCloudFields() {
  AddField("HID", GetHeadIconCompressStringData, DepressHeadIconStringToLocalData);
  AddField("CD", GetCharacterCompressStringData, DepressCharacterStringToLocalData);
}
