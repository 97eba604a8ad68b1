// Places and sizes are those of SQLite's file format, https://www.sqlite.org/fileformat.html.
#include "engine/store/SaveRescue.h"

#include <cstdint>
#include <string_view>
#include <utility>

#include "engine/store/Files.h"

namespace {

using namespace std::string_view_literals;

constexpr size_t kPage = 4096, kMostPages = 1 << 16;
constexpr size_t kLogHeader = 32, kFrameHeader = 24;

uint32_t Word(std::string_view bytes, size_t at, bool bigEndian = true) {
  uint32_t word = 0;
  for (int i = 0; i < 4; ++i) word = word << 8 | static_cast<unsigned char>(bytes[at + (bigEndian ? i : 3 - i)]);
  return word;
}

// The newest saves stand in the write-ahead log. Those count that are whole, up to the first that isn't.
void ApplyLog(std::string& file, std::string_view log) {
  if (log.size() < kLogHeader) return;
  bool bigEndian = Word(log, 0) & 1;
  uint32_t first = 0, second = 0;
  auto sum = [&](std::string_view bytes) {
    for (size_t at = 0; at < bytes.size(); at += 8) {
      first += Word(bytes, at, bigEndian) + second;
      second += Word(bytes, at + 4, bigEndian) + first;
    }
  };
  sum(log.substr(0, kLogHeader - 8));
  std::map<size_t, std::string_view> pages;
  for (log.remove_prefix(kLogHeader); log.size() >= kFrameHeader + kPage; log.remove_prefix(kFrameHeader + kPage)) {
    size_t number = Word(log, 0);
    sum(log.substr(0, 8));
    sum(log.substr(kFrameHeader, kPage));
    if (first != Word(log, 16) || second != Word(log, 20) || number < 1 || number > kMostPages) return;
    pages[number] = log.substr(kFrameHeader, kPage);
    if (bool endsASave = Word(log, 4) != 0; !endsASave) continue;
    for (auto [page, bytes] : std::exchange(pages, {})) {
      file.resize(std::max(file.size(), page * kPage));
      file.replace((page - 1) * kPage, kPage, bytes);
    }
  }
}

// As ours always is, but without a log, and with a length of 0: as long as the bytes are.
void MendHeader(std::string& file) {
  constexpr std::string_view kStart = "SQLite format 3\0\x10\0\1\1\0\x40\x20\x20\0\0\0\0\0\0\0\0"sv;
  file.replace(0, kStart.size(), kStart);
  file.replace(44, 4, "\0\0\0\4"sv);  // the schema's format
  file.replace(56, 4, "\0\0\0\1"sv);  // UTF-8
}

// From the front and from the back, each as far as it goes.
SaveFile::Values ReadRows(std::string file, std::string_view log) {
  file.resize((file.size() / kPage + 1) * kPage);
  ApplyLog(file, log);
  MendHeader(file);
  SaveFile::Values values;
  for (const char* sql : {"SELECT * FROM preferences ORDER BY 1", "SELECT * FROM preferences ORDER BY 1 DESC"}) {
    try {
      Sql::Database copy = Sql::Open(":memory:");
      auto size = static_cast<sqlite3_int64>(file.size());
      sqlite3_deserialize(copy.get(), "main", reinterpret_cast<unsigned char*>(file.data()), size, size,
                          SQLITE_DESERIALIZE_READONLY);
      for (Sql::Statement rows = Sql::Prepare(copy.get(), sql); Sql::Step(rows.get());) {
        if (sqlite3_column_type(rows.get(), 0) == SQLITE_TEXT)
          values.insert_or_assign(Sql::ColumnText(rows.get(), 0), Sql::ColumnValue(rows.get(), 1));
      }
    } catch (const Sql::Error&) {
      // The damage is reached.
    }
  }
  return values;
}

}  // namespace

std::optional<SaveFile::Values> RescueSavedValues(const std::filesystem::path& path) {
  std::optional<std::string> file = Files::Read(path);
  std::string logPath = path.string() + "-wal";
  std::optional<std::string> log = Files::Exists(logPath) ? Files::Read(logPath) : "";
  if (!file || !log) return std::nullopt;
  SaveFile::Values values = ReadRows(*file, *log);
  if (file->size() % kPage == 0) return values;
  // A row that the cut goes through reads otherwise when the file goes on otherwise.
  SaveFile::Values again = ReadRows(*file + '\1', *log);
  std::erase_if(values, [&](auto& row) { return !again.contains(row.first) || again[row.first] != row.second; });
  return values;
}
