#include "engine/services/Attribution.h"

#include "engine/core/Json.h"
#include "engine/core/Static.h"
#include "engine/services/EventFile.h"
#include "engine/services/MainThread.h"

namespace {

struct State {
  bool started = false;
  std::vector<Attribution::Event> sent;
};
StaticObject<State> state;

struct Line {
  std::string name;
  Attribution::Data values;
  FIELDS(Line, name, values)
};

using Heard = std::function<void(const std::string&, const Attribution::Data&)>;
using Failed = std::function<void(const std::string&)>;

void Answer(const Heard& heard, const Failed& failed, const Attribution::Data& data, const std::string& error) {
  if (!error.empty()) {
    if (failed) failed(error);
  } else if (heard) {
    heard(ToJson(data), data);
  }
}

}  // namespace

Attribution::Answers& Attribution::Pretend() {
  static Answers answers;
  return answers;
}

void Attribution::Start(Callbacks callbacks) {
  state->started = true;
  MainThread::Post([callbacks = std::move(callbacks)] {
    const Answers answers = Pretend();
    Answer(callbacks.conversion, callbacks.conversionFailed, answers.conversion, answers.conversionError);
    if (answers.appOpen || !answers.appOpenError.empty())
      Answer(callbacks.appOpen, callbacks.appOpenFailed, answers.appOpen.value_or(Data()), answers.appOpenError);
  });
}

void Attribution::Send(std::string name, Data values) {
  if (!state->started) return;
  AppendEvent("attribution.jsonl", ToJson(Line{name, values}));
  state->sent.push_back({std::move(name), std::move(values)});
}

const std::vector<Attribution::Event>& Attribution::Sent() { return state->sent; }
