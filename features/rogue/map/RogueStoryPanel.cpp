#include "features/rogue/map/RogueStoryPanel.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/text/LocalizedText.h"
#include "engine/text/Text.h"
#include "engine/ui/Image.h"
#include "features/rogue/map/RogueMapUI.h"

void RogueStoryPanel::Init(const std::vector<int>& targets) {
  selfPages = targets;
  nowFlag = 0;
  LoadtargetPage(selfPages.at(nowFlag));
}

void RogueStoryPanel::OnNextPageClick() {
  nowFlag = (nowFlag + 1) % selfPages.size();
  LoadtargetPage(selfPages[nowFlag]);
}

void RogueStoryPanel::LoadtargetPage(int page) {
  storyImage->sprite = AssetBundleManager::Instance().LoadAsset<Sprite>(RogueMapUI::kBundle, Str("StoryImage_", page));
  storyText->SetTerm(Str("Rogue_Story_", page));
  tagText->content = selfPages.size() > 1 ? Str(nowFlag + 1, "/", selfPages.size()) : "";
  bool isLast = nowFlag + 1 == selfPages.size();
  nextButton->SetActive(!isLast);
  doneButton->SetActive(isLast);
}
