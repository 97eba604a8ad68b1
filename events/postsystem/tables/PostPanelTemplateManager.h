// Notices about what goes on in the game, shown on the map.
#pragma once

#include <string>
#include <vector>

#include "content/tables/ConfigSingle.h"

namespace Orbis::Config {

struct PostPanelTemplate : IGeneratorObject<PostPanelTemplate> {
  int ID = 0;
  std::string PostPanelName, PostResBundle;
  int Priority = 0;
  std::string StartTime, EndTime;  // "2026/12/5"; both days belong to it. Always, without a start
  FIELDS(PostPanelTemplate, ID, PostPanelName, PostResBundle, Priority, StartTime, EndTime)
};

class PostPanelTemplateManager
    : public ConfigSingleExtend<PostPanelTemplateManager, PostPanelTemplate, &PostPanelTemplate::ID> {
 public:
  const PostPanelTemplate* GetPostPanelTemplate(int Id) const { return Find(Id); }

  // Nothing in the game calls these.
  std::vector<const PostPanelTemplate*> GetNowTimeAvailableData() const;
};

}  // namespace Orbis::Config
