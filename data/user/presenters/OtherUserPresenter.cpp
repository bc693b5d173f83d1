/*
 * Turns a plain description of another player into the attribute list that presenters read, and
 * hands that list to a builder that is kept as a member. Keeping the builder between calls lets a
 * second Present refill the objects that the first one made.
 */
#include "data/user/presenters/OtherUserPresenter.h"

#include "data/user/model/UserAttributeImplementations.h"
#include "engine/reflect/Reflect.h"

namespace dezaz::data {

REFLECT(OtherUserPresenter, Base(Component), Required(userPresenterRepository))

UserAttributes OtherUserLook::CreateUserAttributes() const {
    const UserAssets worn = {std::make_shared<UserAvatarAssetImplementation>("", avatarId)};
    UserAttributes attributes = {std::make_shared<UserProfileImplementation>(id, "", name, profileTheme),
                                 std::make_shared<UserCosmeticImplementation>(id, worn)};
    if (!clanTag) return attributes;
    TagAssets onTag;
    // Any role but "owner" leaves onTag empty, and the tag then goes out with a cosmetic that
    // holds no top, which UserTagPresenter shows by hiding the top image.
    if (clanRole == "owner") onTag.push_back(std::make_shared<TagCrownTopAssetImplementation>("", ""));
    attributes.push_back(std::make_shared<UserTagImplementation>(-1, *clanTag, /*isHidden=*/false,
                                                                 std::make_shared<TagCosmeticImplementation>(onTag)));
    return attributes;
}

void OtherUserPresenter::Present(UserAttributes userAttributes) {
    auto* places = GetObject().GetComponent<UserPresentersTransformContainer>();
    _userPresenterBuilder.Setup(std::move(userAttributes), places, userPresenterRepository)
        .BuildPresentersForUserAttributes();
}

}  // namespace dezaz::data
