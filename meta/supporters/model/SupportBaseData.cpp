/*
 * Answers lookups in the lists and settings held by the service: icon addresses by slug, the tier
 * of a support type, and the limits and delays taken from the settings. The getters read the JSON
 * anew on each call, so they reflect it as it stands.
 */
#include "meta/supporters/model/SupportBaseData.h"

#include <algorithm>

#include "engine/base/Strings.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"

namespace dezaz::meta {
namespace {

constexpr std::string_view menuDelayKey = "delay_between_main_menu_page_supports_rotation";
constexpr std::string_view searchDelayKey = "delay_between_matchmaking_page_supports_rotation";
constexpr int usualRotationDelay = 5, usualMottoLimit = 80;

std::string IconUrlIn(const JsonNode& icons, const std::string& slug) {
    for (const JsonNode& icon : icons.Items()) {
        if (EqualsIgnoringCase(icon["slug"].AsString(), slug)) return icon["icon_url"].AsString();
    }
    return {};
}

}  // namespace

PLAIN_INSTALLER(SupportBaseDataContainerServiceInstaller, SupportBaseDataContainerService)

const JsonNode& SupportBaseDataContainerService::SupportTypeOf(const std::string& slug) const {
    // The result is a reference, so the null node has to outlive the call.
    static const JsonNode none;
    for (const JsonNode& type : supportTypes.Items()) {
        // Matches the slug exactly, unlike IconUrlIn, which ignores case.
        if (type["slug"].AsString() == slug) return type;
    }
    return none;
}

int SupportBaseDataContainerService::MottoLimitOf(const std::string& slug) const {
    // The limits are keyed by the tier written as text: a type of tier 2 looks under "2", and 80
    // applies if there is no such entry.
    return Setting("support_tiers_char_limit")[ToText(RetrieveSupporterTypeTier(slug))].AsInt(usualMottoLimit);
}

std::string SupportBaseDataContainerService::RelationIconUrl(const std::string& slug) const {
    return IconUrlIn(mentionTypes, slug);
}

std::string SupportBaseDataContainerService::ReactionIconUrl(const std::string& slug) const {
    return IconUrlIn(reactions, slug);
}

int SupportBaseDataContainerService::MainMenuRotationDelay() const {
    // A configured 0 or negative delay becomes 1, and a missing one 5.
    return std::max(1, Setting(menuDelayKey).AsInt(usualRotationDelay));
}

int SupportBaseDataContainerService::MatchmakingRotationDelay() const {
    return std::max(1, Setting(searchDelayKey).AsInt(usualRotationDelay));
}

TimeSpan SupportBaseDataContainerService::GetSupportMaxDuration() const {
    return TimeSpan::FromSeconds(configuration["supporter_max_duration"].AsDouble());
}

bool SupportBaseDataContainerService::HasRequiredSettings() const {
    // Looks at the nodes themselves, since the delay getters would hide a missing value behind the
    // default.
    return Setting(menuDelayKey).IsNumber() && Setting(searchDelayKey).IsNumber() &&
           configuration["supporter_max_duration"].IsNumber();
}

SupportBaseDataContainerService& SupportBaseData() {
    return foundation::ServiceLocator::Find<SupportBaseDataContainerService>();
}

}  // namespace dezaz::meta
