#include "engine/services/EventFile.h"

#include "engine/store/Files.h"

void AppendEvent(std::string_view file, const std::string& json) {
  constexpr uintmax_t kLargest = 5 << 20;
  auto path = Files::In(Files::Folder::Data, file);
  std::error_code error;
  if (auto size = std::filesystem::file_size(path, error); !error && size > kLargest)
    std::filesystem::rename(path, path.string() + ".old", error);
  Files::Append(path, json + "\n");
}
