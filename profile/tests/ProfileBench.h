// A player on the map, with the wardrobe running and its guides behind him.
#pragma once

#include <algorithm>

#include "activities/frame/Activities.h"
#include "content/FirebaseRecordManager.h"
#include "engine/app/Sight.h"
#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/services/Analytics.h"
#include "engine/ui/Button.h"
#include "map/tests/support/MapTest.h"
#include "profile/ChangeClotheSystem.h"

class ProfileBench : public MapTest {
 protected:
  ProfileBench() {
    Activities::RunOnly({ChangeClotheSystem::kName, "SeparateShops"});
    for (const char* seen : {"GuideAndUserLogin", "HeadIconGuide", "SkinGuide", "HeadIconShowGuide"})
      Preferences::SetInt(seen, 1);
    Preferences::SetInt("CharacterFirstTutorial", 2);
  }

  static Object& Profile() { return *MenuManager::Instance()->InfoPanel; }

  void Tap(std::initializer_list<std::string_view> targets) {
    for (std::string_view target : targets) {
      ASSERT_TRUE(bench.Tap(target));
      bench.Step(40);
    }
  }
  void TapTheGuide(std::string_view term) {
    ASSERT_TRUE(bench.See(term));
    bench.Step(40);
    ASSERT_EQ(Sight::Holes().size(), 1);
    bench.Tap(Sight::Holes()[0].place);
    bench.Step(40);
  }
  void OpenProfile() { Tap({"InfoButton"}); }
  void Retype(std::string_view field, const std::string& text) {
    ASSERT_TRUE(bench.Tap(field));
    bench.Type(std::string(40, '\b') + text + "\n");
    bench.Step(2);
  }

  // The values that the events of that name have carried under that key.
  static std::vector<int64_t> Reported(std::string_view event, std::string_view key) {
    FirebaseRecordManager::CheckRecordBufferPool();
    std::vector<int64_t> values;
    for (const Analytics::Event& sent : Analytics::Sent()) {
      for (auto& [name, value] : sent.parameters) {
        if (sent.name == event && name == key) values.push_back(std::get<int64_t>(value));
      }
    }
    return values;
  }
};
