#include "engine/text/Markup.h"

#include <algorithm>
#include <charconv>
#include <optional>

#include "engine/core/Utf8.h"

namespace {

struct NamedColor {
  std::string_view name;
  Color color;
};
constexpr NamedColor kColors[] = {
    {"white", {1, 1, 1, 1}},
    {"black", {0, 0, 0, 1}},
    {"red", {1, 0, 0, 1}},
    {"green", {0, 0.5f, 0, 1}},
    {"blue", {0, 0, 1, 1}},
    {"yellow", {1, 1, 0, 1}},
    {"orange", {1, 0.65f, 0, 1}},
    {"purple", {0.5f, 0, 0.5f, 1}},
    {"grey", {0.5f, 0.5f, 0.5f, 1}},
    {"lime", {0, 1, 0, 1}},
    {"cyan", {0, 1, 1, 1}},
    {"magenta", {1, 0, 1, 1}},
    {"brown", {0.65f, 0.16f, 0.16f, 1}},
};

std::string_view NameOf(std::string_view tag) {
  std::string_view inside = tag.substr(1, tag.size() - 2);
  return inside.substr(0, std::min(inside.size(), inside.find_first_of("= ")));
}

// The value of "name=value" inside a tag; empty when there is none.
std::string_view ValueOf(std::string_view tag, std::string_view name) {
  size_t at = tag.find(name);
  if (at == std::string_view::npos || at + name.size() >= tag.size() || tag[at + name.size()] != '=') return {};
  std::string_view value = tag.substr(at + name.size() + 1);
  value = value.substr(0, value.find_first_of(" >"));
  if (value.size() >= 2 && value.front() == '"' && value.back() == '"') value = value.substr(1, value.size() - 2);
  return value;
}

float NumberOf(std::string_view value, float otherwise) {
  float number = otherwise;
  std::from_chars(value.data(), value.data() + value.size(), number);
  return number;
}

bool ReadColor(std::string_view value, Color& color) {
  auto named = std::ranges::find(kColors, value, &NamedColor::name);
  if (named == std::end(kColors)) return color.ReadFieldText(value);
  color = named->color;
  return true;
}

// The style inside a tag; none when it is no tag that is known.
std::optional<Markup::Style> Open(std::string_view tag, const Markup::Style& around) {
  Markup::Style style = around;
  style.tag = tag;
  std::string_view name = NameOf(tag);
  if (name == "color") {
    if (!ReadColor(ValueOf(tag, name), style.color)) return {};
    style.colored = true;
  } else if (name == "size") {
    style.size = NumberOf(ValueOf(tag, name), 0);
    if (style.size <= 0) return {};
  } else if (name == "quad") {
    style.size = NumberOf(ValueOf(tag, "size"), around.size);
    style.quadWidth = NumberOf(ValueOf(tag, "width"), 1);
  } else if (tag == "<b>") {
    style.bold = true;
  } else if (tag == "<i>") {
    style.slanted = true;
  } else {
    return {};
  }
  return style;
}

bool IsEnd(std::string_view tag) { return tag == "</color>" || tag == "</size>" || tag == "</b>" || tag == "</i>"; }

}  // namespace

Markup Markup::Read(std::string_view content, bool hasTags) {
  Markup markup;
  markup.styles.emplace_back();
  markup.characters.reserve(content.size());
  int style = 0;
  for (size_t place = 0; place < content.size();) {
    int byte = static_cast<int>(place);
    size_t end = hasTags && content[place] == '<' ? content.find('>', place) : std::string_view::npos;
    if (end != std::string_view::npos) {
      std::string_view tag = content.substr(place, end + 1 - place);
      if (IsEnd(tag)) {
        // An end closes the nearest tag of its name, and with it what was left open inside.
        int open = style;
        while (open > 0 && NameOf(markup.styles[open].tag) != tag.substr(2, tag.size() - 3)) {
          open = markup.styles[open].around;
        }
        if (open > 0) style = markup.styles[open].around;
        place = end + 1;
        continue;
      }
      if (auto opened = Open(tag, markup.styles[style])) {
        opened->around = style;
        int inside = static_cast<int>(markup.styles.size());
        markup.styles.push_back(*opened);
        if (opened->quadWidth > 0) {
          markup.characters.push_back({kQuadCharacter, byte, inside});
        } else {
          style = inside;
        }
        place = end + 1;
        continue;
      }
    }
    markup.characters.push_back({NextCharacter(content, place), byte, style});
  }
  return markup;
}

std::string Markup::Write(const std::vector<Character>& order) const {
  auto way = [&](int style) {
    std::vector<int> tags;
    for (; style > 0; style = styles[style].around) tags.push_back(style);
    std::ranges::reverse(tags);
    return tags;
  };
  std::string text;
  std::vector<int> open;
  auto change = [&](const std::vector<int>& wanted) {
    size_t same = std::ranges::mismatch(open, wanted).in1 - open.begin();
    for (size_t i = open.size(); i > same; --i) {
      text += "</";
      text += NameOf(styles[open[i - 1]].tag);
      text += ">";
    }
    for (size_t i = same; i < wanted.size(); ++i) text += styles[wanted[i]].tag;
    open = wanted;
  };
  for (const Character& character : order) {
    if (character.code == kQuadCharacter && styles[character.style].quadWidth > 0) {
      change(way(styles[character.style].around));
      text += styles[character.style].tag;
    } else {
      change(way(character.style));
      AppendCharacter(text, character.code);
    }
  }
  change({});
  return text;
}
