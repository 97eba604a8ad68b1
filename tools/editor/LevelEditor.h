// The editor's scene: opens one level at a time by its number, saves it and tries it out. The number and the draft
// change together or not at all, so that a save never puts one level's board over another's.
#pragma once

#include <string>

#include "engine/objects/Object.h"
#include "tools/editor/LevelDraft.h"

class CreateLevel;
class EditorScrollView;
class InputField;
class LevelHeader;
class LevelPalette;
class OpenFile;
class Text;

class LevelEditor : public Component {
 public:
  Ref<InputField> inputField;  // of the level's number
  Ref<Object> editorObject;
  Ref<CreateLevel> createLevel;
  Ref<LevelHeader> header;
  Ref<LevelPalette> palette;
  Ref<EditorScrollView> grid;
  Ref<OpenFile> openFile;
  Ref<Text> status;
  bool autoSave = false;  // a new colour order is saved at once
  FIELDS(LevelEditor, inputField, editorObject, createLevel, header, palette, grid, openFile, status, autoSave)
  METHODS(LevelEditor, LevelChanged, LeftClick, RightClick, AddLevel, Reload, SaveLevel, TestLevel, ClearLevel,
          ClearSummaries, GiveResources, ShowEditor, ShowGenerator, Leave)

  int levelNumber = 0;  // 0 while none could be opened
  LevelDraft draft;

  bool LoadDataFromLocal(int currentLevel);
  void LevelChanged(const std::string& text);
  void LeftClick();
  void RightClick() { LoadDataFromLocal(levelNumber + 1); }
  void Reload();
  int GetLastLevel() const;  // of the run that the open one is in
  void AddLevel();
  void ClearLevel();
  bool SaveLevel(bool force);
  void TestLevel();

  void ClearSummaries();
  void GiveResources();
  void ShowEditor();
  void ShowGenerator();
  void Leave();

  void OnStart() override;

 private:
  void UpdateAll();

  bool isLoaded_ = false;  // back from a test play, and the generator not shown since
};
