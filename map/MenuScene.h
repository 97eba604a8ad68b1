// The boot screen: fills its bar while the first scene loads behind it, then lets the player in. A new player goes
// straight into the first level, everybody else to the map.
#pragma once

#include <optional>

#include "engine/objects/Object.h"
#include "engine/objects/Scenes.h"

class Image;
class LocalizedText;
class Skeleton;
class Text;

class MenuScene : public Component {
 public:
  Ref<Image> progressImg;
  OptionalRef<Object> loadingEff;               // shines at the bar until it is nearly full
  Ref<Object> LoadingProcess, DownloadProcess;  // the two bars; one is shown
  OptionalRef<Skeleton> logoAnim;
  Ref<Text> Progress_Text;  // while content is prepared whose size nobody knows
  Ref<LocalizedText> ProgressText, DownloadText;
  FIELDS(MenuScene, progressImg, loadingEff, LoadingProcess, DownloadProcess, logoAnim, Progress_Text, ProgressText,
         DownloadText)

  void OnStart() override;
  void Frame() override;

 private:
  Routine Boot();
  void SetProgressBar(bool isLoadScene);
  void ShowPreparation();
  void EnterScene();
  static void ChooseFirstLanguage();

  std::optional<SceneLoad> async;
  int sceneProgressVaule = 0, curProgressValue = 0;  // 0 to 100: aimed at, shown
  bool isComplete = false;
};
