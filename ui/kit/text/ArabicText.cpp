#include "ui/kit/text/ArabicText.h"

#include <algorithm>

#include "engine/text/Markup.h"
#include "engine/text/Text.h"
#include "engine/ui/InputField.h"

namespace {

using Characters = std::vector<Markup::Character>;

// Without blanks at its ends.
Characters WordsReversed(Characters::const_iterator begin, Characters::const_iterator end) {
  auto isSpace = [](const Markup::Character& character) { return character.code == ' '; };
  begin = std::find_if_not(begin, end, isSpace);
  while (end != begin && isSpace(end[-1])) --end;
  Characters turned(std::make_reverse_iterator(end), std::make_reverse_iterator(begin));
  for (auto word = turned.begin(); word != turned.end();) {
    auto space = std::find_if(word, turned.end(), isSpace);
    std::reverse(word, space);
    word = std::find_if_not(space, turned.end(), isSpace);
  }
  return turned;
}

// Each character carries its tags along, so a pair that a break parts is closed and opened again.
void AddLines(Characters& shown, const Markup& markup, const Characters& paragraph, const TextStyle& style,
              const Rect& room) {
  Characters reading = WordsReversed(paragraph.begin(), paragraph.end());
  std::string written = markup.Write(reading);
  Characters laid = Markup::Read(written, style.hasTags).characters;
  auto at = [&](const TextLine& line) {
    return reading.cbegin() + (std::ranges::lower_bound(laid, line.start, {}, &Markup::Character::byte) - laid.begin());
  };
  std::vector<TextLine> lines = LayText(written, style, room).lines;
  for (size_t i = 0; i < lines.size(); ++i) {
    Characters line = WordsReversed(at(lines[i]), i + 1 < lines.size() ? at(lines[i + 1]) : reading.cend());
    shown.insert(shown.end(), line.begin(), line.end());
    shown.push_back({'\n', 0, 0});
  }
}

std::string Reflow(const std::string& stored, TextStyle style, const Rect& room) {
  style.cutsOff = false;
  Markup markup = Markup::Read(stored, style.hasTags);
  Characters shown, paragraph;
  for (const Markup::Character& character : markup.characters) {
    if (character.code == '\n') {
      AddLines(shown, markup, std::exchange(paragraph, {}), style, room);
    } else if (character.code != '\r') {
      paragraph.push_back(character);
    }
  }
  AddLines(shown, markup, paragraph, style, room);
  while (!shown.empty() && shown.back().code == '\n') shown.pop_back();
  return markup.Write(shown);
}

}  // namespace

void ArabicText::FixTextForUI() {
  auto* txt = object->Get<::Text>();
  if (!txt) return;
  OldText = Text;
  txt->SetWriter([stored = Text](const TextStyle& style, const Rect& room) { return Reflow(stored, style, room); });
}

void ArabicText::Frame() {
  if (RefrenceInput) Text = RefrenceInput->content;
  if (OldText != Text) FixTextForUI();
}
