/*
 * Builds the link and the JSON body of each profile request and passes both to the shared request
 * base. Cosmetics and theme visibility go to one update link and differ by the keys in the body,
 * while the profile name has a link of its own.
 */
#include "data/user/profile/ProfileRequests.h"

namespace dezaz::data {
namespace {

std::string ProfileUpdateLink(const std::string& userId) {
    return server::Link("/api/player/{}/update/", userId);
}

JsonNode CosmeticsBody(const Cosmetics& cosmetics) {
    JsonNode body = JsonNode::Object();
    for (const auto& [key, imageId] : cosmetics) {
        // The avatar goes in nested and the other keys flat: avatar a1 and frame f2 become
        // {"avatar": {"current": "a1"}, "frame": "f2"}.
        body.Set(key, key == "avatar" ? JsonNode{{"current", imageId}} : JsonNode(imageId));
    }
    return body;
}

JsonNode ProfileNameBody(const std::string& profileName) {
    // An empty name leaves the key out of the body instead of sending an empty text.
    return profileName.empty() ? JsonNode::Object() : JsonNode{{"profile_name", profileName}};
}

}  // namespace

// The reply is parsed as the response is made, so GetUserData just returns the stored record.
GetUserDataResponse::GetUserDataResponse(const JsonNode& reply) : userData_(*FromJson<UserData>(reply)) {}

GetUserDataRequest::GetUserDataRequest(const std::string& userId)
    : ProfileRequest(Get(server::Link("/api/player/{}/", userId))) {}

UpdateUserCosmeticDataRequest::UpdateUserCosmeticDataRequest(const std::string& userId, const Cosmetics& cosmetics)
    : ProfileRequest(Post(ProfileUpdateLink(userId), CosmeticsBody(cosmetics))) {}

UpdateUserNameThemeVisibilityRequest::UpdateUserNameThemeVisibilityRequest(const std::string& userId,
                                                                           bool isNameThemeVisible)
    : ProfileRequest(Post(ProfileUpdateLink(userId), {{"visible_name_theme", isNameThemeVisible}})) {}

UpdateUserProfileNameRequest::UpdateUserProfileNameRequest(const std::string& userId, const std::string& profileName)
    : ProfileRequest(Post(server::Link("/api/player/{}/change/profile_name/", userId), ProfileNameBody(profileName))) {}

}  // namespace dezaz::data
