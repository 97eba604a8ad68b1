// Panels in languages that run the other way, the language menu, and what changes a text's characters.
#include <unistd.h>

#include <filesystem>
#include <fstream>
#include <sstream>

#include "engine/objects/Template.h"
#include "engine/objects/World.h"
#include "engine/text/Localization.h"
#include "engine/text/Text.h"
#include "engine/ui/Mirror.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "ui/kit/tests/support/CanvasTest.h"
#include "ui/kit/text/ArabicText.h"
#include "ui/kit/text/CharacterQuads.h"
#include "ui/kit/text/I2Reverse.h"
#include "ui/kit/text/LanguageRules.h"
#include "ui/kit/text/TextEffects.h"
#include "ui/kit/text/ThaiTextFix.h"

namespace {

class Languages : public CanvasTest {
 protected:
  void Speak(const char* language) {
    Localization::SetCurrent(language);
    bench.Step(2);
  }
  Text& Write(const std::string& content, double width = 600, Object* parent = nullptr) {
    Text& text = Object::Create("Text", parent ? parent : canvas.Get())->Add<Text>();
    text.Rectangle().SetSize({width, 400});
    text.content = content;
    text.alignment = Alignment::UpperLeft;
    return text;
  }
  // How far a modifier moves each drawn character.
  template <class T, class Fill>
  std::vector<Vec2> Moves(Text& text, const Fill& fill) {
    bench.Step();
    UIMesh before = text.Mesh();
    fill(text.object->Add<T>());
    bench.Step();
    UIMesh after = text.Mesh();
    std::vector<Vec2> moves;
    for (size_t k = 0; k < CharacterQuads(after).Count(); ++k)
      moves.push_back(CharacterQuads(after).GetCenter(k) - CharacterQuads(before).GetCenter(k));
    return moves;
  }
  std::string Picture() {
    std::filesystem::path file =
        std::filesystem::temp_directory_path() / ("mirror" + std::to_string(getpid()) + ".png");
    EXPECT_TRUE(bench.SavePicture(file));
    std::ostringstream bytes;
    bytes << std::ifstream(file, std::ios::binary).rdbuf();
    std::filesystem::remove(file);
    return bytes.str();
  }
};

TEST_F(Languages, AnOpenPanelChangesSidesAndComesBackExactly) {
  Screen::SetSize(540, 960);
  Object* dialog = Instantiate(Assets::Load<Template>("UI/Dialog"), canvas.Get());
  Object* body = dialog->Find("Panel/Body");
  auto add = [&](const char* name, Vec2 place) {
    Object* part = Instantiate(Assets::Load<Template>(name), body);
    part->SetLocalPosition(place);
    return part;
  };
  Object* row = add("UI/Row", {0, 300});
  Text& label = *row->GetBelow<Text>();
  label.content = "Abc";
  Slider& slider = *add("UI/Slider", {})->Get<Slider>();
  slider.SetValue(0.25);
  Object* board = Box({100, -300}, {300, 100}, body).object;
  board->Add<Mirror>().keepsSides = true;
  Object* piece = Box({100, 0}, {50, 50}, board).object;
  Wait(1);
  auto x = [](Object* object) { return object->Position().x; };
  auto firstLetter = [&] { return label.object->ToWorld(label.PlaceOf(0)).x; };
  double close = x(dialog->Find("Panel/Close")), handle = x(slider.handle->object);
  std::string english = Picture();

  Speak("Arabic");
  EXPECT_NEAR(x(dialog->Find("Panel/Close")), -close, 1e-9);
  EXPECT_NEAR(x(slider.handle->object), -handle, 1e-9);
  EXPECT_GT(firstLetter(), 1);
  EXPECT_LT(firstLetter(), label.object->ToWorld(label.PlaceOf(2)).x);  // still readable
  EXPECT_TRUE(x(board) < 0 && x(piece) > x(board));
  EXPECT_NE(Picture(), english);
  Object* late = Box({200, 0}, {50, 50}, body).object;
  EXPECT_LT(x(late), 0);
  late->SetParent(canvas.Get());  // as a reward that flies out
  EXPECT_TRUE(x(late) < 0 && late->LocalScale().x > 0);
  DestroyNow(late);

  Speak("English");
  EXPECT_TRUE(Picture() == english);

  Speak("Hebrew");
  bench.Tap(Vec2{270 - 100, 480 - 24});
  EXPECT_GT(slider.value, 0.8);
}

TEST_F(Languages, ACounterRunsInOneDirectionOnTheMapAndOnPages) {
  Object* page = Instantiate(Assets::Load<Template>("UI/Page"), canvas.Get());
  for (Object* parent : {canvas.Get(), page->Find("Body")}) {
    Object* counter = Instantiate(Assets::Load<Template>("UI/Counter"), parent);
    auto iconIsLeft = [&] { return counter->Find("Icon")->Position().x < counter->Position().x; };
    Speak("English");
    EXPECT_TRUE(iconIsLeft());
    Speak("Arabic");
    EXPECT_FALSE(iconIsLeft());
  }
}

TEST_F(Languages, TheMenuSwitchesByATapAndRemembers) {
  auto openMenu = [&] {
    bench.Restart("widgets");
    for (const char* button : {"ShowMotion", "ChooseLanguage"}) {
      Wait(0.6);
      ASSERT_TRUE(bench.Tap(button));
    }
    Wait(0.6);
  };
  auto list = [] { return World::Get().Find("Languages")->Get<ScrollView>(); };
  auto chosen = [&] {
    std::string names;
    for (Toggle* toggle : list()->object->GetAllBelow<Toggle>()) names += toggle->isOn ? toggle->object->name : "";
    return names;
  };
  openMenu();
  std::vector<std::string> rows;
  for (Toggle* toggle : list()->object->GetAllBelow<Toggle>()) rows.push_back(toggle->object->name);
  EXPECT_EQ(rows, Localization::Languages());
  EXPECT_EQ(chosen(), "English");
  list()->Show(*World::Get().Find("Arabic"));
  bench.Step();
  bench.Tap("Arabic");
  EXPECT_EQ(Localization::Current(), "Arabic");
  EXPECT_EQ(chosen(), "Arabic");
  openMenu();
  EXPECT_EQ(chosen(), "Arabic");
}

TEST_F(Languages, ChosenPartsAreMirroredOnceAndNotAgainInsideAMirror) {
  for (bool inMirror : {false, true}) {
    Object* root = Box({}, {1000, 1000}).object;
    if (inMirror) root->Add<Mirror>();
    UIRect& part = Box({30, 0}, {}, root);
    part.SetAnchors({0.2, 0}, {0.3, 1});
    Text& text = Write("a", 100, root);
    auto& reverse = root->Add<I2Reverse>();
    reverse.AnchoredPositionTarget = {nullptr, part.object};
    reverse.targetTextsAlign = {text};
    reverse.needCheckInUpdate = true;
    Vec3 place = part.object->Position();
    double width = part.Width();

    Speak("Persian");
    EXPECT_EQ(part.object->Position(), Vec3(-place.x, place.y));
    EXPECT_NEAR(part.Width(), width, 1e-9);
    EXPECT_EQ(text.alignment, inMirror ? Alignment::UpperLeft : Alignment::UpperRight);
    Speak("English");
    EXPECT_EQ(part.object->Position(), place);
    EXPECT_EQ(text.alignment, Alignment::UpperLeft);
  }
}

TEST_F(Languages, TheCoinFollowsItsAmountInTurkish) {
  Object* row = Box().object;
  Object* coin = Box({}, {}, row).object;
  Box({}, {}, row);
  for (auto [language, place] : {std::pair{"Turkish", 1}, {"German", 0}, {"Arabic", 1}}) {
    Speak(language);
    Destroy(&Put<I2GoldSizeFit>(row, [&](auto& it) { it.target = coin; }));
    EXPECT_EQ(coin->SiblingIndex(), place) << language;
  }
}

TEST_F(Languages, AStoredTextBreaksFromItsEnd) {
  Text& text = Write("");
  text.Rectangle().SetWidth(MeasureText("aa aa a", text).x);
  auto& arabic = text.object->Add<ArabicText>();
  std::pair<const char*, const char*> cases[] = {{"aa bb", "aa bb"},
                                                 {"aa bb cc dd", "cc dd\naa bb"},
                                                 {"aa bb cc\r\n\ndd\n", "bb cc\naa\n\ndd"},
                                                 {"aa <b>bb cc</b> dd", "<b>cc</b> dd\naa <b>bb</b>"},
                                                 {"", ""}};
  for (auto [stored, shown] : cases) {
    arabic.Text = stored;
    bench.Step();
    EXPECT_EQ(text.content, shown);
  }
}

TEST_F(Languages, ThaiMarksAreMovedOnlyWhereTheFontDoesNotStackThem) {
  const char* words = "<color=red>ที่</color> ป่า";
  for (Vec2 move : Moves<ThaiTextFix>(Write(words), [](auto&) {})) EXPECT_EQ(move, Vec2());
  Text& plain = Write(words);
  plain.stacksMarks = false;
  std::vector<Vec2> moves = Moves<ThaiTextFix>(plain, [](auto&) {});
  ASSERT_EQ(moves.size(), 6u);
  const std::vector<TextQuad>& quads = plain.Lines().quads;
  Rect vowel = quads[1].box;
  EXPECT_EQ(quads[2].box.Center() + moves[2], vowel.Center() + Vec2(vowel.width * 0.4, vowel.height));
  EXPECT_EQ(moves[4], Vec2(-quads[4].box.width / 3, 0));
  for (int k : {0, 1, 3, 5}) EXPECT_EQ(moves[k], Vec2());
}

TEST_F(Languages, CharactersAreSpreadBentAndReplacedByPictures) {
  EXPECT_EQ(Moves<TextRowSpacing>(Write("ab c\nde"), [](auto& it) { it.spacing = 5; }),
            (std::vector<Vec2>{{0, 0}, {5, 0}, {15, 0}, {0, 0}, {5, 0}}));

  Text& bent = Write("Rainbow");
  std::vector<Vec2> moves = Moves<FanshapeText>(bent, [](auto& it) { it.curveMultiplier = 6; });
  EXPECT_NEAR(moves.back().y, (bent.Lines().quads.back().box.Center().x + 300) / 10, 1e-6);

  Text& line = Write("a <quad index=1 size=40 width=1.5> b");
  UIRect &unnamed = Box({}, {}, line.object), &named = Box({}, {}, line.object);
  line.object->Add<TextAndGraphicsUtil>().tagObjects = {unnamed, named};
  bench.Step();
  Rect room = line.Lines().quads[1].box;
  EXPECT_EQ(named.object->LocalPosition(), Vec3(room.x, room.y));
  EXPECT_NEAR(named.object->LocalScale().x, 1, 1e-6);
  EXPECT_EQ(unnamed.object->LocalScale().x, 0);
  line.content = "<quad index=1 size=40> <quad index=0 size=50%>";
  bench.Step();
  EXPECT_EQ(named.object->LocalScale().x, 0);
}

}  // namespace
