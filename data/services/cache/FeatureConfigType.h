#pragma once

#include <map>

#include "engine/reflect/Enum.h"

namespace dezaz::data {

// The server's configurations that are cached by version. The names are part of the stored keys.
enum class FeatureConfigType {
    TagTypeData,
    ClanConfigurationData,
    TwoLetterTagTypeExtensionData,
    ThreeLetterTagTypeExtensionData,
    ClanTypeData,
    CommonConfig,
    SeasonPassBaseData,
    SeasonPassDetailData,
    MatchItemsData,
    ReportReasons,
    XpActsData,
    ShopConfiguration,
    ShopCurrencyPackages,
    ShopSections,
    InGameShop,
};
REFLECT_ENUM(FeatureConfigType, TagTypeData, ClanConfigurationData, TwoLetterTagTypeExtensionData,
             ThreeLetterTagTypeExtensionData, ClanTypeData, CommonConfig, SeasonPassBaseData, SeasonPassDetailData,
             MatchItemsData, ReportReasons, XpActsData, ShopConfiguration, ShopCurrencyPackages, ShopSections,
             InGameShop)

using FeatureVersions = std::map<FeatureConfigType, int>;

}  // namespace dezaz::data
