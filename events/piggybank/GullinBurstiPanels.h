// The piggy bank's panel and its button beside the map. Both only show the model.
#pragma once

#include "shop/offers/OfferPanel.h"

class BaseFillBar;
class Button;
class CountDownBar;
class Image;
class LocalizedText;
class MenuRelocationText;
class Skeleton;
class Sprite;
class Text;

class GullinBurstiMainPanel : public OfferPanel {
 public:
  Ref<Skeleton> boar;
  Ref<Text> coinText;
  Ref<BaseFillBar> coinBar;
  Ref<LocalizedText> justForYouText, discount;
  Ref<Object> playButton, buyButton, more;
  Ref<MenuRelocationText> price;
  Ref<Button> advertButton;
  Ref<Object> advertLabel;
  Ref<CountDownBar> advertPause;
  FIELDS_ON(OfferPanel, boar, coinText, coinBar, justForYouText, discount, playButton, buyButton, more, price,
            advertButton, advertLabel, advertPause)
  METHODS_ON(GullinBurstiMainPanel, OfferPanel, Buy, WatchAdvert, OnStartGameClick)

  void Buy();
  void WatchAdvert();
  void OnStartGameClick();

  void OnEnable() override;
  void Frame() override;

 private:
  void SetCoinBar(int coinNum, int coinMax);
  void SetButtonType();
  void ShowAdvertPause();
};

class GullinburstiUIBtn : public Component {
 public:
  Ref<Image> gullinburstiImage, fillImage;
  Ref<Text> coinText;
  Ref<Object> fullText, effect, remindImg;
  Asset<Sprite> notFullImage, fullImage;
  FIELDS(GullinburstiUIBtn, gullinburstiImage, fillImage, coinText, fullText, effect, remindImg, notFullImage,
         fullImage)

  void Init(int coinNum, int coinMax);

  void OnEnable() override { Refresh(); }
  void Frame() override;

 private:
  void Refresh();
};
