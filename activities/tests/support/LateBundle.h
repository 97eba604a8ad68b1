// Makes a shipped bundle one that has to be downloaded.
#pragma once

#include <algorithm>

#include "content/bundles/AssetBundleDataManager.h"
#include "engine/app/TestBench.h"
#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Str.h"
#include "engine/objects/Scenes.h"
#include "engine/services/WebRequest.h"
#include "engine/store/Encoding.h"
#include "engine/store/Files.h"
#include "foundation/data/SerializeTools.h"

class LateBundle {
 public:
  explicit LateBundle(const std::string& bundle) : name(bundle), archive(*Files::Read(Bundle::ShippedPath(bundle))) {}

  void RestartOnMap(TestBench& bench) const {
    std::vector<AssetBundleVersionData> bundles = AssetBundleDataManager::CurAssetBundleVersionDatas();
    std::ranges::find(bundles, name, &AssetBundleVersionData::Name)->PostionType = ABPostion::DownLoad;
    bench.Restart("Null");
    Assets::Put("ABVersionData/ABVersionDataJson.data.json", SerializeTools::ListToJson(bundles));
    Assets::Put("AssetBundles/assetbundlemanifest.data.json",
                Str(R"({"bundles":{")", name, R"(":{"Size":)", archive.size(), R"(,"Hash":")",
                    Digest(DigestKind::Sha256, archive), "\"}}}"));
    Assets::Put("BundleEndpoints.data.json", R"({"endpoints":{"Cdn":{"Prefix":"http://localhost/"}}})");
    Scenes::Load("map");
    bench.Step();
  }
  void Publish() const { WebRequest::Pretend().pages["http://localhost/" + name].body = archive; }

 private:
  std::string name, archive;
};
