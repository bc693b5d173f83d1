#pragma once

#include <string>

#include "engine/base/DateTime.h"
#include "engine/base/Object.h"
#include "engine/json/JsonNode.h"
#include "foundation/locator/Service.h"

namespace dezaz::meta {

// The tiers, relation signs, reactions and settings that banners refer to, as the start-up received them.
class SupportBaseDataContainerService final : public Object, public foundation::Service {
public:
    // Null when no type has that slug.
    const JsonNode& SupportTypeOf(const std::string& slug) const;
    int RetrieveSupporterTypeTier(const std::string& slug) const { return SupportTypeOf(slug)["tier"].AsInt(); }
    int MottoLimitOf(const std::string& slug) const;
    std::string RelationIconUrl(const std::string& slug) const;
    std::string ReactionIconUrl(const std::string& slug) const;
    bool IsReactionsActive() const { return Setting("is_reactions_active").AsBool() && reactions.Size() > 0; }
    int MainMenuRotationDelay() const;
    int MatchmakingRotationDelay() const;
    TimeSpan GetSupportMaxDuration() const;
    bool HasRequiredSettings() const;
    const JsonNode& Setting(std::string_view key) const { return configuration["config"][key]; }

    // The lists are null when they could not be fetched.
    JsonNode supportTypes, mentionTypes, reactions, configuration;
};

SupportBaseDataContainerService& SupportBaseData();

}  // namespace dezaz::meta
