// On the root of a page with the wardrobe's tabs: the profile, and "ChangeHeadIconPanel", which has nothing else.
// Opening it ends the reminder of a new portrait.
#pragma once

#include <functional>

#include "engine/objects/Object.h"

class ChangeCharacterPanel;
class ChangeHeadIconPanel;
class Toggle;

class ChangeClothePanel : public Component {
 public:
  // Saved: 1 while the figures' page owes its guide, then 2.
  static constexpr const char* kFirstCharacterGuide = "CharacterFirstTutorial";

  OptionalRef<Toggle> headIconTarget;  // none where the portraits have a dialog of their own
  Ref<Toggle> characterToggle;
  Ref<ChangeHeadIconPanel> panel;
  Ref<ChangeCharacterPanel> characterPanel;
  FIELDS(ChangeClothePanel, headIconTarget, characterToggle, panel, characterPanel)
  METHODS(ChangeClothePanel, CheckTutorial)

  static void Open();  // the page of its own, over whatever is shown
  static void OpenAtFigures(std::function<void()> closed);
  static void OpenAtNewPortrait(std::function<void()> failed);  // points at it; closing leads back to the map

  void CheckTutorial();  // points at a portrait, if that guide is due

  void OnEnable() override;
  void OnDisable() override;

 private:
  Routine GuideToPortrait();
  bool leaveMoveback = false;  // closing it leads back to the map and ends the process Tutorial
};

// On a button that leads to the page.
class WardrobeDoor : public Component {
 public:
  FIELDS(WardrobeDoor)
  METHODS(WardrobeDoor, Open)

  void Open() { ChangeClothePanel::Open(); }
};
