#include "content/bundles/AssetBundleDataManager.h"

#include <algorithm>
#include <functional>
#include <map>

#include "content/bundles/BundleCache.h"
#include "content/remote/CommonData.h"
#include "content/remote/JsonUtil.h"
#include "content/tables/CharacterTemplateManager.h"
#include "engine/assets/Assets.h"
#include "engine/core/Log.h"
#include "engine/core/Static.h"
#include "engine/core/Str.h"
#include "engine/store/Preferences.h"
#include "foundation/data/GameUtils.h"
#include "foundation/data/SerializeTools.h"

namespace {

using Data = AssetBundleVersionData;
using Names = AssetBundleDataManager::Names;
constexpr std::string_view recordPlayerPrefsKey = "LocalMD5Key";

struct VersionList {
  std::vector<Data> bundles;
  VersionList() {
    auto list = JsonUtil::LoadRemoteAbleJson<Serialization<Data>>("ABVersionData/ABVersionDataJson");
    if (list) bundles = std::move(list->target);
  }
};
StaticObject<VersionList> versionList;

struct DownloadedMD5 {
  std::map<std::string, std::string> byName;
  DownloadedMD5() {
    auto saved =
        SerializeTools::DicFromJson<std::map<std::string, std::string>>(Preferences::GetText(recordPlayerPrefsKey));
    if (!saved) LogError(Str("the saved value \"", recordPlayerPrefsKey, "\" can't be read"));
    byName = saved.value_or(byName);
  }
  void Save() const {
    Preferences::SetText(recordPlayerPrefsKey, SerializeTools::DicToJson(byName));
    Preferences::Save();
  }
};
StaticObject<DownloadedMD5> recordAllAbMD5;

template <class Test>
Names NamesOf(const Test& test) {
  Names names;
  for (const Data& one : versionList->bundles) {
    if (std::invoke(test, one)) names.push_back(one.Name);
  }
  return names;
}

Names DownloadsOf(ABType type) {
  return NamesOf([&](const Data& one) { return one.AbType == type && one.IsDownload(); });
}

bool IsDelivered(const Data& one) { return one.PostionType == ABPostion::Stream || one.IsDownload(); }

}  // namespace

const Data* AssetBundleDataManager::GetVersionDataByName(std::string_view abName) {
  auto found = std::ranges::find(versionList->bundles, abName, &Data::Name);
  return found == versionList->bundles.end() ? nullptr : &*found;
}

bool AssetBundleDataManager::IsStreamAssetAB(std::string_view abName) {
  const Data* data = GetVersionDataByName(abName);
  return data && data->PostionType == ABPostion::Stream;
}

float AssetBundleDataManager::TotalLoadABSize(const Names& abs) {
  float size = 0;
  for (const Data& one : versionList->bundles) {
    if (std::ranges::find(abs, one.Name) != abs.end()) size += one.ABSize;
  }
  return size;
}

std::string AssetBundleDataManager::nowAppVersion() {
  auto table = Assets::LoadRecord<CommonDataTable>("AssetBundlePathVersion");
  return table->value.Strings.at(0);
}

Names AssetBundleDataManager::GetNoNeedDownloadABs() { return NamesOf(std::not_fn(IsDelivered)); }
Names AssetBundleDataManager::GetAllCommonABs() {
  return NamesOf([](const Data& one) { return one.AbType == ABType::Common; });
}
Names AssetBundleDataManager::GetAllCardABs() {
  return NamesOf([](const Data& one) { return one.AbType == ABType::Card; });
}
Names AssetBundleDataManager::GetAllDownLoadABList() { return NamesOf(&Data::IsDownload); }
Names AssetBundleDataManager::GetNewUseMenuDownloadABs() {
  return NamesOf([](const Data& one) { return one.IsDownload() && one.LoadLevelType == ABLevelType::NewUseMenu; });
}

Names AssetBundleDataManager::GetMenuDownloadABs() {
  Names names = NamesOf([](const Data& one) { return one.IsDownload() && one.LoadLevelType <= ABLevelType::Menu; });
  names.push_back(Orbis::Config::CharacterTemplateManager::Instance().GetNowCharacterABName(
      Preferences::GetText("NowCharacterName")));
  return names;
}

Names AssetBundleDataManager::GetlAllNeedDownLoadABListAndOrderByLevel(int level) {
  std::vector<const Data*> wanted;
  for (const Data& one : versionList->bundles) {
    int mark = static_cast<int>(one.LoadLevelType);
    bool isMark = ::NamesOf<ABLevelType>().byValue.contains(mark) && mark >= 0;
    if (one.IsDownload() && isMark && mark < level) wanted.push_back(&one);
  }
  std::ranges::stable_sort(wanted, {},
                           [](const Data* one) { return std::pair(one->LoadLevelType, one->DowenloadOrder); });
  Names names;
  for (const Data* one : wanted) names.push_back(one->Name);
  return names;
}

std::string AssetBundleDataManager::GetLocalMD5(std::string_view abName) {
  const Data* data = GetVersionDataByName(abName);
  return data ? data->MD5 : "";
}

void AssetBundleDataManager::RecordABMD5(const std::string& abName) {
  std::string md5 = GetLocalMD5(abName);
  if (md5.empty() || IsMD5Validate(abName)) return;
  recordAllAbMD5->byName[abName] = md5;
  recordAllAbMD5->Save();
}

void AssetBundleDataManager::RemoveMD5(const std::string& abName) {
  if (recordAllAbMD5->byName.erase(abName)) recordAllAbMD5->Save();
}

bool AssetBundleDataManager::IsMD5Validate(const std::string& abName) {
  auto recorded = recordAllAbMD5->byName.find(abName);
  return recorded != recordAllAbMD5->byName.end() && recorded->second == GetLocalMD5(abName);
}

// ----- nothing in the game calls these

const std::vector<Data>& AssetBundleDataManager::CurAssetBundleVersionDatas() { return versionList->bundles; }

bool AssetBundleDataManager::IsActivityAB(std::string_view abName) {
  const Data* data = GetVersionDataByName(abName);
  return data && data->AbType == ABType::Activity && data->PostionType != ABPostion::None && data->IsNeeded();
}

Names AssetBundleDataManager::GetAllABsName() { return NamesOf(IsDelivered); }
Names AssetBundleDataManager::GetAllActivityABs() { return DownloadsOf(ABType::Activity); }
Names AssetBundleDataManager::GetAllSeparateABs() { return DownloadsOf(ABType::Separate); }
Names AssetBundleDataManager::GetAllCharacterABs() { return DownloadsOf(ABType::Charater); }

Names AssetBundleDataManager::GetAllNeedDeleteAbs() {
  return NamesOf([](const Data& one) { return one.PostionType != ABPostion::Stream; });
}

Names AssetBundleDataManager::GetAllDownLoadABList_Level0() {
  return NamesOf([](const Data& one) { return one.LoadLevelType == ABLevelType::Level0; });
}

Names AssetBundleDataManager::GetAllNeedDownLoadABListByLevel(int level) {
  return NamesOf([&](const Data& one) {
    return one.IsDownload() && one.LoadLevelType != ABLevelType::Menu && static_cast<int>(one.LoadLevelType) < level;
  });
}

void AssetBundleDataManager::DeleteLocalNoNeedAssetBundle() {
  for (const std::string& name : GetNoNeedDownloadABs()) BundleCache::Clear(name);
}

std::map<std::string, std::string> AssetBundleDataManager::GetAllABMD5() {
  std::map<std::string, std::string> all;
  for (const Data& one : versionList->bundles) all[one.Name] = one.MD5;
  return all;
}

void AssetBundleDataManager::ClearAllABsMD5() {
  for (Data& one : versionList->bundles) one.MD5.clear();
}
