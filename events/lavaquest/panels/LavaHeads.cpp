#include "events/lavaquest/panels/LavaHeads.h"

#include <algorithm>

#include "engine/objects/Template.h"
#include "engine/ui/Image.h"
#include "events/lavaquest/rules/LavaDungeonModel.h"
#include "profile/WardrobePictures.h"

std::vector<Object*> LavaHeads::Make(Object& parent, Object& pattern, int count) {
  std::vector<Object*> before = parent.Children();
  for (Object* child : before) DestroyNow(child);
  std::vector<int> ids = LavaDungeonModel::HeadIds();
  std::vector<Object*> heads;
  for (int i = 0; i < std::min<int>(count, std::ssize(ids)); ++i) {
    Object* head = Instantiate(&pattern, &parent);
    head->SetActive(true);
    WardrobePictures::GetNowIconSprite(*head->GetBelow<Image>(), ids[i]);
    heads.push_back(head);
  }
  return heads;
}
