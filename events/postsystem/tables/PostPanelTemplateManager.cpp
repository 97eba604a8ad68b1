#include "events/postsystem/tables/PostPanelTemplateManager.h"

#include "foundation/data/SimpleDateTime.h"
#include "foundation/data/TimeNumArrayUtil.h"

using namespace Orbis::Config;

// ----- nothing in the game calls these

std::vector<const PostPanelTemplate*> PostPanelTemplateManager::GetNowTimeAvailableData() const {
  std::vector<const PostPanelTemplate*> posts = Indexed();
  std::erase_if(posts, [](const PostPanelTemplate* post) {
    return !post->StartTime.empty() &&
           !TimeNumArrayUtil::IsNowWithinTime(SimpleDateTime::GetTimeFromString(post->StartTime),
                                              SimpleDateTime::GetTimeFromString(post->EndTime, true));
  });
  return posts;
}
