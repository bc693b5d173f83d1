#pragma once

#include "engine/reflect/Enum.h"

namespace dezaz::data {

// The names are the first half of every stored key.
enum class DataFieldCategory {
    MetaData,
    CoreAuth,
    Profile,
    Match,
    ServerMetaData,
    Feature,
    Flags,
    Default,
    Social,
    Group,
    ZarinPal,
    FallbackMarket,
};
REFLECT_ENUM(DataFieldCategory, MetaData, CoreAuth, Profile, Match, ServerMetaData, Feature, Flags, Default, Social,
             Group, ZarinPal, FallbackMarket)

}  // namespace dezaz::data
