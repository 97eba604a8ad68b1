#include "engine/draw/Window.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include <cstdlib>
#include <utility>

#include "engine/draw/Screen.h"
#include "engine/ui/Input.h"

TEST(Window, ThatIsWideGivesTheGameItsMiddle) {
  setenv("SDL_VIDEODRIVER", "dummy", 1);
  ASSERT_TRUE(Window::Open(420, 320));
  EXPECT_EQ(Screen::Width(), 240);
  EXPECT_EQ(Screen::Height(), 320);
  for (auto [x, isOnGame] : {std::pair{89, false}, {90, true}, {329, true}, {330, false}}) {
    SDL_Event press{.button = {.type = SDL_MOUSEBUTTONDOWN, .windowID = 1, .button = SDL_BUTTON_LEFT, .x = x, .y = 9}};
    SDL_PushEvent(&press);
    Input::Step();
    EXPECT_EQ(Input::PointerPressed(), isOnGame) << x;
    if (isOnGame) EXPECT_EQ(Input::PointerPosition(), Vec2(x - 90, 310));
    Input::Restart();
  }
  Window::Close();
}
