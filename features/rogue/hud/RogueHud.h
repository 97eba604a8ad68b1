// What a run shows while it is played: the player's points, the shots left until new rows come, the stage, a word for
// bubbles that come for the first time, and in the pause what he has learned.
#pragma once

#include <set>
#include <vector>

#include "engine/objects/Object.h"
#include "level/plan/AttachmentTypes.h"
#include "level/plan/ItemTypes.h"

class AlphaGroup;
class BaseFillBar;
class Image;
class LocalizedText;
class Text;
struct RoguePlayerData;

class RogueUI_HP : public Component {
 public:
  Ref<Text> text_HP, copyShowText;  // each blow's number is a copy of the second
  Ref<BaseFillBar> fillBar;
  FIELDS(RogueUI_HP, text_HP, copyShowText, fillBar)

  void RenewData(const RoguePlayerData& data);
  void ShowDamageNum(int delta);  // rises from the points and goes
  void OnStart() override;

 private:
  int lastHp = 0;
};

class RogueDownCountText : public Component {
 public:
  Ref<Text> showText;
  Ref<Object> alarm;  // the next shot brings them
  FIELDS(RogueDownCountText, showText, alarm)

  void Frame() override;

 private:
  int before = 0;
};

class RogueStageBar : public Component {
 public:
  Ref<LocalizedText> label;
  FIELDS(RogueStageBar, label)

  void OnStart() override;

 private:
  void Renew();
};

// In the pause: the skills that this run has taught so far, or how to get one.
class RogueLearned : public Component {
 public:
  Ref<Image> origin;  // each skill's picture is a copy of it
  Ref<Object> hint;
  FIELDS(RogueLearned, origin, hint)

  void OnEnable() override;

 private:
  std::vector<Ref<Object>> shown;
};

class RogueGuideTip : public Component {
 public:
  Ref<AlphaGroup> transparent;
  Ref<LocalizedText> text;
  Ref<Object> kinds, lord;  // its pictures
  FIELDS(RogueGuideTip, transparent, text, kinds, lord)

  void TryShowBallTip();  // for the rows that came last; once for each kind
  void OnStart() override;

 private:
  void SetShow(bool isOfLord = false);

  bool hasToldOfLord = false;
  std::set<ItemTypes> hasShowedSets;
  std::set<AttachmentTypes> hasShowedAttachSets;
};
