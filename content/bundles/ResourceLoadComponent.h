// Gets bundles ready for use: what needs the network goes to the downloads, what only needs opening into a line of its
// own.
#pragma once

#include "content/bundles/AssetBundleDownloader.h"
#include "content/bundles/TaskPool.h"

struct BundleTask : TaskBase {
  BundleOrder order;
  RoutineHandle routine;
  double waitTime = 0;  // seconds that it has run
  // An order that is taken back tells who waits for it, unless that one looks for himself again.
  void Cancel();
};

// Downloads one order after the other. One that stalls fails when its time is over.
class DownloadComponent : public Component {
 public:
  static DownloadComponent& Instance();

  // One that the player sees takes the place of all others.
  int AddDownload(BundleOrder order);
  bool RemoveDownload(int serialId);
  int RemoveAllDownloads();
  bool IsDownloading(const std::string& name) const;  // or about to

  void Frame() override;

 private:
  void Start(const std::shared_ptr<BundleTask>& task);
  void Watch(const std::shared_ptr<BundleTask>& task);
  TaskPool<BundleTask> m_TaskPool;
};

class ResourceLoadComponent : public Component {
 public:
  static ResourceLoadComponent& Instance();

  void LoadAssetBundleAsync(BundleOrder order);
  int RemoveAllLoadTasks();

  void Frame() override;

 private:
  void Start(const std::shared_ptr<BundleTask>& task);
  TaskPool<BundleTask> m_TaskPool;
};
