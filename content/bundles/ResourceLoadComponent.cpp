#include "content/bundles/ResourceLoadComponent.h"

#include "content/bundles/AssetBundleManager.h"
#include "engine/time/Time.h"
#include "foundation/data/CollectionHelper.h"
#include "foundation/runtime/DelegateX.h"

namespace {

constexpr double kQuietSeconds = 140, kVisibleSeconds = 120, kLoadSeconds = 60;
constexpr double kGrace = 2;  // seconds that a task may run beyond its time-out

int CancelAll(const std::vector<std::shared_ptr<BundleTask>>& tasks) {
  for (auto& task : tasks) task->Cancel();
  return static_cast<int>(tasks.size());
}

void LogTask(const char* what, const BundleTask& task) {
  LogInfo(Str(AssetBundleManager::LogKey, what, LinqUtils::GetListStr(task.order.assetBundleNames)));
}

}  // namespace

void BundleTask::Cancel() {
  routine.Stop();
  Done = true;
  if (Priority != AssetBundleManager::kBackground) DelegateX::InvokeSafely(order.failAction);
}

DownloadComponent& DownloadComponent::Instance() {
  return AssetBundleManager::Instance().object->GetOrAdd<DownloadComponent>();
}

int DownloadComponent::AddDownload(BundleOrder order) {
  if (!order.quiet) RemoveAllDownloads();
  auto task = std::make_shared<BundleTask>();
  task->Priority = order.priority;
  task->order = std::move(order);
  return m_TaskPool.AddTask(task);
}

bool DownloadComponent::RemoveDownload(int serialId) {
  auto task = m_TaskPool.RemoveTask(serialId);
  if (task && !task->Done) task->Cancel();
  return task != nullptr;
}

int DownloadComponent::RemoveAllDownloads() { return CancelAll(m_TaskPool.RemoveAllTasks()); }

bool DownloadComponent::IsDownloading(const std::string& name) const {
  return m_TaskPool.Has([&](auto& task) {
    auto& names = task->order.assetBundleNames;
    return !task->Done && std::ranges::find(names, name) != names.end();
  });
}

void DownloadComponent::Frame() {
  m_TaskPool.Update([this](auto& task) { Start(task); }, [this](auto& task) { Watch(task); });
}

void DownloadComponent::Start(const std::shared_ptr<BundleTask>& task) {
  LogTask("start download ", *task);
  BundleOrder order = task->order;
  order.successAction = [task] {
    if (std::exchange(task->Done, true)) return;
    AssetBundleManager::Instance().ShowDownloadSuccess(task->order);
  };
  order.failAction = [task] {
    if (std::exchange(task->Done, true)) return;
    AssetBundleManager::Instance().ShowDownloadFailedTip(task->order);
  };
  task->routine = task->order.downloader->DownloadAssetBundles(std::move(order));
}

void DownloadComponent::Watch(const std::shared_ptr<BundleTask>& task) {
  task->waitTime += Time::Delta();
  if (task->Done || task->waitTime <= task->order.timeout + kGrace) return;
  LogTask("out of time: download ", *task);
  task->routine.Stop();
  task->Done = true;
  AssetBundleManager::Instance().ShowDownloadFailedTip(task->order);
}

ResourceLoadComponent& ResourceLoadComponent::Instance() {
  return AssetBundleManager::Instance().object->GetOrAdd<ResourceLoadComponent>();
}

void ResourceLoadComponent::LoadAssetBundleAsync(BundleOrder order) {
  if (!order.downloader) order.downloader = &AssetBundleDownloaderManager::Instance().CurDownloader();
  if (!AssetBundleManager::Instance().GetNeedDownLoadABs(order.assetBundleNames).empty()) {
    if (order.timeout == 0) order.timeout = order.quiet ? kQuietSeconds : kVisibleSeconds;
    DownloadComponent::Instance().AddDownload(std::move(order));
  } else if (order.autoAsycLoad) {
    auto task = std::make_shared<BundleTask>();
    task->Priority = order.priority;
    task->order = std::move(order);
    m_TaskPool.AddTask(task);
  } else {
    DelegateX::InvokeSafely(order.successAction);
  }
}

int ResourceLoadComponent::RemoveAllLoadTasks() { return CancelAll(m_TaskPool.RemoveAllTasks()); }

void ResourceLoadComponent::Frame() {
  m_TaskPool.Update([this](auto& task) { Start(task); }, [](auto&) {});
}

void ResourceLoadComponent::Start(const std::shared_ptr<BundleTask>& task) {
  LogTask("start load ", *task);
  BundleOrder order = task->order;
  order.quiet = true;
  order.timeout = kLoadSeconds;
  auto end = [task](const std::function<void()>& action) {
    if (!std::exchange(task->Done, true)) DelegateX::InvokeSafely(action);
  };
  order.successAction = [end, task] { end(task->order.successAction); };
  order.failAction = [end, task] { end(task->order.failAction); };
  task->routine = task->order.downloader->DownloadAssetBundles(std::move(order));
}
