#include "foundation/data/DataSet.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>
#include <utility>

#include "engine/core/Utf8.h"

namespace {

constexpr std::string_view kSpaces = " \t\r\n";
constexpr int kDeepest = 32;
constexpr uint32_t kLastCharacter = 0x10ffff;

struct Element {
  std::string name, text;
  DataSet::Row attributes;
  std::vector<Element> children;
};

void Expect(bool good) {
  if (!good) throw std::invalid_argument("no XML");
}

// What stands for "&name;".
std::string Entity(std::string_view name) {
  static const std::map<std::string_view, std::string> named{
      {"lt", "<"}, {"gt", ">"}, {"amp", "&"}, {"quot", "\""}, {"apos", "'"}};
  if (auto found = named.find(name); found != named.end()) return found->second;
  Expect(name.starts_with('#'));
  bool isHex = name.starts_with("#x");
  uint32_t code = 0;
  auto read = std::from_chars(name.begin() + (isHex ? 2 : 1), name.end(), code, isHex ? 16 : 10);
  Expect(read.ptr == name.end() && code > 0 && code <= kLastCharacter);
  return ToUtf8(std::u32string(1, code));
}

class XmlReader {
 public:
  explicit XmlReader(std::string_view text) : rest_(text) {}

  Element Document() {
    Take("\ufeff");
    while (SkipSpaces(), SkipRemark()) {
    }
    Element root = ReadElement(0);
    while (SkipSpaces(), SkipRemark()) {
    }
    Expect(rest_.empty());
    return root;
  }

 private:
  bool Take(std::string_view start) {
    if (!rest_.starts_with(start)) return false;
    rest_.remove_prefix(start.size());
    return true;
  }
  std::string_view TakeFirst(size_t length) {
    Expect(length != rest_.npos);
    return std::exchange(rest_, rest_.substr(length)).substr(0, length);
  }
  std::string_view TakeThrough(std::string_view end) {
    std::string_view before = TakeFirst(rest_.find(end));
    Take(end);
    return before;
  }
  void SkipSpaces() { TakeFirst(std::min(rest_.size(), rest_.find_first_not_of(kSpaces))); }
  bool SkipRemark() {
    std::string_view end = Take("<?") ? "?>" : Take("<!--") ? "-->" : "";
    TakeThrough(end);
    return !end.empty();
  }
  std::string ReadName() {
    std::string name(TakeFirst(rest_.find_first_of(" \t\r\n=/<>!")));
    Expect(!name.empty());
    SkipSpaces();
    return name;
  }
  // Up to that character, which stays.
  std::string ReadText(char end) {
    const char stops[] = {'&', end, 0};
    std::string text;
    while (text += TakeFirst(rest_.find_first_of(stops)), Take("&")) text += Entity(TakeThrough(";"));
    return text;
  }
  void ReadAttribute(Element& element) {
    std::string name = ReadName();
    Expect(Take("="));
    SkipSpaces();
    std::string_view quote = rest_.substr(0, 1);
    Expect(Take("\"") || Take("'"));
    element.attributes[name] = ReadText(quote[0]);
    Take(quote);
    SkipSpaces();
  }
  Element ReadElement(int depth) {
    Expect(depth < kDeepest && Take("<"));
    Element element;
    element.name = ReadName();
    while (!Take(">")) {
      if (Take("/>")) return element;
      ReadAttribute(element);
    }
    while (element.text += ReadText('<'), !Take("</")) {
      if (Take("<![CDATA[")) {
        element.text += TakeThrough("]]>");
      } else if (!SkipRemark()) {
        element.children.push_back(ReadElement(depth + 1));
      }
    }
    Expect(ReadName() == element.name && Take(">"));
    return element;
  }

  std::string_view rest_;
};

}  // namespace

std::optional<DataSet> DataSet::FromXml(std::string_view text) {
  try {
    Element root = XmlReader(text).Document();
    DataSet set{root.name, {}};
    for (Element& row : root.children) {
      if (row.name.ends_with(":schema")) continue;
      for (Element& column : row.children) row.attributes[column.name] = column.text;
      set.tables[row.name].push_back(std::move(row.attributes));
    }
    return set;
  } catch (const std::invalid_argument&) {
    return std::nullopt;
  }
}
