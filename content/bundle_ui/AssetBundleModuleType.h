// Features that have a bundle of their own, named like them in small letters.
#pragma once

#include <string>
#include <vector>

#include "engine/core/Enum.h"

ENUM(AssetBundleModuleType, None, PeakRank, PersonRank, WhackAMole, FlyingChess, EdensGarden, GullinBursti, Halloween,
     GoldenPass, TreasureDig, LabourDay, ChangeClotheSystem, Turntable, HeadIconSystem, Christmas, ChristmasTree, Indra,
     Endlesstreasure)

namespace AssetBundleModuleTypeExtensions {
std::string BundleOf(AssetBundleModuleType type);
std::vector<std::string> GetListStr(const std::vector<AssetBundleModuleType>& types);
}  // namespace AssetBundleModuleTypeExtensions
