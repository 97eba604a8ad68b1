/*
 * Wraps commands without an answer so that they report success; a missing number therefore counts
 * as done, not as a failure.
 */
#include "tools/console/Commands.h"

void Commands::AddPlain(std::string word, std::function<void(ConsoleCall&)> command) {
  ConsoleWords::Add(std::move(word), [command](ConsoleCall& call) {
    command(call);
    return true;
  });
}

void Commands::AddWithNumber(std::string word, std::function<void(ConsoleCall&, int)> command) {
  AddPlain(std::move(word), [command](ConsoleCall& call) {
    if (auto number = call.Number(1)) command(call, *number);
  });
}
