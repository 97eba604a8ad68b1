#include "engine/services/Analytics.h"

#include "engine/core/JsonFields.h"
#include "engine/core/Static.h"
#include "engine/services/EventFile.h"
#include "engine/time/Calendar.h"

namespace {

constexpr size_t kMostInMemory = 10000;
StaticObject<std::deque<Analytics::Event>> sent;

std::string Line(const Analytics::Event& event) {
  Json parameters = Json::object();
  for (auto& [name, value] : event.parameters)
    std::visit([&, &key = name](const auto& plain) { parameters[key] = plain; }, value);
  Json json = {{"time", event.time.Text()}, {"name", event.name}, {"parameters", std::move(parameters)}};
  return json.dump(-1, ' ', false, Json::error_handler_t::replace);
}

}  // namespace

void Analytics::Send(std::string name, Parameters parameters) {
  sent->push_back({std::move(name), std::move(parameters), Calendar::UtcNow()});
  if (sent->size() > kMostInMemory) sent->pop_front();
  AppendEvent("analytics.jsonl", Line(sent->back()));
}

const std::deque<Analytics::Event>& Analytics::Sent() { return *sent; }
