// Records as JSON text: members in the order of their FIELDS, enumerations as numbers, floats in their shortest form.
// Reading: missing members keep what they have, unknown ones are ignored unless problems are asked for.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Fields.h"

// What is wrong in a content file: where, what was found, what was expected.
struct ContentProblem {
  std::string file, path, found, expected;
  std::string Text() const;
};
using ContentProblems = std::vector<ContentProblem>;
void LogProblems(const ContentProblems& problems);

std::string RecordToJson(void* record, const FieldType& type, bool pretty);
// False, with one problem and the record untouched, when the text is no JSON of this type at all.
bool RecordFromJson(std::string_view text, void* record, const FieldType& type, ContentProblems* problems);

template <class T>
std::string ToJson(const T& record, bool pretty = false) {
  return RecordToJson(const_cast<T*>(&record), TypeOf<T>(), pretty);
}
template <class T>
bool FromJson(std::string_view text, T& record, ContentProblems* problems = nullptr) {
  return RecordFromJson(text, &record, TypeOf<T>(), problems);
}
