/*
 * Asks the backend for the current version of each configuration and returns them as a map by
 * type. The response object parses the entries into a list when it is built, and the requester
 * then folds that list into the map. A failed request gives no map, whereas a reply with an
 * unreadable entry gives an empty one.
 */
#include "data/services/cache/FeatureVersionsDataGetterRequester.h"

#include "engine/base/Log.h"
#include "engine/base/Strings.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/Send.h"

namespace dezaz::data {
namespace {

struct FeatureVersionDto {
    FeatureConfigType FeatureSlug;
    std::string FeatureName;
    int Version;
};

std::optional<FeatureConfigType> ParseFeatureSlug(const std::string& slug) {
    // A numeric slug is the enumerator's position: "7" means SeasonPassDetailData. Reordering
    // FeatureConfigType would therefore change what such replies mean.
    if (const std::optional<int> number = ParseInt(slug)) return static_cast<FeatureConfigType>(*number);
    return ParseEnum<FeatureConfigType>(Trim(slug), LetterCase::Ignore);
}

struct FeatureVersionsGetterResponse : server::IData {
    // One entry that cannot be read discredits them all.
    explicit FeatureVersionsGetterResponse(const JsonNode& node) {
        try {
            for (const JsonNode& entry : node.Items()) Append(entry);
        } catch (const Error& failure) {
            Log::Warning("[FeatureVersionsGetterResponse] {}", failure.what());
            FeatureVersions.clear();
        }
    }

    void Append(const JsonNode& entry) {
        // A failed Expect ends in the constructor's catch, which empties the list.
        Expect(entry.Contains("feature_slug"), "An entry has no slug");
        const auto type = ParseFeatureSlug(server::GetString(entry, "feature_slug"));
        // An unknown name is skipped before the other fields are checked, so a configuration this
        // client does not know leaves the rest usable.
        if (!type) return;
        Expect(entry.Contains("feature_name") && entry.Contains("version"), "An entry lacks its name or its version");
        FeatureVersions.push_back({*type, server::GetString(entry, "feature_name"), server::GetInt(entry, "version")});
    }

    std::vector<FeatureVersionDto> FeatureVersions;
};

struct FeatureVersionsGetterRequest final : server::GeneralPurposeMainServerRequest<FeatureVersionsGetterResponse> {
    FeatureVersionsGetterRequest() : GeneralPurposeMainServerRequest(Get("/api/common/feature-version/")) {}
};

}  // namespace

Task<std::optional<FeatureVersions>> FeatureVersionsDataGetterRequesterImplementation::RequestToGetFeatureVersions() {
    const auto reply = co_await server::Send<FeatureVersionsGetterRequest>();
    if (!reply) co_return std::nullopt;
    FeatureVersions versions;
    // When a type is listed twice the later entry wins: versions 3 and then 4 give 4.
    for (const FeatureVersionDto& entry : reply->FeatureVersions) versions[entry.FeatureSlug] = entry.Version;
    co_return versions;
}

}  // namespace dezaz::data
