#include <gtest/gtest.h>

#include <set>

#include "activities/frame/BaseActivity.h"
#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/objects/Template.h"
#include "ui/kit/tests/support/PanelCheck.h"
#include "ui/kit/tests/support/PanelStand.h"
#include "ui/shell/hub/MapEntrance.h"

namespace {

// The title and the note of all that may have a row behind EVENTS.
std::set<std::pair<std::string, std::string>> AllRows() {
  std::set<std::pair<std::string, std::string>> rows;
  for (const std::string& name : PanelStand::AllTemplates()) {
    Asset<Template> source = Assets::Load<Template>(name);
    for (auto* entrance : source->Original().GetAllBelow<MapEntrance>(Inactive::Include))
      rows.emplace(entrance->title, entrance->note);
    for (auto* event : source->Original().GetAllBelow<TimedActivity>(Inactive::Include))
      rows.emplace(event->row.title, event->row.note);
  }
  return rows;
}

}  // namespace

TEST(RowLook, WhatAnyEntranceSaysInItsRowFitsInAllLanguages) {
  TestBench bench;
  std::vector<std::string> probes;
  auto saying = [](const std::string& part, const std::string& term) {
    return Str('"', part, R"(": {"LocalizedText": {"term": ")", term, R"("}})");
  };
  for (const auto& [title, note] : AllRows()) {
    if (title.empty()) continue;
    probes.push_back(Str("Row", probes.size(), "_", title));
    Assets::Put(probes.back() + ".json",
                Str(R"({"template": "activitiespanel:ActivityTab", "changes": {)", saying("Label", title), ", ",
                    saying("Note", note.empty() ? title : note), "}}"));
  }
  EXPECT_GT(probes.size(), 50u);
  EXPECT_EQ(CheckPanels(probes), "");
}
