/*
 * Keeps one small text file a day. AddData reads the day's counts, adds to them and rewrites the
 * whole file, so a new date starts again from zero.
 */
#include "foundation/player/DataSave.h"

#include "engine/core/Str.h"
#include "engine/store/Files.h"
#include "foundation/data/DateTimeExpend.h"
#include "foundation/player/ConsoleManager.h"

namespace {

std::filesystem::path TodaysFile() {
  DateTime now = DateTimeExpend::Now();
  return Files::In(Files::Folder::Data, Str("TimeData/", now.Year(), "_", now.Month(), "_", now.Day(), ".txt"));
}

}  // namespace

DataSave::Tally DataSave::ReadData() {
  Tally today;
  // A missing file reads as empty text and gives zero for both counts.
  std::string text = Files::Read(TodaysFile()).value_or("");
  for (std::string_view line : Split(text, "\n")) {
    // AddData ends its lines with "\r\n"; splitting at "\n" leaves the "\r" for Trimmed to remove
    // before the number is parsed.
    if (line.starts_with("BALL ")) today.balls = ToNumber<int>(Trimmed(line.substr(5))).value_or(0);
    if (line.starts_with("CUB ")) today.cubs = ToNumber<int>(Trimmed(line.substr(4))).value_or(0);
  }
  return today;
}

// ----- nothing in the game calls these

void DataSave::AddData(int balls, int cubs) {
  if (!ConsoleManager::IsDevicesTest()) return;
  Tally today = ReadData();
  Files::Write(TodaysFile(), Str("BALL ", today.balls + balls, "\r\nCUB ", today.cubs + cubs, "\r\n"));
}
