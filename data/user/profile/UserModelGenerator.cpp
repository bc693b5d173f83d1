/*
 * Turns the backend's flat profile record into a user model made of attributes. The generator
 * drives a builder through four steps, each of which adds one attribute to the same model, and
 * then hands that model out. Each attribute carries the player's id, so it can be used apart from
 * the others. Parts that the record lacks are left out of the attribute, but the attribute itself
 * is still added.
 */
#include "data/user/profile/UserModelGenerator.h"

#include "data/user/model/UserAttributeImplementations.h"
#include "data/user/profile/ProfileThemeReader.h"
#include "data/user/profile/UserData.h"

namespace dezaz::data {
namespace {

// An empty image id means that nothing is worn, and then no asset is added, so whoever reads the
// list needs no check for blank assets.
template <class WornAsset>
void AddIfWorn(UserAssets& assets, const char* name, const std::string& imageId) {
    if (!imageId.empty()) assets.push_back(std::make_shared<WornAsset>(name, imageId));
}

}  // namespace

std::shared_ptr<UserModel> UserModelGeneratorImplementation::GenerateUserModel(const UserData& userData) const {
    UserModelBuilderImplementation builder(userData);
    builder.AddUserIdentification();
    builder.AddUserProfile();
    builder.AddUserCosmetic();
    builder.AddUserProgression();
    return builder.BuildUserModel();
}

void UserModelBuilderImplementation::AddUserIdentification() {
    userModel_->AddUserAttribute(
        std::make_shared<UserIdentificationImplementation>(userData_.Id, userData_.MobileNumber));
}

void UserModelBuilderImplementation::AddUserProfile() {
    userModel_->AddUserAttribute(std::make_shared<UserProfileImplementation>(
        userData_.Id, userData_.VelkorId, userData_.ProfileName,
        ProfileThemeReader::ReadThemeName(userData_.ProfileTheme), userData_.VisibleNameTheme));
}

void UserModelBuilderImplementation::AddUserCosmetic() {
    userModel_->AddUserAttribute(std::make_shared<UserCosmeticImplementation>(userData_.Id, CreateUserAssets()));
}

// The cup count is passed on in any case, while the XP data stays empty without a usable level.
// With Id 7, Index 3, StartMaturity 200 and MaturityAmount 250, the result is level {7, 3, 200}
// with a current XP of 250.
void UserModelBuilderImplementation::AddUserProgression() {
    std::optional<XpData> xpData;
    // A level that lacks its place or its start cannot be shown, and counts as none.
    if (const auto& level = userData_.UserMaturityData; level && level->Index && level->StartMaturity) {
        xpData = XpData{{level->Id, *level->Index, *level->StartMaturity}, userData_.MaturityAmount};
    }
    userModel_->AddUserAttribute(std::make_shared<UserProgressionImplementation>(userData_.Id, userData_.Cup, xpData));
}

UserAssets UserModelBuilderImplementation::CreateUserAssets() const {
    UserAssets assets;
    // The avatar sits in an optional record of its own, so both the record and its id may be
    // missing. Plate and frame are plain strings.
    if (const auto& avatar = userData_.UserAvatarData)
        AddIfWorn<UserAvatarAssetImplementation>(assets, "avatar", avatar->Id);
    AddIfWorn<UserPlateAssetImplementation>(assets, "plate", userData_.Nameplate);
    AddIfWorn<UserFrameAssetImplementation>(assets, "frame", userData_.Frame);
    return assets;
}

}  // namespace dezaz::data
