/*
 * Fetches the clan configuration, clan types, tag types and tag extensions one after another into
 * the public fields. Only an error in the configuration is passed over; one in a later fetch ends
 * Load, and the fields filled before it keep their new data.
 */
#include "social/clans/ClanBaseData.h"

#include "data/user/tags/ClanActivationService.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::social {

PLAIN_INSTALLER(ClanBaseDataInstaller, ClanBaseData)

Task<> ClanBaseData::Load() {
    using enum data::FeatureConfigType;
    if (!foundation::ServiceLocator::Find<data::ClanActivationService>().IsActive()) co_return;
    try {
        configuration = co_await data::FetchObject("/v1/api/clan/configuration/", ClanConfigurationData);
    } catch (const Error& failure) {
        // The assignment was not reached, so configuration keeps what it held before.
        Log::Warning("[ClanBaseData] Going on without a configuration. {}", failure.what());
    }
    clanTypes = co_await data::FetchList("/v1/api/clan/type/", ClanTypeData);
    tagTypes = co_await data::FetchObject("/v1/api/clan/tag/type/", TagTypeData);
    // Has to follow the fetch of tagTypes, where ExtensionsLink looks up the id.
    twoLetterExtensions = co_await data::FetchObject(ExtensionsLink(2), TwoLetterTagTypeExtensionData);
    threeLetterExtensions = co_await data::FetchObject(ExtensionsLink(3), ThreeLetterTagTypeExtensionData);
}

std::string ClanBaseData::ExtensionsLink(int letterCount) const {
    const JsonNode* tagType = FindIf(tagTypes["results"].Items(), [letterCount](const JsonNode& candidate) {
        return candidate["characters_count"].AsInt() == letterCount;
    });
    // A type with id 5 and a characters_count of 2 puts 5 in the link for two letters; without a
    // matching type it is 0.
    return Format("/v1/api/clan/tag/type/{}/extension/", tagType ? (*tagType)["id"].AsInt() : 0);
}

}  // namespace dezaz::social
