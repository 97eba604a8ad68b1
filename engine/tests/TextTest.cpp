// Texts in the scripts that players read: lines, order, letters, and the tables of all languages.
#include "engine/text/Text.h"

#include <SDL_image.h>
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <set>

#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/assets/ContentCheck.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/objects/Object.h"
#include "engine/services/Device.h"
#include "engine/store/Files.h"
#include "engine/text/Language.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/RightToLeft.h"
#include "engine/text/TextEffect.h"
#include "engine/ui/Canvas.h"

namespace {

class Texts : public testing::Test {
 protected:
  Text& Make(double width, double height) {
    Text& text = Object::Create("Text")->Add<Text>();
    text.Rectangle().SetSize({width, height});
    return text;
  }
  TestBench bench;
};

// Moves each letter by its own height.
struct Raised : MeshModifier {
  void ModifyMesh(UIMesh& mesh) override {
    for (size_t i = 0; i < mesh.size(); i += 6) {
      double height = mesh[i].place.y - mesh[i + 2].place.y;
      for (size_t k = i; k < i + 6; ++k) mesh[k].place.y += height;
    }
  }
};

// The content as its lines stand, with a bar between them.
std::string LinesOf(const std::string& content, const TextLayout& layout) {
  std::string all;
  for (size_t i = 0; i < layout.lines.size(); ++i) {
    size_t start = layout.lines[i].start;
    size_t end = i + 1 < layout.lines.size() ? layout.lines[i + 1].start : content.size();
    std::string line = content.substr(start, end - start);
    while (!line.empty() && (line.back() == ' ' || line.back() == '\n')) line.pop_back();
    all += (i ? "|" : "") + line;
  }
  return all;
}

// A text in the order in which it is read, from what stands on the screen from right to left.
std::u32string Backwards(std::u32string shown) {
  std::ranges::reverse(shown);
  return shown;
}

}  // namespace

TEST_F(Texts, EachDrawnCharacterHasItsQuad) {
  std::string content = "a b\n<color=#FF000080>é</color><quad index=0 size=20 width=2><i>x</i> <3";
  TextStyle style;
  style.alignment = Alignment::UpperLeft;
  TextLayout layout = LayText(content, style, {100, 200, 500, 300});
  std::string shown;
  for (const TextQuad& quad : layout.quads) {
    size_t place = quad.character;
    AppendCharacter(shown, NextCharacter(content, place));
  }
  EXPECT_EQ(shown, "abé<x<3");
  EXPECT_TRUE(layout.quads[2].colored);
  EXPECT_FALSE(layout.quads[4].colored);
  EXPECT_NEAR(layout.quads[2].color.a, 0.5, 0.01);
  EXPECT_NEAR(layout.quads[3].box.width, 40, 0.01);
  EXPECT_EQ(layout.lines.size(), 2u);
  EXPECT_EQ(layout.lines[1].start, 21);  // behind the tag
  EXPECT_EQ(layout.lines[0].left, 100);
  EXPECT_EQ(layout.lines[0].top, 500);
  EXPECT_LT(layout.quads[0].box.Right(), layout.quads[1].box.x);
  EXPECT_GT(layout.quads[0].box.y, layout.quads[2].box.Top());
}

TEST_F(Texts, LettersAreDrawnWhereTheMeshHasThemWithTheirOutline) {
  Object* eye = Object::Create("Camera");
  eye->SetTag("MainCamera");
  Camera& camera = eye->Add<Camera>();
  camera.clears = true;
  camera.background = {0, 0, 1, 1};
  Object* canvas = Object::Create("Canvas");
  canvas->Add<Canvas>();
  bench.Step();
  Object* label = Object::Create("Label", canvas);
  Text& text = label->Add<Text>();
  text.Rectangle().SetSize({900, 400});
  text.content = "I";
  text.fontSize = 300;
  Outline& outline = label->Add<Outline>();
  outline.color = {1, 0, 0, 1};
  outline.width = 20;
  label->Add<Raised>();
  bench.Step();

  ASSERT_EQ(text.Mesh().size(), 6u);
  const Rect& box = text.Lines().quads[0].box;
  Vec2 middle = box.Center() + Vec2{0, box.height};
  std::string path = Files::In(Files::Folder::Data, "letters.png");
  ASSERT_TRUE(Drawing::SavePicture(path));
  SDL_Surface* loaded = IMG_Load(path.c_str());
  ASSERT_TRUE(loaded);
  SDL_Surface* picture = SDL_ConvertSurfaceFormat(loaded, SDL_PIXELFORMAT_RGBA32, 0);
  SDL_FreeSurface(loaded);
  auto colorAt = [&](Vec2 place) {
    const auto* pixel = static_cast<const uint8_t*>(picture->pixels) +
                        static_cast<int>(960 - place.y) * picture->pitch + static_cast<int>(540 + place.x) * 4;
    return Color{pixel[0] / 255.f, pixel[1] / 255.f, pixel[2] / 255.f, 1}.FieldText();
  };
  EXPECT_EQ(colorAt(middle), "#ffffff");
  EXPECT_EQ(colorAt(middle + Vec2{box.width / 2 + 10, 0}), "#ff0000");
  EXPECT_EQ(colorAt(middle + Vec2{box.width / 2 + 30, 0}), "#0000ff");
  EXPECT_EQ(colorAt(middle - Vec2{0, box.height + 30}), "#0000ff");
  SDL_FreeSurface(picture);

  // A picture is as sharp at once as it will be when the text holds still.
  label->SetLocalScale(1.1);
  bench.Step();
  ASSERT_TRUE(Drawing::SavePicture(path));
  auto first = Files::Read(path);
  ASSERT_TRUE(Drawing::SavePicture(path));
  EXPECT_TRUE(first == Files::Read(path));
}

TEST_F(Texts, LinesBreakByTheCustomsOfTheirScript) {
  struct Case {
    std::string text, first;  // as much as the room is wide
    std::string lines;
  } cases[] = {
      {"Pop the bubbles, now", "Pop the bubb", "Pop the|bubbles, now"},
      {"C'est gratuit ici !", "C'est gratuit ici", "C'est gratuit|ici !"},
      {"Elle est pleine ! Ses pièces", "Elle est pleine ! Ses", "Elle est pleine !|Ses pièces"},
      {"Zagraj w turnieju", "Zagraj w tur", "Zagraj|w turnieju"},
      {"Zagraj w turnieju teraz", "turnieju teraz", "Zagraj w|turnieju teraz"},  // else it would take a third line
      {"Откроется на уровне", "Откроется на ", "Откроется|на уровне"},
      {"w turnieju", "turnieju", "w|turnieju"},  // else the word would be cut
      {"Сегодня приз — мяч", "Сегодня приз", "Сегодня|приз — мяч"},
      {"Победа — это", "Победа ", "Победа|— это"},  // alone, the dash would take a line
      {"a  b\n\nc", "wide enough", "a  b||c"},
      {"Donaudampfschiff", "Donaudamp", "Donaudamp|fschiff"},
      {"魔法の球を、満たそう", "魔法の球を", "魔法の|球を、|満たそう"},  // no line begins with a comma
      {"收集羽毛赢取大奖", "收集羽毛赢", "收集羽毛|赢取大奖"},
      {"발사 방울을 바꾸세요", "발사 방울을 바", "발사 방울을|바꾸세요"},
      {"แตะวงแหวนเพื่อสลับฟอง", "แตะวงแหวนเพื่", "แตะวงแหวน|เพื่อสลับฟอง"},  // words without spaces
      {"สะสมเหรียญในกระปุก", "สะสมเหรียญใน", "สะสมเหรียญ|ในกระปุก"},
      {"ภารกิจรออยู่ สะสมขนนก", "ภารกิจรออยู่ สะสม", "ภารกิจรออยู่|สะสมขนนก"},  // spaces part phrases
      {"ยิงฟองแตก 300 ลูก", "ยิงฟองแตก 300", "ยิงฟองแตก|300 ลูก"},
  };
  TextStyle style;
  style.alignment = Alignment::UpperLeft;
  for (const Case& one : cases) {
    double width = MeasureText(one.first, style).x + 0.1;
    TextLayout layout = LayText(one.text, style, {0, 0, width, 500});
    EXPECT_EQ(LinesOf(one.text, layout), one.lines);
    EXPECT_LE(layout.size.x, width);
  }
  // In the middle of something, lines are about equally long.
  std::string text = "Pop all the bubbles now";
  double width = MeasureText("Pop all the bubbles", style).x + 0.1;
  EXPECT_EQ(LinesOf(text, LayText(text, style, {0, 0, width, 500})), "Pop all the bubbles|now");
  style.alignment = Alignment::MiddleCenter;
  EXPECT_EQ(LinesOf(text, LayText(text, style, {0, 0, width, 500})), "Pop all the|bubbles now");
}

TEST_F(Texts, LongTextsBecomeSmallerUntilTheyFit) {
  TextStyle style;
  style.fontSize = 80;
  style.bestFit = true;
  EXPECT_EQ(LayText("OK", style, {0, 0, 400, 120}).fontSize, 80);
  TextLayout layout = LayText("Start the level with Rune Bubble", style, {0, 0, 400, 120});
  EXPECT_LT(layout.fontSize, 80);
  EXPECT_GT(layout.fontSize, 30);
  EXPECT_LE(layout.size.y, 120.5);
  EXPECT_EQ(LayText(std::string(900, 'x'), style, {0, 0, 400, 120}).fontSize, style.minSize);
}

TEST_F(Texts, MarksPushTightLinesApart) {
  TextStyle style;
  style.lineSpacing = 0.82f;  // of titles
  for (std::string text : {"QUEST\nLOG", "CHẶNG LEO\nKẾT THÚC", "РОЖДЕСТВЕНСКАЯ\nЁЛКА"}) {
    TextLayout layout = LayText(text, style, {0, 0, 900, 200});
    double low = 200, high = 0;  // where the upper line's letters end, and the lower one's begin
    for (const TextQuad& quad : layout.quads) {
      quad.line == 0 ? low = std::min(low, quad.box.y) : high = std::max(high, quad.box.Top());
    }
    EXPECT_GT(low, high) << text;
    const TextLine &upper = layout.lines[0], &lower = layout.lines[1];
    EXPECT_NEAR(upper.top + lower.top - lower.height, 200, 0.01) << text;  // still in the middle
    if (text.starts_with("QUEST")) EXPECT_NEAR(upper.top - lower.top, upper.height * style.lineSpacing, 0.01);
  }
}

TEST_F(Texts, CapitalsOfAllAlphabetsThatHaveThem) {
  std::u32string capitals;
  for (char32_t letter : std::u32string(U"azéß÷ÿżžŽłŁőưệяёєїґ中ا")) capitals += Capital(letter);
  EXPECT_EQ(ToUtf8(capitals), "AZÉß÷ŸŻŽŽŁŁŐƯỆЯЁЄЇҐ中ا");
  TextStyle plain, style;
  style.capitals = true;
  EXPECT_EQ(MeasureText("<size=90>How</size> to", style), MeasureText("<size=90>HOW</size> TO", plain));
  EXPECT_EQ(MeasureText("Wie heißt du?", style), MeasureText("WIE HEISST DU?", plain));
}

TEST_F(Texts, HindiIsShapedAndThaiMarksStack) {
  TextStyle style;
  // The vowel sign is written after its consonant and drawn before it.
  TextLayout hindi = LayText("कि", style, {0, 0, 500, 100});
  ASSERT_EQ(hindi.quads.size(), 2u);
  EXPECT_EQ(hindi.quads[1].character, 0);
  EXPECT_LT(hindi.quads[0].origin.x, hindi.quads[1].origin.x);
  EXPECT_GT(LayText("क्षत्रिय", style, {0, 0, 500, 100}).quads.size(), 2u);

  auto overlap = [&] {
    TextLayout thai = LayText("ที่", style, {0, 0, 500, 100});
    EXPECT_EQ(thai.quads.size(), 3u);
    return thai.quads[1].box.Top() - thai.quads[2].box.y;
  };
  double stacked = overlap();
  style.stacksMarks = false;
  EXPECT_GT(overlap(), stacked + 5);
}

TEST_F(Texts, RightToLeftTextsStandInTheOrderOfTheScreen) {
  // Joined letters, one for lam and alef; numbers and Latin words keep their direction, brackets turn.
  EXPECT_EQ(Backwards(ToCharacters(ToScreenOrder("سلام"))), U"\uFEB3\uFEFC\uFEE1");
  EXPECT_EQ(ToScreenOrder("שלב 12 (OK)"), "(OK) 12 בלש");
  EXPECT_EQ(ToScreenOrder("Level 12"), "Level 12");
  EXPECT_EQ(ToScreenOrder("שלב {[LEVEL_NUM]}"), "{[LEVEL_NUM]} בלש");
  EXPECT_EQ(ToScreenOrder("שלב "), "בלש") << "without a number it stands in the middle, too";
  EXPECT_EQ(ToScreenOrder("אב <color=red>גד</color>\nה"), "<color=red>דג</color> בא\nה");

  // The first words stand on the first line.
  TextStyle style;
  style.alignment = Alignment::UpperRight;
  std::string written = "אבגד הוזח טיכל מנסע";
  double width = MeasureText("אבגד הוזח ט", style).x;
  EXPECT_EQ(ToScreenOrder(written, style, {0, 0, width, 100}), "חזוה דגבא\nעסנמ לכיט");
}

TEST_F(Texts, AnArabicVowelMarkStandsAboveItsOwnLetter) {
  TextLayout word = LayText(ToScreenOrder("فجّر"), {}, {0, 0, 500, 100});
  ASSERT_EQ(word.quads.size(), 4u);
  const Rect &letter = word.quads[1].box, &mark = word.quads[2].box;
  EXPECT_NEAR(mark.Center().x, letter.Center().x, 1);
  EXPECT_GT(mark.y, letter.Top());
}

TEST_F(Texts, TermsAreShownInThePlayersLanguage) {
  Device::Pretend().language = "German";
  bench.Restart("Null");
  Object* panel = Object::Create("Panel");
  Object* label = Object::Create("Label", panel);
  Text& text = label->Add<Text>();
  text.Rectangle().SetSize({900, 200});
  LocalizedText& localized = label->Add<LocalizedText>();
  localized.SetTerm("CANCEL");
  EXPECT_EQ(text.content, "ABBRECHEN");
  localized.SetTerm("A whole sentence as a term!");
  EXPECT_EQ(text.content, "A whole sentence as a term!");

  panel->Add<TextParameters>().Set("LEVEL_NUM", "7");
  localized.SetTerm("LEVEL");
  EXPECT_EQ(text.content, "LEVEL 7");
  localized.SetParameter("LEVEL_NUM", "8");
  EXPECT_EQ(text.content, "LEVEL 8");
  localized.SetParameter("LEVEL_NUM", "9", false);
  EXPECT_EQ(text.content, "LEVEL 8");
  EXPECT_FALSE(Localization::SetCurrent("Klingon"));
  EXPECT_TRUE(Localization::SetCurrent("Polish"));
  EXPECT_EQ(text.content, "POZIOM 9");
  EXPECT_FALSE(Localization::IsRightToLeft());

  Asset<Font> own = text.font, other(std::make_shared<Font>());
  localized.SetTerm("OK", "NewUIFont");
  EXPECT_EQ(text.font, own);
  Localization::ReplaceFont("NewUIFont", other);
  EXPECT_EQ(text.font, other);
  Localization::ReplaceFont("NewUIFont", nullptr);
  EXPECT_EQ(text.font, own);

  // In Arabic a narrower label breaks its lines anew, from the first word on.
  Localization::SetCurrent("Arabic");
  localized.SetTerm("Collect more stars to open the chest!");
  std::string wide = text.content;
  EXPECT_EQ(wide.find('\n'), std::string::npos);
  text.Rectangle().SetSize({300, 200});
  bench.Step();
  EXPECT_TRUE(text.content.substr(0, text.content.find('\n')).ends_with(ToScreenOrder("اجمع"))) << text.content;
  EXPECT_EQ(text.PreferredWidth(), MeasureText(wide, text).x);
  EXPECT_GT(text.PreferredHeight(), MeasureText(wide, text).y * 1.5);
  text.content = "1/2";
  text.Rectangle().SetSize({500, 200});
  bench.Step();
  EXPECT_EQ(text.content, "1/2");

  bench.Restart("Null");
  EXPECT_EQ(Localization::Current(), "Arabic");
  EXPECT_EQ(bench.TakeErrors(), "");
}

TEST_F(Texts, APreferredSizeFollowsEachChangeAtOnce) {
  Text& text = Make(400, 100);
  const std::function<void()> changes[] = {[&] { text.content = "Three little words"; },
                                           [&] { text.fontSize *= 2; },
                                           [&] { text.Rectangle().SetSize({60, 100}); },
                                           [&] { text.wraps = !text.wraps; }};
  for (const auto& change : changes) {
    change();
    for (int frames : {0, 1}) {
      bench.Step(frames);
      double width = text.wraps ? text.Rectangle().Width() : kNoLimit;
      EXPECT_EQ(text.PreferredWidth(), MeasureText(text.content, text).x);
      EXPECT_EQ(text.PreferredHeight(), MeasureText(text.content, text, width).y);
    }
  }
}

TEST_F(Texts, EveryLanguageCanBeRead) {
  for (const std::string& language : Localization::Languages()) {
    ASSERT_TRUE(Localization::SetCurrent(language));
    auto table = Assets::LoadRecord<TermTable>("Localization/" + language);
    ASSERT_TRUE(table) << language;
    EXPECT_GT(table->value.texts.size(), 30u) << language;
    for (const auto& [term, text] : table->value.texts) {
      std::string shown = Localization::Translate(term);
      for (const TextQuad& quad : LayText(shown, {}, {0, 0, 900, 900}).quads) {
        EXPECT_NE(quad.glyph, 0u) << language << ": no font has a character of " << text << " at " << quad.character;
      }
    }
  }
}

TEST_F(Texts, TheCheckFindsSlipsInTerms) {
  Assets::Put("Terms/Slips.Terms.json", R"({"terms": {
    "OK": {"English": "Okay"},
    "Twin": {"English": "One"}, "Twin": {"English": "Two"},
    "Apples": {"English": "{[COUNT]} apples", "German": "{[ZAHL]} Äpfel", "Elvish": "{[COUNT]}"},
    "Gaps": {"English": "Pear", "Spanish": "", "Portuguese": "Pera"},
    "Foreign": {"German": "Fremd"}}})");
  Assets::Put("Sign.json", R"({"Text": {}, "LocalizedText": {"term": "No such term"}})");
  std::string found;
  for (const ContentProblem& problem : ContentCheck::Run()) found += problem.Text() + "\n";
  for (const char* slip : {"Common.Terms.json", "Twin", "Apples/German", "Elvish", "Foreign", "No such term",
                           "Gaps: found no text in Spanish, Italian"})
    EXPECT_NE(found.find(slip), std::string::npos) << slip << " is not in\n" << found;
}
