// One card on the screen, in every panel: the template "Card".
#pragma once

#include "engine/objects/Object.h"
#include "features/cards/Card.h"

class Button;
class Shine;
class Text;

class CardView : public Component {
 public:
  Ref<Object> cardArea;  // its face
  Ref<Image> picture, front, cardBack;
  Ref<Text> cardName;
  Ref<Object> starCountBar;
  Ref<Object> rareMark, goldenMark;        // the glow behind four and five stars
  Ref<Object> starEffect_4, starEffect_5;  // their sparkles, once the face is seen
  Ref<Shine> cardTrail;                    // sweeps over a golden card
  Ref<Object> newIcon, checkIcon, numCount;
  Ref<Object> coinArea;  // what a second copy turns into
  Ref<Text> coinAreaText;
  Ref<Object> turnBurst;
  FIELDS(CardView, cardArea, picture, front, cardBack, cardName, starCountBar, rareMark, goldenMark, starEffect_4,
         starEffect_5, cardTrail, newIcon, checkIcon, numCount, coinArea, coinAreaText, turnBurst)

  Card card;

  void Show(const Card& shown);         // its face, without any mark
  void ShowMissing(const Card& shown);  // its back, with name and stars
  void SetFaceDown(bool isDown);        // its back alone
  void ShowCount(const std::string& text);
  void ShowFragments();
  void SetGrey(bool isGrey);
  void Burst();
  Button& button() const;

 private:
  void Describe(const Card& shown);
  void ShowSide(bool isFace);
};
