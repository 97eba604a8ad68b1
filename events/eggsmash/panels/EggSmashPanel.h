// The hen yard with its five eggs. A tapped one comes forward, and the hammer cracks it; its prize stays in the nest.
#pragma once

#include <vector>

#include "events/eggsmash/rules/EggRound.h"
#include "ui/shell/panels/MenuPanel.h"

class Button;
class EggScene;
class Image;
class LocalizedText;
class ModuleItemSlotPanel;
class RewardedVideo;

class EggNest : public Component {
 public:
  Ref<Button> egg;
  Ref<Object> shell;
  Ref<ModuleItemSlotPanel> prize;
  FIELDS(EggNest, egg, shell, prize)
};

class EggSmashPanel : public MenuPanel {
 public:
  std::vector<Ref<EggNest>> nests;
  Ref<EggScene> scene;
  Ref<LocalizedText> note;
  Ref<RewardedVideo> adsBtn;
  Ref<Object> buyAllBtn, closeBtn;
  FIELDS_ON(MenuPanel, nests, scene, note, adsBtn, buyAllBtn, closeBtn)
  METHODS_ON(EggSmashPanel, MenuPanel, AdsHammerOnClick, BuyAllOnClick, ClosePanelOnClick, InfoOnClick)

  void Init();
  void AdsHammerOnClick();
  void BuyAllOnClick();
  void ClosePanelOnClick();
  void InfoOnClick();

 private:
  void Refresh();
  void EggOnClick(int egg);
  Routine Play(std::vector<EggRound::SmashedEgg> eggs);

  bool isSmashing = false;
};
