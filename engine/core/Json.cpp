/*
 * Moves values between parsed JSON and fields in memory, steered by a FieldType, which gives the
 * kind of a value and the calls that reach it through a void pointer. ReadField and WriteField
 * switch on that kind and call themselves for elements; records go through a FieldVisitor that
 * finds or adds the member of each field it is shown. Reading hands one JsonContext down, where
 * misfits are reported with their path while reading goes on. RecordFromJson parses the whole text
 * before it touches the record.
 */
#include "engine/core/Json.h"

#include <charconv>
#include <set>

#include "engine/core/JsonFields.h"
#include "engine/core/Log.h"
#include "engine/core/Str.h"
#include "engine/core/Utf8.h"

std::string ContentProblem::Text() const {
  return Str(file, file.empty() ? "" : ": ", path, path.empty() ? "" : ": ", "found ", found, ", expected ", expected);
}

void LogProblems(const ContentProblems& problems) {
  for (const ContentProblem& problem : problems) LogError(problem.Text());
}

void JsonContext::Problem(const std::string& path, std::string found, std::string expected) {
  if (problems) problems->push_back({file, path, std::move(found), std::move(expected)});
}

std::string Describe(const Json& json) {
  // Counts characters, not bytes, so that a cut never splits a UTF-8 sequence. Up to 40 stay
  // whole; 41 become the first 37 and three dots, 40 again.
  std::u32string text = ToCharacters(json.dump());
  return text.size() > 40 ? ToUtf8(text.substr(0, 37)) + "..." : ToUtf8(text);
}

namespace {

// Follows the parser, which would silently take the last of two equal keys.
class KeyWatch {
 public:
  explicit KeyWatch(JsonContext& context) : context_(&context) {}

  // Called by the parser at each start, key, value and end, so around_ is the stack of objects and
  // lists still open. Returning true keeps what was parsed.
  bool operator()(int, Json::parse_event_t event, Json& parsed) {
    using Event = Json::parse_event_t;
    if (event == Event::object_start || event == Event::array_start) {
      around_.emplace_back();
    } else if (event == Event::key) {
      Level& level = around_.back();
      level.key = parsed.get<std::string>();
      if (!level.keys.insert(level.key).second)
        context_->Problem(Path(), Str("the key ", parsed.dump(), " twice"), "it once in each object");
    } else {
      // An end closes its own level; a plain value has none. Either way one item of the level
      // around it is finished, so in a list done is the index of the next item. After the
      // outermost end no level is left to count in.
      if (event != Event::value) around_.pop_back();
      if (!around_.empty()) ++around_.back().done;
    }
    return true;
  }

 private:
  struct Level {
    std::set<std::string> keys;  // a list has none
    std::string key;
    int done = 0;
  };

  // Of the innermost object.
  std::string Path() const {
    std::string path;
    // Leaves out the last level, whose key is the one just read. For the second b in {"a": [{},
    // {"b": 1, "b": 2}]} this gives a, then [1] as one item is done: a[1]. An enclosing object has
    // had a key by now, so empty keys mean a list.
    for (size_t i = 0; i + 1 < around_.size(); ++i) {
      const Level& level = around_[i];
      path += level.keys.empty() ? Str("[", level.done, "]") : Str(i ? "." : "", level.key);
    }
    return path;
  }

  JsonContext* context_;
  std::vector<Level> around_;
};

}  // namespace

Json ParseJson(std::string_view text, JsonContext* context) {
  Json::parser_callback_t callback;
  if (context) callback = KeyWatch(*context);
  return Json::parse(text.begin(), text.end(), callback, true, /*ignore_comments=*/true);
}

namespace {

// Reads one member after the other as the visit names them.
struct MemberReader : FieldVisitor {
  const Json& json;
  const std::string& path;
  JsonContext& context;
  // Views into the document's own keys, so the document must outlive the reader and stay
  // unchanged.
  std::set<std::string_view> known;

  MemberReader(const Json& json, const std::string& path, JsonContext& context)
      : json(json), path(path), context(context) {}
  void Field(const char* name, void* value, const FieldType& type) override {
    auto member = json.find(name);
    if (member == json.end()) return;
    known.insert(member.key());
    ReadField(*member, value, type, path.empty() ? name : Str(path, ".", name), context);
  }
};

struct MemberWriter : FieldVisitor {
  // An object from the start, so that a record without fields is written {} and not null, which
  // ReadField would refuse.
  Json json = Json::object();
  void Field(const char* name, void* value, const FieldType& type) override { json[name] = WriteField(value, type); }
};

// A whole number that the field can hold, also one written with a point.
bool ReadInt(const Json& json, void* value, const FieldType& type) {
  if (!json.is_number()) return false;
  double real = json.get<double>();
  // 3.0 passes, 3.5 does not. The bound stays below 2 to the 63rd, about 9.22e18, from where the
  // cast to int64_t has no defined result.
  if (json.is_number_float() && (real != std::trunc(real) || std::abs(real) > 9e18)) return false;
  int64_t before = type.getInt(value), number = json.get<int64_t>();
  // The field itself tells whether the number fits: it is stored and read back. If 300 came back
  // as 44, the old value would return and the number be refused.
  type.setInt(value, number);
  if (type.getInt(value) == number) return true;
  type.setInt(value, before);
  return false;
}

// What the game ships knows its names: there a number without one is a slip.
bool ReadEnum(const Json& json, void* value, const FieldType& type, bool isShipped) {
  // An unnamed number is refused only when isShipped is set and the type has names. ReadField sets
  // isShipped when the context has an asset hook.
  if (json.is_number_integer())
    return (!isShipped || !type.names || type.names()->byValue.contains(json.get<int>())) && ReadInt(json, value, type);
  if (!json.is_string() || !type.names) return false;
  auto named = type.names()->byName.find(json.get_ref<const std::string&>());
  if (named == type.names()->byName.end()) return false;
  return type.setInt(value, named->second), true;
}

bool ReadNumbers(const Json& json, void* value, int count) {
  if (!json.is_array() || json.size() > static_cast<size_t>(count)) return false;
  // All entries are checked before the first is stored, so a bad list changes nothing. A shorter
  // list sets only the first numbers: [1, 2] for three keeps the third.
  for (const Json& number : json) {
    if (!number.is_number()) return false;
  }
  for (size_t i = 0; i < json.size(); ++i) static_cast<double*>(value)[i] = json[i].get<double>();
  return true;
}

// A float's own shortest digits, so that 0.1f is written 0.1.
double Shortest(double number, int bits) {
  if (bits == 64) return number;
  char text[32];
  // 0.1f widened to double would print as 0.10000000149011612. Its shortest float text is 0.1, and
  // that read as a double prints the same.
  char* end = std::to_chars(text, text + sizeof text, static_cast<float>(number)).ptr;
  std::from_chars(text, end, number);
  return number;
}

}  // namespace

void ReadMembers(const Json& json, const std::function<void(FieldVisitor&)>& visit, const std::string& path,
                 JsonContext& context) {
  MemberReader reader(json, path, context);
  visit(reader);
  if (!context.problems) return;
  for (auto member = json.begin(); member != json.end(); ++member) {
    if (!reader.known.contains(member.key())) {
      context.Problem(path, Str("the key \"", member.key(), "\""), "a field that exists");
    }
  }
}

void ReadField(const Json& json, void* value, const FieldType& type, const std::string& path, JsonContext& context) {
  bool fits = true;
  std::string expected(type.name);
  switch (type.kind) {
    case FieldKind::Bool:
      fits = json.is_boolean();
      if (fits) type.setInt(value, json.get<bool>());
      break;
    case FieldKind::Int:
      fits = ReadInt(json, value, type);
      break;
    case FieldKind::Enum:
      fits = ReadEnum(json, value, type, static_cast<bool>(context.asset));
      break;
    case FieldKind::Float:
      fits = json.is_number();
      if (fits) type.setNumber(value, json.get<double>());
      break;
    case FieldKind::Text:
    case FieldKind::Coded:
      fits = json.is_string() && type.setText(value, json.get<std::string>());
      break;
    case FieldKind::Numbers:
      fits = ReadNumbers(json, value, type.numbers);
      expected = Str("up to ", type.numbers, " numbers in a list");
      break;
    case FieldKind::Record:
      fits = json.is_object();
      if (fits)
        ReadMembers(
            json, [&](FieldVisitor& visitor) { type.visit(value, visitor); }, path, context);
      break;
    case FieldKind::List:
      fits = json.is_array();
      if (!fits) break;
      // Only a real list empties the old one. Each item gets its entry before it is read, so one
      // that does not fit is reported as, say, items[2] and still has its entry.
      type.clear(value);
      for (size_t i = 0; i < json.size(); ++i) {
        ReadField(json[i], type.add(value), type.element(), Str(path, "[", i, "]"), context);
      }
      break;
    case FieldKind::Map:
      fits = json.is_object();
      if (!fits) break;
      type.clear(value);
      for (auto member = json.begin(); member != json.end(); ++member) {
        if (void* entry = type.atKey(value, member.key())) {
          ReadField(*member, entry, type.element(), Str(path, ".", member.key()), context);
        } else {
          context.Problem(path, Str("the key \"", member.key(), "\""), "a key of the map's kind");
        }
      }
      break;
    case FieldKind::Optional:
      type.clear(value);
      if (!json.is_null()) ReadField(json, type.add(value), type.element(), path, context);
      break;
    case FieldKind::Reference:
      if (context.reference) context.reference(json, AsReference(value), type, path);
      break;
    case FieldKind::Asset:
      if (context.asset) context.asset(json, AsAsset(value), type, path);
      break;
  }
  if (!fits) context.Problem(path, Describe(json), expected);
}

Json WriteField(void* value, const FieldType& type) {
  switch (type.kind) {
    case FieldKind::Bool:
      return type.getInt(value) != 0;
    case FieldKind::Int:
    case FieldKind::Enum:
      return type.getInt(value);
    case FieldKind::Float:
      return Shortest(type.getNumber(value), type.bits);
    case FieldKind::Text:
    case FieldKind::Coded:
      return type.getText(value);
    case FieldKind::Numbers: {
      Json list = Json::array();
      for (int i = 0; i < type.numbers; ++i) list.push_back(static_cast<double*>(value)[i]);
      return list;
    }
    case FieldKind::Record: {
      MemberWriter writer;
      type.visit(value, writer);
      // A member of a local is not moved by itself on return; without std::move the whole tree
      // would be copied.
      return std::move(writer.json);
    }
    case FieldKind::List: {
      Json list = Json::array();
      for (size_t i = 0, n = type.count(value); i < n; ++i)
        list.push_back(WriteField(type.at(value, i), type.element()));
      return list;
    }
    case FieldKind::Map: {
      Json map = Json::object();
      type.each(value, [&](const std::string& key, void* entry) { map[key] = WriteField(entry, type.element()); });
      return map;
    }
    case FieldKind::Optional:
      return type.count(value) ? WriteField(type.at(value, 0), type.element()) : Json();
    case FieldKind::Reference:
      // RecordFromJson sets no reference hook, so reading this null back leaves the field as it
      // is.
      return nullptr;
    case FieldKind::Asset:
      return AsAsset(value).data ? Json(AsAsset(value).data->origin) : Json();
  }
  return nullptr;
}

std::string RecordToJson(void* record, const FieldType& type, bool pretty) {
  // Broken UTF-8 becomes replacement characters, where the default handler would throw. An indent
  // of -1 puts everything on one line.
  return WriteField(record, type).dump(pretty ? 4 : -1, ' ', false, Json::error_handler_t::replace);
}

bool RecordFromJson(std::string_view text, void* record, const FieldType& type, ContentProblems* problems) {
  JsonContext context;
  context.problems = problems;
  try {
    Json json = ParseJson(text, problems ? &context : nullptr);
    // Speaks for the outermost value only: members that do not fit become problems, and the result
    // stays true.
    bool fits = type.kind == FieldKind::List ? json.is_array() : json.is_object();
    if (fits) {
      ReadField(json, record, type, "", context);
    } else {
      context.Problem("", Describe(json), std::string(type.name));
    }
    return fits;
  } catch (const std::exception& error) {
    context.Problem("", error.what(), "JSON");
    return false;
  }
}
