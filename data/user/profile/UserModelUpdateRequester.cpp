/*
 * Sends a player's changed attributes to the server. The attributes are first reduced to a name
 * and a list of keyed image ids, and each of these that is not empty goes out as a request of its
 * own. The caller gets no result when there was nothing to send, and otherwise a single success or
 * refusal for both.
 */
#include "data/user/profile/UserModelUpdateRequester.h"

#include "data/user/profile/ProfileRequests.h"
#include "server/request/Send.h"

namespace dezaz::data {
namespace {

std::string GetProfileName(const UserAttributes& userAttributes) {
    const auto profile = FirstOfKind<UserProfile>(userAttributes);
    return profile ? profile->GetName() : "";
}

// Maps an asset to its key in the request. A null or unknown asset gives null, because
// dynamic_cast of a null pointer is null.
const char* CosmeticKeyOf(const UserAsset* asset) {
    if (dynamic_cast<const UserAvatarAsset*>(asset)) return "avatar";
    if (dynamic_cast<const UserPlateAsset*>(asset)) return "nameplate";
    if (dynamic_cast<const UserFrameAsset*>(asset)) return "frame";
    return nullptr;
}

// Of two assets of one kind the first counts, since that is the one that the presenters show.
Cosmetics GetCosmetics(const UserAttributes& userAttributes) {
    Cosmetics cosmetics;
    const auto cosmetic = FirstOfKind<UserCosmetic>(userAttributes);
    if (!cosmetic) return cosmetics;
    for (const auto& asset : cosmetic->GetAllUserAssets()) {
        const char* key = CosmeticKeyOf(asset.get());
        // Skips unknown kinds and keys already taken, so avatar A, frame B, avatar C becomes
        // avatar A, frame B. It also keeps a null asset from being dereferenced below.
        if (!key || FindIf(cosmetics, [key](const auto& entry) { return entry.first == key; })) continue;
        cosmetics.emplace_back(key, asset->GetImageID());
    }
    return cosmetics;
}

}  // namespace

Task<std::optional<RequesterResult>> UserModelUpdateRequester::RequestUserModelUpdate(std::string userId,
                                                                                      UserAttributes userAttributes) {
    const std::string name = GetProfileName(userAttributes);
    const Cosmetics cosmetics = GetCosmetics(userAttributes);
    if (name.empty() && cosmetics.empty()) co_return std::nullopt;

    // An empty name sends nothing and counts as done.
    const bool hasName = name.empty() || co_await server::Send<UpdateUserProfileNameRequest>(userId, name);
    // Sent even after the name was refused, so a refusal as the overall result does not mean that
    // the look was left unchanged.
    const bool hasLook = cosmetics.empty() || co_await server::Send<UpdateUserCosmeticDataRequest>(userId, cosmetics);
    co_return !hasName || !hasLook ? RequesterResult::Refusal() : RequesterResult::Success();
}

}  // namespace dezaz::data
