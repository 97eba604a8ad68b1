// Fields from and to a parsed JSON document. Include it in source files only: it brings the whole JSON library.
#pragma once

#include <functional>
#include <nlohmann/json.hpp>
#include <string>

#include "engine/core/Json.h"

using Json = nlohmann::ordered_json;

// What a reader needs beside the document itself.
struct JsonContext {
  std::string file;
  ContentProblems* problems = nullptr;  // none: nobody asks
  // References and assets are texts in a document; who reads templates knows what they name. Without these they are
  // left as they are.
  std::function<void(const Json&, RefBits&, const FieldType&, const std::string& path)> reference;
  std::function<void(const Json&, AssetHold&, const FieldType&, const std::string& path)> asset;

  void Problem(const std::string& path, std::string found, std::string expected);
};

void ReadField(const Json& json, void* value, const FieldType& type, const std::string& path, JsonContext& context);
// All fields that the visit names, from an object's members; members that no field has are problems.
void ReadMembers(const Json& json, const std::function<void(FieldVisitor&)>& visit, const std::string& path,
                 JsonContext& context);
Json WriteField(void* value, const FieldType& type);
// Throws with the line where the text is broken. With a context, keys that stand twice in one object are problems.
Json ParseJson(std::string_view text, JsonContext* context = nullptr);
// "a text", "the number 3": for messages.
std::string Describe(const Json& json);
