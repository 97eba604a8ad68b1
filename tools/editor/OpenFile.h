// Chooses the folder of the levels: typed into its field, or found by walking through the folders.
#pragma once

#include <filesystem>

#include "engine/objects/Object.h"

class InputField;
class Text;

class OpenFile : public Component {
 public:
  Ref<InputField> inputField;
  Ref<Object> browser, folders;
  Ref<Text> place, status;
  FIELDS(OpenFile, inputField, browser, folders, place, status)
  METHODS(OpenFile, OpenWinFile, Up, Confirm, Choose)

  void ShowFolder();
  void OpenWinFile();
  void Up() { Browse(shown_.parent_path()); }
  void Confirm();
  void Choose(const std::string& path);

 private:
  void Browse(std::filesystem::path folder);

  std::filesystem::path shown_;
};
