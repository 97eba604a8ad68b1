/*
 * Shows up to one skill per slot, lets the player move the mark between them and hands the marked
 * one to chooseCallBack. Init must come first and needs at least one skill, since it marks the
 * first at once.
 */
#include "features/rogue/skills/RogueSkillReachPanel.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Layout.h"
#include "level/turn/mainscript.h"
#include "ui/kit/items/ItemSlot.h"

void RogueSkillReachPanel::Init(std::vector<RogueSkillData> canChooseDatas) {
  skills = std::move(canChooseDatas);
  for (int i = 0; const Ref<ItemSlot>& slot : slots) {
    bool isUsed = i < std::ssize(skills);
    slot->object->SetActive(isUsed);
    if (isUsed) {
      std::string icon = Str("RogueSkill_Icon_", ToName(skills[i].type));
      slot->SetImage(AssetBundleManager::Instance().LoadAsset<Sprite>("rogue", icon));
      slot->object->Get<Button>()->SetListener(this, [this, i] { ChooseToShow(i); });
    }
    ++i;
  }
  // Hidden slots can shift the others, and ChooseToShow copies a slot's x position, so the layout
  // has to be settled before it.
  Layout::RebuildNow(slots.front()->object->Parent());
  ChooseToShow(0);
}

void RogueSkillReachPanel::ChooseToShow(int flag) {
  chosen = flag;
  for (int i = 0; const Ref<ItemSlot>& slot : slots) slot->SetInfinity(i++ == flag);
  pointImage->SetPosition({slots.at(flag)->object->Position().x, pointImage->Position().y});
  std::string term = Str("Rouge_", ToName(skills.at(flag).type));
  titleText->SetTerm(term + "_Title");
  showAreaText->SetTerm(term + "_Context");
}

void RogueSkillReachPanel::ComfirmGet() {
  if (skills.empty()) return;
  // Emptying the list makes a second press return above, so one offer is answered once.
  RogueSkillData skill = std::exchange(skills, {}).at(chosen);
  if (chooseCallBack) chooseCallBack(skill);
  Close();
}

// The turn waits for as long as he reads.
void RogueSkillReachPanel::Frame() {
  if (auto level = mainscript::Instance()) level->GameActionHappen();
}
