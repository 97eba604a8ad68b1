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

// Works off orders, as many at a time as it has agents.
class BundleTaskLine : public Component {
 public:
  // Nothing in the game calls these.
  bool Paused() const { return m_TaskPool.Paused; }
  void SetPaused(bool paused) { m_TaskPool.Paused = paused; }
  int TotalAgentCount() const { return m_TaskPool.TotalAgentCount; }
  int FreeAgentCount() const { return m_TaskPool.FreeAgentCount(); }
  int WorkingAgentCount() const { return m_TaskPool.WorkingAgentCount(); }
  int WaitingTaskCount() const { return m_TaskPool.WaitingTaskCount(); }

 protected:
  using Task = std::shared_ptr<BundleTask>;
  int Add(BundleOrder order);  // answers its serial number
  bool Remove(int serialId);
  int RemoveAll();
  // Hands the task to its downloader. Only the first outcome counts, and none of a task that was taken back.
  static void Run(const Task& task, BundleOrder order);

  TaskPool<BundleTask> m_TaskPool;
};

// A download that stalls fails when its time is over.
class DownloadComponent : public BundleTaskLine {
 public:
  static DownloadComponent& Instance();

  // One that the player sees takes the place of all others.
  int AddDownload(BundleOrder order);
  int RemoveAllDownloads() { return RemoveAll(); }
  bool IsDownloading(const std::string& name) const;  // or about to

  void Frame() override;

  // Nothing in the game calls these.
  bool RemoveDownload(int serialId) { return Remove(serialId); }
  void AddDownloadAgentHelper() { ++m_TaskPool.TotalAgentCount; }

 private:
  static void Start(const Task& task);
  static void Watch(const Task& task);
};

class ResourceLoadComponent : public BundleTaskLine {
 public:
  static ResourceLoadComponent& Instance();

  void LoadAssetBundleAsync(BundleOrder order);
  // For bundles that are on the device.
  int AddResourceLoadTask(BundleOrder order) { return Add(std::move(order)); }
  int RemoveAllLoadTasks() { return RemoveAll(); }

  void Frame() override;

  // Nothing in the game calls these.
  bool RemoveResourceLoad(int serialId) { return Remove(serialId); }
  void AddLoadAgentHelper() { ++m_TaskPool.TotalAgentCount; }

 private:
  static void Start(const Task& task);
};
