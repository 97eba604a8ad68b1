// The phone's back key: it presses the back button that was enabled last.
#include "ui/shell/BackButton.h"

#include <gtest/gtest.h>

#include "engine/app/TestBench.h"
#include "engine/ui/Button.h"
#include "engine/ui/Input.h"

namespace {

TEST(BackKey, PressesTheOneEnabledLast) {
  TestBench bench;
  std::string pressed;
  auto add = [&](const std::string& name) {
    Object* object = Object::Create(name);
    object->Add<Button>().onClick.Add([&pressed, name] { pressed += name; });
    object->Add<BackButton>().targetClickObject = Ref(object);
    return object;
  };
  auto pressBack = [&] {
    Input::PressBack();
    bench.Step(2);
  };
  Object* lower = add("lower ");
  Object* upper = add("upper ");
  pressBack();
  upper->SetActive(false);
  pressBack();
  upper->SetActive(true);
  lower->SetActive(false);
  lower->SetActive(true);
  pressBack();
  DestroyNow(lower);
  DestroyNow(upper);
  pressBack();
  EXPECT_EQ(pressed, "upper lower lower ");
}

}  // namespace
