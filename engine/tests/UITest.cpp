// Rectangles on different screens, fingers on widgets, layouts on demand.
#include <SDL.h>
#include <gtest/gtest.h>

#include "engine/app/Frame.h"
#include "engine/app/TestBench.h"
#include "engine/core/Str.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/objects/World.h"
#include "engine/services/Clipboard.h"
#include "engine/text/Text.h"
#include "engine/time/Tween.h"
#include "engine/ui/AlphaGroup.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Form.h"
#include "engine/ui/Image.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/LayoutGroups.h"
#include "engine/ui/Mask.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"

namespace {

struct Caller : Component {
  int calls = 0;
  METHODS(Caller, Hit)
  void Hit() { ++calls; }
};

class UI : public testing::Test {
 protected:
  void SetUp() override {
    Object* eye = Object::Create("camera");
    eye->SetPosition({3, 100, -10});
    camera = &eye->Add<Camera>();
    canvas = &Object::Create("canvas")->Add<Canvas>();
    RunFrame(0.02);
  }
  // In the canvas, or below another rectangle.
  UIRect& MakeRect(std::string name, Vec2 place, Vec2 size, Object* parent = nullptr) {
    UIRect& rect = Object::Create(std::move(name), parent ? parent : canvas->object)->Add<UIRect>();
    rect.SetAnchoredPosition(place);
    rect.SetSize(size);
    return rect;
  }
  template <class T>
  T& Make(std::string name, Vec2 place, Vec2 size, Object* parent = nullptr) {
    UIRect& rect = MakeRect(std::move(name), place, size, parent);
    rect.object->Add<Image>();
    return rect.object->GetOrAdd<T>();
  }
  // From the middle of the screen, in design pixels.
  Vec2 Pixel(Vec2 place) const {
    return Vec2{Screen::Width() / 2.0, Screen::Height() / 2.0} +
           place * std::min(Screen::Width() / 1080.0, Screen::Height() / 1920.0);
  }
  void Tap(Vec2 place) {
    Input::Press(Pixel(place));
    RunFrame(0.02);
    Input::Release();
    RunFrame(0.02);
  }
  void Drag(Vec2 from, Vec2 to, int frames = 5) {
    Input::Press(Pixel(from));
    RunFrame(0.02);
    for (int i = 1; i <= frames; ++i) {
      Input::Move(Pixel(Blend(from, to, double(i) / frames)));
      RunFrame(0.02);
    }
  }
  void PressOnKeyboard(SDL_Keycode key, uint16_t modifiers = KMOD_NONE) {
    SDL_InitSubSystem(SDL_INIT_EVENTS);
    SDL_Event event{};
    event.type = SDL_KEYDOWN;
    event.key.keysym.sym = key;
    event.key.keysym.mod = modifiers;
    SDL_PushEvent(&event);
    RunFrame(0.02);
    SDL_QuitSubSystem(SDL_INIT_EVENTS);
  }
  TestBench bench;
  Camera* camera;
  Canvas* canvas;
};

}  // namespace

TEST_F(UI, AButtonGivesWayUnderAFingerButNotWithTheWholeScreen) {
  for (auto [size, shrinks] : {std::pair(Vec2{300, 120}, true), {Vec2{1080, 1920}, false}}) {
    Button& button = Make<Button>("Button", {}, size);
    int clicks = 0;
    button.onClick.Add([&] { ++clicks; });
    Input::Press(Pixel({size.x / 2 - 3, 0}));
    for (int frame = 0; frame < 10; ++frame) RunFrame(0.02);
    EXPECT_EQ(button.object->LocalScale().x < 1, shrinks);
    Input::Release();
    RunFrame(0.02);
    EXPECT_EQ(clicks, 1) << "also where its edge has given way";
    DestroyNow(button.object);
  }
}

TEST_F(UI, AnchorsHoldOnEveryScreen) {
  UIRect& corner = MakeRect("corner", {-50, -60}, {100, 40});
  corner.SetAnchors({1, 1}, {1, 1});
  UIRect& bar = MakeRect("bar", {}, {});
  bar.SetAnchors({0, 0}, {1, 0});
  bar.SetPivot({0.5, 0});
  bar.SetSizeDelta({-20, 150});
  UIRect& inside = MakeRect("inside", {}, {}, bar.object);
  inside.SetAnchors({0.5, 0}, {1, 1});
  inside.SetSizeDelta({});
  struct Case {
    int width, height;
    Vec2 size;
  };
  for (Case one : {Case{1080, 1920, {1080, 1920}}, Case{540, 960, {1080, 1920}}, Case{1080, 2340, {1080, 2340}},
                   Case{1536, 2048, {1440, 1920}}}) {
    SCOPED_TRACE(one.width);
    Screen::SetSize(one.width, one.height);
    RunFrame(0.02);
    EXPECT_EQ(canvas->Rectangle().Size(), one.size);
    double pixels = std::min(one.width / 1080.0, one.height / 1920.0);
    EXPECT_EQ(Vec2(camera->ToScreen(corner.object->Position())),
              Vec2(one.width - 50 * pixels, one.height - 60 * pixels));
    EXPECT_EQ(Vec2(camera->ToScreen(bar.object->Position())), Vec2(one.width / 2.0, 0));
    EXPECT_EQ(inside.Size(), Vec2(one.size.x / 2 - 10, 150));
    EXPECT_EQ(inside.WorldRect().Right(), bar.WorldRect().Right());
  }
}

TEST_F(UI, ACanvasRidesOrStands) {
  Canvas& board = Object::Create("board")->Add<Canvas>();
  board.rides = false;
  double scale = board.Scale();
  EXPECT_EQ(scale, 2 * camera->size / 1920);
  camera->object->SetPosition({0, 7, 0});
  camera->size = 2;
  RunFrame(0.02);
  EXPECT_EQ(canvas->object->Position(), Vec3(0, 7, 0));
  EXPECT_EQ(canvas->Rectangle().WorldRect().height, 4);
  EXPECT_EQ(board.object->Position(), Vec3(3, 100, 0));
  EXPECT_EQ(board.Scale(), scale);
}

TEST_F(UI, PlaceAndRectangleStayInStep) {
  UIRect& rect = MakeRect("rect", {100, 0}, {200, 100});
  Object* bubble = Object::Create("bubble");
  bubble->SetPosition(camera->FromScreen({0, 0}));
  rect.object->SetPosition(bubble->Position());
  EXPECT_EQ(rect.anchoredPosition, Vec2(-540, -960));
  rect.SetPivot({0, 0}, true);
  EXPECT_EQ(rect.anchoredPosition, Vec2(-640, -1010));
  EXPECT_EQ(Vec2(camera->ToScreen(rect.WorldRect().Center())), Vec2(0, 0));
  rect.SetOffsetMax({0, 0});
  EXPECT_EQ(rect.Size(), Vec2(640, 1010));
  EXPECT_EQ(rect.anchoredPosition, Vec2(-640, -1010));

  UIRect& other = MakeRect("other", {300, 300}, {100, 100});
  Vec3 before = rect.object->Position();
  rect.object->SetParent(other.object);
  EXPECT_EQ(rect.object->Position(), before);
  EXPECT_EQ(rect.anchoredPosition, Vec2(-940, -1310));
  rect.object->SetParent(canvas->object, Place::KeepLocal);
  EXPECT_EQ(rect.anchoredPosition, Vec2(-940, -1310));
}

TEST_F(UI, AClickGoesToTheFrontMostAndUp) {
  Button& back = Make<Button>("back", {}, {400, 400});
  Button& front = Make<Button>("front", {100, 0}, {400, 400});
  Image& icon = Make<Image>("icon", {}, {50, 50}, front.object);
  std::string heard;
  back.onClick.Add([&] { heard += "back "; });
  front.onClick.Add([&] { heard += "front "; });
  Tap({100, 0});    // on the icon
  Tap({-150, 0});   // beside the front one
  Tap({100, 500});  // on nothing
  EXPECT_EQ(heard, "front back ");
  EXPECT_EQ(Pointers::At(Pixel({100, 0})).size(), 3u);
  EXPECT_EQ(Pointers::At(Pixel({100, 0})).front().object, Ref<Object>(icon.object));

  heard.clear();
  front.interactive = false;  // takes the touch all the same
  Tap({100, 0});
  front.object->Get<Image>()->receivesTouches = icon.receivesTouches = false;
  Tap({100, 0});
  EXPECT_EQ(heard, "back ");

  // A canvas with an order of its own comes to the front.
  Canvas& raised = MakeRect("raised", {}, {}).object->Add<Canvas>();
  raised.object->SetAsFirstSibling();
  Make<Button>("top", {}, {400, 400}, raised.object).onClick.Add([&] { heard += "top "; });
  heard.clear();
  Tap({});
  raised.ownOrder = true;
  raised.sortingOrder = 1;
  Tap({});
  EXPECT_EQ(heard, "back top ");

  heard.clear();
  Pointers::SetEnabled(false);
  Tap({});
  EXPECT_TRUE(Input::IsOverUI());
  Pointers::SetEnabled(true);
  EXPECT_EQ(heard, "");
}

TEST_F(UI, BoundCallsOutliveListeners) {
  Button& button = Make<Button>("button", {}, {400, 400});
  Caller& caller = button.object->Add<Caller>();
  BoundCall call;
  call.call = "Hit";
  button.clicked.push_back(call);
  int first = 0, second = 0;
  button.onClick.Add([&] {
    ++first;
    button.SetListener([&] { ++second; });
  });
  Tap({});
  button.Click();
  button.onClick.Clear();
  Tap({});
  EXPECT_EQ(caller.calls, 3);
  EXPECT_EQ(first, 1);
  EXPECT_EQ(second, 1);
  button.interactive = false;
  button.Click();
  EXPECT_EQ(caller.calls, 3);
}

TEST_F(UI, AButtonForAMovingTargetActsAtThePress) {
  Button& target = Make<Button>("target", {}, {200, 200});
  target.actsAtPress = true;
  int hits = 0;
  target.onClick.Add([&] { ++hits; });
  Input::Press(Pixel({}));
  RunFrame(0.02);
  EXPECT_EQ(hits, 1);
  target.object->Get<UIRect>()->SetAnchoredPosition({500, 0});  // away under the finger
  Input::Release();
  RunFrame(0.02);
  EXPECT_EQ(hits, 1);
  Tap({500, 0});
  EXPECT_EQ(hits, 2);
  RunFrame(0.02);
  EXPECT_TRUE(Pointers::Click(*target.object));  // as a guide presses it
  EXPECT_EQ(hits, 3);
}

TEST_F(UI, AListIsDraggedOrClicked) {
  ScrollView& list = Make<ScrollView>("list", {}, {400, 400});
  list.object->Add<Mask>();
  UIRect& content = MakeRect("content", {}, {400, 1000}, list.object);
  content.SetAnchors({0.5, 1}, {0.5, 1});
  content.SetPivot({0.5, 1});
  content.SetAnchoredPosition({});
  list.content = &content;
  int clicks = 0, scrolls = 0;
  list.onScroll.Add([&](Vec2) { ++scrolls; });
  for (int row = 0; row < 10; ++row) {
    Make<Button>("row", {0, 450.0 - 100 * row}, {400, 100}, content.object).onClick.Add([&] { ++clicks; });
  }
  EXPECT_EQ(list.Part().y, 1);
  Tap({0, 150});
  EXPECT_EQ(clicks, 1);
  Drag({0, 150}, {0, 160});  // an unsteady hand
  Input::Release();
  RunFrame(0.02);
  EXPECT_EQ(clicks, 2);
  EXPECT_EQ(scrolls, 0);

  Drag({0, -150}, {0, 50});
  EXPECT_EQ(content.anchoredPosition, Vec2(0, 160));  // follows from where the drag was noticed
  EXPECT_GT(list.Speed().y, 100);
  Input::Release();
  RunFrame(0.02);
  EXPECT_EQ(clicks, 2);
  EXPECT_GT(content.anchoredPosition.y, 160);  // swings on
  EXPECT_GT(scrolls, 0);

  double tapped = Input::LastTap().time;
  Tap({0, 150});
  EXPECT_EQ(clicks, 2);  // that only stopped it
  EXPECT_EQ(Input::LastTap().time, tapped);
  double stopped = content.anchoredPosition.y;
  Tap({0, 150});
  EXPECT_EQ(clicks, 3);
  EXPECT_EQ(content.anchoredPosition.y, stopped);

  Make<Button>("to the end", {150, -150}, {80, 80}, list.object).onClick.Add([&] { ++clicks; });
  Drag({0, -150}, {0, 50});
  Input::Release();
  RunFrame(0.02);
  Tap({150, -150});
  EXPECT_EQ(clicks, 4);  // it doesn't glide with the rows

  list.SetVerticalPart(0);
  EXPECT_NEAR(content.anchoredPosition.y, 600, 1e-6);
  Drag({0, -150}, {0, 50});
  double beyond = content.anchoredPosition.y;
  EXPECT_TRUE(beyond > 620 && beyond < 750) << beyond;
  Input::Release();
  for (int i = 0; i < 60; ++i) RunFrame(0.02);
  EXPECT_NEAR(content.anchoredPosition.y, 600, 1e-6);
  EXPECT_EQ(list.Speed().y, 0);

  Tap({0, 250});  // a row is there, but hidden by the mask
  EXPECT_EQ(clicks, 4);
}

TEST_F(UI, OneFingerCountsAtATime) {
  Input::Press({10, 10}, 0);
  Input::Press({20, 20}, 1);
  Input::Release(0);
  RunFrame(0.02);
  ASSERT_EQ(Input::TouchCount(), 1);
  EXPECT_TRUE(Input::PointerPressed());
  RunFrame(0.02);
  EXPECT_TRUE(Input::PointerReleased());
  EXPECT_EQ(Input::Touches().front().phase, TouchPhase::Ended);
  RunFrame(0.02);
  EXPECT_EQ(Input::TouchCount(), 0);
  Input::Release(1);
  Input::SetMultiTouch(true);
  Input::Press({10, 10}, 0);
  Input::Press({20, 20}, 1);
  RunFrame(0.02);
  Input::Move({25, 20}, 1);
  RunFrame(0.02);
  ASSERT_EQ(Input::TouchCount(), 2);
  EXPECT_EQ(Input::FindTouch(0)->phase, TouchPhase::Stationary);
  EXPECT_EQ(Input::FindTouch(1)->phase, TouchPhase::Moved);
  EXPECT_EQ(Input::FindTouch(1)->delta, Vec2(5, 0));
}

TEST_F(UI, OfAGroupOneIsOn) {
  ToggleGroup& group = MakeRect("group", {}, {}).object->Add<ToggleGroup>();
  Toggle& a = Make<Toggle>("a", {0, 100}, {100, 100}, group.object);
  Toggle& b = Make<Toggle>("b", {0, -100}, {100, 100}, group.object);
  a.isOn = b.isOn = true;  // as a careless template has it
  group.object->SetActive(false);
  group.object->SetActive(true);
  EXPECT_TRUE(a.isOn && !b.isOn);
  std::string heard;
  a.onChange.Add([&](bool on) { heard += on ? "a+ " : "a- "; });
  b.onChange.Add([&](bool on) { heard += on ? "b+ " : "b- "; });
  Tap({0, -100});
  Tap({0, -100});
  EXPECT_EQ(heard, "a- b+ ");
  EXPECT_EQ(group.Chosen(), &b);
}

TEST_F(UI, ASliderFollowsTheFinger) {
  Slider& slider = Make<Slider>("slider", {}, {500, 90});
  UIRect& way = MakeRect("way", {}, {400, 90}, slider.object);
  slider.handle = &Make<UIRect>("handle", {}, {90, 90}, way.object);
  slider.maxValue = 10;
  slider.wholeNumbers = true;
  slider.SetQuietly(0);
  std::string heard;
  slider.onChange.Add([&](double value) { heard += Str(value, " "); });
  Drag({-190, 0}, {0, 0}, 2);  // taken beside the handle's middle, which stays so
  Input::Release();
  RunFrame(0.02);
  Tap({160, 0});
  EXPECT_EQ(heard, "2 5 9 ");
  EXPECT_NEAR(slider.handle->object->LocalPosition().x, 160, 1e-4);
}

TEST_F(UI, AFieldTakesWhatIsTyped) {
  InputField& field = Make<InputField>("field", {}, {400, 100});
  field.text = &MakeRect("text", {}, {380, 80}, field.object).object->Add<Text>();
  field.kind = InputField::Kind::LettersAndDigits;
  field.limit = 4;
  std::string heard;
  field.onEnd.Add([&](const std::string& text) { heard += text + "|"; });
  Input::Type("not yet");
  Tap({});
  Input::Type("a<b\bcdef");
  RunFrame(0.02);
  EXPECT_EQ(field.text->content, "acde");
  EXPECT_TRUE(field.IsTyping());
  Tap({0, 500});
  EXPECT_FALSE(field.IsTyping());
  EXPECT_EQ(heard, "acde|");
}

TEST_F(UI, AProposedTextGivesWayToWhatIsTyped) {
  InputField& field = Make<InputField>("field", {}, {400, 100});
  field.Propose("User17");
  Tap({});
  auto typed = [&](const char* text) {
    Input::Type(text);
    RunFrame(0.02);
    return field.content;
  };
  EXPECT_EQ(typed("\t"), "User17");
  EXPECT_EQ(typed("\n"), "User17");
  Tap({});
  EXPECT_EQ(typed("A"), "A");
  EXPECT_EQ(typed("nn"), "Ann");
}

TEST_F(UI, TheCaretStandsWhereTheNextLetterAppears) {
  InputField& field = Make<InputField>("field", {}, {900, 100});
  field.text = &MakeRect("text", {}, {880, 80}, field.object).object->Add<Text>();
  field.caret = &MakeRect("caret", {}, {4, 50}, field.text->object);
  field.Begin();
  const std::pair<const char*, const char*> cases[] = {{"", "|"},
                                                       {"Mia 7", "Mia 7|"},
                                                       {"mia@example.com", "mia@example.com|"},
                                                       {"נועה", "|העונ"},
                                                       {"נועה ", "|\u00a0העונ"},
                                                       {"נועה 7", "7| העונ"},
                                                       {"נועה Mia", "Mia| העונ"},
                                                       {"Mia נועה", "|העונ Mia"}};
  for (auto [typed, seen] : cases) {
    field.SetContent(typed);
    RunFrame(0.02);
    std::string screen = field.text->content;
    auto at = std::ranges::find(field.text->Lines().stops, field.caret->object->LocalPosition().x, &TextStop::x);
    ASSERT_NE(at, field.text->Lines().stops.end()) << typed;
    EXPECT_EQ(screen.insert(at->character, "|"), seen);
  }
}

TEST_F(UI, AFieldGoesOnTypingWhileAFingerOnItScrollsItsList) {
  ScrollView& list = Make<ScrollView>("list", {}, {600, 1000});
  list.content = &MakeRect("content", {}, {600, 3000}, list.object);
  InputField& field = Make<InputField>("field", {}, {400, 100}, list.content->object);
  Tap({});
  double before = field.object->Position().y;
  Drag({}, {0, 200});
  Input::Release();
  RunFrame(0.02);
  EXPECT_NE(field.object->Position().y, before);
  Input::Type("ab");
  RunFrame(0.02);
  EXPECT_EQ(field.content, "ab");
}

TEST_F(UI, AFieldTakesWhatIsPasted) {
  InputField& field = Make<InputField>("field", {}, {400, 100});
  Tap({});
  Clipboard::Copy("维护舱\n");
  PressOnKeyboard(SDLK_v, KMOD_LCTRL);
  EXPECT_EQ(field.content, "维护舱");
  EXPECT_TRUE(field.IsTyping());
}

TEST_F(UI, KeysLeadThroughAForm) {
  Object* page = MakeRect("page", {}, {}).object;
  InputField& name = Make<InputField>("name", {0, 200}, {400, 100}, page);
  InputField& town = Make<InputField>("town", {}, {400, 100}, page);
  Button& ok = Make<Button>("ok", {0, -200}, {400, 100}, page);
  int clicks = 0;
  ok.onClick.Add([&] { ++clicks; });
  page->Add<Form>().goesOn = &ok;
  RunFrame(0.02);
  Input::Type("An\nYork");  // a slow frame brings both
  RunFrame(0.02);
  PressOnKeyboard(SDLK_TAB, KMOD_LSHIFT);
  Input::Type("n");
  PressOnKeyboard(SDLK_TAB);
  EXPECT_EQ(name.content + " " + town.content, "Ann York");
  EXPECT_TRUE(town.IsTyping());
  PressOnKeyboard(SDLK_RETURN);
  EXPECT_FALSE(town.IsTyping());
  EXPECT_EQ(clicks, 1);

  town.Begin();
  name.Begin();  // as a page does whose answer comes late
  RunFrame(0.02);
  Input::Type("a");
  RunFrame(0.02);
  EXPECT_EQ(name.content, "Anna");
}

TEST_F(UI, LayoutsAreThereOnDemand) {
  UIRect& panel = MakeRect("panel", {}, {300, 10});
  panel.object->Add<FitSize>().width = false;
  ColumnLayout& column = panel.object->Add<ColumnLayout>();
  column.padding = {10, 20, 10, 30};
  column.spacing = 5;
  column.fillsWidth = true;
  UIRect& first = MakeRect("first", {}, {50, 40}, panel.object);
  UIRect& second = MakeRect("second", {}, {50, 60}, panel.object);
  UIRect& grid = MakeRect("grid", {}, {0, 0}, panel.object);
  grid.object->Add<FitSize>().width = false;
  grid.object->Add<GridLayout>().cellSize = {90, 50};
  for (int i = 0; i < 4; ++i) MakeRect("cell", {}, {}, grid.object);
  Layout::RebuildNow(panel.object);
  EXPECT_EQ(panel.Size(), Vec2(300, 10 + 20 + 20 + 40 + 5 + 60 + 5 + 100));
  EXPECT_EQ(first.Size(), Vec2(280, 40));
  EXPECT_EQ(second.anchoredPosition, Vec2(150, -30 - 45 - 30));
  EXPECT_EQ(grid.Size(), Vec2(280, 100));
  EXPECT_EQ(UIRect::Of(grid.object->Child(3))->anchoredPosition, Vec2(45, -75));
  grid.object->Get<GridLayout>()->alignment = Alignment::MiddleCenter;
  Layout::RebuildNow(panel.object);
  EXPECT_EQ(UIRect::Of(grid.object->Child(3))->anchoredPosition, Vec2(140, -75));

  // What code moves stays there until something changes.
  second.SetAnchoredX(500);
  RunFrame(0.02);
  EXPECT_EQ(second.anchoredPosition.x, 500);
  first.object->SetActive(false);
  RunFrame(0.02);
  EXPECT_EQ(second.anchoredPosition, Vec2(150, -30 - 30));
  EXPECT_EQ(panel.Height(), 215);
}

TEST_F(UI, AFaultInAMeshModifierEndsItAlone) {
  struct Faulty : MeshModifier {
    void ModifyMesh(UIMesh&) override { throw std::runtime_error("a fault of the test"); }
  };
  Image& image = Make<Image>("picture", {}, {100, 100});
  image.object->Add<Faulty>();
  RunFrame(0.02);
  EXPECT_EQ(image.Mesh().size(), 6u);
  EXPECT_EQ(bench.TakeErrors(), "canvas/picture: Faulty.ModifyMesh threw: a fault of the test\n");
}

TEST_F(UI, FillingCutsThePicture) {
  Image& image = Make<Image>("image", {}, {200, 100});
  image.kind = Image::Kind::Filled;
  auto area = [&] {
    RunFrame(0.02);
    double all = 0;
    const UIMesh& mesh = image.Mesh();
    for (size_t i = 0; i < mesh.size(); i += 3) {
      Vec2 a = mesh[i + 1].place - mesh[i].place, b = mesh[i + 2].place - mesh[i].place;
      all += std::abs(a.x * b.y - a.y * b.x) / 2;
    }
    return all / 20'000;
  };
  using Method = Image::FillMethod;
  for (Method method : {Method::Horizontal, Method::Vertical, Method::Radial90, Method::Radial180, Method::Radial360}) {
    image.fillMethod = method;
    for (int origin : {0, 1, 2, 3}) {
      for (bool clockwise : {true, false}) {
        SCOPED_TRACE(testing::Message() << ToName(method) << origin << clockwise);
        image.fillOrigin = origin;
        image.clockwise = clockwise;
        image.fillAmount = 1;
        EXPECT_NEAR(area(), 1, 1e-6);
        image.fillAmount = 0.5;
        EXPECT_NEAR(area(), 0.5, 1e-6);
        image.fillAmount = 0;
        EXPECT_NEAR(area(), 0, 1e-6);
      }
    }
  }
  image.fillMethod = Method::Radial360;
  image.fillOrigin = static_cast<int>(Image::Side::Top);
  image.clockwise = true;
  image.fillAmount = 0.25;
  EXPECT_NEAR(area(), 0.25, 1e-6);
  for (const Vertex& vertex : image.Mesh()) EXPECT_TRUE(vertex.place.x > -1e-6 && vertex.place.y > -1e-6);
}

TEST_F(UI, EvenAnAlmostEmptyBarHasTwoRoundEnds) {
  Image& bar = Make<Image>("bar", {}, {400, 56});
  bar.sprite = Assets::Load<Sprite>("UI/BarFillGreen");
  bar.kind = Image::Kind::Filled;
  double ends = bar.sprite->Borders().left + bar.sprite->Borders().right;
  for (double shown : {40.0, ends, 200.0}) {
    bar.fillAmount = shown / 400;
    RunFrame(0.02);
    auto [first, last] =
        std::ranges::minmax_element(bar.Mesh(), {}, [](const Vertex& vertex) { return vertex.place.x; });
    EXPECT_NEAR(last->place.x - first->place.x, shown, 1e-3);
    EXPECT_NEAR(first->uv.x, 0, 1e-6);
    EXPECT_NEAR(last->uv.x, 1, 1e-6);
  }
  bar.fillAmount = 0.001;
  RunFrame(0.02);
  EXPECT_FALSE(bar.Mesh().empty());
  double least = std::ranges::max(bar.Mesh(), {}, [](const Vertex& vertex) { return vertex.place.x; }).place.x -
                 std::ranges::min(bar.Mesh(), {}, [](const Vertex& vertex) { return vertex.place.x; }).place.x;
  EXPECT_GT(least, 10);
  bar.fillAmount = 0;
  RunFrame(0.02);
  EXPECT_TRUE(bar.Mesh().empty());
}

// The scene that shows every widget, through the real program.
TEST(Widgets, WorkOnEveryScreen) {
  TestBench bench("widgets");
  bench.Step(30);  // the panel comes in
  auto find = [](std::string_view name) -> Object& { return *World::Get().Find(name); };
  for (Vec2 screen : {Vec2{1080, 1920}, Vec2{1080, 2340}, Vec2{1536, 2048}}) {
    SCOPED_TRACE(screen.x);
    Screen::SetSize(static_cast<int>(screen.x), static_cast<int>(screen.y));
    bench.Step(2);
    Rect seen = Camera::Main()->WorldRect();
    for (Control* control : World::Get().FindAll<Control>()) {
      Rect place = control->object->Get<UIRect>()->WorldRect();
      if (control->object->GetAbove<ScrollView>()) continue;
      EXPECT_TRUE(place.x > seen.x && place.Right() < seen.Right() && place.y > seen.y && place.Top() < seen.Top())
          << control->object->Path();
    }
    for (std::string tab : {"Third", "Second", "First"}) {
      EXPECT_TRUE(bench.Tap(tab));
      EXPECT_EQ(find("Tabs").Get<ToggleGroup>()->Chosen()->object->name, tab);
    }
    bool wasOn = find("Sound").Get<Toggle>()->isOn;
    bench.Tap("Sound");
    EXPECT_NE(find("Sound").Get<Toggle>()->isOn, wasOn);
  }
  bench.Tap("Name");
  bench.Type("Mia");
  bench.Tap("First");
  EXPECT_EQ(find("Name").Get<InputField>()->content, "Mia");
  EXPECT_EQ(find("Panel").Get<AlphaGroup>()->alpha, 1);
  bench.Tap("Close");
  bench.Step(30);
  EXPECT_EQ(find("Panel").Get<AlphaGroup>()->alpha, 0);
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(UI, AnchoredMovesCountFromTheAnchors) {
  UIRect& corner = MakeRect("corner", {}, {100, 40});
  corner.SetAnchors({1, 1}, {1, 1});
  MoveAnchoredXTo(corner.object, -40, 0.1);
  MoveAnchoredYTo(corner.object, -60, 0.2);
  bench.Step(20);
  EXPECT_EQ(Vec2(corner.object->LocalPosition()), Vec2(500, 900));
}

TEST_F(UI, ALongListKeepsFewRowsOfDifferingHeights) {
  for (bool fromBottom : {false, true}) {
    SCOPED_TRACE(fromBottom);
    ScrollView& scroll = Make<ScrollView>("list", {}, {600, 1000});
    scroll.content = MakeRect("content", {}, {600, 0}, scroll.object);
    RecyclingList& list = scroll.object->Add<RecyclingList>();
    list.rows = {MakeRect("Low", {}, {600, 100}, scroll.object).object,
                 MakeRect("High", {}, {600, 250}, scroll.object).object};
    list.fromBottom = fromBottom;
    list.spacing = 10;
    double grown = 0, sign = fromBottom ? -1 : 1;
    list.grownAtBottom.Add([&](double by) { grown += by; });
    list.Init(200, [](RecyclingList& list, int index) { return list.NewRow(index % 3 == 1 ? "High" : "Low"); });
    // From the edge where the list begins to the row's near edge.
    auto start = [&](int index) {
      Object* row = list.ShownRow(index);
      return 500 - sign * scroll.object->ToLocal(Vec2(row->Position())).y - UIRect::Of(row)->Height() / 2;
    };
    EXPECT_NEAR(start(2), 370, 0.1);
    EXPECT_EQ(grown > 0, !fromBottom);

    list.MoveToRow(1000);
    EXPECT_NEAR(start(199), 750, 0.1);
    EXPECT_NEAR(list.ScrolledFraction(), 1, 1e-6);
    list.MoveToRow(100, 30);
    EXPECT_NEAR(start(100), 30, 0.1);
    EXPECT_TRUE(list.IsRowInView(99));
    EXPECT_FALSE(list.IsRowInView(99, 100));

    // Rows of unknown height come in before it, and it still follows the finger.
    Drag({0, sign * 400}, {0, sign * 300});
    double gripped = start(100);
    for (int way = 100; way <= 700; way += 100) {
      Input::Move(Pixel({0, sign * (300 - way)}));
      RunFrame(0.02);
      EXPECT_NEAR(start(100), gripped + way, 0.1);
    }
    Input::Release();
    RunFrame(0.02);
    EXPECT_GT(grown, 0);
    EXPECT_LE(scroll.content->object->ChildCount(), 16);

    list.SetCount(2);
    EXPECT_EQ(list.ShownRows().size(), 2u);
    EXPECT_NEAR(start(0), 0, 0.1);
    list.SetCount(0);
    EXPECT_TRUE(list.ShownRows().empty());
    DestroyNow(scroll.object);
  }
}
