/*
 * Decides whether an order for bundles needs a download, a load or nothing, and works it off frame
 * by frame. Add puts it into a TaskPool, Frame lets the pool call Start when an agent is free, and
 * Start gives a copy of the order to Run, which passes it to the downloader. An outcome, a
 * time-out or a cancel sets the task's Done, and the pool frees the agent at its next Update.
 */
#include "content/bundles/ResourceLoadComponent.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/time/Time.h"
#include "foundation/data/CollectionHelper.h"
#include "foundation/runtime/DelegateX.h"

namespace {

constexpr double kQuietSeconds = 140, kVisibleSeconds = 120, kLoadSeconds = 60;
constexpr double kGrace = 2;  // seconds that a task may run beyond its time-out

void LogTask(const char* before, const BundleTask& task, const char* after) {
  LogInfo(Str(AssetBundleManager::LogKey, before, LinqUtils::GetListStr(task.order.assetBundleNames), after));
}

}  // namespace

void BundleTask::Cancel() {
  routine.Stop();
  Done = true;
  if (Priority != AssetBundleManager::kBackground) DelegateX::InvokeSafely(order.failAction);
}

// ----- both lines

int BundleTaskLine::Add(BundleOrder order) {
  if (!order.downloader) order.downloader = &AssetBundleDownloaderManager::Instance().CurDownloader();
  auto task = std::make_shared<BundleTask>();
  task->Priority = order.priority;
  task->order = std::move(order);
  return m_TaskPool.AddTask(task);
}

bool BundleTaskLine::Remove(int serialId) {
  Task task = m_TaskPool.RemoveTask(serialId);
  if (task && !task->Done) task->Cancel();
  return task != nullptr;
}

int BundleTaskLine::RemoveAll() {
  std::vector<Task> tasks = m_TaskPool.RemoveAllTasks();
  // The pool is already empty here, so an order that a failAction adds isn't cancelled by this
  // loop.
  for (const Task& task : tasks) task->Cancel();
  return static_cast<int>(tasks.size());
}

void BundleTaskLine::Run(const Task& task, BundleOrder order) {
  auto once = [&](std::function<void()> action, const char* outcome) {
    return [=, work = order.isDownload ? "Download " : "Load "] {
      // The first outcome finds Done false and goes on; a second one, or one that comes after
      // Cancel, finds it true and ends here.
      if (std::exchange(task->Done, true)) return;
      LogTask(work, *task, outcome);
      DelegateX::InvokeSafely(action);
    };
  };
  order.successAction = once(order.successAction, " Success");
  order.failAction = once(order.failAction, " Fail");
  task->routine = task->order.downloader->DownloadAssetBundles(std::move(order));
}

// ----- downloads

DownloadComponent& DownloadComponent::Instance() {
  return AssetBundleManager::Instance().object->GetOrAdd<DownloadComponent>();
}

int DownloadComponent::AddDownload(BundleOrder order) {
  // Has to come before Add, or the new order would be cancelled with the others.
  if (!order.quiet) RemoveAllDownloads();
  return Add(std::move(order));
}

bool DownloadComponent::IsDownloading(const std::string& name) const {
  return m_TaskPool.Has([&](const Task& task) {
    auto& names = task->order.assetBundleNames;
    return !task->Done && std::ranges::find(names, name) != names.end();
  });
}

void DownloadComponent::Frame() { m_TaskPool.Update(Start, Watch); }

void DownloadComponent::Start(const Task& task) {
  LogTask("start ", *task, " download task");
  BundleOrder order = task->order;
  order.isDownload = true;
  // Replaces the action in the copy; task->order keeps the caller's own actions, and that is the
  // order the manager is given.
  order.successAction = [task] { AssetBundleManager::Instance().ShowDownloadSuccess(task->order); };
  order.failAction = [task] { AssetBundleManager::Instance().ShowDownloadFailedTip(task->order); };
  Run(task, std::move(order));
}

void DownloadComponent::Watch(const Task& task) {
  task->waitTime += Time::Delta();
  // With a time-out of 120 the task fails in the first frame that takes waitTime above 122. Time
  // spent waiting in line or while the pool is paused doesn't count.
  if (task->Done || task->waitTime <= task->order.timeout + kGrace) return;
  LogTask("download ", *task, " task time out");
  task->routine.Stop();
  task->Done = true;
  // Called directly, because the failAction that Run has wrapped does nothing once Done is set.
  AssetBundleManager::Instance().ShowDownloadFailedTip(task->order);
}

// ----- loads

ResourceLoadComponent& ResourceLoadComponent::Instance() {
  return AssetBundleManager::Instance().object->GetOrAdd<ResourceLoadComponent>();
}

void ResourceLoadComponent::LoadAssetBundleAsync(BundleOrder order) {
  // One missing bundle is enough to send the whole order to the downloads.
  if (!AssetBundleManager::Instance().GetNeedDownLoadABs(order.assetBundleNames).empty()) {
    if (order.timeout == 0) order.timeout = order.quiet ? kQuietSeconds : kVisibleSeconds;
    DownloadComponent::Instance().AddDownload(std::move(order));
  } else if (order.autoAsycLoad) {
    AddResourceLoadTask(std::move(order));
  } else {
    DelegateX::InvokeSafely(order.successAction);
  }
}

void ResourceLoadComponent::Frame() {
  m_TaskPool.Update(Start, [](const Task&) {});
}

void ResourceLoadComponent::Start(const Task& task) {
  LogTask("start ", *task, " load task");
  // Unlike a download, a load keeps the order's own actions, and Run wraps those.
  BundleOrder order = task->order;
  order.quiet = order.autoAsycLoad = true;
  order.timeout = kLoadSeconds;
  Run(task, std::move(order));
}
