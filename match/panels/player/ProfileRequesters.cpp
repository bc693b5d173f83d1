/*
 * Fetches a player's public profile, either by player id or by velkor id, and turns the JSON reply
 * into a ProfileResponse. The two requests differ in their path and share one reply type, so a
 * single template implements both services. A failed request is logged and comes back as an empty
 * optional.
 */
#include "match/panels/player/ProfileRequesters.h"

#include "data/assets/PlayerGoldenNameThemeReader.h"
#include "engine/base/Log.h"
#include "foundation/locator/AbstractSingleServiceInstaller.h"
#include "server/request/GeneralPurposeMainServerRequest.h"
#include "server/request/NodeJsonExtention.h"
#include "server/request/Send.h"

namespace dezaz::match {
namespace {

ProfileResponse ReadProfile(const JsonNode& node) {
    using server::GetInt, server::GetString;
    const JsonNode& clan = node["clan"];
    // Designated initializers must follow the order in which ProfileResponse declares its members,
    // so a new field needs the same place in both. The clan is filled by position: tag, id, role.
    // Its id stays empty when the reply has null there, instead of turning into a number that
    // looks like a real clan.
    return {
        .Id = GetInt(node, "id"),
        .VelkorId = GetString(node, "velkor_id"),
        .AvatarId = GetString(node["avatar"], "current"),
        .ProfileName = GetString(node, "profile_name"),
        .ProfileTheme = data::PlayerGoldenNameThemeReader::ReadThemeName(node["profile_theme"]),
        .Xp = GetInt(node, "xp"),
        .Cup = GetInt(node, "cup"),
        .CityWins = GetInt(node, "city_wins"),
        .CityLoses = GetInt(node, "city_loses"),
        .DezazWins = GetInt(node, "dezaz_wins"),
        .DezazLoses = GetInt(node, "dezaz_loses"),
        .MagicianWins = GetInt(node, "magician_wins"),
        .MagicianLoses = GetInt(node, "magician_loses"),
        .Clan = {GetString(clan, "tag"), clan["id"].IsNull() ? std::nullopt : std::optional(GetInt(clan, "id")),
                 GetString(clan, "role")},
        .MaturityLevel = GetInt(node["maturity_level"], "index"),
        .GameAppId = GetString(node, "app_id"),
    };
}

// The profile is parsed while the reply is constructed, so the requester can hand it on as it
// stands.
struct ProfileResponseDto : server::IData {
    explicit ProfileResponseDto(const JsonNode& node) : profile(ReadProfile(node)) {}
    ProfileResponse profile;
};

struct PlayerProfileGetterRequest final : server::GeneralPurposeMainServerRequest<ProfileResponseDto> {
    explicit PlayerProfileGetterRequest(const std::string& playerId)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/player/{}/", playerId))) {}
};

// Has the same reply type as the request by player id, which is what lets ProfileRequester read
// reply->profile for either.
struct PlayerProfileGetterWithOrganizationIdRequest final
    : server::GeneralPurposeMainServerRequest<ProfileResponseDto> {
    explicit PlayerProfileGetterWithOrganizationIdRequest(const std::string& velkorId)
        : GeneralPurposeMainServerRequest(Get(server::Link("/api/player/retrieve_by_velkor_id/{}/", velkorId))) {}
};

// Service is the interface to implement and Request the call to send. Both interfaces must declare
// SendRequest with the same signature, or the override does not compile for one of them.
template <class Service, class Request>
class ProfileRequester final : public Object, public Service {
    // The id is taken by value so that it lives in the coroutine's own frame while the request is
    // awaited.
    Task<std::optional<ProfileResponse>> SendRequest(std::string id) override {
        const auto reply = co_await server::Send<Request>(id);
        if (reply) co_return reply->profile;
        // Reached only without a profile, since the success case has returned above.
        Log::Error("Unhandled error: {}", reply.Message());
        co_return std::nullopt;
    }
};

using ProfileRequesterById = ProfileRequester<PlayerProfileGetterRequestService, PlayerProfileGetterRequest>;
using ProfileRequesterByVelkorId =
    ProfileRequester<PlayerProfileGetterWithOrganizationIdRequestService, PlayerProfileGetterWithOrganizationIdRequest>;

}  // namespace

PLAIN_INSTALLER(PlayerProfileGetterRequesterImplementation_Installer, ProfileRequesterById)
PLAIN_INSTALLER(PlayerProfileGetterWithOrganizationIdRequesterImplementation_Installer, ProfileRequesterByVelkorId)

}  // namespace dezaz::match
