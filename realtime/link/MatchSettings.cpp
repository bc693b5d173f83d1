/*
 * Builds the matchmaker ticket from the settings and the stored match type. Properties that other
 * players must share are written twice, as a property and as a query term; the rest travel with
 * the ticket without narrowing the search. The seed, kept in a global, shifts the version that is
 * searched for.
 */
#include "realtime/link/MatchSettings.h"

#include "data/store/ApplicationMetaDataContainer.h"
#include "data/store/DataFields.h"
#include "data/store/DataManager.h"
#include "engine/base/Global.h"
#include "engine/base/Log.h"
#include "foundation/locator/ServiceLocator.h"

namespace dezaz::realtime {
namespace {

constexpr int gameMasterMatchType = 4;

struct MatchmakingSeed {
    int value = 0;
};

}  // namespace

int StaticDataContainer::NakamaMatchmakingSeed() {
    // The seed is 0 until one is set, which leaves the version as it is.
    return Global<MatchmakingSeed>().value;
}

void StaticDataContainer::SetNakamaMatchmakingSeed(int seed) {
    Expect(seed >= 0, "The matchmaking seed must be 0 or more, not {}", seed);
    Global<MatchmakingSeed>().value = seed;
}

MatchmakerRequest BuildMatchmakerRequest(const MatchSettings& settings) {
    MatchmakerRequest request{.minCount = settings.minLobbySize, .maxCount = settings.maxLobbySize};
    // Property and query term are written together, so a ticket declares what it demands of
    // others. "game" with "dezaz" adds "+properties.game:dezaz " to the query; the trailing space
    // separates the terms.
    const auto requireText = [&](const char* name, const char* value) {
        request.stringProperties[name] = value;
        request.query += Format("+properties.{}:{} ", name, value);
    };
    const auto requireNumber = [&](const char* name, std::int64_t value) {
        request.numericProperties[name] = static_cast<double>(value);
        request.query += Format("+properties.{}:{} ", name, value);
    };

    const int matchType = data::Field<data::MatchType>().value;
    Log::Info("match type is {}", matchType);
    requireText("game", "dezaz");
    requireText("default", "default");
    requireNumber("matchType", matchType);
    // When age does not apply, it is missing from both the properties and the query. Experience
    // below works alike.
    if (settings.isAgeApplied) requireText("ageRange", settings.isPlayerOverAge ? "overAge" : "underAge");
    if (settings.isExperienceApplied) requireText("isExperienced", settings.isPlayerExperienced ? "true" : "false");
    // The version is widened before the addition, so the sum cannot overflow an int. A version of
    // 120 with a seed of 1000 asks for 1120.
    requireNumber("minVersion", std::int64_t{settings.minVersion} + StaticDataContainer::NakamaMatchmakingSeed());
    requireText("language", "frsi");

    const auto& application = foundation::ServiceLocator::Find<data::ApplicationMetaDataContainer>();
    // From here on the properties are set directly and add no query term.
    request.stringProperties["version"] = dezaz::ToText(application.GetBundleVersion());
    request.stringProperties["market"] = dezaz::ToText(application.GetMarketServerId());
    request.stringProperties["player_id"] = data::Field<data::ID>().value;
    if (matchType == gameMasterMatchType) request.numericProperties["amIGod"] = settings.amIGod ? 1 : 0;
    return request;
}

}  // namespace dezaz::realtime
